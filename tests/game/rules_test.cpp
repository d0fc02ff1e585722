#include <algorithm>
#include <set>

#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/data/data_tutorials.h"
#include "game/data/devices/device.h"
#include "game/data/game_datas.h"
#include "game/data/game_mode.h"
#include "game/data/grant.h"
#include "game/data/offers/gift_pack_rules.h"
#include "game/data/offers/vip_rules.h"
#include "game/data/price.h"
#include "game/data/ships/droid_data_balance.h"
#include "game/data/ships/drone_saved_datas.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/ships/ship_trial.h"
#include "game/data/ships/unit_rules.h"
#include "game/data/stages/stage_datas.h"
#include "game/data/tech/item_rules.h"
#include "game/data/tech/lab_rules.h"
#include "game/data/tech/tech_datas.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/framework/base/scenes_manager.h"
#include "game/ui/rewards/auto_set_vip_icon.h"
#include "game/ui/rewards/iap_manager.h"
#include "tests/engine/world.h"

namespace orbitfall {

struct RulesTest : World {
    RulesTest() {
        Store::Open("");
        Random::Seed(7);
        Clock::Set(DateTime::Of(2026, 5, 4).ticks);
        Device_Saved_Data::ForgetProcess();
    }
    ~RulesTest() override {
        GameMode::playMode = PlayMode::Normal;
        Clock::FollowMachine();
    }
};

TEST_F(RulesTest, PricesOfLevels) {
    using T = Tech_Datas;
    const struct { int (*price)(int, int); int index, level, expected; } cases[] = {
        {T::GetTechStatUpgradePrice, 2, 0, 0}, {T::GetTechStatUpgradePrice, 0, 0, 1214}, {T::GetTechStatUpgradePrice, 0, 9, 14915},
        {T::GetTechStatUpgradePrice, 0, 10, 16852}, {T::GetTechStatUpgradePrice, 4, 0, 1378}, {T::GetTechStatUpgradePrice, 3, 349, 101112},
        {T::GetTechStatUpgradePrice, 0, 300, 250000}, {T::GetTechStatUpgradePrice, 0, 2000000000, 250000},
        {T::GetPlayerUpgradePrice, 10001, 0, 4629}, {T::GetUpgradePlayerPriceGem, 10001, 0, 23}, {T::GetPlayerUpgradePrice, 10005, 0, 6024},
        {T::GetPlayerUpgradePrice, 10001, 50, 152040}, {T::GetPlayerUpgradePrice, 10001, 300, 250000},
        {T::GetDroneUpgradePrice, 20001, 0, 1667}, {T::GetUpgradeDronePriceGem, 20001, 0, 14}, {T::GetDroneUpgradePrice, 20008, 0, 3333},
        {T::GetDroidUpgradePrice, 0, 0, 263}, {T::GetUpgradeDroidPriceGem, 0, 0, 2}};
    for (const auto& c : cases) EXPECT_EQ(c.price(c.index, c.level), c.expected) << c.index << " at " << c.level;

    const struct { int lab, gems, stars; } labs[] = {
        {0, 1500, 30}, {9, 16500, 480}, {10, 18500, 530}, {13, 24500, 680}, {14, 25000, 730}, {33, 25000, 1680}};
    for (const auto& c : labs) {
        T::SetTechLabLevel(c.lab);
        EXPECT_TRUE(T::GetCostUpgrade() == c.gems && T::GetStarToUpgrade() == c.stars) << c.lab;
    }
}

TEST_F(RulesTest, TechLab) {
    EXPECT_FALSE(Tech_Datas::IsStatUnlocked(4));
    EXPECT_EQ(Tech_Datas::GetMaxValueStatUpgrade(), 2000) << "unlocking the fifth stat is the dearest first step";
    Tech_Datas::UnlockStat(4);
    EXPECT_TRUE(Tech_Datas::IsStatUnlocked(4));
    const struct { int points, lab; const char* shown; } cases[] = {{0, 0, "1"}, {15, 3, "2"}, {20, 1, "2"}};
    for (const auto& c : cases) {
        Tech_Datas::SetTechLabLevel(c.lab);
        Tech_Datas::SetTechStatPoints(0, c.points);
        EXPECT_EQ(Tech_Datas::GetStringStatLevel(0), c.shown) << c.points;
    }
    EXPECT_EQ(Tech_Datas::GetStringAbiName(2, 3), Say("txt_techstatability_name_303"));
    EXPECT_EQ(Tech_Datas::GetStringAbiName(0, 9), Tech_Datas::GetStringAbiName(0, 0)) << "the same ability, stronger";
    LanguageManager::Open(ORBITFALL_ASSETS "/Texts");
    for (const int ability : {0, 1, 3, 5, 8}) {
        Tech_Datas::SetTechStatLevel(3, ability + 1);
        const std::string seconds = std::to_string(std::lround(Player_Get_Datas::GetTimeFreeOverdrive()));
        EXPECT_NE(Tech_Datas::GetStringAbiInfo(3, ability).find(" " + seconds + " "), std::string::npos) << ability;
    }
    LanguageManager::Open("");

    Scenes::Register(ScenesManager::Game, "Game", [](Node&) {});
    Scenes::Load(ScenesManager::Game);
    Run();
    GameMode::playMode = PlayMode::TryPlayer;
    EXPECT_TRUE(Tech_Datas::GetTechStatPoints(0) == 0 && Tech_Datas::GetTechStatPoints(1) == 1 && Tech_Datas::GetTechLabLevel() == 0);
    GameMode::playMode = PlayMode::Normal;
    EXPECT_EQ(Tech_Datas::GetTechStatPoints(0), 20);

    const struct { int stat, vip; bool isUnlocked; } talents[] = {
        {7, 0, true}, {5, 2, false}, {5, 3, true}, {11, 6, true}, {12, 20, false}, {3, 0, true}};
    for (const auto& c : talents) EXPECT_EQ(Tech_Talent::IsUnlocked(c.stat, c.vip), c.isUnlocked) << c.stat;
    std::string order;
    for (const TalentSort& talent : Tech_Talent::allTalentSort()) order += std::to_string(talent.indexTalent) + " ";
    EXPECT_EQ(order, "6 7 8 5 9 10 11 ");
}

TEST_F(RulesTest, ShipsAndDronesAreBoughtAndGrow) {
    using Way = UnitRules::Way;
    using Ways = std::vector<Way>;
    using Units = UnitRules;
    const struct { int id; Ways ways; } offers[] = {
        {ShipId::Kestrel, {Way::LevelForGems, Way::LevelForCoins}}, {ShipId::Picket, {Way::Gems}}, {ShipId::Tine, {Way::Money, Way::Gems}},
        {ShipId::Dirk, {Way::Money}}, {ShipId::Manta, {Way::Money}}, {ShipId::Rime, {}}, {DroneId::Orbit, {Way::Gems, Way::Stars}},
        {DroneId::Broom, {Way::Money}}, {DroneId::Bloom, {Way::Gems}}};
    for (const auto& offer : offers) EXPECT_EQ(Units::GetWays(offer.id), offer.ways) << offer.id;
    Store::Set("Unlock_BattlePass2", 1);
    EXPECT_EQ(Units::GetWays(ShipId::Rime), Ways{Way::PointsPass});
    EXPECT_EQ(Units::GetWays(ShipId::Gaff), Ways{Way::Gems});
    GiftPackRules::ActiveSpecPack(GiftPackRules::Beginner);
    EXPECT_EQ(Units::GetWays(ShipId::Gaff), Ways{Way::BeginnerPack});

    GameDatas::Gems = 1050;
    EXPECT_TRUE(Units::Buy(ShipId::Picket));
    EXPECT_FALSE(Units::Buy(ShipId::Picket)) << "nothing is bought twice";
    EXPECT_EQ(GameDatas::Gems, 0);
    EXPECT_FALSE(Units::AddLevel(ShipId::Picket, true));
    GameDatas::Coins = 1'000'000;
    Player_Saved_Datas::SetPlayerLevel(ShipId::Picket, 29);
    EXPECT_TRUE(Units::AddLevel(ShipId::Picket, false));
    const int coins = GameDatas::Coins;
    EXPECT_FALSE(Units::AddLevel(ShipId::Picket, false)) << "the rank's last level is reached";
    EXPECT_EQ(GameDatas::Coins, coins);
    EXPECT_EQ(Units::GetWays(ShipId::Picket), Ways{Way::Rank});

    Player_Saved_Datas::SetPlayerCards(ShipId::Picket, 100);
    EXPECT_FALSE(Units::AddRank(ShipId::Picket)) << "gems are missing, and the cards stay";
    EXPECT_EQ(Units::GetCards(ShipId::Picket), 100);
    GameDatas::Gems = 5000;
    EXPECT_TRUE(Units::AddRank(ShipId::Picket));
    EXPECT_EQ(Units::GetCards(ShipId::Picket), 20);
    EXPECT_EQ(Units::GetRank(ShipId::Picket), 3);

    GameDatas::StarCount = 49;
    EXPECT_FALSE(Units::UnlockByStars(DroneId::Orbit));
    GameDatas::StarCount = 50;
    EXPECT_TRUE(Units::UnlockByStars(DroneId::Orbit));
    EXPECT_EQ(GameDatas::StarCount, 50) << "stars are shown, not paid";
    Drone_Saved_Datas::SetDroneCards(DroneId::Pair, 79);
    EXPECT_FALSE(Units::AddRank(DroneId::Pair));
    Drone_Saved_Datas::SetDroneCards(DroneId::Pair, 81);
    EXPECT_TRUE(Units::CanBuild(DroneId::Pair) && Units::AddRank(DroneId::Pair)) << "cards alone build it";
    EXPECT_TRUE(Units::GetRank(DroneId::Pair) == 2 && Units::GetCards(DroneId::Pair) == 1);
    EXPECT_EQ(Units::GetPower(DroneId::Pair), 800);
    Drone_Saved_Datas::SetDroneLevel(DroneId::Pair, 5);
    EXPECT_EQ(Units::GetPower(DroneId::Pair), 1440);
    for (int level = 0; level < 2; ++level) EXPECT_TRUE(Units::AddLevel(DroneId::Spike, false));
    EXPECT_FALSE(Units::AddLevel(DroneId::Spike, false)) << "only its first levels are free of experience";

    Units::TakeAlong(0, DroneId::Spike);
    Units::TakeAlong(1, DroneId::Spike);
    EXPECT_EQ(Units::SlotOf(DroneId::Spike), 1);
    EXPECT_EQ(Drone_Saved_Datas::GetDroneUsed(0), 0);
    Units::TakeAlong(0, ShipId::Rime);
    EXPECT_EQ(Player_Saved_Datas::GetPlayerUsed(0), int(ShipId::Kestrel)) << "it is not the player's";
    Units::TakeAlong(0, ShipId::Bastion);
    EXPECT_EQ(Units::SlotOf(ShipId::Kestrel), 1) << "who was there swaps";
}

TEST_F(RulesTest, ItemsAreBoughtInTheirOrder) {
    using Next = ItemRules::Next;
    GameDatas::WingCoins = 200;
    EXPECT_EQ(ItemRules::NextOf(101, 1), Next::Order);
    EXPECT_EQ(ItemRules::NextOf(1, 0), Next::Vip);
    EXPECT_FALSE(ItemRules::Buy(1, 0));
    EXPECT_EQ(GameDatas::WingCoins, 200);

    EXPECT_TRUE(ItemRules::Buy(101, 0));
    EXPECT_TRUE(Droid_Data_Balance::IsBought(101));
    EXPECT_EQ(GameDatas::WingCoins, 120);
    EXPECT_EQ(ItemRules::NextOf(101, 0), Next::Nothing);
    EXPECT_FALSE(ItemRules::Buy(101, 0)) << "a droid is bought once";

    GameDatas::WingCoins = 100'000;
    ItemRules::SetStatPoints(2, 1, 4);
    EXPECT_TRUE(ItemRules::Buy(2, 1));
    EXPECT_EQ(ItemRules::NextOf(2, 1), Next::Nothing);
    ItemRules::SetStatPoints(101, 1, 5);
    EXPECT_TRUE(ItemRules::Buy(101, 1)) << "a droid's force grows without end";
    EXPECT_EQ(ItemRules::GetStatValue(101, 1), 165);
    EXPECT_EQ(ItemRules::GetGrade(101, 1), 1);
    EXPECT_EQ(ItemRules::GetPips(101, 1), 1);
    EXPECT_EQ(ItemRules::GetPips(2, 1), 5) << "one with an end stays full";
}

TEST_F(RulesTest, TheLabGrowsStepByStep) {
    using Next = LabRules::Next;
    DataTutorials::SetIndexTutorial(6);
    GameDatas::Coins = 1'000'000;
    for (int point = 0; point < 9; ++point) EXPECT_EQ(LabRules::BuyPoint(1), -1);
    EXPECT_EQ(LabRules::BuyPoint(1), 0) << "the tenth point brings an ability";
    EXPECT_TRUE(LabRules::HasNewAbility(1));
    EXPECT_EQ(LabRules::PointsShown(1), 10);
    EXPECT_EQ(LabRules::NextOf(1), Next::Lab);
    const int coins = GameDatas::Coins;
    EXPECT_EQ(LabRules::BuyPoint(1), -1);
    EXPECT_EQ(GameDatas::Coins, coins);

    GameDatas::Gems = 1500;
    EXPECT_FALSE(LabRules::UpgradeLab()) << "stars are missing";
    EXPECT_EQ(GameDatas::Gems, 1500);
    GameDatas::StarCount = 30;
    EXPECT_TRUE(LabRules::UpgradeLab());
    EXPECT_EQ(GameDatas::Gems, 0);
    EXPECT_EQ(LabRules::NextOf(1), Next::Point);
    EXPECT_EQ(LabRules::PointsShown(1), 0);

    GameDatas::Coins = 0;
    EXPECT_EQ(LabRules::BuyPoint(4), -1);
    EXPECT_FALSE(Tech_Datas::IsStatUnlocked(4));
    DataTutorials::SetIndexTutorial(3);
    LabRules::BuyPoint(0);
    EXPECT_EQ(Tech_Datas::GetTechStatPoints(0), 1) << "the lesson's first point costs what there is";
    LabRules::BuyPoint(0);
    EXPECT_EQ(Tech_Datas::GetTechStatPoints(0), 1);
    LabRules::UpgradeFully();
    EXPECT_EQ(Tech_Datas::GetTechLabLevel(), 2);
    for (int stat = 0; stat < 5; ++stat) EXPECT_EQ(Tech_Datas::GetTechStatPoints(stat), 30);
    EXPECT_EQ(LabRules::NextOf(5), Next::Vip);
    EXPECT_EQ(LabRules::NextOf(6), Next::Point);
}

TEST_F(RulesTest, DropItems) {
    const struct { int item, stat, points, cost; } prices[] = {
        {101, 1, 25, 490}, {101, 1, 19, 490}, {1, 0, 1, 0}, {1, 3, 0, 80}, {1, 3, 2, 150}, {100, 0, 0, 0}, {4, 1, 3, 0}, {1, 5, 0, 0}};
    for (const auto& c : prices) EXPECT_EQ(ItemRules::GetCostUpgrade(c.item, c.stat, c.points), c.cost) << c.item << " " << c.stat;
    const struct { int item, stat, points; float value; } values[] = {
        {101, 1, 0, 0}, {101, 1, 5, 150}, {101, 1, 6, 165}, {101, 1, 7, 180},
        {1, 0, 3, 8}, {2, 3, 9, 12}, {1, 1, 1, 0}, {101, 2, -4, 0}, {9, 9, 1, 0}};
    for (const auto& c : values) {
        ItemRules::SetStatPoints(c.item, c.stat, c.points);
        EXPECT_EQ(ItemRules::GetStatValue(c.item, c.stat), c.value) << c.item << " " << c.stat << " " << c.points;
    }
    EXPECT_EQ(ItemRules::GetStatPoints(102, 0), 0);
    Droid_Data_Balance::SetBought(102);
    EXPECT_EQ(ItemRules::GetStatPoints(102, 0), 1);
    EXPECT_EQ(Store::Get("DROPITEMS_POINTS102_0", 0), 1) << "saves are copied key by key";
    const struct { int tab, stat, level; } levels[] = {{0, 0, 1}, {3, 0, 0}, {0, 1, 1}, {5, 4, 6}, {2, 7, 0}};
    for (const auto& c : levels) EXPECT_EQ(ItemRules::GetVipUnlock(c.tab, c.stat), c.level) << c.tab << " " << c.stat;
    EXPECT_EQ(ItemRules::GetItemName(0) + ItemRules::GetItemName(102), "Item" + Say("txt_dropitem_name_102"));
}

TEST_F(RulesTest, VipPoints) {
    const struct { int before, more, reached; } cases[] = {
        {9, 1, 1}, {10, 44, -1}, {10, 45, 2}, {0, 480, 4}, {1000, 4000, -1}, {20, 0, -1}, {20, -50, -1}};
    for (const auto& c : cases) {
        GameDatas::VipPoints = c.before;
        EXPECT_EQ(VipRules::ReachVip(c.more), c.reached) << c.before << " + " << c.more;
    }
    EXPECT_EQ(GameDatas::VipPoints, 0);
    using Shop = IAP_Manager;
    EXPECT_TRUE(Shop::GetVipPoint(30) == 60 && Shop::GetVipPoint(4) == 120 && Shop::GetVipPoint(-1) == 0 && Shop::GetVipPoint(71) == 0);
    EXPECT_TRUE(Shop::GetPlayerVipPoint(15, 5) == 120 && Shop::GetPlayerVipPoint(3, 6) == 0 && Shop::GetDroneVipPoint(7, 2) == 15);
    EXPECT_TRUE(Shop::GetCostBeforeOffer(2, 4) == 19 && Shop::GetCostBeforeOffer(3, 3) == 10 && Shop::GetCostBeforeOffer(4, 5) == 45);
}

TEST_F(RulesTest, TheBadgeOfTheVipLevel) {
    Node& board = root.AddChild();
    board.Hide();
    std::vector<Ref<Node>> badges;
    AutoSetVipIcon& icon = board.Add<AutoSetVipIcon>();
    icon.parentVipPlayers = board.AddChild();
    for (int i = 0; i < 6; ++i) badges.push_back(icon.parentVipPlayers->AddChild()), badges.back()->Add<Clips>().Add("Action", 1);
    const auto shown = [&] { return std::count_if(badges.begin(), badges.end(), [](const auto& badge) { return badge->IsShown(); }); };
    board.Show();
    EXPECT_EQ(shown(), 6) << "without a level they stay as they were built";
    GameDatas::VipPoints = 5000;
    board.Hide();
    board.Show();
    EXPECT_TRUE(shown() == 1 && badges[5]->IsShown());
    RunFor(0.1f);
    EXPECT_EQ(badges[5]->Get<Clips>()->speed, 0);
    RunFor(0.2f);
    EXPECT_EQ(badges[5]->Get<Clips>()->speed, 1);
}

TEST_F(RulesTest, Paying) {
    struct Bar : Component {
        std::vector<TypeResource> told;
        void OnChange(TypeResource what) { told.push_back(what); }
    };
    Bar& bar = root.Add<Bar>();
    Listen<EventID::GRUpdate>(bar, &Bar::OnChange);
    GameDatas::Gems = 100, GameDatas::Coins = -5, GameDatas::WingCoins = 3;
    EXPECT_FALSE(Pay({.Gems = 50, .WingCoins = 4})) << "all or nothing";
    EXPECT_FALSE(Pay({.Gems = -1})) << "not for sale";
    EXPECT_FALSE(Pay({.PlayerCards = 1})) << "of which ship?";
    EXPECT_TRUE(CanPay({.Gems = 100}) && GameDatas::Gems == 100 && bar.told.empty());
    EXPECT_TRUE(Pay({.Gems = 60, .WingCoins = 3}) && GameDatas::Gems == 40 && GameDatas::WingCoins == 0);
    EXPECT_EQ(bar.told, std::vector{TypeResource::Gems});
    EXPECT_TRUE(Pay({})) << "what is free costs nobody anything, whatever their debts";
    Player_Saved_Datas::SetPlayerCards(10005, 80);
    GameDatas::CoinEvent1 = 30;
    EXPECT_FALSE(Pay({.Gems = 41, .PlayerCards = 80}, 10005) || Pay({.PlayerCards = 80}, 10006) || Pay({.EventCoins = 31}));
    EXPECT_TRUE(Pay({.Gems = 40, .PlayerCards = 80, .EventCoins = 30}, 10005));
    EXPECT_TRUE(Player_Saved_Datas::GetPlayerCards(10005) == 0 && GameDatas::CoinEvent1 == 0 && GameDatas::Gems == 0);
}

TEST_F(RulesTest, APurchaseIsPaidOnce) {
    const int gems = GameDatas::Gems;
    const Purchase ship{.product = 0, .pack = {.Gems = 500, .Key1 = 2}, .deed = "Ship", .id = 10004};
    const int first = Purchases::Begin(ship), second = Purchases::Begin(ship);
    EXPECT_EQ(Purchases::Waiting(), (std::vector{first, second}));
    EXPECT_FALSE(Purchases::Answer(second, false));
    EXPECT_FALSE(Purchases::Answer(second, true)) << "it was cancelled";
    EXPECT_FALSE(Player_Saved_Datas::IsPlayerUnlocked(10004) || Purchases::IsPaidUser());
    EXPECT_TRUE(Purchases::Answer(first, true));
    EXPECT_FALSE(Purchases::Answer(first, true));
    EXPECT_EQ(GameDatas::Gems, gems + 500);
    EXPECT_EQ(GameDatas::VipPoints, 30);
    EXPECT_TRUE(Player_Saved_Datas::IsPlayerUnlocked(10004) && Purchases::IsPaidUser() && Purchases::Waiting().empty());
    for (const char* deed : {"ShipRank", "TrialShip"}) {
        const int late = Purchases::Begin({.deed = deed, .id = 10004, .value = 3});
        Player_Saved_Datas::SetPlayerRank(10004, 5);
        Player_Saved_Datas::SetPlayerLevel(10004, 200);
        Purchases::Answer(late, true);
        EXPECT_TRUE(Player_Saved_Datas::GetPlayerRank(10004) == 5 && Player_Saved_Datas::GetPlayerLevel(10004) == 200) << deed;
    }
    for (const char* damaged : {"", "x", "3 NoSuchDeed 0 0", "3 - 0 0 1 -5", "3 - 0 0 99 1"}) {
        const int number = Purchases::Begin(ship);
        Store::Set("PURCHASE_" + std::to_string(number), damaged);
        EXPECT_FALSE(Purchases::Answer(number, true)) << damaged;
        EXPECT_EQ(Purchases::Waiting(), std::vector{number}) << "whoever has paid can still be helped";
        Purchases::Answer(number, false);
    }
}

TEST_F(RulesTest, EveryRewardReachesItsOwner) {
    Shop_Pack pack;
    for (int kind = 0; kind < 24; ++kind) pack.At(kind) = kind + 10;
    std::array<int, 24> before;
    for (int kind = 0; kind < 24; ++kind) before[size_t(kind)] = Stock::Count(kind);
    Player_Saved_Datas::SetPlayerUnlocked(10007, PurchaseType::Gem);

    const Granted granted = Grant(pack);
    for (int kind : {0, 1, 2, 3, 4, 5, 6, 7, 13, 16, 17, 18, 19, 20, 21, 22, 23})
        EXPECT_EQ(Stock::Count(kind) - before[size_t(kind)], kind + 10) << kind;
    EXPECT_EQ(granted.vipLevel, 1);
    std::array<int, 24> shown{};
    for (const Granted::Item& item : granted.items) shown[size_t(item.kind)] += item.amount;
    for (int kind = 0; kind < 24; ++kind) EXPECT_EQ(shown[size_t(kind)], kind + 10) << "the boxes tell all that was given: " << kind;

    int cards = 0;
    for (int id : {10001, 10002, 10007}) cards += Player_Saved_Datas::GetPlayerCards(id);
    EXPECT_EQ(cards, 25);
    EXPECT_EQ(Drone_Saved_Datas::GetDroneCards(20001), 24);
    std::array<int, 5> devices{};
    std::set<int> types;
    for (const gear::Device& device : Device_Saved_Data::GetAllDevices(Store::Get("DATA_DEVICES", std::string()))) {
        ++devices[size_t(device.rank)];
        types.insert(device.Type());
    }
    EXPECT_EQ(devices, (std::array{18 + 3, 19, 20, 21, 22})) << "and are saved";
    EXPECT_EQ(types.size(), 5u);

    Grant(15, 6, 10012);
    EXPECT_EQ(Player_Saved_Datas::GetPlayerCards(10012), 6);
    Grant(1, -500);
    EXPECT_EQ(Stock::Count(1) - before[1], 11);
    EXPECT_EQ(Grant({.DroneCards = 600, .PlayerCards = 600}, {.most = 6, .isAnyDrone = true}).items.size(), 6u + 3)
        << "any drone, but only owned ships";
}

struct LoanTest : RulesTest {
    LoanTest() { Stage_Datas::SetStageTarget(30); }
    static std::array<int, 2> Ships() { return {Player_Saved_Datas::GetPlayerUsed(0), Player_Saved_Datas::GetPlayerUsed(1)}; }
    static double SecondsLeft(int id) { return -MyLibrary::GetTotalSecondsTravelTime(Key("TRIAL_TIME_", id)); }
};

TEST_F(LoanTest, AShipIsLentAndGivenBack) {
    Stage_Datas::SetStageTarget(18);
    EXPECT_EQ(ShipTrial::LendShip(900), -1) << "too early";
    Stage_Datas::SetStageTarget(19);
    Player_Saved_Datas::SetPlayerUsed(0, 10002);
    Player_Saved_Datas::SetPlayerUsed(1, 10001);
    const int ship = ShipTrial::LendShip(900);
    ASSERT_GT(ship, 10002);
    EXPECT_EQ(Ships(), (std::array{ship, 10001}));
    EXPECT_TRUE(Player_Saved_Datas::GetPlayerRank(ship) == 3 && Player_Saved_Datas::GetPlayerLevel(ship) == 60 && !ShipTrial::IsOwned(ship));

    Clock::Move(600);
    EXPECT_EQ(ShipTrial::LendShip(900), ship) << "the running loan goes on";
    EXPECT_NEAR(SecondsLeft(ship), 1200, 1);
    root.Add<TrialManager>();
    Run(2);
    EXPECT_EQ(Ships()[0], ship);
    Clock::Move(1201);
    Run(2);
    EXPECT_EQ(Ships(), (std::array{10002, 10001}));
    EXPECT_EQ(TrialManager::GetAllIDShipSalePacks()[0], ship);
    EXPECT_EQ(TrialManager::GetAllRankShipSalePacks()[0], 3);
    Player_Saved_Datas::SetPlayerUnlocked(ship, PurchaseType::IAP);
    EXPECT_EQ(TrialManager::GetAllIDShipSalePacks()[0], 0) << "bought meanwhile";
}

TEST_F(LoanTest, WhoeverBuysWhatIsLentOwnsItAsItIsSold) {
    const int ship = ShipTrial::LendShip(900), drone = ShipTrial::LendDrones(900)[1];
    Player_Saved_Datas::SetPlayerUnlocked(ship, PurchaseType::Gem);
    Player_Saved_Datas::SetPlayerRank(ship, Player_Saved_Datas::GetPlayerRank(ship) + 1);
    Player_Saved_Datas::SetPlayerLevel(ship, Player_Saved_Datas::GetPlayerLevel(ship) + 1);
    EXPECT_TRUE(Player_Saved_Datas::GetPlayerRank(ship) == 3 && Player_Saved_Datas::GetPlayerLevel(ship) == 1);
    EXPECT_EQ(Ships(), (std::array{10001, 10002}));
    EXPECT_EQ(TrialManager::GetAllIDShipSalePacks(), (std::array<int, 3>{}));
    Drone_Saved_Datas::SetDroneUsed(1, 0);  // lent, but it stays behind
    Drone_Saved_Datas::SetDroneUnlocked(drone, PurchaseType::Gem);
    EXPECT_TRUE(Drone_Saved_Datas::GetDroneRank(drone) == 2 && Drone_Saved_Datas::GetDroneLevel(drone) == 0);
}

TEST_F(LoanTest, LoansAndMembershipAreRewardsToo) {
    const Granted granted = Grant({.TryDrone = 1, .TryShip = 1, .Premium = 2});
    ASSERT_EQ(granted.items.size(), 4u) << "a drone for each slot";
    for (const Granted::Item& item : granted.items) EXPECT_EQ(item.kind != Reward::Premium, UnitProgress::IsLent(item.id)) << item.kind;
    EXPECT_NEAR(GameDatas::GetProExpiryDateTime().TotalDays(), 2, 0.001);
    Stage_Datas::SetStageTarget(5);
    EXPECT_TRUE(Grant(Reward::TryShip, 1).items.empty()) << "no box for what nobody lends";
}

TEST_F(LoanTest, WhoHasStrongShipsGetsNone) {
    for (int id = 10001; id <= 10005; ++id) {
        EXPECT_NE(ShipTrial::GetShipToTry().ID, -1) << id;
        Player_Saved_Datas::SetPlayerUnlocked(id, PurchaseType::Gem);
        Player_Saved_Datas::SetPlayerRank(id, 4);
    }
    EXPECT_EQ(ShipTrial::GetShipToTry().ID, -1);
}

TEST_F(LoanTest, OffersAfterLoans) {
    for (int id : {10005, 10005, 10006, 20004, 10007, 10008}) TrialManager::ResetShipTrial(id, 3);
    EXPECT_EQ(TrialManager::GetAllIDShipSalePacks(), (std::array{10005, 10006, 10007}));
    TrialManager::Reset();
    EXPECT_EQ(TrialManager::GetAllIDShipSalePacks(), (std::array<int, 3>{}));
    EXPECT_EQ(TrialManager::GetAllRankShipSalePacks(), (std::array{2, 2, 2}));
}

TEST_F(LoanTest, Drones) {
    Drone_Saved_Datas::SetDroneRank(20001, 6);
    Drone_Saved_Datas::SetDroneUsed(0, 20001);
    EXPECT_EQ(ShipTrial::LendDrones(900).size(), 2u);
    const int first = Drone_Saved_Datas::GetDroneUsed(0), second = Drone_Saved_Datas::GetDroneUsed(1);
    EXPECT_TRUE(first > 20002 && second > 20002 && first != second) << first << " " << second;
    EXPECT_EQ(Drone_Saved_Datas::GetDroneRank(first), 6);
    EXPECT_EQ(Drone_Saved_Datas::GetDroneLevel(first), 500);
    ShipTrial::SetTimeTrial({second, 6, 500}, 60);
    root.Add<CheckTrial>();
    Clock::Move(901);
    Run(2);
    EXPECT_TRUE(Drone_Saved_Datas::GetDroneUsed(0) == 20001 && Drone_Saved_Datas::GetDroneUsed(1) == second);
    Clock::Move(60);
    Run(2);
    EXPECT_TRUE(Drone_Saved_Datas::GetDroneUsed(0) == 20001 && Drone_Saved_Datas::GetDroneUsed(1) == 0);
}

TEST_F(LoanTest, DamagedLoansEnd) {
    for (const char* end : {"rubbish", "-1"}) {
        Store::Set("TRIAL_ID_10009", 1);
        Store::Set("TRIAL_TIME_10009", end);
        EXPECT_TRUE(ShipTrial::IsTrialExpried(10009)) << end;
    }
    const struct { float stars, real; } grades[] = {{2.3f, 2}, {2.7f, 2.5f}, {5.9f, 5.5f}, {-1, 0}, {6, 0}, {3, 3}};
    for (const auto& c : grades) EXPECT_EQ(ShipTrial::GetRealStars(c.stars), c.real) << c.stars;
}

}  // namespace orbitfall
