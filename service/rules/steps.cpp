#include "service/rules/steps.h"

namespace orbitfall {

std::span<const NamedStep> Steps() {
    static constexpr NamedStep steps[] = {
        {"report", ReportAccount},
        {"ban", BanAccount},
        {.name = "redeem-gift-code", .run = RedeemGiftCode, .mostAMinute = 20, .isKept = false},
        {"enter-room", EnterRoom},
        {.name = "collect-week", .run = CollectWeek, .isKept = false},
        {"visit-arena", VisitArena},
        {.name = "collect-arena", .run = CollectArena, .isKept = false},
        {"store-match", StoreMatch},
        {.name = "find-rivals", .run = FindRivals, .mostAMinute = 150, .isKept = false},
        {.name = "collect-league-reward", .run = CollectLeagueReward, .isKept = false},
        {.name = "collect-league-season", .run = CollectLeagueSeason, .isKept = false},
        {.name = "open-solo", .run = OpenSolo, .isKept = false},
        {.name = "join-solo", .run = JoinSolo, .isKept = false},
        {.name = "score-solo", .run = ScoreSolo, .isKept = false},
        {"leave-solo", LeaveSolo},
    };
    return steps;
}

}  // namespace orbitfall
