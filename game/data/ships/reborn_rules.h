#pragma once

namespace orbitfall {

// How often a lost ship may come back, and how often another one may step in for it.
struct RebornRules {
    static constexpr int MaxStock = 3;  // times a day for each ship
    static bool IsFreeReborn();         // for beginners and ships on trial
    static int GetStock(int id);        // times that it did so today
    static void SetStock(int id, int stock);
    static void ResetStocks();
};

}  // namespace orbitfall
