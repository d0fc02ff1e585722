// What the player changes about himself.
#pragma once

#include "game/online/profile/profile.h"
#include "game/ui/popup.h"
#include "game/ui/widgets/text_entry.h"

namespace orbitfall {

class Popup_Rename : public Popup {
public:
    Own<TextEntry> textInput;
    Own<Sprite> avatar;
    Own<Label> textCount;
    Own<Node> btnSave;

    void Created() override;
    void Shown() override;
    void CheckButton(std::string text);
    void OnPressedButtonRename();
};

class Popup_ChangeAvatar : public Popup {
public:
    static constexpr int Count = 24;
    std::array<Own<Node>, Count> parentAvatars;
    Own<Node> selectObject;
    int idx = 0;

    static bool IsSelectable(int avatar);  // each comes with a ship
    void Shown() override;
    void OnPressedButtonAvatar(int avatar);
    void OnPressedButtonSave();
};

void BuildPopupRename(Node& node);
void BuildPopupChangeAvatar(Node& node);

}  // namespace orbitfall
