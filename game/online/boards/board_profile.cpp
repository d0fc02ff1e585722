/*
 * Signs the profile's account in with the phone's own service, runs the exit callback of the
 * account way once the board has closed, and tags an administrator's avatar.
 */
#include "game/online/boards/board_profile.h"

#include "game/data/game_datas.h"
#include "game/online/line/data_user.h"
#include "game/online/line/online.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

void Board_Profile::OnPressedButtonSignIn() { OnPressedButtonLink(int(SignInService::OfThisPhone())); }

void Board_Profile::OffBoard() {
    AccountBoard::OffBoard();
    AccountWay::exitCallback();
}

// Administrators may bar the accounts of others; the service checks that again.
Routine Board_Profile::CheckAdmin() {
    // Cleared before the read, so that an earlier answer does not hold while the new one is on its
    // way.
    GameDatas::isAdmin = false;
    const Reply reply = co_await Online::Read("Admin/" + DataUser::userID.Get());
    GameDatas::isAdmin = reply.value == true;
    ShowTag(avatar->node, GameDatas::isAdmin ? "ADMIN" : "", "violet");
}

}  // namespace orbitfall
