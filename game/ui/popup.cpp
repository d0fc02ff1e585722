#include "game/ui/popup.h"

#include "engine/time/time.h"
#include "game/framework/board_manager.h"
#include "game/ui/language_text.h"

namespace orbitfall {

void PopupPanel::PlayHide() {
    if (!anim) OffBoard();
    else if (anim->Playing() != "Hide") anim->Play("Hide");
}

void Popup::OffBoard() {
    const Ref<Popup> self = *this;
    animEventCallback();
    if (self) node.Hide();
}

// --- the back key

static std::vector<Ref<EscapeExit>> escapePopups;  // those that are shown, the last one in front
static long escapeFrame = -1;                      // one press closes one popup, and none that it has opened

void EscapeExit::Created() { Listen<EventID::OnEscape>(*this, &EscapeExit::Escape); }

void EscapeExit::Shown() {
    escapePopups.push_back(*this);
    escapeFrame = Time::Frame();
}

void EscapeExit::Hidden() {
    std::erase_if(escapePopups, [this](const Ref<EscapeExit>& popup) { return !popup || popup == this; });
}

void EscapeExit::Escape() {
    if (!BoardManager::interactable || escapePopups.empty() || !(escapePopups.back() == this) || escapeFrame == Time::Frame()) return;
    escapeFrame = Time::Frame();
    if (PopupPanel* popup = node.Get<PopupPanel>()) popup->OnPressedButtonExit();
}

bool HasOpenPopup(const Node& board) { return !board.AllBelow<PopupPanel>(false).empty(); }

// --- how they look

Clips& AddEntrance(Node& shown, Node& panel) {
    Clips& clips = shown.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Show";
    clips.Add("Show", 0.22f).Scale(panel, {{0, 0.8f}, {0.14f, 1.05f, Ease::OutQuad}, {0.22f, 1, Ease::InOutSine}}).Fade(shown, {{0, 0}, {0.1f, 1}});
    return clips;
}

Clips& AddPopupClips(Node& popup, Node& panel) {
    Clips& clips = AddEntrance(popup, panel);
    clips.Add("Hide", 0.14f).Scale(panel, {{0, 1}, {0.14f, 0.8f, Ease::InQuad}}).Fade(popup, {{0, 1}, {0.14f, 0}}).Call(0.14f, &PopupPanel::OffBoard);
    if (PopupPanel* owner = popup.Get<PopupPanel>()) owner->anim = clips;
    return clips;
}

Node& BuildPopup(Node& node, Vec2 size, std::string_view header, bool hasExit) {
    node.layer = InterfaceLayer;
    Node& cover = Cover(node, Ink.Faded(0.75f), 1);
    Node& panel = Holder(node);
    Picture(panel, "ui_panel", {0, 0}, size);
    const float width = std::min(size.x - 2.2f, 6.4f);
    Picture(panel, "ui_header_violet", {0, size.y / 2, -0.1}, {width, 0.94});
    Label& title = Heading(panel, header, {0, size.y / 2 + 0.02f, -0.2}, {width - 1.8f, 0.8f}, 0.56f);
    title.node.name = "header";
    if (hasExit) {
        const Vec2 corner = size * 0.5f - 0.1f;
        Button(panel, "ui_close", {corner.x, corner.y, -0.3}, {}, &PopupPanel::OnPressedButtonExit).node.name = "btn_exit";
        cover.name = "beside";
        cover.Add<ButtonEvents>().eventClick.Add(*panel.GetAbove<PopupPanel>(), &PopupPanel::OnPressedButtonExit);
        cover.Add<Button_Sound>();
        Node& ground = Holder(panel, {0, 0, 0.5});
        ground.layer = InterfaceLayer;
        ground.Add<Shape>().SetBox(size);
    }
    AddPopupClips(node, panel);
    node.Add<EscapeExit>();
    return panel;
}

Label& Heading(Node& under, std::string_view text, At at, Vec2 box, float size) {
    Label& label = Text(under, text, at, size);
    if (LanguageText* translated = label.node.Get<LanguageText>()) translated->toUpper = true;
    label.isLeaning = true;
    label.box = box;
    label.smallest = 0.26f;
    return label;
}

Label& Caption(ButtonEvents& button, std::string_view text, float size) {
    const Vec2 room = button.node.Get<Sprite>()->Size();
    Label& label = Heading(button.node, text, {0, 0.05, -0.1}, {room.x - 0.6f, room.y - 0.55f}, size);
    label.isLeaning = false;
    return label;
}

Label& Paragraph(Node& under, std::string_view text, At at, Vec2 box, float size) {
    Label& label = Text(under, text, at, size);
    label.isHeadline = false;
    label.rim = 0;
    label.box = box;
    label.smallest = 0.26f;
    return label;
}

}  // namespace orbitfall
