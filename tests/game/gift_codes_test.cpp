#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/data/devices/device.h"
#include "game/data/game_datas.h"
#include "game/data/offers/gift_code_rules.h"
#include "game/data/ships/drone_saved_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/date_time.h"
#include "tests/engine/world.h"

namespace orbitfall {

struct GiftCodesTest : World {
    GiftCodesTest() {
        Store::Open("");
        Random::Seed(5);
        Clock::Set(DateTime::Of(2026, 5, 4).ticks);
        Device_Saved_Data::ForgetProcess();
    }
    ~GiftCodesTest() override { Clock::FollowMachine(); }

    static int Sum(const Granted& granted, int kind) {
        int sum = 0;
        for (const Granted::Item& item : granted.items) sum += item.kind == kind ? item.amount : 0;
        return sum;
    }
    GiftCodeRules code;
};

TEST_F(GiftCodesTest, GiftsAreBookedAndStandInTheirOrder) {
    const int coins = GameDatas::Coins, gems = GameDatas::Gems;
    const Granted granted = code.HandleAction("Gems:70;Gems:50;Gcoins:5000;nonsense;Gems:;gems:9;Key1:x;Energy:-5;:;~;~:;~-:3;");
    ASSERT_EQ(granted.items.size(), 2);
    EXPECT_TRUE(granted.items[0].kind == Reward::Coins && granted.items[1].kind == Reward::Gems);
    EXPECT_EQ(GameDatas::Coins, coins + 5000);
    EXPECT_EQ(GameDatas::Gems, gems + 50) << "the last amount counts";
    EXPECT_FALSE(code.reloadScene);

    const size_t devices = Device_Saved_Data::GetAllDevices().size();
    const Granted gear = code.HandleAction("DeviceA:3;PlayerCards:40;~Devices:1014-2-3-2;~DroneCard-20003:7");
    EXPECT_EQ(Device_Saved_Data::GetAllDevices().size(), devices + 5);
    EXPECT_TRUE(Sum(gear, Reward::DeviceA) == 3 && Sum(gear, Reward::DeviceS) == 2 && Sum(gear, Reward::PlayerCards) == 40);
    EXPECT_EQ(gear.items[0].amount, 2) << "the same devices stand together";
    EXPECT_EQ(Drone_Saved_Datas::GetDroneCards(20003), 7);
}

TEST_F(GiftCodesTest, MembershipAndProgressChangeAtOnce) {
    code.HandleAction("Premium:2");
    EXPECT_TRUE(GameDatas::IsProVersion() && !GameDatas::IsProVersionActived());
    code.HandleAction("Premium:0");
    EXPECT_FALSE(GameDatas::IsProVersion());
    code.HandleAction("Premium:-1");
    EXPECT_TRUE(GameDatas::IsProVersionActived());

    code.HandleAction("OpenZone:99;OpenMap:12;OpenStars:2");
    EXPECT_TRUE(Stage_Datas::ZoneUnlocked == Stage_Datas::MAX_ZONE_INDEX && Stage_Datas::StageTarget() == 12);
    EXPECT_TRUE(Stage_Datas::GetStarStageMaster(12, 2) == 2 && Stage_Datas::GetStarStageMaster(13, 0) == 0);
}

TEST_F(GiftCodesTest, RepairsReachSavedValuesAndWhatDoesNotExistStaysAway) {
    const size_t devices = Device_Saved_Data::GetAllDevices().size();
    code.HandleAction("~ShipUnlock-10099-3:5;~ShipCard-9:50;~Devices:9014-2-3-2;~Devices:1014-2-3;~Devices:1014-2-7-1;~SetInt-TUTORIAL:five");
    EXPECT_FALSE(code.reloadScene || Store::Has("PlayerUnlocked10099") || Store::Has("PLAYER_CARDS9") || Store::Has("TUTORIAL"));
    EXPECT_EQ(Device_Saved_Data::GetAllDevices().size(), devices);

    code.HandleAction("~ShipUnlock-10005-3:25;~DroneUnlock-20004-9:0;~SetInt-FreeDevices0:5;~SetFloat-SAVE_SPEED:0.5;~SetString-PlayerName:A:b");
    EXPECT_TRUE(code.reloadScene);
    EXPECT_TRUE(Player_Saved_Datas::IsPlayerUnlocked(10005) && Player_Saved_Datas::GetPlayerRank(10005) == 3 && Player_Saved_Datas::GetPlayerLevel(10005) == 25);
    EXPECT_TRUE(Drone_Saved_Datas::IsDroneUnlocked(20004) && Drone_Saved_Datas::GetDroneRank(20004) == UnitProgress::MAX_RANK_INDEX);
    EXPECT_EQ(Store::Get("FreeDevices0", 0), 5) << "though its name sounds like another repair";
    EXPECT_EQ(Store::Get("SAVE_SPEED", 0.f), 0.5f);
    EXPECT_EQ(Store::Get("PlayerName", std::string()), "A:b");
}

}  // namespace orbitfall
