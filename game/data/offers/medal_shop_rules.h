// The shop for medals. The leagues and the arena have one each, with goods and stocks of their own: cards of three ships and of three
// drones, and supplies. New ones come every three and a half hours.
#pragma once

#include <optional>

#include "engine/store/store.h"
#include "game/data/game_datas.h"
#include "game/data/passes/exchange.h"

namespace orbitfall {

class MedalShopRules {
public:
    static constexpr int Columns = 3, Cells = 9, MaxStockCount = 10;
    static constexpr double timeToReset = 12'600;
    enum Medals { PvP, Arena };
    explicit MedalShopRules(Medals medals) : medals(medals) {}

    int Kind() const { return medals == PvP ? Reward::PvPMedal : Reward::ArenaMedal; }  // of what is paid
    int Owned() const;                                      // medals
    Shop_Pack PriceOf(int count) const;
    bool CheckReset() const;                               // true: there are new goods
    double SecondsLeft() const;
    EventRewards GetGoods(int cell) const;
    int StockLeft(int cell) const;
    // What lay in the cell when the player chose it; new goods may have come since. None: it cannot be paid, or there is less.
    std::optional<Granted> Buy(int cell, const EventRewards& goods, int count) const;

private:
    Key KeyOf(const char* what, int cell = -1) const;
    Medals medals;
};

}  // namespace orbitfall
