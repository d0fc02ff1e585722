#pragma once

#include <string_view>
#include <vector>

#include "engine/colour.h"
#include "engine/contact/contacts.h"
#include "engine/time/routine.h"

namespace orbitfall {

// What a thing was like before MyLib changed it.
struct PropertiesGameObject : Component {
    int layer = 0;
};

// Small services for whole trees of things.
class MyLib {
public:
    // Draws all sprites that many places later than they were when first seen here.
    static void SetLayer(Node& target, int layer);
    static void FadeOpacity(Node& target, float alpha);
    static void TintColor(Node& target, Colour colour);

    // Turns its x axis to the place, and answers with the angle, -180 to 180 before the offset.
    static float LookAt(Node& current, Vec2 target, float angleOffset = 0);
    // Lays a beam or link between two places: around their middle, or from the first one on.
    static void ConnectGameObject(Node& fill, Vec2 start, Vec2 end, float angleOffset, bool pivot, bool isScale);
    // Follows a thing until it is reached or has gone; smoothly: by a share of the way that is left.
    static Wait MoveFolow(Node& current, Node& target, float speed, bool smooth);
    static Vec3 GetOutSide(Vec3 position, Vec3 target, float distance);  // that far beyond the target

    // The first hidden copy of the list, or a new one, which joins the list unless that is full.
    static Node& PullingObject(std::vector<Ref<Node>>& list, const Node& source, size_t maxCountList = size_t(-1));

    template <class T>
    static T* GetTypeOnPosition(Vec2 position) {
        for (Shape& shape : Contacts::At(position))
            if (T* found = shape.node.Get<T>()) return found;
        return nullptr;
    }
    static bool HasCollider(std::string_view name, Vec2 position);

    static double Factorial(int n);
    static float Combination(int k, int n) { return float(Factorial(n) / (Factorial(k) * Factorial(n - k))); }
};

}  // namespace orbitfall
