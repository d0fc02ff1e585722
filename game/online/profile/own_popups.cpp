#include "game/online/profile/own_popups.h"

#include "engine/draw/text_language.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/framework/base/language_manager.h"
#include "game/online/line/data_user.h"
#include "game/online/line/pilot_name.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/screen/safe_area.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

template <class T>
static Node& BuildSaveButton(Node& panel, float y, void (T::*press)()) {
    ButtonEvents& button = Button(panel, "btn_save", "ui_button_gold", {0, y, -0.1}, {4.2, 1.32}, press);
    Caption(button, "txt_save", 0.56f);
    return button.node;
}

// --- the name

void Popup_Rename::Created() {
    textInput->most = PilotName::Longest;
    textInput->eventChange.Add(*this, &Popup_Rename::CheckButton);
    textInput->eventConfirm.Add(*this, &Popup_Rename::OnPressedButtonRename);
}

void Popup_Rename::Shown() {
    avatar->picture = &Pictures::Get(DataShopPack::Avatar(DataUser::avatarId));
    textInput->SetText("");
    CheckButton("");
}

void Popup_Rename::CheckButton(std::string text) {
    textCount->SetText(Format("{0}/{1}", int(Utf16(text).size()), PilotName::Longest));
    SetButton(*btnSave, PilotName::IsAllowed(text) ? "gold" : "slate", "txt_save");
}

void Popup_Rename::OnPressedButtonRename() {
    if (!PilotName::IsAllowed(textInput->Text())) return;
    DataUser::userName = textInput->Text();
    OnPressedButtonExit();
}

// Its lower edge stays above the keyboard.
void BuildPopupRename(Node& node) {
    Popup_Rename& popup = node.Add<Popup_Rename>();
    Node& panel = BuildPopup(node, {9.4, 6.2}, "txt_rename");
    panel.SetLocalPosition(Vec2{0, SafeArea::top() - 5.6f});
    popup.avatar = Picture(panel, "avatar_0", {-3.3, 0.86, -0.1});
    popup.avatar->node.SetLocalScale(1.3f);
    popup.textInput = AddTextEntry(panel, {0.95, 0.9, -0.1}, {6.1, 1.24}, "txt_rename_holder");
    popup.textCount = Text(panel, "", {3.8, 0, -0.1}, 0.32f);
    popup.textCount->side = Label::Side::Right;
    popup.textCount->look.tint = Colour(0xaab6eau);
    Paragraph(panel, "txt_rename_desc_1", {0, -0.62, -0.1}, {8.6, 0.5}, 0.36f);
    Paragraph(panel, "txt_rename_desc_2", {0, -1.12, -0.1}, {8.6, 0.5}, 0.34f).look.tint = Colour(0xaab6eau);
    popup.btnSave = BuildSaveButton(panel, -2.16f, &Popup_Rename::OnPressedButtonRename);
}

// --- the avatar

bool Popup_ChangeAvatar::IsSelectable(int avatar) {
    const std::vector<int>& ships = Player_Get_Datas::GetListAllIdPlayers();
    return avatar == 0 || (avatar < int(ships.size()) && Player_Saved_Datas::IsPlayerUnlocked(ships[size_t(avatar)]));
}

void Popup_ChangeAvatar::Shown() {
    for (int i = 0; i < Count; ++i) {
        Node& avatar = *parentAvatars[size_t(i)];
        const bool isSelectable = IsSelectable(i);
        avatar.Get<Shape>()->Enable(isSelectable);
        avatar.Get<Sprite>()->look.grey = isSelectable ? 0.f : 1.f;
        avatar.Get<Sprite>()->look.tint.a = isSelectable ? 1 : 0.7f;
        avatar.Child(0).Show(!isSelectable);
    }
    OnPressedButtonAvatar(std::clamp<int>(DataUser::avatarId, 0, Count - 1));
}

void Popup_ChangeAvatar::OnPressedButtonAvatar(int avatar) {
    idx = avatar;
    selectObject->SetLocalPosition(Vec2(parentAvatars[size_t(avatar)]->LocalPosition()));
    selectObject->Get<Clips>()->Play("Jump");
}

void Popup_ChangeAvatar::OnPressedButtonSave() {
    DataUser::avatarId = idx;
    OnPressedButtonExit();
}

void BuildPopupChangeAvatar(Node& node) {
    constexpr int columns = 6;
    Popup_ChangeAvatar& popup = node.Add<Popup_ChangeAvatar>();
    Node& panel = BuildPopup(node, {10, 11.3}, "txt_avatar");
    Paragraph(panel, "txt_avatar_desc", {0, 4.78, -0.1}, {8.6, 0.5}, 0.36f);

    Node& chosen = Holder(panel, {0, 0, -0.05});
    popup.selectObject = chosen;
    Light(chosen, "fx_glow", {0, 0, 0.02}, {3.2, 3.2}, Colour(0xffb01fu, 0.7f));
    Picture(chosen, "ui_chosen", {0, 0}, {1.6, 1.6});
    Clips& clips = chosen.Add<Clips>();
    clips.isRealTime = true;
    clips.Add("Jump", 0.18f).Scale(chosen, {{0, 1.3f}, {0.18f, 1, Ease::OutBack}});

    for (int i = 0; i < Popup_ChangeAvatar::Count; ++i) {
        const Vec3 place{1.57f * (float(i % columns) - 2.5f), 3.4f - 1.76f * float(i / columns), -0.1f};
        const std::string_view picture = DataShopPack::listAvatars[size_t(i)];
        Node& avatar = Button(panel, Key("btn_avatar_", i), picture, place, {}, &Popup_ChangeAvatar::OnPressedButtonAvatar, i).node;
        avatar.SetLocalScale(0.97f);
        Picture(avatar, "icon_lock", {0.46, -0.44, -0.05}, {0.56, 0.6});
        popup.parentAvatars[size_t(i)] = avatar;
    }
    BuildSaveButton(panel, -4.3f, &Popup_ChangeAvatar::OnPressedButtonSave);
}

}  // namespace orbitfall
