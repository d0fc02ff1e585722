#include "game/data/devices/device.h"

#include "engine/store/store.h"
#include "game/data/devices/player_device_saved_datas.h"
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

}  // namespace orbitfall
