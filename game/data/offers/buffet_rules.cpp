#include "game/data/offers/buffet_rules.h"

#include <algorithm>

#include "engine/store/store.h"
#include "game/data/devices/device.h"
#include "game/data/offers/combo_rules.h"
#include "game/data/ships/ship_ids.h"
#include "game/data/ships/unit_rules.h"

namespace orbitfall {

// --- the packs

constexpr int rankS = 3, rankSS = 4;

BuffetRules BuffetRules::OfItems() {
    constexpr Shop_Pack pack{.Gcoins = 1'500'000, .Gems = 8'000, .DroneExp = 1'800'000, .Key2 = 100, .WingCoins = 800};
    return {"SLOT_ITEMS_BUFFET_PACK_", 0, 4, 45, pack, rankSS};
}

BuffetRules BuffetRules::OfShip(int level) {
    static constexpr struct {
        int product;
        Shop_Pack pack;
        int rankDevice;
    } levels[] = {
        {45, {.Gcoins = 800'000, .Gems = 5'000, .DroneExp = 1'000'000, .Key2 = 60, .WingCoins = 500}, rankS},
        {46, {.Gcoins = 2'000'000, .Gems = 10'000, .DroneExp = 3'000'000, .Key2 = 160, .WingCoins = 1'350}, rankSS},
        {47, {.Gcoins = 5'000'000, .Gems = 25'000, .DroneExp = 6'500'000, .Key2 = 350, .WingCoins = 3'000}, rankSS}};
    const auto& [product, pack, rankDevice] = levels[level];
    return {"SLOT_SHIP_BUFFET_PACK_", level, 3, product, pack, rankDevice};
}

void BuffetRules::ResetShipPacks() {
    for (int level = 0; level < 3; ++level) OfShip(level).Clear();
}

// --- the slots

std::vector<int> BuffetRules::Choices() const {
    std::vector<int> choices;
    for (int slot = 0; slot < countSlots; ++slot) {
        const int choice = Store::Get(Key(key, level, "_", slot), Empty);
        choices.push_back(CanHold(choice) ? choice : Empty);
    }
    return choices;
}

bool BuffetRules::CanHold(int choice) const {
    if (IsDevice(choice)) return gear::Device(choice, LevelOfDevices, choice % 1000 - 11, -1).IsKnown();
    return IsReward(choice) ? AmountOf(choice) > 0 : UnitRules::IsUnit(choice);
}

void BuffetRules::Choose(const std::vector<int>& choices) const {
    for (int slot = 0; slot < countSlots; ++slot) Store::Set(Key(key, level, "_", slot), choices[size_t(slot)]);
}

void BuffetRules::DropMissing(const std::vector<int>& offered) const {
    std::vector<int> choices = Choices();
    for (int& choice : choices)
        if ((IsShip(choice) || IsDrone(choice)) && std::ranges::find(offered, choice) == offered.end()) choice = Empty;
    Choose(choices);
}

bool BuffetRules::IsFull() const {
    const std::vector<int> choices = Choices();
    return std::ranges::find(choices, int(Empty)) == choices.end();
}

int BuffetRules::AmountOf(int choice) const { return IsReward(choice) ? Shop_Pack::GetValueByIndex(pack, choice) : IsDevice(choice); }

int BuffetRules::RankOf(int choice) const {
    return IsShip(choice) ? ComboRules::GetSaleRank(choice, level) : IsDevice(choice) ? rankDevice : rankDrone;
}

// --- what can be chosen

std::vector<int> BuffetRules::Rewards() const { return Shop_Pack::GetListIndexRewards(pack); }

std::vector<int> BuffetRules::Devices() const {
    std::vector<int> ids;
    for (int type = 1; type <= 5; ++type) ids.push_back(1000 * type + 11 + rankDevice);
    return ids;
}

std::vector<int> BuffetRules::DronesFor(int slot, const std::vector<int>& choices, std::vector<int> offered) {
    std::erase_if(offered, [&](int id) { return id != choices[size_t(slot)] && std::ranges::find(choices, id) != choices.end(); });
    return offered;
}

int BuffetRules::NextEmpty(int slot, const std::vector<int>& choices) {
    for (int next = slot; next < int(choices.size()); ++next)
        if (choices[size_t(next)] == Empty) return next;
    for (int before = slot - 1; before >= 0; --before)
        if (choices[size_t(before)] == Empty) return before;
    return slot;
}

// --- the purchase

// Devices stand before what is counted.
Purchase BuffetRules::ToBuy() const {
    Purchase purchase{.product = product, .deed = countSlots == 4 ? "ItemBuffet" : "ShipBuffet", .id = level};
    for (const bool areRewards : {false, true})
        for (const int choice : Choices())
            if (choice != Empty && IsReward(choice) == areRewards)
                purchase.choices.push_back({choice, areRewards ? AmountOf(choice) : RankOf(choice)});
    return purchase;
}

}  // namespace orbitfall
