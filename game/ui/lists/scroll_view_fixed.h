#pragma once

#include "game/ui/lists/drag_view.h"

namespace orbitfall {

// A row of pages, one of which is shown. A finger that has moved far enough turns to the next one, however fast it was.
class ScrollViewFixed : public DragView {
public:
    Own<Node> moveParent;           // its shown children are the pages
    float minDistanceToScroll = 1;  // the way of a finger that turns the page
    float twoObjectsDistance = 10.8f;
    Vec2 workField{2, 2};           // half of the area that takes presses
    int indexMaxScreens = 0;        // the last page that a finger can reach
    Signal<int> onChangedScreen;

    void Active(bool on);           // false: it takes no presses
    bool Active() const { return active; }
    void SetToScreen(int indexScreen, bool lerp);
    void LerpToScreen(int indexScreen);
    int CurrentScreen() const { return currentScreen; }
    int GetChildActive() const;
    int GetCurrentPositionToScreenIndex() const;

    void Frame() override {
        if (active) DragView::Frame();
    }

protected:
    Vec2 Place() const override { return moveParent->LocalPosition(); }
    void Move(Vec2 place) override { moveParent->SetLocalPosition(place); }
    Box Limits() const override;
    bool IsPressed(Vec2 pointer) const override;
    void Released(Vec2 movement) override;

private:
    Routine GlideTo(float x);

    bool active = true;
    int currentScreen = 0;
};

}  // namespace orbitfall
