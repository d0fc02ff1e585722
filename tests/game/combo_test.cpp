#include <set>

#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/data/devices/device.h"
#include "game/data/game_datas.h"
#include "game/data/offers/buffet_rules.h"
#include "game/data/offers/combo_rules.h"
#include "game/data/ships/drone_saved_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/ships/unit_rules.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/my_library.h"
#include "tests/engine/world.h"

namespace orbitfall {

struct ComboTest : World, ComboRules {
    ComboTest() {
        Store::Open("");
        Random::Seed(7);
        Clock::Set(DateTime::Of(2026, 5, 4).ticks);
        Device_Saved_Data::ForgetProcess();
        ForgetProcess();
    }
    ~ComboTest() override { Clock::FollowMachine(); }
    static void Pass(double seconds) { Clock::Set(DateTime::Now().AddSeconds(seconds).ticks); }
    static std::optional<Granted> Buy(const Purchase& purchase) { return Purchases::Answer(Purchases::Begin(purchase), true); }
};

TEST_F(ComboTest, OffersRunAndRestByTheClock) {
    constexpr double day = 86400;
    const auto isOn = [](Tab tab) { return GetOffer(tab).level >= 0; };
    const auto all = [&] {
        return std::string(isOn(ShipPack) ? "s" : "-") + (isOn(ShipBuffet) ? "b" : "-") + (isOn(ItemBuffet) ? "i" : "-");
    };
    std::string sixty;
    for (int i = 0; i < 60; ++i, Pass(day)) sixty += all() + " ";
    std::string expected;
    for (int i = 0; i < 60; ++i) expected += std::string("s") + (i % 6 < 5 ? "b" : "-") + (i % 12 < 10 ? "i" : "-") + " ";
    EXPECT_EQ(sixty, expected);
    EXPECT_EQ(all(), "sbi");
    Pass(5.5 * day);
    EXPECT_EQ(all(), "s-i") << "its rest begins when somebody looks";
    EXPECT_EQ(SecondsLeft(ShipBuffet), 0);
    Pass(0.9 * day);
    EXPECT_EQ(all(), "s-i");
    Pass(13 * day);
    EXPECT_EQ(all(), "sbi") << "nobody looked while it rested";
    EXPECT_EQ(SecondsLeft(ShipPack), 3 * day);

    Pass(-100 * day);
    EXPECT_EQ(SecondsLeft(ItemBuffet), 10 * day) << "a clock that was set back prolongs no sale";
    Pass(10 * day);
    EXPECT_FALSE(isOn(ItemBuffet));
    Pass(-100 * day);
    EXPECT_FALSE(isOn(ItemBuffet));
    Pass(2 * day);
    EXPECT_TRUE(isOn(ItemBuffet)) << "and no rest";
}

TEST_F(ComboTest, DrawsStayForTheirCycleAndFollowTheCampaign) {
    std::set<int> levels[3];
    for (int cycle = 0; cycle < 60; ++cycle, Pass(3 * 86400)) {
        const int part = cycle / 20;
        Stage_Datas::SetStageTarget(std::array{35, 36, 61}[size_t(part)]);
        const Offer offer = GetOffer(ShipPack);
        levels[part].insert(offer.level);
        ASSERT_TRUE(!offer.ships.empty() && offer.ships.size() <= 3);
        for (const int ship : offer.ships) {
            const float stars = UnitRules::GetStars(ship);
            EXPECT_NE(ship, 10022);
            if (UnitRules::IsLegendary(ship)) EXPECT_GT(offer.level, 0);
            else EXPECT_TRUE(offer.level == 0 ? stars < 4 : offer.level == 1 ? stars >= 4 && stars < 5 : stars >= 5) << ship;
        }
        Stage_Datas::SetStageTarget(200);
        EXPECT_EQ(GetOffer(ShipPack).ships, offer.ships);
    }
    EXPECT_EQ(levels[0], (std::set{0}));
    EXPECT_EQ(levels[1], (std::set{0, 1}));
    EXPECT_EQ(levels[2], (std::set{0, 1, 2}));
}

TEST_F(ComboTest, ASoldShipLeavesItsPack) {
    const Offer offer = GetOffer(ShipPack);
    ASSERT_EQ(offer.ships.size(), 3u);
    const int coins = GameDatas::Coins, gems = GameDatas::Gems;
    const std::optional<Granted> granted = Buy(ShipToBuy(offer.ships[1], offer.level));
    ASSERT_TRUE(granted);
    EXPECT_EQ(granted->items.size(), 3u) << "coins, gems and VIP points";
    EXPECT_TRUE(GameDatas::Coins == coins + 800'000 && GameDatas::Gems == gems + 5'000 && GameDatas::VipPoints == 60);
    EXPECT_TRUE(Player_Saved_Datas::IsPlayerUnlocked(offer.ships[1]) && Player_Saved_Datas::GetPlayerRank(offer.ships[1]) == 5);
    EXPECT_EQ(GetOffer(ShipPack).ships, (std::vector{offer.ships[0], offer.ships[2]}));
    Player_Saved_Datas::SetPlayerUnlocked(offer.ships[0], PurchaseType::Gem);
    Player_Saved_Datas::SetPlayerRank(offer.ships[0], 3);
    EXPECT_EQ(GetOffer(ShipPack).ships.size(), 2u) << "the pack still makes it better";
    Player_Saved_Datas::SetPlayerRank(offer.ships[0], 4);
    EXPECT_EQ(GetOffer(ShipPack).ships.size(), 1u);
    EXPECT_TRUE(GetSaleRank(10016, 1) == 3 && GetSaleRank(10016, 2) == 4 && GetSaleRank(10005, 1) == 5);
}

TEST_F(ComboTest, TheDepotGivesWhatWasChosen) {
    const Offer offer = GetOffer(ItemBuffet);
    ASSERT_EQ(offer.drones.size(), 3u);
    const BuffetRules depot = BuffetRules::OfItems();
    depot.Choose({Reward::Gems, offer.drones[0], 2015, BuffetRules::Empty});
    EXPECT_FALSE(depot.IsFull());
    depot.Choose({Reward::Gems, offer.drones[0], 2015, Reward::Gems});
    EXPECT_TRUE(depot.IsFull());
    const int number = Purchases::Begin(depot.ToBuy()), gems = GameDatas::Gems;
    depot.Clear();
    const std::optional<Granted> granted = Purchases::Answer(number, true);
    ASSERT_TRUE(granted) << "a late answer pays what was bought then";
    std::vector<int> kinds;
    for (const Granted::Item& item : granted->items) kinds.push_back(item.kind);
    EXPECT_EQ(kinds, (std::vector<int>{Reward::DeviceSS, Reward::Gems, Reward::Gems, Reward::VipPoint}));
    EXPECT_EQ(GameDatas::Gems, gems + 16'000);
    EXPECT_EQ(Device_Saved_Data::GetAllDevices().back().GetDataString(), "2015:1:4:3");
    EXPECT_TRUE(Drone_Saved_Datas::IsDroneUnlocked(offer.drones[0]) && Drone_Saved_Datas::GetDroneRank(offer.drones[0]) == 4);
    EXPECT_EQ(GetOffer(ItemBuffet).level, -1) << "one a cycle";
    depot.Choose({0, 0, 0, 0});
    Pass(13 * 86400);
    EXPECT_EQ(GetOffer(ItemBuffet).level, 0);
    EXPECT_EQ(depot.Choices(), (std::vector{-1, -1, -1, -1}));
}

TEST_F(ComboTest, SlotsOfABuffet) {
    const std::vector<int> offered = {20003, 20004, 20005};
    EXPECT_EQ(BuffetRules::DronesFor(0, {20003, 20004, -1, -1}, offered), (std::vector{20003, 20005}));
    const struct { int slot; std::vector<int> choices; int next; } cases[] = {
        {1, {-1, 5, -1, 5}, 2}, {3, {-1, 5, 5, 5}, 0}, {2, {5, 5, 5, 5}, 2}, {3, {-1, 5, -1, 5}, 2}, {0, {-1, -1, -1, -1}, 0}};
    for (const auto& c : cases) EXPECT_EQ(BuffetRules::NextEmpty(c.slot, c.choices), c.next) << c.slot;
    BuffetRules::OfItems().Choose({20003, 1, 1011, 20009});
    BuffetRules::OfItems().DropMissing(offered);
    EXPECT_EQ(BuffetRules::OfItems().Choices(), (std::vector{20003, 1, 1011, -1}));
}

TEST_F(ComboTest, AWishedShipComesAtTheRankOfItsLevel) {
    Player_Saved_Datas::SetPlayerUnlocked(10005, PurchaseType::Gem);
    const struct { int level, ship, rank, device; } cases[] = {{0, 10005, 5, 3}, {1, 10016, 3, 4}, {2, 10019, 4, 4}};
    for (const auto& c : cases) {
        const BuffetRules wish = BuffetRules::OfShip(c.level);
        EXPECT_FALSE(wish.IsFull());
        wish.Choose({c.ship, wish.Devices()[0], Reward::WingCoins});
        const std::optional<Granted> granted = Buy(wish.ToBuy());
        EXPECT_EQ(wish.Choices(), (std::vector{-1, -1, -1}));
        ASSERT_TRUE(granted);
        EXPECT_EQ(granted->items.size(), 3u);
        EXPECT_TRUE(Player_Saved_Datas::IsPlayerUnlocked(c.ship) && Player_Saved_Datas::GetPlayerRank(c.ship) == c.rank) << c.ship;
        EXPECT_EQ(Device_Saved_Data::GetAllDevices().back().rank, c.device);
    }
    BuffetRules::OfShip(2).Choose({10019, 0, 1});
    GetOffer(ShipBuffet);
    for (const int level : {0, 1, 2}) EXPECT_EQ(BuffetRules::OfShip(level).Choices(), (std::vector{-1, -1, -1}));
}

}  // namespace orbitfall
