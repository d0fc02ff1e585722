#include "game/data/devices/device.h"

#include "engine/store/store.h"
#include "game/data/devices/fusion_rules.h"
#include "game/data/devices/player_device_saved_datas.h"
#include "game/data/game_datas.h"
#include "game/data/game_mode.h"
#include "tests/engine/world.h"

namespace orbitfall {

struct DevicesTest : World {
    DevicesTest() {
        Store::Open("");
        Device_Saved_Data::ForgetProcess();
    }
    static void Load(const std::string& text) {
        Store::Set("DATA_DEVICES", text);
        Device_Saved_Data::RefreshDatas();
        Device_Saved_Data::GetAllDevices();
    }
    static std::string Saved() { return Store::Get("DATA_DEVICES", std::string("none")); }
    static std::string Ids(const std::vector<gear::Device>& devices) {
        std::string ids;
        for (const gear::Device& device : devices) ids += std::to_string(device.instanceId) + " ";
        return ids;
    }
};

TEST_F(DevicesTest, SavedTexts) {
    EXPECT_EQ(Ids(Device_Saved_Data::GetAllDevices()), "0 1 2 ");
    EXPECT_EQ(Saved(), "1011:0:0:0#2011:0:0:1#3011:0:0:2#") << "a new player's";
    const struct { const char *saved, *kept; } cases[] = {
        {"", ""},
        {"abc", ""},
        {"1011:0:0:0#2011:0:0:1", "1011:0:0:0#"},
        {"1011:2:3:5#9999:1:3:5#", "1014:2:3:5#"},
        {"1099:3:2:7:extra:8#", "1013:3:2:7#"},
        {"1011:1#4012:x:1:3#::#5011:0:0:1#", "4012:0:1:3#5011:0:0:1#"},
        {"#####2011:0:0:99999999999#", "2011:0:0:0#"},
    };
    for (const auto& c : cases) {
        Load(c.saved);
        EXPECT_EQ(Saved(), c.kept) << c.saved;
    }
}

TEST_F(DevicesTest, InstanceIdsAreUsedAgain) {
    const struct { const char* saved; int next; } cases[] = {
        {"1011:0:0:0#1011:0:0:1#1011:0:0:3#", 2}, {"1011:0:0:2#1011:0:0:1#1011:0:0:0#", 3}, {"", 0}, {"1011:0:0:-5#", 0}};
    for (const auto& c : cases) {
        Load(c.saved);
        EXPECT_EQ(Device_Saved_Data::GetNewInstanceId(), c.next) << c.saved;
    }
    Load("1011:0:0:0#");
    Device_Get_Data::SetDeviceNew(0, false);
    Device_Get_Data::SetIsNewDevice(false);
    Device_Saved_Data::AddDevice({5015, 9, 4, 0}, false);
    EXPECT_EQ(Device_Saved_Data::GetDevice(0)->id, 1011) << "the place is taken";
    EXPECT_FALSE(Device_Get_Data::IsDeviceNew(0) || Device_Get_Data::IsNewDevice());
    Device_Saved_Data::AddDevice({5015, 9, 4, -1}, true);
    EXPECT_TRUE(Device_Get_Data::IsDeviceNew(1) && Device_Get_Data::IsNewDevice());
    EXPECT_EQ(Saved(), "1011:0:0:0#");
    Device_Saved_Data::Backup();
    EXPECT_EQ(Saved(), "1011:0:0:0#5015:9:4:1#");
}

TEST_F(DevicesTest, Lists) {
    Load("1011:5:0:0#5012:3:1:1#5015:1:4:2#5012:1:1:3#2011:0:0:4#3018:0:7:5#");
    Player_Device_Saved_Datas::SetPlayerDevices(10012, {-1, 3, -1, 4});
    const struct { FilterType filter; int type; bool onlyNotUse; const char* ids; } cases[] = {
        {FilterType::All, -1, false, "2 3 1 4 0 "}, {FilterType::All, -1, true, "2 1 0 "},    {FilterType::NotUse, -1, false, "2 1 0 "},
        {FilterType::InUse, -1, false, "3 4 "},     {FilterType::InUse, -1, true, ""},        {FilterType::ByType, 4, true, "2 1 "},
        {FilterType::ByType, 4, false, "2 3 1 "}};
    for (const auto& c : cases)
        EXPECT_EQ(Ids(Device_Saved_Data::GetListDevices(c.filter, c.type, c.onlyNotUse)), c.ids) << int(c.filter) << c.onlyNotUse;
    EXPECT_EQ(Device_Get_Data::GetStringStatus(3) + Device_Get_Data::GetStringStatus(0), "P12");
    EXPECT_FALSE(Device_Get_Data::IsDeviceNew(3)) << "it has been looked at to be put there";
    EXPECT_EQ(Device_Saved_Data::GetPlayerUse(-1), -1) << "an empty slot holds nothing";
}

TEST_F(DevicesTest, TheWeakestBeyondFiveHundredGo) {
    std::string text;
    for (int i = 0; i < 503; ++i)
        text += (i < 6 ? gear::Device(1011, 5 - i, 0, i) : gear::Device(1015, 0, 4, i)).GetDataString() + "#";
    Player_Device_Saved_Datas::SetPlayerDevices(10003, {5, -1, -1, -1});  // the weakest of all
    Load(text);
    EXPECT_EQ(Device_Saved_Data::GetAllDevices().size(), 500u);
    EXPECT_EQ(Saved().substr(0, 33), "1011:5:0:0#1011:4:0:1#1011:0:0:5#");
}

TEST_F(DevicesTest, Stats) {
    const struct { gear::Device device; float main, second; } cases[] = {
        {{1011, 0, 0, 0}, 3.5f, 0},     {{2014, 4, 3, 0}, 33, 6.5f},   {{5011, 0, 0, 0}, 0.11f, 0}, {{5015, 9, 4, 0}, 2.1f, 35},
        {{6011, 0, 0, 0}, 0, 0},        {{11, 0, 0, 0}, 0, 0},         {{1016, 0, 5, 0}, 0, 0},     {{1010, 0, -1, 0}, 0, 0},
        {{2014, 2147483647, 3, 0}, 0, 0}, {{-3000, -1, 0, 0}, 0, 0}};
    for (const auto& c : cases) {
        EXPECT_FLOAT_EQ(Device_Get_Data::GetStatValue1(c.device), c.main) << c.device.GetDataString();
        EXPECT_FLOAT_EQ(Device_Get_Data::GetStatValue2(c.device), c.second) << c.device.GetDataString();
    }
    EXPECT_EQ(Device_Get_Data::GetStringLv(9) + Device_Get_Data::GetStringLv(2147483647), "X");
    EXPECT_EQ(Device_Get_Data::GetStringRank(4) + Device_Get_Data::GetStringRank(99), "SS");
}

TEST_F(DevicesTest, WhatAShipCarries) {
    Load("2013:0:2:0#2014:0:3:1#5011:0:0:2#1011:0:0:3#");
    for (int slot = 0; slot < 3; ++slot) Player_Device_Saved_Datas::Equip(10001, slot, slot);
    const std::array<float, 10> sums = Device_Get_Data::SumOfShip(10001);
    EXPECT_NEAR(sums[1], 54.2f, 0.001f);
    EXPECT_NEAR(sums[4], 0.11f, 0.001f);
    EXPECT_NEAR(sums[6], 9.2f, 0.001f);
    Player_Device_Saved_Datas::Equip(10002, 3, 0);
    EXPECT_EQ(Player_Device_Saved_Datas::GetPlayerDevices(10001), (std::array{-1, 1, 2, -1})) << "it moved over";
    EXPECT_EQ(Device_Saved_Data::GetPlayerUse(0), 10002);
    Player_Device_Saved_Datas::Equip(10002, 3, 3);
    EXPECT_FALSE(Device_Saved_Data::IsInUse(0)) << "another one took its place";
}

TEST_F(DevicesTest, FourBecomeOne) {
    const struct { const char* saved; int lowestRank, highestRank, lowestLevel, highestLevel; } cases[] = {
        {"1011:0:0:0#1011:0:0:1#1011:0:0:2#4011:0:0:3#", 0, 1, 1, 2},
        {"1015:9:4:0#1015:9:4:1#1015:9:4:2#1015:9:4:3#", 4, 4, 9, 9},
        {"1013:0:2:0#1013:0:2:1#1013:0:2:2#1013:3:2:3#", 2, 3, 2, 5},
        {"1012:1:1:0#1012:1:1:1#1012:0:1:2#1012:0:1:3#", 1, 2, 1, 3}};
    for (const auto& c : cases)
        for (int run = 0; run < 40; ++run) {
            Load(c.saved);
            FusionRules fusion;
            for (int id = 0; id < 4; ++id) EXPECT_TRUE(fusion.Place(id));
            EXPECT_FALSE(fusion.Place(0) || fusion.Place(9));
            const gear::Device made = fusion.Fuse();
            EXPECT_EQ(Saved(), made.GetDataString() + "#");
            EXPECT_EQ(made.instanceId, 0);
            EXPECT_EQ(made.id, made.Type() * 1000 + 11 + made.rank);
            EXPECT_TRUE(made.rank >= c.lowestRank && made.rank <= c.highestRank && made.lv >= c.lowestLevel && made.lv <= c.highestLevel)
                << c.saved << " > " << Saved();
        }
    Load("1011:0:0:0#1011:0:0:1#1012:0:1:2#1012:0:1:3#");
    FusionRules fusion;
    for (int id = 0; id < 4; ++id) fusion.Place(id);
    EXPECT_NEAR(fusion.rankQuality()[1], 0.575f, 0.0001f);
    fusion.TakeOut(2);
    EXPECT_EQ(fusion.countFusion(), 3);
    EXPECT_FALSE(fusion.Place(7)) << "the player has none with this number";
}

TEST_F(DevicesTest, SoldForCoins) {
    Load("1011:0:0:0#2011:0:0:1#3015:4:4:2#3011:0:0:3#");
    const int coins = GameDatas::Coins;
    std::vector<gear::Device> sold = Device_Saved_Data::GetAllDevices();
    sold.pop_back();
    EXPECT_EQ(DeviceSale::Sell(sold), 258'000);
    EXPECT_EQ(GameDatas::Coins - coins, 258'000);
    EXPECT_EQ(Saved(), "3011:0:0:3#");
    EXPECT_EQ(DeviceSale::Sell({}), 0);
}

}  // namespace orbitfall
