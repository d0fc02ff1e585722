#include "game/data/offers/board_vip.h"

#include "game/data/game_datas.h"
#include "game/ui/popup_notices.h"

namespace orbitfall {

int Board_Vip::ReachVip(int addPoint) {
    const int before = GameDatas::PlayerVipLevel();
    GameDatas::VipPoints += addPoint;
    const int now = GameDatas::PlayerVipLevel();
    return now > before ? now : -1;
}

void IAP_Manager::Purchase(Node& board, int, const Call<int, bool>&) { ComingSoon(board); }

int IAP_Manager::GetVipPoint(int index) {
    return index >= 0 && index < int(allCostProducts.size()) ? allCostProducts[size_t(index)] * multipleVipPoint : 0;
}

int IAP_Manager::GetPlayerVipPoint(int index, int rank) {
    if (rank < 2 || rank > 5 || index < 0 || index >= 24) return 0;
    return PlayerFakePriceForVipPoints[size_t(rank - 2)][size_t(index)] * multipleVipPoint;
}

int IAP_Manager::GetDroneVipPoint(int index, int rank) { return index == 7 && rank == 2 ? 5 * multipleVipPoint : 0; }

}  // namespace orbitfall
