// What players do together, by feature. Each answers null when it is refused.
#pragma once

#include "service/rules/rules.h"

namespace orbitfall {

// {"account"}: tells how many reports this player has sent today.
Json ReportAccount(const Visit&, Tree&, const Json& with);
// {"account"}: locks it out, and takes it out of the league's ranking. Administrators only.
Json BanAccount(const Visit&, Tree&, const Json& with);
// {"code", "device", "claim"}: {"is": "redeemed", "action"}, or "unavailable", "received", "expired".
Json RedeemGiftCode(const Visit&, Tree&, const Json& with);

}  // namespace orbitfall
