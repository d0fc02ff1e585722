// Used by no board: scroll lists whose window and extent are pictures, and rows of items that come to rest on a whole step.
#pragma once

#include "engine/draw/sprite.h"
#include "game/ui/lists/drag_view.h"
#include "game/ui/lists/scroll_view.h"

namespace orbitfall {

namespace scr {

class ScrollView : public DragView {
public:
    Own<Node> viewPort;
    Own<Sprite> boundImage, content;  // the content hangs below the view port
    TypeScroll type = TypeScroll::vertical;
    float forceAmplitude = 1;
    bool lockBound = false;

    bool fixedStep = false;           // a flick moves a row by one step, a slow finger leaves it on the nearest
    float forceScroll = 0.2f;         // the square of the movement in one frame that makes a flick
    float distanceStep = 1;
    Signal<Vec3> onLookCenter;        // when another item comes to the middle

    bool enableScrollView = true;

    void MoveToHome();
    void MoveBy(float way);           // along its axis, to its end at most
    void Shown() override { MoveToHome(); }
    void Frame() override;

protected:
    Vec2 Place() const override { return viewPort->LocalPosition(); }
    void Move(Vec2 place) override;
    Box Limits() const override;
    Box Home() const override;
    void ComeHome(Vec2 home) override;
    bool IsPressed(Vec2 pointer) const override;
    void Released(Vec2 movement) override;

private:
    Box Ends() const;
    Vec2 posCenter{};
};

}  // namespace scr

// Keeps the list beside it still while one of these is open.
class ConditionScrollView : public Component {
public:
    std::vector<Ref<Node>> allPopup;
    void Created() override;

private:
    void Condition(bool& isAllowed);
};

// Moves the list beside it when nobody has touched the screen for a while, faster and faster up to its speed.
class ScrollView_AutoScroll : public Component {
public:
    float speed = 1, timeDelay = 1;
    void Late() override;

private:
    float t = 0, s = 0;
};

// One dot for each page; that of the page shown is larger.
class Indicator : public Component {
public:
    Own<Sprite> bttnRenderer;
    void SetSelect(bool select, std::string_view sprite);
};

}  // namespace orbitfall
