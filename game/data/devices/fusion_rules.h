#pragma once

#include "game/data/devices/device.h"

namespace orbitfall {

// Four devices become one: its rank, level and type are drawn from theirs.
class FusionRules {
public:
    static constexpr int Places = 4, maxRank = 5;

    // Per cent, by the rank that goes in and the one that comes out.
    static constexpr std::array<std::array<float, maxRank>, maxRank> AllRankCosts = {{
        {30, 70, 0, 0, 0}, {0, 45, 55, 0, 0}, {0, 0, 60, 40, 0}, {0, 0, 0, 75, 25}, {0, 0, 0, 0, 100}}};

    std::array<int, Places> listFusionDevices = {-1, -1, -1, -1};  // by their number in the inventory

    int countFusion() const;
    int PlaceOf(int instanceId) const;            // -1: nowhere
    bool Place(int instanceId);                   // into the first empty place; not what the player no longer has
    void TakeOut(int instanceId);
    void Clear() { listFusionDevices.fill(-1); }

    std::array<float, maxRank> rankQuality() const;  // the chances; all 0 without a device
    gear::Device Fuse();                          // the four are gone, the new one is saved
};

// Devices on no ship go for coins.
class DeviceSale {
public:
    static constexpr std::array<int, 5> tradeOffPrices = {1'000, 4'000, 16'000, 64'000, 256'000};  // by rank
    static int GetPrice(const std::vector<gear::Device>& devices);
    static int Sell(const std::vector<gear::Device>& devices);  // the coins
};

}  // namespace orbitfall
