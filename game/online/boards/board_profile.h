#pragma once

#include "game/online/boards/account_board.h"

namespace orbitfall {

// The account behind a profile: it signs in with the phone's games service.
class Board_Profile : public AccountBoard {
public:
    void OnPressedButtonSignIn() override;
    void OffBoard() override;

protected:
    bool IsSignedIn() const override { return AccountFlow::IsSignedIn(); }
    void OnEntered() override { Start(CheckAdmin()); }

private:
    Routine CheckAdmin();
};

}  // namespace orbitfall
