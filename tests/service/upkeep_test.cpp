// What administrators do with a database.
#include "service/rules/upkeep.h"
#include "tests/service/world.h"

using namespace orbitfall;

TEST(Upkeep, OldSeasonsOfTheArenaAreForgotten) {
    World world(1'704'283'200);
    const auto summary = [](int season) { return "arena---datas/summary-datas/season-" + std::to_string(season) + "/rank-001/rooms/roomList"; };
    world.service.Run([&](Tree& tree, int64_t) {
        tree.Take("arena---datas/rank-configs/rank-1");
        tree.Write("arena---datas/rank-configs/rank-1", {{"seasonCount", 7}});
        for (int season = 0; season < 7; ++season)
            for (int room = 0; room < 250; ++room) tree.Add(summary(season) + "/room-" + std::to_string(room), {{"listCount", 1}});
        EXPECT_EQ(CleanArena(tree, 1), 500) << "five of seven stay";
        EXPECT_EQ(CleanArena(tree, 1) + CleanArena(tree, 0), 0);
        EXPECT_TRUE(tree.List(summary(1)).empty());
        EXPECT_FALSE(tree.List(summary(2)).empty());
    });
}

TEST(Upkeep, PilotsAreFoundByTheirProgress) {
    World world(1'704'283'200);
    world.service.Run([](Tree& tree, int64_t) {
        for (const int stage : {10, 20, 30}) {
            const std::string account = "pilot " + std::to_string(stage);
            tree.Add("rank-datas/rank-campaign-public/user-datas/" + account, Json::object());
            tree.Add("Data-Users/" + account, {{"profile", {{"PlayerDatas", {{"StageTarget", stage}}}, {"KeyInt", {{"TECHLAB_LV", stage / 10}}}}}});
        }
        tree.Add("rank-datas/rank-campaign-public/user-datas/nobody", Json::object());
        const std::vector<std::string> last = {"pilot 20", "pilot 30"}, second = {"pilot 20"};
        EXPECT_EQ(FindPilots(tree, {}).size(), 3u);
        EXPECT_EQ(FindPilots(tree, {20, 30}), last);
        EXPECT_EQ(FindPilots(tree, {20, 30, 0, 2}), second);
    });
}
