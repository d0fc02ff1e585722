// What players say about each other, and what administrators do about it.
#pragma once

#include "game/framework/base/saved_amount.h"
#include "game/online/line/online.h"

namespace orbitfall {

struct Reports {
    static constexpr SavedAmount CountDailyReport{"COUNT_DAILY_REPORT"};  // sent today, also those that did not arrive
    static int GetLeft();
    static Asked Send(const std::string& account);
    static Asked Ban(const std::string& account);
};

}  // namespace orbitfall
