#pragma once

#include "game/online/boards/account_board.h"

namespace orbitfall {

// Asks which service is to lead to the account.
class Board_LinkAccount : public PopupPanel {
public:
    Call<int> exitEvent;  // with the provider's number; -1: the player chose none
    void Shown() override { selection = -1; }
    void Choose(int provider);
    void OffBoard() override;

private:
    int selection = -1;
};

// The account behind the settings: the player chooses how to come to it.
class Board_AccountSettings : public AccountBoard {
public:
    Own<Board_LinkAccount> boardLinkAccount;
    void OnPressedButtonSignIn() override;

protected:
    bool IsSignedIn() const override { return AccountFlow::Linked >= 0; }

private:
    void OnProviderChosen(int provider);
};

void AddAccountBoards();

}  // namespace orbitfall
