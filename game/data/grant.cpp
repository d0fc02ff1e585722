#include "game/data/grant.h"

#include "game/data/devices/device.h"
#include "game/data/offers/vip_rules.h"
#include "game/data/price.h"
#include "game/data/ships/drone_get_datas.h"
#include "game/data/ships/drone_saved_datas.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/framework/base/saved_amount.h"

namespace orbitfall {

static void GrantOne(Granted& granted, int kind, int amount, int id) {
    if (Reward::IsDevice(kind)) {
        for (int i = 0; i < amount; ++i) {
            gear::Device device = gear::Device::OfRank(kind - Reward::DeviceC);
            if (id) device.id = id;
            Device_Saved_Data::AddDevice(device, true);
            granted.items.push_back({kind, 1, device.id});
        }
        return Device_Saved_Data::Backup();
    }
    if (kind == Reward::DroneCards) Drone_Saved_Datas::SetDroneCards(id, SafeSum(Drone_Saved_Datas::GetDroneCards(id), amount));
    else if (kind == Reward::PlayerCards) Player_Saved_Datas::SetPlayerCards(id, SafeSum(Player_Saved_Datas::GetPlayerCards(id), amount));
    else if (kind == Reward::VipPoint) granted.vipLevel = VipRules::ReachVip(amount);
    else Stock::Add(kind, amount);
    granted.items.push_back({kind, amount, id});
}

static void GrantDrawn(Granted& granted, int kind, int amount) {
    if (!Reward::IsCards(kind)) return GrantOne(granted, kind, amount, 0);
    const bool isDrone = kind == Reward::DroneCards;
    for (const Cards& cards : isDrone ? Drone_Get_Datas::GetListCards(amount, 4, true) : Player_Get_Datas::GetListCards(amount, 4, true))
        if (cards.number > 0) GrantOne(granted, kind, cards.number, cards.id);
}

Granted Grant(const Shop_Pack& pack) {
    Granted granted;
    for (int kind : Shop_Pack::GetListIndexRewards(pack)) GrantDrawn(granted, kind, Shop_Pack::GetValueByIndex(pack, kind));
    return granted;
}

Granted Grant(int kind, int amount) {
    Granted granted;
    if (amount > 0) GrantDrawn(granted, kind, amount);
    return granted;
}

Granted Grant(int kind, int amount, int id) {
    Granted granted;
    if (amount > 0) GrantOne(granted, kind, amount, id);
    return granted;
}

}  // namespace orbitfall
