#include "game/ui/popup.h"

namespace orbitfall {

void Popup::OnPressedButtonExit() {
    if (!anim) OffBoard();
    else if (anim->Playing() != "Hide") anim->Play("Hide");
}

void Popup::OffBoard() {
    const Ref<Popup> self = *this;
    animEventCallback();
    if (self) node.Hide();
}

Clips& AddPopupClips(Node& popup, Node& panel) {
    Clips& clips = popup.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Show";
    clips.Add("Show", 0.22f).Scale(panel, {{0, 0.8f}, {0.14f, 1.05f, Ease::OutQuad}, {0.22f, 1, Ease::InOutSine}}).Fade(popup, {{0, 0}, {0.1f, 1}});
    clips.Add("Hide", 0.14f).Scale(panel, {{0, 1}, {0.14f, 0.8f, Ease::InQuad}}).Fade(popup, {{0, 1}, {0.14f, 0}}).Call(0.14f, &Popup::OffBoard);
    if (Popup* owner = popup.Get<Popup>()) owner->anim = clips;
    return clips;
}

}  // namespace orbitfall
