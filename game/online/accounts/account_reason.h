// Why nothing came of a sign-in, a backup or a restore, as keys of texts. Without a title, a short message says it.
#pragma once

#include "game/online/accounts/account_flow.h"

namespace orbitfall {

struct AccountReason {
    std::string_view title, text;

    static AccountReason Of(AccountResult result, std::string_view failure) {
        switch (result) {
            case AccountResult::Offline: return {"txt_nointernet", "txt_online_nointernet_desc"};
            case AccountResult::Banned: return {"txt_accountlocked", "txt_accountlocked_desc"};
            case AccountResult::WrongVersion: return {"txt_on_server", "txt_online_newer"};
            case AccountResult::Damaged: return {"txt_on_server", "txt_online_damaged"};
            case AccountResult::Foreign: return {"txt_on_server", "txt_online_foreign"};
            case AccountResult::NotSignedIn: return {{}, "txt_signin_failed"};
            case AccountResult::NoData: return {{}, "txt_nodata"};
            default: return {{}, failure};
        }
    }
};

}  // namespace orbitfall
