#include "service/rules/leagues.h"

#include <algorithm>
#include <cstdio>

#include "service/rules/best_first.h"
#include "service/rules/calendar.h"
#include "service/rules/claims.h"
#include "service/rules/players.h"
#include "service/rules/steps.h"

namespace orbitfall {

bool LeagueStanding::IsSound() const {
    if (rank < 0 || rank >= int(LeagueRanks.size())) return false;
    const LeagueRank& here = LeagueRanks[size_t(rank)];
    return level >= 0 && level < here.levels && stars >= 0 && stars <= here.stars && points >= 0 && points <= 100;
}

int LeagueStanding::Encoded() const { return rank * 1'000'000 + level * 100'000 + stars * 10'000 + std::clamp(points, 0, 100); }

// A full level holds all its stars; one more leads to the next level, which has none yet.
int LeagueStanding::StarsFromBottom() const {
    int sum = level * (LeagueRanks[size_t(rank)].stars + 1) + stars;
    for (int below = 0; below < rank; ++below) sum += LeagueRanks[size_t(below)].levels * (LeagueRanks[size_t(below)].stars + 1);
    return sum;
}

static std::vector<LeagueReward> DrawLeagueRewards() {
    std::vector<LeagueReward> rewards;
    for (int rank = 0; rank < int(LeagueRanks.size()); ++rank)
        for (int level = rank == 0; level < LeagueRanks[size_t(rank)].levels; ++level)
            rewards.push_back({rank, level, 100 * (rank + 1), level == 0 ? LeagueRanks[size_t(rank)].entryGems : 0});
    return rewards;
}

const std::vector<LeagueReward>& LeagueRewards() {
    static const std::vector<LeagueReward> rewards = DrawLeagueRewards();
    return rewards;
}

std::string LeagueRewardKey(size_t index) {
    char key[40];
    std::snprintf(key, sizeof key, "PVP_Rewards_Collected%03d", int(index));
    return key;
}

int LeaguePlaceGems(int place) {
    if (place < 1) return 0;
    const auto* places = std::ranges::lower_bound(LeaguePlaceRewards, place, {}, &LeaguePlaces::last);
    return places == std::end(LeaguePlaceRewards) ? 0 : places->gems;
}

// --- a player's season

static std::string LeagueRecord(const std::string& account) { return "data-leagues/data-users/" + account; }
static std::string LeagueRanking(int64_t seasonEnd) { return "data-leagues/data-ranks/" + LeagueSeason(seasonEnd); }

static LeagueStanding StandingIn(const Json& record) {
    return {NumberIn(record, "pvpRank"), NumberIn(record, "pvpLevel"), NumberIn(record, "pvpStars"), NumberIn(record, "pvpPoints")};
}
static int64_t SeasonEndIn(const Json& record) { return FromStamp(TextIn(record, "seasonEndTime")); }
static bool IsCollected(const Json& record, size_t index) {
    return record.contains("seasonRewards") && record["seasonRewards"].value(LeagueRewardKey(index), false);
}

static Json NewLeagueRecord(int64_t now) {
    Json record = {{"seasonEndTime", Stamp(MonthEnd(now))}, {"seasonIndex", 0}, {"seasonRewards", Json::object()}};
    for (size_t index = 0; index < LeagueRewards().size(); ++index) record["seasonRewards"][LeagueRewardKey(index)] = false;
    return record;
}

// "score:lives" every ten seconds, joined by commas.
static bool IsRecording(const std::string& text) {
    constexpr size_t longest = 400;
    return !text.empty() && text.size() <= longest && text.find_first_not_of("0123456789:,") == std::string::npos;
}

Json StoreMatch(const Visit& by, Tree& tree, const Json& with) {
    constexpr int mostStars = 2;  // one for the place, one for a full bar
    const Json& sent = with.at("record");
    const LeagueStanding standing = StandingIn(sent);
    if (!by.IsSignedIn() || !standing.IsSound() || IsLocked(tree, by.account, "LockArenaMode")) return nullptr;
    Json record = tree.Take(LeagueRecord(by.account));
    if (record.is_null()) record = NewLeagueRecord(by.now);
    if (SeasonEndIn(sent) != SeasonEndIn(record)) return nullptr;
    if (standing.StarsFromBottom() > StandingIn(record).StarsFromBottom() + mostStars) return nullptr;

    for (const char* field : {"pvpRank", "pvpLevel", "pvpStars", "pvpPoints", "countWin", "countLose", "chainWin", "chainLose"})
        record[field] = NumberIn(sent, field);
    record["totalPoints"] = standing.Encoded();
    tree.Write(LeagueRecord(by.account), record);
    tree.Write(Path({LeagueRanking(SeasonEndIn(record)), by.account}), standing.Encoded(), standing.Encoded());

    const std::string recording = TextIn(with, "recording");
    const std::string map = "map-" + std::to_string(NumberIn(with, "map")), rank = "rank-" + std::to_string(standing.rank);
    if (IsRecording(recording))
        tree.Write(Path({"data-leagues/data-play/data-play-users", LeagueSeason(SeasonEndIn(record)), rank, map, by.account}),
                   {{"playerId", by.account}, {"datas", recording}});
    return record;
}

Json CollectLeagueReward(const Visit& by, Tree& tree, const Json& with) {
    const size_t index = size_t(NumberIn(with, "index", -1));
    if (!by.IsSignedIn() || index >= LeagueRewards().size()) return nullptr;
    Claim claim(tree, Path({"~claims", by.account, LeagueRewardKey(index)}), with);
    if (!claim.IsSound() || !claim.Answer().is_null()) return claim.Answer();
    Json record = tree.Take(LeagueRecord(by.account));
    const LeagueReward& reward = LeagueRewards()[index];
    if (!record.is_object() || !reward.IsReachedBy(StandingIn(record)) || IsCollected(record, index)) return nullptr;
    record["seasonRewards"][LeagueRewardKey(index)] = true;
    tree.Write(LeagueRecord(by.account), record);
    return claim.Pay({{"medals", reward.medals}, {"gems", reward.gems}});
}

Json CollectLeagueSeason(const Visit& by, Tree& tree, const Json& with) {
    if (!by.IsSignedIn()) return nullptr;
    Claim claim(tree, Path({"~claims", by.account, "league-season"}), with);
    if (!claim.IsSound() || !claim.Answer().is_null()) return claim.Answer();
    const Json record = tree.Take(LeagueRecord(by.account));
    if (!record.is_object() || by.now <= SeasonEndIn(record)) return nullptr;
    int medals = 0, gems = 0;
    for (size_t index = 0; index < LeagueRewards().size(); ++index) {
        const LeagueReward& reward = LeagueRewards()[index];
        if (!reward.IsReachedBy(StandingIn(record)) || IsCollected(record, index)) continue;
        medals += reward.medals;
        gems += reward.gems;
    }
    const int place = PlaceOf(tree.Highest(LeagueRanking(SeasonEndIn(record)), LeagueRankingSize), by.account);
    tree.Remove(LeagueRecord(by.account));
    return claim.Pay({{"record", record}, {"medals", medals}, {"gems", gems}, {"place", place}, {"placeGems", LeaguePlaceGems(place)}});
}

}  // namespace orbitfall
