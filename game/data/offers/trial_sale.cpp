#include "game/data/offers/trial_sale.h"

#include <algorithm>

#include "game/data/ships/player_saved_datas.h"
#include "game/data/ships/ship_trial.h"
#include "game/data/ships/unit_rules.h"

namespace orbitfall {

int TrialSale::ProductOf(int ship) {
    constexpr int cheapest = 65, legend = 70;
    if (UnitRules::IsLegendary(ship)) return legend;
    const float stars = std::clamp(ShipTrial::GetRealStars(UnitRules::GetStars(ship)), 3.f, 5.f);
    return cheapest + int((stars - 3) * 2);
}

Purchase TrialSale::PurchaseOf(int ship, int rank) { return {.product = ProductOf(ship), .deed = "TrialShip", .id = ship, .value = rank}; }

void TrialSale::Keep(const Purchase& ship) {
    Player_Saved_Datas::SetPlayerUnlocked(ship.id, PurchaseType::IAP);
    CheckTrial::EndBought(ship.id);  // or its rank would be that of a new loan
    const int level = Player_Saved_Datas::MaxLevelPerRanks[size_t(ship.value)];
    Player_Saved_Datas::SetPlayerRank(ship.id, std::max(ship.value, Player_Saved_Datas::GetPlayerRank(ship.id)));
    Player_Saved_Datas::SetPlayerLevel(ship.id, std::max(level, Player_Saved_Datas::GetPlayerLevel(ship.id)));
}

}  // namespace orbitfall
