#include <limits>
#include <set>

#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "game/battle/field/gp_datas.h"
#include "game/data/game_mode.h"
#include "game/data/ships/droid_data_balance.h"
#include "game/data/ships/drone_get_datas.h"
#include "game/data/ships/drone_saved_datas.h"
#include "tests/engine/world.h"

namespace orbitfall {

using Drone = Drone_Get_Datas;
using Hangar = Drone_Saved_Datas;

struct DronesTest : World {
    DronesTest() { Forget(); }
    ~DronesTest() override {
        Forget();
        Clock::FollowMachine();
    }
    static void Forget() {
        Store::Open("");
        Clock::Set(Clock::UnixStart + 1'767'600'000 * Clock::Second);
        GP_Datas::allAbilities.clear();
        GameMode::playMode = PlayMode::Normal;
    }
};

TEST_F(DronesTest, SavedValuesAreRepairedAsTheyAreRead) {
    for (int id = 20001; id <= 20012; ++id) EXPECT_EQ(Hangar::IsDroneUnlocked(id), id == 20001) << id;
    EXPECT_EQ(Store::Get("DroneUnlocked20001", 0), 1);
    for (int broken : {-5, 0, 1}) {
        Store::Set("DroneRank20004", broken);
        EXPECT_EQ(Hangar::GetDroneRank(20004), 2);
        EXPECT_EQ(Store::Get("DroneRank20004", 0), 2);
    }
    for (int broken : {-1, 7, 10001, 20013}) {
        Hangar::SetDroneUsed(1, broken);
        EXPECT_EQ(Hangar::GetDroneUsed(1), 0) << broken;
        EXPECT_EQ(Store::Get("DroneUsed1", -9), 0) << broken;
    }
    Store::Set("TRIAL_ID_20004", 1);
    Store::Set("TRIAL_RANK_20004", 6);
    Store::Set("TRIAL_LEVEL_20004", 500);
    EXPECT_TRUE(Hangar::GetDroneRank(20004) == 6 && Hangar::GetDroneLevel(20004) == 500 && !Hangar::IsDroneUnlocked(20004));
    Store::Set("TRIAL_ID_20004", 0);
    EXPECT_TRUE(Hangar::GetDroneRank(20004) == 2 && Hangar::GetDroneLevel(20004) == 0);
}

TEST_F(DronesTest, TheSameDroneDoesNotFlyTwice) {
    const auto repaired = [](int slot0, int slot1) {
        Hangar::SetDroneUsed(0, slot0);
        Hangar::SetDroneUsed(1, slot1);
        Hangar::CheckDoubleIDDrone();
        return std::pair(Hangar::GetDroneUsed(0), Hangar::GetDroneUsed(1));
    };
    EXPECT_EQ(repaired(20001, 20001), std::pair(20001, 0)) << "there is no other";
    Hangar::SetDroneUnlocked(20009, PurchaseType::Gem);
    EXPECT_EQ(repaired(20001, 20001), std::pair(20009, 20001));
    EXPECT_EQ(repaired(20009, 20009), std::pair(20001, 20009));
    EXPECT_EQ(repaired(0, 0), std::pair(0, 0));
}

TEST_F(DronesTest, DamageAndSkills) {
    const struct { int id, rank, level; float damage, skill, seconds; } cases[] = {
        {20001, 2, 0, 540, 667.2f, 5},         {20001, 3, 10, 1579.5f, 1832.799f, 6},      {20002, 4, 0, 900, 12500, 6},
        {20006, 3, 0, 425.25f, 3259.5f, 9},    {20012, 6, 500, 334854, 128411.7f, 12}, {20009, 5, 1, 448.7808f, 1596.7698f, 8}};
    for (const auto& c : cases) {
        Hangar::SetDroneRank(c.id, c.rank);
        Hangar::SetDroneLevel(c.id, c.level);
        EXPECT_NEAR(Drone::GetBaseDamage(c.id), c.damage, c.damage * 1e-5f) << c.id;
        EXPECT_NEAR(Drone::GetDroneSkillDamage(c.id), c.skill, c.skill * 1e-5f) << c.id;
        EXPECT_FLOAT_EQ(Drone::GetDroneSkillAttackDuration(c.id), c.seconds) << c.id;
    }
    EXPECT_FLOAT_EQ(Drone::GetBaseDamage(20002, 1), 600);
    EXPECT_FLOAT_EQ(Drone::GetBaseDamage(20002, 0), 936);
    EXPECT_FLOAT_EQ(Drone::GetDroneSkillAttackDuration(0), 5);
    GP_Datas::allAbilities = {20, 21, 21};
    EXPECT_FLOAT_EQ(Drone::GetBaseDamage(20002, 1), 3600);
    EXPECT_FLOAT_EQ(Drone::GetDroneSkillDamage(20002), 25000);
}

TEST_F(DronesTest, SkillsComeBack) {
    Hangar::SetDroneUsed(0, 20005);
    EXPECT_FLOAT_EQ(Drone::GetDroneAbilityCooldown(0), 8) << "the very first";
    EXPECT_FLOAT_EQ(Drone::GetDroneAbilityCooldown(0), 110);
    EXPECT_FLOAT_EQ(Drone::GetDroneAbilityCooldown(1), 0) << "no drone";
    GP_Datas::allAbilities = {14};
    EXPECT_FLOAT_EQ(Drone::GetDroneAbilityCooldown(0), 35.2f);
    GameMode::playMode = PlayMode::Challange;
    GameMode::listChallangeMissionActived[1] = true;
    EXPECT_EQ(Drone::GetDroneAbilityCooldown(0), std::numeric_limits<float>::max());
    GameMode::listChallangeMissionActived[1] = false;
}

TEST_F(DronesTest, Prices) {
    EXPECT_EQ(Drone::GetCostCraftDrone(20002), 0) << "not owned";
    const struct { int id, rank, cards; } ranks[] = {{20001, 2, 500}, {20001, 6, 9999}, {20010, 5, 9000}, {20011, 3, 3000}, {20012, 4, 8000}};
    for (const auto& c : ranks) {
        Hangar::SetDroneUnlocked(c.id, PurchaseType::Free);
        Hangar::SetDroneRank(c.id, c.rank);
        EXPECT_EQ(Drone::GetCostCraftDrone(c.id), c.cards) << c.id;
    }
    EXPECT_EQ(Drone::GetUpgradeCostExp(0), 1000);
    EXPECT_EQ(Drone::GetUpgradeCostExp(42), 34600);
    EXPECT_EQ(Drone::GetUpgradeCostExp(43), 35000);
    EXPECT_EQ(Drone::GetUnlockNowCost(20003), 1500);
    EXPECT_EQ(Drone::GetUnlockNowCost(12), 5500);
}

TEST_F(DronesTest, StarsUnlockForFiveDays) {
    EXPECT_EQ(Drone::GetUnlockStarCost(20003), 0);
    EXPECT_EQ(Drone::GetUnlockStarCost(20002), 50);
    Clock::Move(1e6);
    EXPECT_EQ(Drone::GetUnlockStarCost(20002), 50) << "no time runs before the board was seen";
    Drone::SetIsOpenBoardDrone(true);
    EXPECT_EQ(Drone::GetUnlockStarCost(20002), 50);
    Clock::Move(431999);
    EXPECT_EQ(Drone::GetUnlockStarCost(20002), 50);
    Clock::Move(2);
    EXPECT_EQ(Drone::GetUnlockStarCost(20002), std::numeric_limits<int>::max());
}

TEST_F(DronesTest, CardsGoToOwnedDronesOnly) {
    const auto one = Drone::GetListCards(5, 3, true);
    ASSERT_EQ(one.size(), 1u);
    EXPECT_TRUE(one[0].id == 20001 && one[0].number == 5);
    EXPECT_EQ(Drone::GetListCards(5, 99, false).size(), 12u);
}

TEST_F(DronesTest, Droids) {
    for (int id : {101, 102, 103}) EXPECT_TRUE(!Droid_Data_Balance::IsBought(id) && Droid_Data_Balance::GetDroidLevel(id) == 0);
    const struct { int id, points; float damage; } cases[] = {
        {101, 0, 500}, {101, 5, 1250}, {101, 7, 1400}, {102, 0, 120}, {102, 7, 246}, {103, 2, 1060.8f}, {103, 5, 1428}};
    for (const auto& c : cases) {
        Store::Set(Key("DROPITEMS_POINTS", c.id, "_1"), c.points);
        EXPECT_FLOAT_EQ(Droid_Data_Balance::GetBaseDamage(c.id), c.damage) << c.id << " " << c.points;
    }
    const struct { int id; float seconds; } stays[] = {{100, 15}, {101, 10}, {104, 10}, {106, 10}, {107, 15}};
    for (const auto& s : stays) EXPECT_FLOAT_EQ(Droid_Data_Balance::GetDroidTimeOut(s.id), s.seconds) << s.id;
    Droid_Data_Balance::SetDroidLevel(102, 4);
    EXPECT_FLOAT_EQ(Droid_Data_Balance::GetBaseDamage(102), 246 * 1.64f) << "a bought level counts in battle";
    Droid_Data_Balance::SetBought(102);
    EXPECT_TRUE(Droid_Data_Balance::GetDroidLevel(102) == 4 && Droid_Data_Balance::IsBought(102) && !Droid_Data_Balance::IsBought(101));
}

}  // namespace orbitfall
