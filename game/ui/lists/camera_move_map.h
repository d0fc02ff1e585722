// No board uses it.
#pragma once

#include "engine/contact/shape.h"
#include "game/ui/lists/drag_view.h"

namespace orbitfall {

// On a camera: one finger pulls the map below it.
class CameraMoveMap : public DragView {
public:
    CameraMoveMap() { friction = 0.05f; }

    Own<Shape> boxMax;          // the view never leaves it; what hangs beside it belongs to the map
    Own<Shape> boxMin;          // and comes to rest in this one
    bool vertical = true, horizontal = true;
    float speedAmplitude = 1;   // the share of the way back in every frame

    void StopMove() { StopRoutines(); }
    void SetSmoothPosition(Vec3 position) { Start(Glide(position, speedAmplitude)); }
    void Started() override { startPosition = node.Position(); }

protected:
    Vec2 Place() const override { return node.Position(); }
    void Move(Vec2 place) override { node.SetPosition(place); }
    Box Limits() const override { return PlacesIn(*boxMax); }
    Box Home() const override { return PlacesIn(*boxMin); }
    void ComeHome(Vec2 home) override { SetSmoothPosition(Vec3(home, 0)); }
    Vec2 Finger() const override { return Vec2(cameraView->node.Position()) - PointerOn(node, cameraView.Get()); }
    const Node& Ground() const override { return *boxMax->node.Parent(); }
    bool IsPressed(Vec2) const override { return true; }
    bool IsTooMany(int fingers) override;

private:
    Box PlacesIn(const Shape& box) const;
    Vec2 startPosition{};
};

}  // namespace orbitfall
