// VIP levels: what every purchase counts, and the points at which a level begins.
#pragma once

#include <array>

namespace orbitfall {

class Board_Vip {
public:
    // Level i + 1 begins at entry i; the last entry begins none.
    static constexpr std::array<int, 7> listVipPointNeeds = {10, 55, 150, 350, 600, 1000, 3000};
    static int ReachVip(int addPoint);  // the new level, or -1 when it did not rise
};

class IAP_Manager {
public:
    static constexpr int multipleVipPoint = 3, proForverVipPoint = 200, timerewardForverVipPoint = 50;
    static int GetVipPoint(int index);  // of a product number
    static int GetPlayerVipPoint(int index, int rank);
    static int GetDroneVipPoint(int index, int rank);
};

}  // namespace orbitfall
