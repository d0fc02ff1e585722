// Whoever plays alone or with a few others meets pilots, and his places are worth a fight.
#include "service/rules/arena.h"
#include "service/rules/best_first.h"
#include "service/rules/rivals.h"
#include "service/rules/rooms.h"
#include "service/world/inhabited.h"
#include "tests/service/postgres.h"
#include "tests/service/world.h"

using namespace orbitfall;

constexpr int64_t Wednesday = 1'704'276'000;  // January 3rd 2024, 10:00
constexpr auto Arena = "arena---datas";

struct LonePlayer {
    World world{Wednesday, {}, [](const std::string& file) { return Inhabited(OpenFile(file), World::Clock); }};
    std::vector<World::Player> me = world.Come(1);
    int claims = 0;

    void Pass(int64_t seconds) { world.Wait(seconds, me); }

    // --- the arena
    void Rise(int rank) {  // as if former seasons had led there
        world.service.Run([&](Tree& tree, int64_t) {
            const std::string path = Path({Arena, "user-datas/userList", me[0].account});
            tree.Take(path);
            tree.Write(path, {{"id", me[0].account}, {"arenaRank", rank}, {"status", -1}});
        });
    }
    Json Visit(int score) { return me[0].Do("visit-arena", {{"arena", Arena}, {"score", score}, {"isNewBest", score > 0}})["profile"]; }
    Lines ArenaRoom() {
        const Json profile = me[0].Read(Path({Arena, "user-datas/userList", me[0].account}));
        const int rank = profile["arenaRank"], room = profile["roomIndex"];
        char path[80];
        std::snprintf(path, sizeof path, "%s/rank-datas/rank-%03d/rooms/roomList/room-%06d/userList", Arena, rank, room);
        return Room(path);
    }
    int64_t LeftOfSeason() {
        const std::string rank = std::to_string(NumberIn(Visit(0), "arenaRank"));
        return FromStamp(TextIn(me[0].Read(Path({Arena, "rank-configs", "rank-" + rank})), "seasonEnd")) - World::now;
    }
    Json EndOfSeason() {
        Pass(LeftOfSeason() + ArenaSummaryTime);
        Visit(0);
        return me[0].Do("collect-arena", {{"arena", Arena}, {"claim", std::to_string(++claims)}});
    }

    // --- the rankings
    Lines Enter(const std::string& ranking, int points, int stage = 60) {
        const Json place = me[0].Do("enter-room", {{"ranking", ranking}, {"points", points}, {"stageTarget", stage}});
        std::string path = "rank-datas/" + ranking + "/all-seasons/" + TextIn(place, "season");
        if (place.contains("seed")) path += "/" + TextIn(place, "seed");
        return Room(path + "/roomList/" + TextIn(place, "room") + "/userList");
    }
    Json EndOfWeek(const std::string& ranking) {
        Pass(1 * Weeks);
        return me[0].Do("collect-week", {{"ranking", ranking}, {"claim", std::to_string(++claims)}});
    }

    Lines Room(const std::string& path) {
        Lines lines;
        for (const Json& line : me[0].List(path)) lines.emplace_back(line[0], line[1]);
        return BestFirst(lines);
    }
    int Place(const Lines& lines) { return PlaceOf(lines, me[0].account); }
};

TEST(Inhabited, AtEachRankOfTheArenaARoomFillsAndItsScoresGrow) {
    for (int rank = 0; rank < int(ArenaRanks.size()); ++rank) {
        LonePlayer player;
        player.Rise(rank);
        player.Visit(1);
        std::map<std::string, int> before;
        size_t players = 0;
        for (const int hours : {0, 1, 5, 10, 8}) {
            player.Pass(hours * ArenaRankAt(rank).days * Hours);
            const Lines room = player.ArenaRoom();
            EXPECT_GE(room.size(), std::max<size_t>(players, ArenaFewest)) << rank;
            players = room.size();
            for (const auto& [account, line] : room) {
                EXPECT_GE(line["score"], before[account]) << account;
                before[account] = line["score"];
                if (account != player.me[0].account) EXPECT_EQ(Rival::Named(account)->rank, rank);
            }
        }
        EXPECT_EQ(players, size_t(ArenaRoomSize)) << rank;
        const Lines last = player.ArenaRoom();
        EXPECT_GT(last[0].second["score"], last[20].second["score"]) << rank;
        EXPECT_EQ(player.Place(last), ArenaRoomSize);
    }
}

TEST(Inhabited, WhatPilotsHaveReachedHangsOnTheTimeAlone) {
    LonePlayer player;
    player.Visit(1);
    const Lines first = player.ArenaRoom(), endless = player.Enter("rank-endless-public", 1000);
    player.Pass(9 * Hours);
    const Lines later = player.ArenaRoom();
    EXPECT_NE(later, first);
    player.Pass(-20 * Days);  // somebody sets the clock
    EXPECT_EQ(player.ArenaRoom(), first);
    player.Pass(20 * Days - 9 * Hours);
    EXPECT_EQ(player.ArenaRoom(), first);
    EXPECT_EQ(player.Enter("rank-endless-public", 1000), endless);
    player.Pass(9 * Hours);
    EXPECT_EQ(player.ArenaRoom(), later);
}

TEST(Inhabited, WeeksOfTheRankingsAreWorthAFight) {
    const struct {
        const char* ranking;
        const Ranking& rules;
    } rows[] = {{"rank-campaign-public", CampaignRanking}, {"rank-endless-public", EndlessRanking}, {"rank-obstacle-public", ObstacleRanking}};
    for (const auto& [ranking, rules] : rows) {
        LonePlayer player;
        const Lines first = player.Enter(ranking, 0);
        EXPECT_GE(first.size(), size_t(rules.roomSize / 4)) << ranking;
        const Json nothing = player.EndOfWeek(ranking);
        EXPECT_EQ(nothing["place"], rules.roomSize) << ranking << ": whoever has no points is last";

        player.Enter(ranking, 0);
        player.Pass(5 * Days);
        const Lines room = player.Enter(ranking, 0);
        const int best = room[0].second["score"];
        for (int left = best * 5 / 4; left > 0; left -= rules.most) {
            player.Enter(ranking, std::min(left, rules.most));
            player.Pass(1 * Minutes);
        }
        EXPECT_EQ(player.Place(player.Enter(ranking, 0)), 1) << ranking;
        EXPECT_LE(player.EndOfWeek(ranking)["place"], 2) << ranking;
    }
}

// He flies as well as the better ones of his rooms, and then forgets the arena.
TEST(Inhabited, ACarefulPlayerRisesAndACarelessOneFalls) {
    LonePlayer player;
    int rank = 0;
    while (rank < 5) {
        const int lastUp = ArenaRanks[size_t(rank)].lastUp;
        player.Visit(1);
        player.Pass(player.LeftOfSeason() - 1);
        player.Visit(player.ArenaRoom()[size_t(lastUp) / 2].second["score"]);
        const Json paid = player.EndOfSeason();
        EXPECT_EQ(paid["players"], ArenaRoomSize);
        EXPECT_LE(paid["place"], lastUp);
        ASSERT_EQ(paid["profile"]["arenaRank"], rank + 1);
        ++rank;
    }
    player.Visit(1);
    const Json paid = player.EndOfSeason();
    EXPECT_EQ(paid["place"], ArenaRoomSize);
    EXPECT_EQ(paid["profile"]["arenaRank"], rank - 1);
}

TEST(Inhabited, PilotsShowWhatTheyFly) {
    LonePlayer player;
    player.Rise(3);
    player.Visit(1);
    for (const auto& [account, line] : player.ArenaRoom()) {
        if (account == player.me[0].account) continue;
        const Json profile = player.me[0].Read("Data-Users/" + account + "/profile");
        EXPECT_EQ(profile["KeyString"]["PlayerName"], line["userName"]);
        EXPECT_EQ(profile["KeyInt"]["PlayerUsed0"], line["shipUsed1"]);
        EXPECT_EQ(player.me[0].Read(Path({Arena, "user-datas/userList", account}))["arenaRank"], 3);
    }
}

TEST(Inhabited, TheLeaguesRankingIsClimbedInAMonth) {
    LonePlayer player;
    const auto ranking = [&] {
        std::vector<int> standings;
        for (const Json& line : player.me[0].List("data-leagues/data-ranks/season-01-2024")) standings.push_back(line[1]);
        return standings;
    };
    const std::vector<int> early = ranking();
    ASSERT_EQ(early.size(), size_t(LeagueRankingSize));
    const Json record = {{"pvpStars", 1}, {"seasonEndTime", Stamp(MonthEnd(World::now))}};
    player.me[0].Do("store-match", {{"record", record}, {"recording", "0:3"}, {"map", 0}});
    player.Pass(28 * Days);
    const std::vector<int> late = ranking();
    EXPECT_TRUE(std::ranges::is_sorted(late, std::greater()));
    EXPECT_GT(late[0], 9'000'000);
    EXPECT_GT(late[0], early[0]);
    player.Pass(2 * Days);
    const Json paid = player.me[0].Do("collect-league-season", {{"claim", "a"}});
    EXPECT_EQ(paid["place"], 0) << "one match leads nowhere";
}

TEST(Inhabited, AFewPlayersSeeTheSamePlacesAndArePaidForThem) {
    const Postgres postgres;
    for (const std::string& where : {std::string(), postgres.Address()}) {
        World world{Wednesday, where, [](const std::string& place) { return Inhabited(OpenDatabase(place), World::Clock); }};
        std::vector<World::Player> players = world.Come(3);
        World::AtOnce(players, [&](size_t index, size_t) {
            players[index].Do("enter-room", {{"ranking", "rank-obstacle-public"}, {"points", index}, {"stageTarget", 60}});
        });
        const Json place = players[0].Do("enter-room", {{"ranking", "rank-obstacle-public"}, {"points", 0}, {"stageTarget", 60}});
        const std::string room = "rank-datas/rank-obstacle-public/all-seasons/" + TextIn(place, "season") + "/roomList/" + TextIn(place, "room") + "/userList";
        world.Wait(1 * Weeks, players);
        Lines lines;
        for (const Json& line : players[0].List(room)) lines.emplace_back(line[0], line[1]);
        lines = BestFirst(lines);
        EXPECT_GT(lines.size(), players.size()) << where;
        for (const World::Player& player : players) {
            EXPECT_EQ(player.List(room), players[0].List(room));
            const Json paid = player.Do("collect-week", {{"ranking", "rank-obstacle-public"}, {"claim", "a"}});
            EXPECT_EQ(paid["place"], PlaceOf(lines, player.account)) << where << paid;
        }
    }
}
