/*
 * Opens and closes popups and builds their common look. PlayHide picks the way out: a flight to
 * home, the Hide clip, or none; each ends in OffBoard, which subclasses use to report and to hide
 * the node. Hidden then undoes what a flight changed. BuildPopup and AddPopupClips set up the
 * clips and the exit button that these methods use.
 */
#include "game/ui/popup.h"

#include "game/framework/base/board_id.h"
#include "game/framework/base/events.h"
#include "game/ui/button_sound.h"

namespace orbitfall {

void PopupPanel::PlayHide() {
    // A press during the flight or the Hide clip changes nothing, so OffBoard is not reached
    // twice.
    if (isFlying) return;
    if (home && home->IsActive()) Start(FlyHome());
    else if (!anim) OffBoard();
    else if (anim->Playing() != "Hide") anim->Play("Hide");
}

Routine PopupPanel::FlyHome() {
    constexpr int frames = 20;
    isFlying = true;
    // The shield from AddEntrance is brought up for the flight; the next Show clip takes it away
    // again.
    if (Node* shield = node.Find("shield")) shield->Show();
    const Vec2 start = node.Position(), end = home->Position();
    for (int i = 1; i < frames; ++i) {
        // There are nineteen steps: at i = 10 the popup is half way and half its size, and the
        // last leaves it at 0.05. OffBoard takes the place of the twentieth.
        const float part = float(i) / frames;
        node.SetPosition(Mix(start, end, part));
        node.SetLocalScale(1 - part);
        co_await NextFrame();
    }
    OffBoard();
}

void PopupPanel::Hidden() {
    // Place and size are reset after a flight alone. The popup is taken to rest at its parent's
    // origin.
    if (!std::exchange(isFlying, false)) return;
    node.SetLocalPosition(Vec2{});
    node.SetLocalScale(1);
}

void Popup::OffBoard() {
    // The callback may destroy this popup, so the node is touched afterwards only if the Ref still
    // holds.
    const Ref<Popup> self = *this;
    animEventCallback();
    if (self) node.Hide();
}

void PopupPanel::Escape() {
    // Escape does not pass through the shield, so a running clip has to be checked here.
    const bool isMoving = anim && !anim->Playing().empty();
    if (btnExit && btnExit->IsActive() && !isMoving) OnPressedButtonExit();
}

void PopupBoard::OffBoard() {
    if (id == BoardID::None) node.Hide();  // another board shows it as its own
    else Post<EventID::CloseBoard>(id);
}

// --- how they look

Clips& AddEntrance(Node& shown, Node& panel) {
    Node& shield = Holder(shown, {0, 0, -1.4});
    shield.name = "shield";
    shield.layer = InterfaceLayer;
    shield.Add<Shape>().SetBox({40, 40});
    Clips& clips = shown.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Show";
    // The panel grows from 80% to 105% and settles at full size. The shield is up for just these
    // 0.22 s.
    clips.Add("Show", 0.22f)
        .Show(0, shield)
        .Scale(panel, {{0, 0.8f}, {0.14f, 1.05f, Ease::OutQuad}, {0.22f, 1, Ease::InOutSine}})
        .Fade(shown, {{0, 0}, {0.1f, 1}})
        .Show(0.22f, shield, false);
    return clips;
}

Clips& AddPopupClips(Node& popup, Node& panel) {
    Clips& clips = AddEntrance(popup, panel);
    clips.Add("Hide", 0.14f)
        .Show(0, *popup.Find("shield"))
        .Scale(panel, {{0, 1}, {0.14f, 0.8f, Ease::InQuad}})
        .Fade(popup, {{0, 1}, {0.14f, 0}})
        .Call(0.14f, &PopupPanel::OffBoard);
    if (PopupPanel* owner = popup.Get<PopupPanel>()) owner->anim = clips;
    popup.Add<PopupOrder>();
    return clips;
}

Node& BuildPopup(Node& node, Vec2 size, std::string_view header, bool hasExit) {
    node.layer = InterfaceLayer;
    Node& cover = Cover(node, Ink.Faded(0.75f), 1);
    Node& panel = Holder(node);
    Picture(panel, "ui_panel", {0, 0}, size);
    TitleRibbon(panel, header, {0, size.y / 2 + 0.02f, -0.2}, size.x - 2.2f);
    if (hasExit) {
        // With an exit, a PopupPanel must already be on the node or above it.
        PopupPanel& popup = *node.GetAbove<PopupPanel>();
        const Vec2 corner = size * 0.5f - 0.1f;
        popup.btnExit = Button(panel, "btn_exit", "ui_close", {corner.x, corner.y, -0.3}, {}, &PopupPanel::OnPressedButtonExit).node;
        cover.name = "beside";
        cover.Add<ButtonEvents>().eventClick.Add(popup, &PopupPanel::OnPressedButtonExit);
        cover.Add<Button_Sound>();
        // As large as the panel and in front of the cover, so that a press on the panel does not
        // count as one beside it and close the popup.
        Node& ground = Holder(panel, {0, 0, 0.5});
        ground.layer = InterfaceLayer;
        ground.Add<Shape>().SetBox(size);
    }
    AddPopupClips(node, panel);
    return panel;
}

Node& BoardOf(Node& node) {
    // Without an IBoard on the way up, the topmost node is returned.
    Node* board = &node;
    while (board->Parent() && !board->Get<IBoard>()) board = board->Parent();
    return *board;
}

void AddRays(Node& under, At at, float size) {
    // The flares get a holder of their own, which alone turns; OfferCard::SetRank reaches them
    // through it.
    Node& rays = Holder(under, at);
    for (int i = 0; i < 4; ++i) {
        Sprite& ray = Picture(rays, "fx_flare", {0, 0}, {size, size});
        ray.look.tint = Gold.Faded(0.5f);
        ray.look.isLight = true;
        ray.node.SetLocalAngle(float(i) * 22.5f);
    }
    Clips& clips = rays.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Turn";
    // That is 15 degrees a second, and 360 meets 0 where the loop starts over.
    clips.Add("Turn", 24).Turn(rays, {{0, 0}, {24, 360}}).Loop();
}

}  // namespace orbitfall
