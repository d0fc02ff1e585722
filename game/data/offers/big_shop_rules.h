// The market: nine things for coins and gems, three of each group. They are drawn at random, and again every six hours or for gems.
#pragma once

#include <array>
#include <optional>
#include <span>

#include "game/data/grant.h"
#include "game/framework/base/saved_amount.h"

namespace orbitfall {

// What a place can hold. A free one gives less of it.
struct DataPack {
    int kind, id;                  // boxes give a device of that rank at best; cards are of this drone or ship
    int packValues, freeValues;
    int packPrice, typePrice;      // in coins or gems
    int maxStock;                  // how often it can be bought
};

class BigShopRules {
public:
    enum Group { Resources, Devices, Units, Groups };
    static constexpr int Places = 3;
    static constexpr double maxTime = 21600;                          // seconds from one draw to the next
    static constexpr std::array<int, 4> resetCosts = {0, 30, 90, 150};  // gems, by the draws that were paid today
    static constexpr int MaxFreeStock = 2;

    static std::span<const DataPack> Packs(int group);

    // What a place holds now.
    struct Offer {
        int group = 0, place = 0;
        int kind = 0, id = 0, amount = 0;
        Shop_Pack price;
        int percentOff = 0;        // 100: it is free
        int bought = 0, maxStock = 0;
        bool isVideo = false;      // the next one asks for a video
        bool IsFree() const { return percentOff == 100; }
        int Left() const { return maxStock > bought ? maxStock - bought : 0; }
        // Of ranks C to SS in a box; 0: it holds none.
        std::span<const int> DeviceRates() const;
    };
    static Offer GetOffer(int group, int place);
    // Pays for it and gives it. Nothing, if it cannot be paid or is sold out.
    static std::optional<Granted> Buy(const Offer& offer);

    // --- draws
    static double SecondsLeft();
    static bool reset();             // whether all is to be drawn anew; its time begins again then
    static void ResetShop(bool reset);  // otherwise only what was never drawn, or is not for this player
    static int GetResetCost();
    static bool BuyReset();          // false: too few gems
    static void ResetDaily();
    static bool HasFreeDevice();     // something free waits, or was never seen

    static int GetRandomIndex(std::span<const int> percents);  // by their weights

private:
    static constexpr SavedAmount resetCount{"SHOP_RS_COUNT", -1, -1, true};
    static void ResetGroup(int group, bool hasFree, bool reset);
};

}  // namespace orbitfall
