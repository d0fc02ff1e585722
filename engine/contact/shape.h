// What can touch and be touched. Shapes follow their node's place, turn and scale; nothing ever pushes anything.
#pragma once

#include <vector>

#include "engine/scene/component.h"

namespace orbitfall {

class Shape : public Component, private MoveWatcher {
public:
    // --- in the node's own units; may be changed at any time
    Shape& SetCircle(float radius, Vec2 offset = {});  // stays a circle when stretched: the larger scale counts
    Shape& SetBox(Vec2 size, Vec2 offset = {});
    Shape& SetPolygon(std::vector<Vec2> outline);      // any that does not cross itself
    float Radius() const { return radius; }            // 0 unless it is a circle
    Vec2 BoxSize() const { return boxSize; }           // 0 unless it is a box
    Vec2 Offset() const { return offset; }
    const std::vector<Vec2>& Outline() const { return outline; }  // none for circles

    // One bit for each layer it wants to hear of: two shapes are compared when either names the other's layer, and only the
    // one that does is told. The layer is the node's when it is shown.
    unsigned mask = 0;
    Ref<Node> hearer;  // whose components are told; none: those of its own node

    Box Bounds() const;  // in the world
    bool Holds(Vec2 place) const;
    bool Meets(const Shape& other) const;
    // Where a line first meets it, as a share of the way; 0 if it starts inside, above 1 if it misses.
    float MeetsLine(Vec2 from, Vec2 to) const;

    void Shown() override;
    void Hidden() override;
    ~Shape() override;

private:
    friend class Contacts;
    friend struct ShapeLayer;
    friend struct LineHit;
    void NodeMoved() override;
    void Change();
    void Measure();
    void Update() const;  // what a question needs: the place of now
    bool MeetsCircle(Vec2 middle, float size) const;
    bool MeetsPiece(const Vec2* piece, int count) const;
    template <class Test>
    bool AnyPiece(Test test) const;

    float radius = 0;
    Vec2 boxSize{}, offset{};
    std::vector<Vec2> outline;
    std::vector<Vec2> parts;            // its convex pieces, corner after corner
    std::vector<unsigned char> pieces;  // how many corners each of them has; none for circles

    // --- in the world, as last measured
    Box bounds;
    Vec2 centre{};
    float reach = 0;
    std::vector<Vec2> corners;

    unsigned age = 0;            // counts activations of all shapes; 0 while it is hidden
    int layer = -1, place = -1;  // in the lists of contacts
    int queued = -1;             // among those that have moved
};

}  // namespace orbitfall
