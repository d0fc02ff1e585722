#include "game/data/daily/holiday_rules.h"

#include <cstdio>
#include <string>

#include "engine/store/store.h"
#include "engine/time/random.h"
#include "game/data/daily/winner_benefits_rules.h"
#include "game/data/game_datas.h"
#include "game/data/ships/ship_trial.h"
#include "game/data/stages/stage_datas.h"
#include "game/data/start_counts.h"
#include "game/data/tech/tech_datas.h"

namespace orbitfall {

constexpr int daysAhead = 7;

// New Year's days begin where those of Christmas end.
DateTime HolidayRules::FirstDay(int holiday, DateTime date) {
    const Holiday& found = holidays[size_t(holiday)];
    if (holiday == 0) return DateTime::Of(date.Month() == 12 ? date.Year() : date.Year() - 1, 12, 28);
    return DateTime::Of(date.Year(), found.month, found.day).AddDays(-daysAhead);
}

int HolidayRules::CheckHoliday(DateTime date) {
    for (int holiday = 0; holiday < int(holidays.size()); ++holiday) {
        const double days = (date - FirstDay(holiday, date)).TotalDays();
        if (days >= 0 && days < Days) return holiday;
    }
    return -1;
}

static std::string KeyOfToday() {
    const DateTime today = DateTime::Today();
    char key[32];
    std::snprintf(key, sizeof key, "CLAIM_GIFT_%02d_%02d_%d", today.DayOfMonth(), today.Month(), today.Year());
    return key;
}

bool HolidayRules::IsGiftDue() {
    constexpr int fewestDays = 7, fewestStages = 25;
    return StartCounts::FirstOpenGameCount() >= fewestDays && Stage_Datas::StageTarget() >= fewestStages && CheckHoliday(DateTime::Now()) >= 0 &&
           Store::Get(KeyOfToday(), 0) == 0;
}

HolidayRules::Opened HolidayRules::Open() {
    constexpr int rarely = 65, often = 20;
    Store::Set(KeyOfToday(), 1);
    const bool hasGems = GameDatas::Gems >= WinnerBenefitsRules::richGems;
    const bool isRich = hasGems || (WinnerBenefitsRules::IsRichPlayer() && Tech_Datas::GetTechLabLevel() > 2);
    if (Random::Int(0, 100) >= (isRich ? rarely : often) && !GameDatas::IsProVersion()) return {Gift::Membership, Grant({.Premium = 1})};
    if (const int ship = ShipTrial::LendShip(loanSeconds); ship != -1) return {Gift::Loan, {.items = {{Reward::TryShip, 1, ship}}}};
    return {Gift::Rewards, Grant({.Gems = 200, .PlayerCards = 30}, {.most = 12})};
}

}  // namespace orbitfall
