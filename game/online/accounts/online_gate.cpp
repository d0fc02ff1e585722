#include "game/online/accounts/online_gate.h"

#include <nlohmann/json.hpp>

#include "game/framework/base/network.h"
#include "game/online/line/game_config.h"

namespace orbitfall {

Answer<GateResult> OnlineGate::CheckOpen(GateRules rules) {
    const Reply flag = co_await Online::Read(rules.isOpen);
    if (flag.kind != Reply::Value || !(flag.value.is_number_integer() || flag.value.is_boolean())) co_return GateResult::Error;
    const bool isOpen = flag.value.is_boolean() ? flag.value.get<bool>() : flag.value.get<int64_t>() > 0;
    if (!isOpen) co_return GateResult::Maintenance;
    if (GameConfig::isEmpty) {
        const Reply config = co_await GameConfig::Ask();
        if (!GameConfig::Take(config)) co_return GateResult::Error;
    }
    co_return GameConfig::versionCode < GameConfig::lastestVersionCode ? GateResult::NeedsUpdate : GateResult::Open;
}

Answer<GateResult> OnlineGate::Pass(GateRules rules, bool hasConsent) {
    if (!Network::InternetAccess()) co_return GateResult::NoInternet;
    if (!hasConsent && !rules.asksLate) co_return GateResult::NeedsConsent;
    const GateResult result = co_await CheckOpen(rules);
    if (result != GateResult::Open) co_return Network::InternetAccess() ? result : GateResult::NoInternet;
    if (!hasConsent) co_return GateResult::NeedsConsent;

    AccountResult account = co_await SignIn();
    if (account == AccountResult::Done) account = co_await CheckBan(rules.lock);
    switch (account) {
        case AccountResult::Done: co_return GateResult::Open;
        case AccountResult::Offline: co_return GateResult::NoInternet;
        case AccountResult::NotSignedIn: co_return GateResult::NotSignedIn;
        case AccountResult::Banned: co_return GateResult::Banned;
        default: co_return GateResult::Error;
    }
}

}  // namespace orbitfall
