#include "game/ui/lists/item_scroll_view.h"

#include <cmath>

#include "engine/input/touches.h"
#include "engine/time/time.h"

namespace orbitfall {

namespace scr {

static Box AlongAxis(TypeScroll type, const Box& box) {
    return type == TypeScroll::vertical ? Box{{0, box.min.y}, {0, box.max.y}} : Box{{box.min.x, 0}, {box.max.x, 0}};
}

Box ScrollView::Ends() const {
    const Box bound = BoxUnder(node, boundImage->node, boundImage->Bounds()), all = BoxUnder(*viewPort, content->node, content->Bounds());
    return AlongAxis(type, {bound.max - all.max * viewPort->LocalScale(), bound.min - all.min * viewPort->LocalScale()});
}

Box ScrollView::Limits() const {
    constexpr float far = 1e6f;
    return lockBound ? Ends() : AlongAxis(type, {{-far, -far}, {far, far}});
}

Box ScrollView::Home() const { return Ends(); }

void ScrollView::ComeHome(Vec2 home) { Start(Glide(home, forceAmplitude * 10 * Time::FrameLength)); }

bool ScrollView::IsPressed(Vec2 pointer) const { return boundImage->Bounds().Holds(boundImage->node.ToLocal(pointer)); }

void ScrollView::Frame() {
    if (enableScrollView) DragView::Frame();
    else LetGo();
}

void ScrollView::MoveToHome() {
    StopRoutines();
    Start(Glide({0, 0}, 5 * Time::FrameLength));
}

void ScrollView::MoveBy(float way) { Move(Clamped(Place() + Vec2(way), Ends())); }

void ScrollView::Move(Vec2 place) {
    viewPort->SetLocalPosition(place);
    const Vec2 centre{distanceStep * std::nearbyint(place.x / distanceStep), place.y};
    if (!fixedStep || IsDragging() || Distance(centre, posCenter) < 1e-5f) return;
    posCenter = centre;
    onLookCenter(Vec3(centre, 0));
}

void ScrollView::Released(Vec2 movement) {
    if (!fixedStep) return DragView::Released(movement);
    const Vec2 flick = Dot(movement, movement) < forceScroll ? Vec2{} : Normalized(movement);
    const float step = std::nearbyint(Place().x / distanceStep + flick.x);
    Start(Glide(Clamped({distanceStep * step, Place().y + flick.y * distanceStep}, Ends()), 5 * Time::FrameLength));
}

}  // namespace scr

void ConditionScrollView::Created() {
    if (auto* list = node.Get<scr::ScrollView>()) list->condition.Add(*this, &ConditionScrollView::Condition);
}

void ConditionScrollView::Condition(bool& isAllowed) {
    for (const Ref<Node>& popup : allPopup)
        if (popup && popup->IsActive()) isAllowed = false;
}

void ScrollView_AutoScroll::Late() {
    auto* list = node.Get<scr::ScrollView>();
    if (Pointer::WentDown()) t = s = 0;
    if (!list || Pointer::IsDown() || t <= timeDelay) {
        t += Time::Delta();
        return;
    }
    list->MoveBy(s * Time::Delta());
    if (s < speed) s += Time::Delta();
}

void Indicator::SetSelect(bool select, std::string_view sprite) {
    bttnRenderer->picture = &Pictures::Get(sprite);
    node.Child(0).SetLocalScale(select ? 1.f : 0.75f);
}

}  // namespace orbitfall
