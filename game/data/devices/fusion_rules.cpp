#include "game/data/devices/fusion_rules.h"

#include <algorithm>
#include <cmath>

#include "engine/time/random.h"
#include "game/data/devices/player_device_saved_datas.h"
#include "game/data/price.h"

namespace orbitfall {

// --- the chamber

int FusionRules::countFusion() const { return Places - int(std::ranges::count(listFusionDevices, -1)); }

int FusionRules::PlaceOf(int instanceId) const {
    const auto found = std::ranges::find(listFusionDevices, instanceId);
    return found == listFusionDevices.end() ? -1 : int(found - listFusionDevices.begin());
}

bool FusionRules::Place(int instanceId) {
    const int place = PlaceOf(-1);
    if (place < 0 || PlaceOf(instanceId) >= 0 || !Device_Saved_Data::GetDevice(instanceId)) return false;
    listFusionDevices[size_t(place)] = instanceId;
    return true;
}

void FusionRules::TakeOut(int instanceId) { std::ranges::replace(listFusionDevices, instanceId, -1); }

std::array<float, FusionRules::maxRank> FusionRules::rankQuality() const {
    std::array<float, maxRank> chances{};
    for (const int instanceId : listFusionDevices)
        if (const gear::Device* device = Device_Saved_Data::GetDevice(instanceId))
            for (size_t rank = 0; rank < maxRank; ++rank)
                chances[rank] += AllRankCosts[size_t(std::clamp(device->rank, 0, maxRank - 1))][rank] / 100 / float(countFusion());
    return chances;
}

gear::Device FusionRules::Fuse() {
    int rank = 0, levels = 0, highest = 0;
    float left = Random::Float(0, 1);
    const std::array<float, maxRank> chances = rankQuality();
    for (int next = 0; next < maxRank && left >= 0; ++next)
        if (chances[size_t(next)] > 0) rank = next, left -= chances[size_t(next)];
    const int type = Device_Saved_Data::GetDevice(Random::Pick(listFusionDevices))->Type();
    for (const int instanceId : listFusionDevices) {
        const int level = Device_Saved_Data::GetDevice(instanceId)->lv;
        levels += level;
        highest = std::max(highest, level);
    }
    const int average = int(std::nearbyint(float(levels) / Places));
    const int level = std::min(Random::Int(average + 1, highest + 3), Device_Saved_Data::GetDeviceLevelMax());
    for (const int instanceId : listFusionDevices) {
        Player_Device_Saved_Datas::Unequip(instanceId);
        Device_Get_Data::SetDeviceNew(instanceId, false);
        Device_Saved_Data::RemoveDevice({0, 0, 0, instanceId});
    }
    Clear();
    const gear::Device device(type * 1000 + 11 + rank, level, rank, Device_Saved_Data::GetNewInstanceId());
    Device_Saved_Data::AddDevice(device, false);
    Device_Saved_Data::Backup();
    return device;
}

// --- the sale

int DeviceSale::GetPrice(const std::vector<gear::Device>& devices) {
    int coins = 0;
    for (const gear::Device& device : devices) coins += tradeOffPrices[size_t(std::clamp(device.rank, 0, int(tradeOffPrices.size()) - 1))];
    return coins;
}

int DeviceSale::Sell(const std::vector<gear::Device>& devices) {
    const int coins = GetPrice(devices);
    if (coins == 0) return 0;
    for (const gear::Device& device : devices) Device_Saved_Data::RemoveDevice(device);
    Device_Saved_Data::Backup();
    Stock::Add(Reward::Coins, coins);
    return coins;
}

}  // namespace orbitfall
