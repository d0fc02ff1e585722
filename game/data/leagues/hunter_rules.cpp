#include "game/data/leagues/hunter_rules.h"

#include <algorithm>
#include <array>
#include <string>

#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "service/rules/leagues.h"

namespace orbitfall {

static constexpr int64_t day = 86'400 * Clock::Second;
static int DaysSinceTuesday() { return int((Clock::Local() / day + 6) % 7); }  // the calendar begins with a Monday

bool HunterRules::IsInTime() { return DaysSinceTuesday() > 0; }

int HunterRules::SecondsLeft() {
    const int days = IsInTime() ? 7 - DaysSinceTuesday() : 1;
    return int((days * day - Clock::Local() % day) / Clock::Second);
}

int HunterRules::GetHunterRankOpponent(int playerRank) {
    const int wins = SeasonProgress, harder = wins >= 5 ? 2 : wins >= 3 ? 1 : wins >= 1 ? 0 : -1;
    return std::clamp(playerRank + harder, 0, int(LeagueRanks.size()) - 1);
}

void HunterRules::CountMatch(int place) { (place == 0 ? SeasonProgress : SeasonDies) += 1; }

static std::string CollectedKey(int point) { return "HunterCollectProgress" + std::to_string(point); }

bool HunterRules::IsCollected(int point) { return Store::Get(CollectedKey(point), 0) == 1; }

Granted HunterRules::Collect(int point) {
    static constexpr std::array<Shop_Pack, points / 2> rewards{{{.PvPMedal = 100}, {.Gcoins = 10'000}, {.DroneCards = 10},
                                                                {.Gems = 100}, {.PlayerCards = 10}, {.Key2 = 10}}};
    if (point < 0 || point >= std::min<int>(SeasonProgress, points) || IsCollected(point)) return {};
    Store::Set(CollectedKey(point), 1);
    return point % 2 ? Grant(rewards[size_t(point / 2)], {.most = 1, .isAnyDrone = true}) : Granted();
}

}  // namespace orbitfall
