/*
 * Turns purchases into VIP points and adds points to the player's total. The tables hold cost
 * units, which the getters multiply by multipleVipPoint; a number or rank outside them counts 0
 * points.
 */
#include "game/meta/premium/board_vip.h"

#include "game/data/game_datas.h"

namespace orbitfall {

// Cost units by product number; three points each.
static constexpr std::array<int, 71> VipProducts = {
    10, 4, 8, 16, 40, 80, 160, 2, 5, 10,
    1, 5, 5, 1, 1, 5, 10, 20, 50, 1,
    5, 5, 5, 5, 10, 4, 5, 3, 0, 2,
    20, 80, 160, 4, 5, 0, 5, 15, 20, 5,
    10, 12, 20, 50, 100, 20, 50, 100, 50, 3,
    8, 10, 1, 1, 1, 1, 1, 1, 1, 1,
    1, 5, 8, 100, 0, 5, 10, 15, 20, 25, 30};

// The same of ships, from rank A to X.
static constexpr std::array<int, 24> VipShips[] = {
    {0, 0, 0, 5, 15, 6, 12, 3, 3, 12, 6, 6, 4, 10, 10, 20, 0, 0, 20, 8, 20, 20, 20, 20},
    {2, 3, 3, 5, 15, 6, 15, 4, 4, 15, 6, 6, 5, 10, 15, 25, 10, 4, 25, 10, 25, 25, 25, 25},
    {4, 5, 5, 8, 18, 10, 18, 6, 6, 18, 10, 10, 6, 12, 18, 30, 12, 6, 30, 12, 30, 30, 30, 30},
    {6, 8, 8, 9, 20, 15, 20, 9, 9, 25, 15, 15, 12, 18, 30, 40, 18, 9, 40, 18, 40, 40, 40, 40}};

// The level is read on both sides of the addition. From 50 points, 10 more make 60 and pass the 55
// of level 2, so 2 is returned; a jump over several levels returns only the last.
int Board_Vip::ReachVip(int addPoint) {
    const int before = GameDatas::PlayerVipLevel();
    GameDatas::VipPoints += addPoint;
    const int now = GameDatas::PlayerVipLevel();
    return now > before ? now : -1;
}

int IAP_Manager::GetVipPoint(int index) {
    // Product 66 has 10 units and so counts 30 points.
    return index >= 0 && index < int(VipProducts.size()) ? VipProducts[size_t(index)] * multipleVipPoint : 0;
}

int IAP_Manager::GetPlayerVipPoint(int index, int rank) {
    // Ranks 2 to 5 are rows 0 to 3: ship 3 at rank 4 has 8 units, 24 points.
    return rank >= 2 && rank <= 5 && index >= 0 && index < 24 ? VipShips[rank - 2][size_t(index)] * multipleVipPoint : 0;
}

int IAP_Manager::GetDroneVipPoint(int index, int rank) {
    return index == 7 && rank == 2 ? 5 * multipleVipPoint : 0;
}

}  // namespace orbitfall
