// What stands in a new database.
#include "tests/service/world.h"

using namespace orbitfall;

TEST(Seed, OpensEverythingOnce) {
    World world(1'710'504'000);
    const World::Player player = world.Come("anna");
    for (const char* path : {"rank-datas/rank-campaign-public/is-open", "rank-datas/rank-endless-public/is-open", "arena---datas/is-open"})
        EXPECT_EQ(player.Read(path), 1) << path;
    EXPECT_EQ(player.Read("data-leagues/data-configs")["isOpen"], true);
    EXPECT_EQ(player.Read("arena---datas/rank-configs/rank-9")["seasonCount"], 0);

    world.service.Run([](Tree& tree, int64_t) { tree.Remove("GiftCode/ORBITFALL"); });
    const std::string before = world.Everything();
    world.service.Run(Seed);
    EXPECT_TRUE(world.Everything() == before) << "what was taken away stays away";
}

