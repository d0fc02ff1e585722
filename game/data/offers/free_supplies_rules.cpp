#include "game/data/offers/free_supplies_rules.h"

#include <algorithm>

#include "engine/store/store.h"
#include "engine/time/random.h"
#include "game/data/ships/drone_get_datas.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/unit_rules.h"
#include "game/framework/base/my_library.h"

namespace orbitfall {

constexpr const char* keySysTime = "TimeFreePacks";
constexpr int supplySlots = 4;

static Key SupplyKey(int slot) { return Key("SLOT_FREE_CARDS_", slot); }

static int DrawSupply() {
    if (Random::Int(0, 100) < 50) return Drone_Get_Datas::FirstId + Random::Int(0, Drone_Get_Datas::CountDrones);
    return Player_Get_Datas::GetRandomPlayerCard(false);
}

bool TimeFreeRewardPack::IsTimeAdsReady() { return SecondsLeft() <= 0; }

double TimeFreeRewardPack::SecondsLeft() {
    return MyLibrary::IsSaved(keySysTime) ? std::max(0., timeAds - MyLibrary::SecondsSince(keySysTime)) : 0;
}

std::vector<Granted::Item> TimeFreeRewardPack::Cards() {
    std::vector<Granted::Item> cards;
    for (int slot = 0; slot < supplySlots; ++slot) {
        if (!UnitRules::IsUnit(Store::Get(SupplyKey(slot), -1))) Store::Set(SupplyKey(slot), DrawSupply());
        const int id = Store::Get(SupplyKey(slot), -1);
        cards.push_back({id < Drone_Get_Datas::FirstId ? Reward::PlayerCards : Reward::DroneCards, 1, id});
    }
    return cards;
}

Granted TimeFreeRewardPack::Collect() {
    Granted granted;
    if (!IsTimeAdsReady()) return granted;
    granted.items = Cards();
    for (const Granted::Item& card : granted.items) Grant(card.kind, card.amount, card.id);
    MyLibrary::UpdateSystemTimeSaved(keySysTime);
    for (int slot = 0; slot < supplySlots; ++slot) Store::Set(SupplyKey(slot), DrawSupply());
    return granted;
}

}  // namespace orbitfall
