#include "game/data/passes/exchange.h"

#include <algorithm>

#include "game/data/ships/drone_get_datas.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/ship_trial.h"
#include "game/data/ships/unit_rules.h"

namespace orbitfall {

// Legendary ships are a class of their own, whatever their stars.
static std::vector<int> OwnersOf(const EventRewards& reward) {
    constexpr int legendary = 8;
    std::vector<int> ids;
    const float stars = EventRewards::StarsOf(reward.starClass);
    if (reward.kind == Reward::DroneCards)
        for (int id = Drone_Get_Datas::FirstId; id < Drone_Get_Datas::FirstId + Drone_Get_Datas::CountDrones; ++id) {
            const float own = ShipTrial::GetRealStars(UnitRules::GetStars(id));
            if (own == stars || (reward.starClass == 1 && own < stars)) ids.push_back(id);
        }
    if (reward.kind == Reward::PlayerCards)
        for (const int id : Player_Get_Datas::GetListAllIdPlayerActived()) {
            const float own = ShipTrial::GetRealStars(UnitRules::GetStars(id));
            if (UnitRules::IsLegendary(id) ? reward.starClass == legendary : own == stars) ids.push_back(id);
        }
    return ids;
}

bool EventRewards::HasOwners(const EventRewards& reward) { return !Reward::IsCards(reward.kind) || !OwnersOf(reward).empty(); }

Granted EventRewards::HandOut(const EventRewards& reward, int count) {
    constexpr int mostOwners = 9;
    if (!Reward::IsCards(reward.kind)) return Grant(reward.kind, reward.number * count);
    Granted all;
    for (const Cards& cards : Cards::Deal(OwnersOf(reward), reward.number * count, mostOwners))
        if (cards.number > 0) all.items.push_back(Grant(reward.kind, cards.number, cards.id).items.front());
    return all;
}

}  // namespace orbitfall
