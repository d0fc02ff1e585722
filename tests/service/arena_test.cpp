// Seasons of the arena, and what their places pay.
#include <set>

#include "service/rules/arena.h"
#include "service/rules/best_first.h"
#include "tests/service/postgres.h"
#include "tests/service/world.h"

using namespace orbitfall;

constexpr int64_t Noon = 1'704'283'200;
constexpr auto Root = "arena---datas";

static Json Visiting(int score, bool isNewBest = true) {
    return {{"arena", Root}, {"score", score}, {"isNewBest", isNewBest}, {"userName", "Anna"}, {"shipUsed1", 10001}, {"shipUsed2", -1}};
}
static Json Claiming(const char* claim) { return {{"arena", Root}, {"claim", claim}}; }
static std::string Room(int rank, int room) {
    char path[80];
    std::snprintf(path, sizeof path, "%s/rank-datas/rank-%03d/rooms/roomList/room-%06d/userList", Root, rank, room);
    return path;
}

TEST(Arena, EqualScoresHaveAnOrder) {
    const auto order = [](std::initializer_list<std::pair<const char*, int>> scores) {
        Lines lines;
        for (const auto& [name, score] : scores) lines.emplace_back(name, Json{{"score", score}});
        std::string names;
        for (const auto& line : BestFirst(lines)) names += line.first;
        return names;
    };
    EXPECT_EQ(order({{"A", 500}, {"B", 300}, {"C", 500}, {"D", 200}}), "CABD");
    EXPECT_EQ(order({{"A", 7}, {"B", 7}, {"C", 7}}), "ABC");
    EXPECT_EQ(order({}), "");
}

TEST(Arena, PlacesPayAndMove) {
    const struct {
        int rank, place, medals, gems, after;
    } rows[] = {{4, 3, 700, 240, 5}, {0, 45, 120, 50, 0}, {0, 46, 60, 20, 0}, {0, 51, 0, 0, 0}, {3, 10, 370, 130, 4}, {3, 11, 220, 80, 3},
                {3, 46, 110, 30, 2}, {9, 1, 5000, 1000, 9}, {0, 20, 120, 50, 1}};
    for (const auto& row : rows) {
        EXPECT_EQ(ArenaRewardOf(row.rank, row.place).medals, row.medals) << row.rank << " " << row.place;
        EXPECT_EQ(ArenaRewardOf(row.rank, row.place).gems, row.gems) << row.rank << " " << row.place;
        EXPECT_EQ(ArenaRankAfter(row.rank, row.place, 50), row.after) << row.rank << " " << row.place;
        EXPECT_EQ(ArenaRankAfter(row.rank, row.place, 9), row.rank) << "too few to move anybody";
    }
}

TEST(Arena, ASeason) {
    World world(Noon);
    auto players = world.Come(52);
    EXPECT_TRUE(players[51].Do("visit-arena", Visiting(0))["profile"].is_null()) << "nothing to enter yet";
    for (int index = 0; index < 51; ++index) {
        const Json profile = players[index].Do("visit-arena", Visiting(100 + index))["profile"];
        EXPECT_EQ(profile["roomIndex"], index < 50 ? 1 : 2);
        EXPECT_EQ(profile["status"], 0);
        EXPECT_EQ(profile["creditPoints"], 100);
    }
    players[0].Do("visit-arena", Visiting(900));
    players[0].Do("visit-arena", Visiting(700));         // a worse one changes nothing
    players[1].Do("visit-arena", Visiting(950, false));  // it has been entered before, says the device
    EXPECT_EQ(players[51].List(Room(0, 1)).size(), 50u);
    EXPECT_EQ(players[1].Read(Room(0, 1) + "/" + players[0].account)["score"], 900);
    EXPECT_EQ(players[1].Read(Room(0, 1) + "/" + players[1].account)["score"], 101);

    world.Wait(1 * Days + 59 * Minutes, players);
    EXPECT_EQ(players[0].Do("visit-arena", Visiting(900, false))["profile"]["status"], 0) << "scores are still taken";
    EXPECT_TRUE(players[0].Do("collect-arena", Claiming("early")).is_null());
    EXPECT_EQ(players[0].Read(std::string(Root) + "/rank-configs/rank-0")["seasonCount"], 0);

    world.Wait(1 * Minutes, players);
    const Json answer = players[0].Do("visit-arena", Visiting(900, false));
    EXPECT_EQ(answer["profile"]["status"], 1);
    EXPECT_EQ(answer["players"], 50);
    EXPECT_EQ(players[0].Do("visit-arena", Visiting(900, false)), answer);
    const Json setup = players[0].Read(std::string(Root) + "/rank-configs/rank-0");
    EXPECT_EQ(setup["seasonCount"], 1);
    EXPECT_EQ(setup["seasonEnd"], Stamp(World::now + 1 * Days));

    const Json paid = players[0].Do("collect-arena", Claiming("a"));
    EXPECT_EQ(paid["medals"], 680);
    EXPECT_EQ(paid["profile"]["arenaRank"], 1);
    EXPECT_EQ(paid["profile"]["status"], -1);
    EXPECT_EQ(players[0].Do("collect-arena", Claiming("a")), paid) << "the answer was lost";
    EXPECT_TRUE(players[0].Do("collect-arena", Claiming("b")).is_null()) << "it is paid once";
    EXPECT_EQ(players[31].Do("collect-arena", Claiming("a"))["profile"]["arenaRank"], 1);  // 20th
    EXPECT_EQ(players[30].Do("collect-arena", Claiming("a"))["profile"]["arenaRank"], 0);

    // Alone in a room: paid, but not moved, and not lost when the first answer never came.
    EXPECT_EQ(players[50].Do("visit-arena", Visiting(5))["profile"]["status"], 1);
    const Json alone = players[50].Do("collect-arena", Claiming("a"));
    EXPECT_EQ(alone["place"], 1);
    EXPECT_EQ(alone["profile"]["arenaRank"], 0);

    // The next season has rooms of its own, also where the last one stood.
    EXPECT_EQ(players[50].Do("visit-arena", Visiting(20))["profile"]["season"], 1);
    const Json entered = players[30].Do("visit-arena", Visiting(30))["profile"];
    EXPECT_EQ(entered, players[0].Read(std::string(Root) + "/user-datas/userList/" + players[30].account));
    EXPECT_EQ(players[0].List(Room(0, 2)).size(), 2u);
    EXPECT_EQ(players[0].Do("visit-arena", Visiting(40))["profile"]["roomIndex"], 1);
    EXPECT_EQ(players[0].List(Room(1, 1)).size(), 1u);

    // Who comes back weeks later is paid by the old places.
    world.Wait(5 * Weeks, players);
    const Json late = players[1].Do("collect-arena", Claiming("late"));
    EXPECT_EQ(late["place"], 50);
    EXPECT_EQ(late["gems"], 20);
}

TEST(Arena, ABestThatComesLateCountsUntilTheRoomIsSummedUp) {
    World world(Noon);
    auto players = world.Come(12);
    for (int index = 0; index < 12; ++index) players[index].Do("visit-arena", Visiting(100 + index));
    const auto place = [&](int player, int score, int season) {
        Json with = Visiting(score);
        with["season"] = season, with["rank"] = 0;
        return players[player].Do("visit-arena", with)["profile"]["status"];
    };
    world.Wait(26 * Hours, players);
    EXPECT_EQ(place(3, 900, 0), 1) << "flown on the last evening";
    EXPECT_EQ(place(4, 950, 0), 9) << "that is decided";
    EXPECT_EQ(players[3].Do("collect-arena", Claiming("a"))["medals"], 680);
    players[3].Do("visit-arena", Visiting(40));
    place(3, 990, 0);
    EXPECT_EQ(players[3].List(Room(1, 1))[0][1]["score"], 40) << "nor does it count twice";
}

TEST(Arena, ASeasonRecoversFromAWrongClock) {
    World world(Noon);
    auto players = world.Come(1);
    const auto visit = [&](int64_t later) {
        world.Wait(later, players);
        players[0].Do("visit-arena", Visiting(5));
        return players[0].Read(std::string(Root) + "/rank-configs/rank-0");
    };
    const Json first = visit(0);
    EXPECT_EQ(visit(-2 * Minutes), first) << "servers do not agree to the second";
    EXPECT_EQ(visit(400 * Days)["seasonCount"], 1);
    const Json again = visit(-400 * Days);
    EXPECT_EQ(again["seasonEnd"], Stamp(World::now + 1 * Days));
}

TEST(Arena, ManyComeAtOnce) {
    const Postgres postgres;
    World world(Noon, postgres.Address());
    auto players = world.Come(24);
    World::AtOnce(players, [&](size_t index, bool) { players[index].Do("visit-arena", Visiting(int(index) * 10 + 5)); });
    EXPECT_EQ(players[0].List(Room(0, 1)).size(), players.size());

    world.Wait(2 * Days, players);
    std::atomic<int> medals = 0, paid = 0;
    World::AtOnce(players, [&](size_t index, bool isSecond) {
        players[index].Do("visit-arena", Visiting(0, false));
        const Json reward = players[index].Do("collect-arena", Claiming(isSecond ? "tablet" : "phone"));
        if (reward.is_null()) return;
        ++paid;
        medals += reward["medals"].get<int>();
        EXPECT_EQ(reward["place"], players.size() - index);
    });
    EXPECT_EQ(paid, int(players.size()));
    EXPECT_EQ(medals, 680 + 460 + 2 * 320 + 6 * 200 + 14 * 120);
    EXPECT_EQ(players[0].Read(std::string(Root) + "/rank-configs/rank-0")["seasonCount"], 1);
}
