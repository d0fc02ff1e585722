// What every board of a competition asks before it shows anything of its own:
//   const GateResult result = co_await gate->Pass(campaign, hasJoined);
#pragma once

#include "game/online/accounts/account_flow.h"

namespace orbitfall {

enum class GateResult {
    Open,
    NoInternet,
    NeedsConsent,  // the player has not joined yet: ask him, then pass again
    Error,         // the service does not answer, or not as it should
    Maintenance,
    NeedsUpdate,   // of the game
    NotSignedIn,
    Banned,
};

struct GateRules {
    const char* isOpen;          // the path of its flag
    int BanAccount::*lock;       // beside that of backups
    bool asksLate = false;       // for the player's consent: only when the board is open
};

class OnlineGate : public AccountFlow {
public:
    Answer<GateResult> Pass(GateRules rules, bool hasConsent);

private:
    Answer<GateResult> CheckOpen(GateRules rules);
};

}  // namespace orbitfall
