// Packs that the player fills before buying them:
//   const BuffetRules depot = BuffetRules::OfItems();
//   depot.Choose({Reward::Gems, 2015, 20003, -1});
#pragma once

#include <vector>

#include "game/data/offers/purchases.h"

namespace orbitfall {

class BuffetRules {
public:
    // What a slot holds: a kind of reward, or the id of a device, ship or drone.
    static constexpr int Empty = -1, LevelOfDevices = 1;
    static bool IsReward(int choice) { return choice >= 0 && choice < 1000; }
    static bool IsDevice(int choice) { return choice >= 1000 && choice < 10000; }
    static bool IsShip(int choice) { return choice >= 10000 && choice < 20000; }
    static bool IsDrone(int choice) { return choice >= 20000; }

    static BuffetRules OfItems();            // four rewards
    static BuffetRules OfShip(int level);    // a ship in the first slot, and two rewards
    static void ResetShipPacks();

    int level, countSlots, product;          // of the price list
    Shop_Pack pack;                          // how much there is of each kind
    int rankDevice, rankDrone;

    std::vector<int> Choices() const;
    void Choose(const std::vector<int>& choices) const;
    void Clear() const { Choose(std::vector<int>(size_t(countSlots), Empty)); }
    void DropMissing(const std::vector<int>& offered) const;  // ships and drones that are no longer on offer
    bool IsFull() const;
    int AmountOf(int choice) const;          // of a reward; a device is one, ships and drones have none
    int RankOf(int choice) const;            // of a device, ship or drone

    // --- what can be chosen
    std::vector<int> Rewards() const;
    std::vector<int> Devices() const;
    static std::vector<int> DronesFor(int slot, const std::vector<int>& choices, std::vector<int> offered);  // none twice
    static int NextEmpty(int slot, const std::vector<int>& choices);  // the same slot when all are full

    Purchase ToBuy() const;                  // all that was chosen

private:
    bool CanHold(int choice) const;
    BuffetRules(const char* key, int level, int countSlots, int product, const Shop_Pack& pack, int rankDevice)
        : level(level), countSlots(countSlots), product(product), pack(pack), rankDevice(rankDevice), rankDrone(4), key(key) {}
    const char* key;
};

}  // namespace orbitfall
