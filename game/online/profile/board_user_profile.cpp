#include "game/online/profile/board_user_profile.h"

#include "engine/device/device.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/online/accounts/account_flow.h"
#include "game/online/line/arena_manager.h"
#include "game/online/line/data_user.h"
#include "game/online/line/pilot_name.h"
#include "game/ui/widgets/living_text.h"
#include "game/ui/widgets/toast.h"

namespace orbitfall {

void Board_UserProfile::Created() {
    popupRename->animEventCallback = {*this, [this] {
        if (PilotName::Shown(std::string(DataUser::userName)) != view->ShownProfile().name) ShowPlayer();
    }};
    popupChangeAvatar->animEventCallback = {*this, [this] {
        if (DataUser::avatarId == view->ShownProfile().avatar) return;
        ShowPlayer();
        view->FlyAvatar(*popupChangeAvatar->parentAvatars[size_t(popupChangeAvatar->idx)]);
    }};
}

void Board_UserProfile::OpenBoard() {
    node.Show();
    ShowPlayer();
}

void Board_UserProfile::Hidden() { AccountWay::exitCallback = {}; }

static void PutBehind(Sprite& sign, const Label& text) {
    const Vec2 end = sign.node.Parent()->ToLocal(text.node.ToWorld({text.Bounds().max.x, 0}));
    sign.node.SetLocalPosition(Vec2{end.x + 0.44f, sign.node.LocalPosition().y});
}

void Board_UserProfile::ShowPlayer() {
    view->SetProfile(Profile::Player());
    view->SetArenaRank(ArenaManager::MyRank);
    const bool isSignedIn = AccountFlow::IsSignedIn();
    const Profile& player = view->ShownProfile();
    if (isSignedIn && view->textUserName->Text() != player.name) TypeText(*view->textUserName, player.name, 0.03f);
    textUserID->SetText(Format("<color=#aab6ea>{0}:</color> {1}", Say("txt_userid"), player.id));
    for (Node* part : {&view->textUserName->node, &*btnName, &*btnId}) part->Show(isSignedIn);
    PutBehind(*signs[0], *view->textUserName);
    PutBehind(*signs[1], *textUserID);
    textSignIn->node.Show(!isSignedIn);
    const std::string version = DataUser::dataVersion;
    textVersion->SetText(version.empty() ? Say("txt_nodatabackup") : version);
    SetButton(*btnAccount, isSignedIn ? "blue" : "gold", "txt_account");
}

// --- what is pressed

void Board_UserProfile::OnPressedButtonBack() {
    Post<EventID::OpenBoard>({std::exchange(backBoard, BoardID::BoardHome), LoadBoardMode::Single});
    Post<EventID::CloseBoard>(BoardID::BoardUserProfile);
}

void Board_UserProfile::OnPressedButtonRename() { popupRename->node.Show(); }

void Board_UserProfile::OnPressedButtonChangeAvatar() { popupChangeAvatar->node.Show(); }

void Board_UserProfile::OnPressedButtonBackupRestore() {
    AccountWay::exitCallback = {*this, &Board_UserProfile::ShowPlayer};
    popupProfile.In(node).node.Show();
}

void Board_UserProfile::OnPressedButtonVip() {
    VipWay::backBoard = BoardID::BoardUserProfile;
    Post<EventID::OpenBoard>({BoardID::BoardVip, LoadBoardMode::Additive});
}

void Board_UserProfile::CopyToClipboard() {
    Device::SetClipboard(DataUser::userID);
    Toast(Say("txt_copied"), Colour(0x00ffffu));
}

}  // namespace orbitfall
