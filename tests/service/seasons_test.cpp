// Thirty players live through five weeks. They play when they like, stay away for days, and lose answers; the test keeps count.
#include <map>
#include <random>
#include <set>

#include "service/rules/arena.h"
#include "service/rules/leagues.h"
#include "service/rules/rooms.h"
#include "tests/service/world.h"

using namespace orbitfall;

class Seasons {
public:
    explicit Seasons(unsigned seed) : chance(seed) {}

    void Live(int days) {
        for (int day = 0; day < days; ++day, World::now += 1 * Days)
            for (Life& life : lives)
                if (--life.away < 0) {
                    life.away = Any(12) ? 0 : Any(15);
                    world.SignIn(life.player);
                    PlayCampaign(life);
                    PlayArena(life);
                    PlayMatch(life);
                }
    }
    void CheckThatAllWerePaid() {
        for (const char* reward : {"week", "arena", "season"}) EXPECT_GT(paid[reward], int(lives.size()) / 2) << reward;
    }

private:
    struct Life {
        World::Player player;
        int away = 0, best = 0;
        LeagueStanding standing;
        std::string seasonEnd;
    };
    using Scores = std::map<std::string, int>;

    int Any(int below) { return int(chance() % unsigned(below)); }

    // Now and then an answer is lost, and the player asks again, sometimes hours later.
    Json Insist(const Life& life, const char* step, Json with, const std::string& claim = {}) {
        if (!claim.empty()) with["claim"] = claim;
        Json question = {{"do", step}, {"with", std::move(with)}, {"id", "question " + std::to_string(++questions)}};
        if (Any(5) == 0) {
            life.player.Ask(question);
            if (Any(2)) World::now += 20 * Minutes, life.player.Read("GameConfig");  // the service has forgotten its answer by then
            if (!claim.empty()) question["id"] = "question " + std::to_string(++questions);  // the game was started anew
        }
        return life.player.Ask(question)["value"];
    }
    std::string Claim() { return "claim " + std::to_string(++questions); }

    void ExpectPlace(const Scores& scores, const Life& life, int place) {
        int better = 0, equal = 0;
        const int own = scores.at(life.player.account);
        for (const auto& [account, score] : scores) better += score > own, equal += score == own;
        EXPECT_GT(place, better);
        EXPECT_LE(place, better + equal);
    }
    void ExpectOnce(const char* reward, const std::string& what) {
        EXPECT_TRUE(rewards.insert(reward + what).second) << what;
        ++paid[reward];
    }

    void PlayCampaign(Life& life) {
        const Json due = Insist(life, "collect-week", {{"ranking", "rank-campaign-public"}}, Claim());
        if (!due.is_null()) {
            const std::string room = due["season"].get<std::string>() + due["room"].get<std::string>();
            ExpectPlace(rooms[room], life, due["place"]);
            EXPECT_EQ(due["players"], rooms[room].size());
            EXPECT_EQ(due["reward"], SeedNamed("SeedC").coins[size_t(CampaignRanking.ClassOf(due["place"]))]);
            ExpectOnce("week", room + life.player.account);
        }
        const int points = Any(451);
        const Json place = Insist(life, "enter-room", {{"ranking", "rank-campaign-public"}, {"stageTarget", 60}, {"points", points}});
        const std::string season = place["season"];
        EXPECT_EQ(season, CampaignRanking.WeekKey(World::now));
        int& score = rooms[season + place["room"].get<std::string>()][life.player.account];
        EXPECT_EQ(place["score"], score += points);
    }

    void PlayArena(Life& life) {
        const auto visit = [&](bool isNewBest) {
            return Insist(life, "visit-arena", {{"arena", "arena---datas"}, {"score", life.best}, {"isNewBest", isNewBest}})["profile"];
        };
        const auto roomOf = [](const Json& profile) { return "arena " + Json({profile["arenaRank"], profile["season"], profile["roomIndex"]}).dump(); };
        Json profile = visit(false);
        if (profile.is_object() && profile["status"] > 0) {
            const Scores& room = rooms[roomOf(profile)];
            const Json reward = Insist(life, "collect-arena", {{"arena", "arena---datas"}}, Claim());
            ASSERT_TRUE(reward.is_object());
            ExpectPlace(room, life, reward["place"]);
            EXPECT_EQ(reward["players"], room.size());
            EXPECT_EQ(reward["medals"], ArenaRewardOf(reward["oldRank"], reward["place"]).medals);
            EXPECT_EQ(reward["profile"]["arenaRank"], ArenaRankAfter(reward["oldRank"], reward["place"], int(room.size())));
            ExpectOnce("arena", roomOf(profile) + life.player.account);
            life.best = 0;
        }
        const int score = Any(5000) + 1, before = std::exchange(life.best, std::max(life.best, score));
        profile = visit(score > before);
        EXPECT_EQ(profile["status"], 0);
        rooms[roomOf(profile)][life.player.account] = life.best;
    }

    void PlayMatch(Life& life) {
        const Json due = Insist(life, "collect-league-season", Json::object(), Claim());
        if (!due.is_null()) {
            ExpectPlace(rooms[life.seasonEnd], life, due["place"]);
            EXPECT_EQ(due["placeGems"], LeaguePlaceGems(due["place"]));
            ExpectOnce("season", life.seasonEnd + life.player.account);
        }
        if (const std::string end = Stamp(MonthEnd(World::now)); life.seasonEnd != end) life.seasonEnd = end, life.standing = {};
        life.standing.points = Any(100);
        if (life.standing.stars < LeagueRanks[0].stars) ++life.standing.stars;
        else if (life.standing.level < 2) ++life.standing.level, life.standing.stars = 0;
        const Json record = {{"pvpLevel", life.standing.level}, {"pvpStars", life.standing.stars}, {"pvpPoints", life.standing.points},
                             {"seasonEndTime", life.seasonEnd}};
        EXPECT_TRUE(Insist(life, "store-match", {{"record", record}, {"recording", "0:3"}, {"map", Any(10)}}).is_object());
        rooms[life.seasonEnd][life.player.account] = life.standing.Encoded();
    }

    std::minstd_rand chance;
    int questions = 0;
    World world{1'710'504'000};  // March 15th 2024
    std::vector<Life> lives = [this] {
        std::vector<Life> all;
        for (World::Player& player : world.Come(30)) all.push_back({.player = std::move(player)});
        return all;
    }();
    std::map<std::string, Scores> rooms;
    std::set<std::string> rewards;
    std::map<std::string, int> paid;
};

TEST(Seasons, EveryRewardIsPaidOnceAndByTheScores) {
    Seasons seasons(7);
    seasons.Live(35);
    seasons.CheckThatAllWerePaid();
}
