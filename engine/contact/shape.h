// What can touch and be touched. Shapes follow their node's place, turn and scale; nothing ever pushes anything.
#pragma once

#include "engine/contact/outline.h"
#include "engine/scene/component.h"

namespace orbitfall {

class Shape : public Component, private MoveWatcher {
public:
    // --- in the node's own units; may be changed at any time
    Shape& SetCircle(float radius, Vec2 offset = {});  // stays a circle when stretched: the larger scale counts
    Shape& SetBox(Vec2 size, Vec2 offset = {});
    float Radius() const { return radius; }            // 0 unless it is a circle
    Vec2 BoxSize() const { return boxSize; }           // 0 unless it is a box
    Vec2 Offset() const { return offset; }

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
    bool MeetsBox(const Corners& box) const;

    bool isBox = false;
    float radius = 0;
    Vec2 boxSize{}, offset{};

    // --- in the world, as last measured
    Box bounds;
    Vec2 centre{};
    float reach = 0;
    int queued = -1;             // among those that have moved and wait to be measured

    int layer = -1, place = -1;  // in the lists of contacts
    unsigned age = 0;            // counts activations of all shapes; 0 while it is hidden
    Corners corners{};           // of a box, in the world
};

}  // namespace orbitfall
