// Packs of things that go together. Each tab is offered for some days, then rests, and is drawn anew after that; both boards that show
// them share what was drawn.
#pragma once

#include <array>
#include <vector>

#include "game/data/offers/purchases.h"
#include "game/data/ships/ship_trial.h"

namespace orbitfall {

class ComboRules {
public:
    enum Tab { ShipPack, ShipBuffet, ItemBuffet, TabCount };  // the second one is not on sale

    // --- by the level of a pack
    static constexpr std::array<int, 3> coinValues = {800'000, 2'000'000, 6'000'000}, gemValues = {5'000, 10'000, 25'000},
                                        saleValues = {500, 800, 1'000};  // percent
    static constexpr std::array<int, 3> products = {42, 43, 44};         // of the ship packs
    static int GetSaleRank(int ship, int level);                         // at which packs sell it

    // --- what is on sale now
    struct Offer {
        int level = -1;                   // -1: nothing
        std::vector<int> ships, drones;   // up to three, by class
    };
    static Offer GetOffer(Tab tab);       // begins a new cycle when it is time
    static double SecondsLeft(Tab tab);   // 0: it rests
    static Purchase ShipToBuy(int ship, int level);
    static void CountPurchase();          // of a pack of items: there is one a cycle
    static void ForgetProcess() { CountPurchaseComboItems = 0; }

    // --- ships that were lent and can be bought until the day ends
    static std::vector<ShipTrial> GetTrialPacks();
    static bool IsHasTrialPack() { return !GetTrialPacks().empty(); }

private:
    static bool IsOpenTabCombo(Tab tab);
    static void ResetPack(Tab tab);
    static void Draw(Tab tab);
    static std::vector<int> GetListDatas(Tab tab, int level, bool areDrones);

    static inline int CountPurchaseComboItems = 0;
};

}  // namespace orbitfall
