// Devices are the gear of ships: what each one does, and the inventory. A device sits in a slot by its instance id.
#pragma once

#include <array>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace orbitfall {

namespace gear {  // the engine's Device is the player's phone

struct Device {
    int id = 0;           // type x 1000 + 11 + rank, of types 1 to 5; also the name of its picture
    int lv = 0;           // 0 to 9, shown as I to X
    int rank = 0;         // C to SS
    int instanceId = -1;  // its number in the inventory; -1: not there yet

    Device() = default;
    Device(int id, int lv, int rank, int instanceId) : id(id), lv(lv), rank(rank), instanceId(instanceId) {}
    explicit Device(std::string_view dataString);
    static Device OfRank(int rank);  // of any type, as rewards give it
    std::string GetDataString() const;
    int Type() const { return id / 1000; }
    bool IsKnown() const;  // false: no device of this game
};

}  // namespace gear

// Which ship holds which device, as it is now. Whoever asks about many devices makes one and passes it on.
class DeviceWearers {
public:
    DeviceWearers();
    int ShipOf(int instanceId) const;  // -1: none

private:
    std::unordered_map<int, int> ships;
};

enum class FilterType { All, NotUse, InUse, ByType };

class Device_Saved_Data {
    using Device = gear::Device;

public:
    static constexpr int DeviceLevelDefault = 0, MaxCount = 500;
    static constexpr const char *key = "DATA_DEVICES", *startDatas = "1011:0:0:0#2011:0:0:1#3011:0:0:2#";

    // --- changes are saved by Backup
    static void AddDevice(Device device, bool newInstanceId);
    static void RemoveDevice(const Device& device);
    static void Backup();
    static void RefreshDatas();   // reads the saved text again at the next question
    static void ForgetProcess();  // as if the game had just been started

    static const std::vector<Device>& GetAllDevices();
    static std::vector<Device> GetAllDevices(std::string_view strDatas);  // of another player
    static const Device* GetDevice(int instanceId);                       // none if it is not there; good until the next change
    static int GetNewInstanceId();
    static void CheckRemoveDevices();  // the weakest beyond 500 go, unless a ship holds them

    // --- the highest rank first, and within it the lowest level
    static std::vector<Device> GetListSortDefault();
    static std::vector<Device> GetListDevices(FilterType typeFilter, int type = -1, bool onlyNotUse = false);  // types from 0
    static void SortByLevel(std::vector<Device>& datas, int l, int r);

    static bool IsInUse(int instanceId) { return GetPlayerUse(instanceId) != -1; }
    static int GetPlayerUse(int instanceId) { return DeviceWearers().ShipOf(instanceId); }
    static int GetDeviceLevelMax() { return 9; }

private:
    static void Load();
    static std::string Write();

    static inline std::string strDatas = startDatas;  // last read or written
    static inline std::vector<Device> allDevices;
    static inline bool isLoaded = false;
};

class Device_Get_Data {
    using Device = gear::Device;

public:
    // The main stats of types 1 to 5 by rank, then their second ones.
    static constexpr std::array<std::array<float, 5>, 10> listStatValues = {{
        {3, 5, 7, 8, 9}, {8, 15, 23, 30, 36}, {3, 6, 9, 12, 15}, {5, 8, 11, 13, 15}, {10, 50, 100, 150, 200},
        {0, 0, 9, 15, 20}, {0, 0, 3, 6, 8}, {0, 0, 5, 9, 12}, {0, 0, 5, 10, 15}, {0, 0, 10, 20, 30}}};
    static constexpr std::array<float, 5> percentByLevels1 = {0.5f, 0.6f, 0.4f, 0.8f, 1}, percentByLevels2 = {0.1f, 0.1f, 0.3f, 0.4f, 0.5f};

    static float GetStatValue1(const Device& device);
    static float GetStatValue2(const Device& device);  // none below rank A
    static std::array<float, 10> SumOfShip(int id);    // of all that it carries, main stats first

    static bool IsDeviceNew(int instanceId, const DeviceWearers& wearers = {});  // a device on a ship is not
    static void SetDeviceNew(int instanceId, bool isNew);
    static bool IsNewDevice();  // one has come since the board of devices was last open
    static void SetIsNewDevice(bool isNew);

    static std::string GetStringLv(int lv);
    static std::string GetStringRank(int rank);
    static std::string GetStringStatName(int stat);            // 0 to 9
    static std::string GetStringStat(int stat, float value);   // what it does
    static std::string GetStringName(int id);
    static std::string GetStringShortName(int id);
    static std::string GetStringStatus(int instanceId, const DeviceWearers& wearers = {});  // "P12"; empty: on no ship
    static int GetPlayerUse(int instanceId) { return Device_Saved_Data::GetPlayerUse(instanceId); }
};

}  // namespace orbitfall
