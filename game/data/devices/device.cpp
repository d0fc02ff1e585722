#include "game/data/devices/device.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <unordered_set>

#include "engine/draw/text_language.h"
#include "engine/log.h"
#include "engine/store/store.h"
#include "engine/time/random.h"
#include "game/data/devices/player_device_saved_datas.h"
#include "game/data/game_mode.h"
#include "game/data/ships/player_get_datas.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"

namespace orbitfall {

// --- a device and its text

// Up to the mark, which is taken out with it.
static std::string_view CutDeviceText(std::string_view& text, char mark) {
    const size_t end = std::min(text.find(mark), text.size());
    const std::string_view piece = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    return piece;
}

static int ReadDeviceNumber(std::string_view text) {
    int number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? number : 0;
}

gear::Device::Device(std::string_view dataString) {
    const int kind = ReadDeviceNumber(CutDeviceText(dataString, ':'));
    lv = ReadDeviceNumber(CutDeviceText(dataString, ':'));
    rank = ReadDeviceNumber(CutDeviceText(dataString, ':'));
    instanceId = ReadDeviceNumber(CutDeviceText(dataString, ':'));
    id = int(int64_t(kind / 1000) * 1000 + rank + 11);  // always agrees with the rank
}

gear::Device gear::Device::OfRank(int rank) {
    return {Random::Int(1, 6) * 1000 + 11 + rank, Device_Saved_Data::DeviceLevelDefault, rank, -1};
}

bool gear::Device::IsKnown() const {
    return Type() >= 1 && Type() <= 5 && rank >= 0 && rank <= 4 && lv >= 0 && lv <= Device_Saved_Data::GetDeviceLevelMax();
}

std::string gear::Device::GetDataString() const {
    return std::to_string(id) + ":" + std::to_string(lv) + ":" + std::to_string(rank) + ":" + std::to_string(instanceId);
}

DeviceWearers::DeviceWearers() {
    for (const Player_Info& ship : Player_Get_Datas::GetListPlayers())
        for (int device : Player_Device_Saved_Datas::GetPlayerDevices(ship.id))
            if (device >= 0) ships.emplace(device, ship.id);
}

int DeviceWearers::ShipOf(int instanceId) const {
    const auto found = ships.find(instanceId);
    return found == ships.end() ? -1 : found->second;
}

// --- the inventory

std::vector<gear::Device> Device_Saved_Data::GetAllDevices(std::string_view text) {
    std::vector<Device> devices;
    std::unordered_set<int> taken;
    while (text.find('#') != text.npos) {
        const std::string_view record = CutDeviceText(text, '#');
        if (std::count(record.begin(), record.end(), ':') < 3) continue;
        if (const Device device(record); taken.insert(device.instanceId).second) devices.push_back(device);
    }
    return devices;
}

void Device_Saved_Data::Load() {
    if (isLoaded) return;
    isLoaded = true;
    const bool isSaved = Store::Has(key);
    strDatas = Store::Get(key, strDatas);
    allDevices = GetAllDevices(strDatas);
    if (!isSaved || Write() != strDatas) Backup();
    CheckRemoveDevices();
}

const std::vector<gear::Device>& Device_Saved_Data::GetAllDevices() {
    Load();
    CheckRemoveDevices();
    return allDevices;
}

std::string Device_Saved_Data::Write() {
    std::string text;
    for (const Device& device : allDevices) text += device.GetDataString() + "#";
    return text;
}

void Device_Saved_Data::Backup() {
    Load();
    strDatas = Write();
    Store::Set(key, strDatas);
}

void Device_Saved_Data::RefreshDatas() {
    allDevices.clear();
    isLoaded = false;
}

void Device_Saved_Data::ForgetProcess() {
    RefreshDatas();
    strDatas = startDatas;
}

const gear::Device* Device_Saved_Data::GetDevice(int instanceId) {
    Load();
    const auto found = std::find_if(allDevices.begin(), allDevices.end(), [&](const Device& d) { return d.instanceId == instanceId; });
    return found == allDevices.end() ? nullptr : &*found;
}

int Device_Saved_Data::GetNewInstanceId() {
    Load();
    std::vector<bool> taken(allDevices.size() + 1);
    for (const Device& device : allDevices)
        if (device.instanceId >= 0 && device.instanceId < int(taken.size())) taken[size_t(device.instanceId)] = true;
    return int(std::find(taken.begin(), taken.end(), false) - taken.begin());
}

void Device_Saved_Data::AddDevice(Device device, bool newInstanceId) {
    if (newInstanceId) device.instanceId = GetNewInstanceId();
    if (GetDevice(device.instanceId)) return Log("Get new instanceId not work!");
    allDevices.push_back(device);
    Device_Get_Data::SetDeviceNew(device.instanceId, true);
    Device_Get_Data::SetIsNewDevice(true);
}

void Device_Saved_Data::RemoveDevice(const Device& device) {
    Load();
    if (!std::erase_if(allDevices, [id = device.instanceId](const Device& d) { return d.instanceId == id; }))
        Log("Not found to remove device!");
}

void Device_Saved_Data::CheckRemoveDevices() {
    Load();
    if (allDevices.size() <= MaxCount || GameMode::IsTryingShip()) return;  // a tried ship hides what the others hold
    size_t excess = allDevices.size() - MaxCount;
    const std::vector<Device> loose = GetListDevices(FilterType::NotUse);
    std::unordered_set<int> leaving;
    for (int rank = 0; rank < 6; ++rank)
        for (const Device& device : loose)
            if (device.rank == rank && excess > 0) leaving.insert(device.instanceId), --excess;
    std::erase_if(allDevices, [&](const Device& device) { return leaving.contains(device.instanceId); });
    Backup();
}

std::vector<gear::Device> Device_Saved_Data::GetListSortDefault() {
    Load();
    std::vector<Device> sorted, ofRank;
    sorted.reserve(allDevices.size());
    for (int rank = 5; rank >= 0; --rank) {
        ofRank.clear();
        std::copy_if(allDevices.begin(), allDevices.end(), std::back_inserter(ofRank), [&](const Device& d) { return d.rank == rank; });
        SortByLevel(ofRank, 0, int(ofRank.size()) - 1);
        sorted.insert(sorted.end(), ofRank.begin(), ofRank.end());
    }
    return sorted;
}

std::vector<gear::Device> Device_Saved_Data::GetListDevices(FilterType typeFilter, int type, bool onlyNotUse) {
    std::vector<Device> devices = GetListSortDefault();
    if (typeFilter == FilterType::All && !onlyNotUse) return devices;
    const DeviceWearers wearers;
    std::erase_if(devices, [&](const Device& device) {
        const bool isInUse = wearers.ShipOf(device.instanceId) != -1;
        if (isInUse && onlyNotUse) return true;
        switch (typeFilter) {
            case FilterType::NotUse: return isInUse;
            case FilterType::InUse: return !isInUse;
            case FilterType::ByType: return device.Type() != type + 1;
            default: return false;
        }
    });
    return devices;
}

// Devices of one level lie in the order that this way of sorting gives them; players know their lists by it.
void Device_Saved_Data::SortByLevel(std::vector<Device>& datas, int l, int r) {
    while (r > l) {
        const int pivot = datas[size_t(l + (r - l) / 2)].lv;
        int i = l, j = r;
        do {
            while (datas[size_t(i)].lv < pivot) ++i;
            while (datas[size_t(j)].lv > pivot) --j;
            if (i <= j) std::swap(datas[size_t(i++)], datas[size_t(j--)]);
        } while (i <= j);
        if (l < j) SortByLevel(datas, l, j);
        l = i;
    }
}

// --- stats, marks and names

float Device_Get_Data::GetStatValue1(const Device& device) {
    if (!device.IsKnown()) return 0;
    const size_t type = size_t(device.Type() - 1);
    const float value = listStatValues[type][size_t(device.rank)] + percentByLevels1[type] * float(device.lv + 1);
    return device.Type() == 5 ? value / 100 : value;
}

float Device_Get_Data::GetStatValue2(const Device& device) {
    if (!device.IsKnown()) return 0;
    const size_t type = size_t(device.Type() - 1);
    const float base = listStatValues[type + 5][size_t(device.rank)];
    return base == 0 ? 0 : base + percentByLevels2[type] * float(device.lv + 1);
}

std::array<float, 10> Device_Get_Data::SumOfShip(int id) {
    std::array<float, 10> sums{};
    for (const int instanceId : Player_Device_Saved_Datas::GetPlayerDevices(id)) {
        const Device* device = Device_Saved_Data::GetDevice(instanceId);
        if (!device || !device->IsKnown()) continue;
        sums[size_t(device->Type() - 1)] += GetStatValue1(*device);
        sums[size_t(device->Type() + 4)] += GetStatValue2(*device);
    }
    return sums;
}

std::string Device_Get_Data::GetStringStat(int stat, float value) {
    return Say(Key(stat < 5 ? "txt_devicestat_desc_" : "txt_devicesubstat_desc_", stat % 5 + 1), NumberText(value, {.most = 2}));
}
std::string Device_Get_Data::GetStringStatName(int stat) {
    return Say(Key(stat < 5 ? "txt_devicestat_name_" : "txt_devicesubstat_name_", stat % 5 + 1));
}

bool Device_Get_Data::IsDeviceNew(int instanceId, const DeviceWearers& wearers) {
    const bool isNew = Store::Get(Key("IsDeviceNew", instanceId), 1) == 1;
    if (!isNew || wearers.ShipOf(instanceId) == -1) return isNew;
    SetDeviceNew(instanceId, false);
    return false;
}
void Device_Get_Data::SetDeviceNew(int instanceId, bool isNew) { Store::Set(Key("IsDeviceNew", instanceId), int(isNew)); }
bool Device_Get_Data::IsNewDevice() { return Store::Get("NEW_DEVICE", 1) == 1; }
void Device_Get_Data::SetIsNewDevice(bool isNew) { Store::Set("NEW_DEVICE", int(isNew)); }

std::string Device_Get_Data::GetStringLv(int lv) {
    return lv <= Device_Saved_Data::GetDeviceLevelMax() ? MyLibrary::ToRoman(lv + 1) : std::string();
}
std::string Device_Get_Data::GetStringRank(int rank) {
    const auto& names = Player_Get_Datas::listRankStrings;
    return rank >= 0 && rank < int(names.size()) ? std::string(names[size_t(rank)]) : std::string();
}
static std::string DeviceText(const char* kind, int id) { return id / 1000 >= 1 && id / 1000 <= 5 ? Say(Key(kind, id / 1000)) : std::string(); }
std::string Device_Get_Data::GetStringName(int id) { return DeviceText("txt_device_name_", id); }
std::string Device_Get_Data::GetStringShortName(int id) { return DeviceText("txt_device_shortname_", id); }
std::string Device_Get_Data::GetStringStatus(int instanceId, const DeviceWearers& wearers) {
    const int ship = wearers.ShipOf(instanceId);
    return ship == -1 ? std::string() : "P" + std::to_string(ship - 10000);
}

}  // namespace orbitfall
