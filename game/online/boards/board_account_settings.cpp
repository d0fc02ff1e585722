/*
 * Leads a sign-in press to a choice of service: the popup is shown, Choose keeps the number while
 * it closes, and OffBoard reports it, with -1 when nothing was chosen.
 */
#include "game/online/boards/board_account_settings.h"

namespace orbitfall {

void Board_LinkAccount::Choose(int provider) {
    selection = provider;
    OnPressedButtonExit();
}

void Board_LinkAccount::OffBoard() {
    node.Hide();
    exitEvent(selection);
}

void Board_AccountSettings::OnPressedButtonSignIn() {
    if (NoInternet()) return;
    boardLinkAccount->exitEvent = {*this, &Board_AccountSettings::OnProviderChosen};
    boardLinkAccount->node.Show();
}

void Board_AccountSettings::OnProviderChosen(int provider) {
    if (provider >= 0) OnPressedButtonLink(provider);
}

}  // namespace orbitfall
