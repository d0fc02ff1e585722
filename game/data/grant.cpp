#include "game/data/grant.h"

#include "game/data/devices/device.h"
#include "game/data/offers/premium_rules.h"
#include "game/data/offers/vip_rules.h"
#include "game/data/price.h"
#include "game/data/ships/drone_get_datas.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/ship_trial.h"

namespace orbitfall {

static void GrantDevices(Granted& granted, int kind, int amount, int id) {
    for (int i = 0; i < amount; ++i) {
        gear::Device device = gear::Device::OfRank(kind - Reward::DeviceC);
        if (id) device.id = id;
        Device_Saved_Data::AddDevice(device, true);
        granted.items.push_back({kind, 1, device.id});
    }
    Device_Saved_Data::Backup();
}

static void GrantOne(Granted& granted, int kind, int amount, int id) {
    if (Reward::IsDevice(kind)) return GrantDevices(granted, kind, amount, id);
    constexpr double loan = 900;
    if (kind == Reward::TryDrone) {
        for (const int drone : ShipTrial::LendDrones(loan)) granted.items.push_back({kind, 1, drone});
        return;
    }
    if (kind == Reward::TryShip && (id = ShipTrial::LendShip(loan)) == -1) return;
    if (kind == Reward::VipPoint) granted.vipLevel = VipRules::ReachVip(amount);
    else if (kind == Reward::Premium) PremiumRules::Extend(86400.0 * amount);
    else Stock::Add(kind, amount, id);
    granted.items.push_back({kind, amount, id});
}

static void GrantDrawn(Granted& granted, int kind, int amount, const CardOwners& owners) {
    if (!Reward::IsCards(kind)) return GrantOne(granted, kind, amount, 0);
    const std::vector<Cards> dealt = kind == Reward::DroneCards ? Drone_Get_Datas::GetListCards(amount, owners.most, !owners.isAnyDrone)
                                                                : Player_Get_Datas::GetListCards(amount, owners.most, !owners.isAnyShip);
    for (const Cards& cards : dealt)
        if (cards.number > 0) GrantOne(granted, kind, cards.number, cards.id);
}

Granted Grant(const Shop_Pack& pack, const CardOwners& owners) {
    Granted granted;
    for (int kind : Shop_Pack::GetListIndexRewards(pack)) GrantDrawn(granted, kind, Shop_Pack::GetValueByIndex(pack, kind), owners);
    return granted;
}

Granted Grant(int kind, int amount) {
    Granted granted;
    if (amount > 0) GrantDrawn(granted, kind, amount, {});
    return granted;
}

Granted Grant(int kind, int amount, int id) {
    Granted granted;
    if (amount > 0) GrantOne(granted, kind, amount, id);
    return granted;
}

}  // namespace orbitfall
