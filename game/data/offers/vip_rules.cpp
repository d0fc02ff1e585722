#include "game/data/offers/vip_rules.h"

#include "game/data/game_datas.h"

namespace orbitfall {

bool VipRules::HasFreeGift() { return !IsGetVipFree() && GameDatas::PlayerVipLevel() > 0; }

int VipRules::ReachVip(int addPoint) {
    const int before = GameDatas::PlayerVipLevel();
    GameDatas::VipPoints += addPoint;
    const int now = GameDatas::PlayerVipLevel();
    return now > before ? now : -1;
}

int VipPrices::GetVipPoint(int index) {
    return index >= 0 && index < int(allCostProducts.size()) ? allCostProducts[size_t(index)] * multipleVipPoint : 0;
}

int VipPrices::GetPlayerVipPoint(int index, int rank) {
    if (rank < 2 || rank > 5 || index < 0 || index >= 24) return 0;
    return PlayerFakePriceForVipPoints[size_t(rank - 2)][size_t(index)] * multipleVipPoint;
}

int VipPrices::GetDroneVipPoint(int index, int rank) { return index == 7 && rank == 2 ? 5 * multipleVipPoint : 0; }

}  // namespace orbitfall
