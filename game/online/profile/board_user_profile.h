#pragma once

#include "game/framework/base/board.h"
#include "game/online/profile/own_popups.h"
#include "game/online/profile/profile_view.h"
#include "game/ui/ways.h"

namespace orbitfall {

// The player's own profile, from which he changes his name and avatar and comes to his account.
class Board_UserProfile : public Board, public ProfileWay {
public:
    Own<ProfileView> view;
    Own<Label> textSignIn, textUserID, textVersion;
    Own<Node> btnName, btnId, btnAccount;
    std::array<Own<Sprite>, 2> signs;  // behind the name and the id
    Own<Popup_Rename> popupRename;
    Own<Popup_ChangeAvatar> popupChangeAvatar;

    void Created() override;
    void OpenBoard() override;  // also when it is the top again
    void Hidden() override;

    void OnPressedButtonBack() override;
    void OnPressedButtonRename();
    void OnPressedButtonChangeAvatar();
    void OnPressedButtonBackupRestore();
    void OnPressedButtonVip();
    void CopyToClipboard();

private:
    void ShowPlayer();
    LazyPopup<PopupPanel> popupProfile{AccountWay::panel};
};

void AddProfileBoard();

}  // namespace orbitfall
