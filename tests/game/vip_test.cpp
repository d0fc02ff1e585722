#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/data/daily/daily_reset.h"
#include "game/data/devices/device.h"
#include "game/data/game_datas.h"
#include "game/data/offers/vip_rules.h"
#include "game/data/ships/player_saved_datas.h"
#include "tests/engine/world.h"

namespace orbitfall {

struct VipTest : World {
    VipTest() {
        Store::Open("");
        Random::Seed(7);
        Clock::Set(DateTime::Of(2026, 5, 4).ticks);
        Device_Saved_Data::ForgetProcess();
        DailyReset::RunIfNewDay();
    }
    ~VipTest() override { Clock::FollowMachine(); }
    static void Tomorrow() {
        Clock::Set(DateTime::Now().AddSeconds(86400).ticks);
        DailyReset::RunIfNewDay();
    }
    using State = VipRules::PackState;
};

TEST_F(VipTest, APackIsSoldOnceForGemsAndThenOnceADayForMoney) {
    GameDatas::VipPoints = 10;
    GameDatas::Gems = 99;
    const int coins = GameDatas::Coins;
    const size_t devices = Device_Saved_Data::GetAllDevices().size();
    EXPECT_FALSE(VipRules::BuyForGems(0)) << "a gem short";
    GameDatas::Gems = 10000;
    EXPECT_FALSE(VipRules::BuyForGems(1)) << "of the next level";
    EXPECT_EQ(VipRules::StateOf(0), State::ForGems);
    const std::optional<Granted> bought = VipRules::BuyForGems(0);
    ASSERT_TRUE(bought);
    EXPECT_TRUE(GameDatas::Gems == 9900 && GameDatas::Coins == coins + 20000);
    EXPECT_EQ(Device_Saved_Data::GetAllDevices().size(), devices + 2);
    EXPECT_FALSE(VipRules::BuyForGems(0)) << "a second time";
    EXPECT_EQ(VipRules::StateOf(0), State::ForMoney);

    for (int day = 1; day <= 2; ++day) {
        const int number = Purchases::Begin(VipRules::PurchaseOf(0));
        EXPECT_TRUE(Purchases::Answer(number, true));
        EXPECT_TRUE(VipRules::StateOf(0) == State::BoughtToday && GameDatas::Coins == coins + 20000 * (day + 1));
        EXPECT_EQ(GameDatas::VipPoints, 10) << "these packs count no points";
        Tomorrow();
        EXPECT_EQ(VipRules::StateOf(0), State::ForMoney);
    }
    EXPECT_EQ(VipRules::StateOf(1), State::Locked);
}

TEST_F(VipTest, TheGiftIsOneADayWhateverTheLevel) {
    EXPECT_FALSE(VipRules::HasFreeGift() || VipRules::ClaimFree()) << "without a level";
    GameDatas::VipPoints = 149;
    const int gems = GameDatas::Gems;
    EXPECT_TRUE(VipRules::ClaimFree());
    EXPECT_TRUE(GameDatas::Gems == gems + 20 && VipRules::IsVipFreeItems);
    EXPECT_EQ(VipRules::ReachVip(1), 3);
    EXPECT_FALSE(VipRules::HasFreeGift() || VipRules::ClaimFree()) << "a new level on the same day";
    Tomorrow();
    EXPECT_TRUE(VipRules::HasFreeGift() && !VipRules::IsVipFreeItems);
    EXPECT_TRUE(VipRules::ClaimFree());
    EXPECT_EQ(GameDatas::Gems, gems + 45);
}

}  // namespace orbitfall
