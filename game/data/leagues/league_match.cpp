#include "game/data/leagues/league_match.h"

#include <algorithm>

namespace orbitfall {

static int StarsOf(const LeagueStanding& at) { return LeagueRanks[size_t(at.rank)].stars; }
static int LastLevel(const LeagueStanding& at) { return LeagueRanks[size_t(at.rank)].levels - 1; }
static bool IsTop(const LeagueStanding& at) {
    return at.rank == int(LeagueRanks.size()) - 1 && at.level == LastLevel(at) && at.stars == StarsOf(at);
}
static bool IsBottom(const LeagueStanding& at) { return at.rank == 0 && at.level == 0 && at.stars == 0; }

void LeagueMatch::AddStar(LeagueStanding& standing) {
    if (IsTop(standing)) return;
    if (standing.stars < StarsOf(standing)) {
        ++standing.stars;
        return;
    }
    standing.stars = 0;
    if (standing.level < LastLevel(standing)) ++standing.level;
    else ++standing.rank, standing.level = 0;
}

void LeagueMatch::TakeStar(LeagueStanding& standing) {
    if (IsBottom(standing)) return;
    if (standing.stars > 0) {
        --standing.stars;
        return;
    }
    if (standing.level > 0) --standing.level;
    else --standing.rank, standing.level = LastLevel(standing);
    standing.stars = StarsOf(standing);
}

LeagueMatch::LeagueMatch(const LeagueStanding& before, int place, int rivals)
    : place(std::clamp(place, 0, players - 1)), isDecided(rivals > 0), before(before), afterStar(before), after(before) {
    if (!isDecided) return;
    isWon = place < winners;
    medals = TournamentRewardMedals[size_t(before.rank)][size_t(this->place)];
    addPoints = TournamentAddStarPoints[size_t(this->place)];
    (isWon ? AddStar : TakeStar)(afterStar);
    after = afterStar;
    after.points += addPoints;
    const bool isStuck = after.points >= 100 ? IsTop(after) : after.points < 0 && IsBottom(after);
    if (isStuck) after.points = 0;
    if (after.points >= 100) {
        after.points -= 100;
        AddStar(after);
        if (IsTop(after)) after.points = 0;
    }
    if (after.points < 0) {
        after.points += 100;
        TakeStar(after);
    }
}

}  // namespace orbitfall
