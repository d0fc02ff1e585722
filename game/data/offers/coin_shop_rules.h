#pragma once

#include <array>
#include <string>

namespace orbitfall {

struct Granted;
struct Purchase;

class CoinShopRules {
public:
    // Gems, and the coins they buy.
    static constexpr std::array<float, 9> allCosts = {30, 80, 200, 1000, 1500, 2000, 0, 0, 0};
    static constexpr std::array<float, 9> allValues = {2250, 6560, 18600, 120000, 202500, 326000, 0, 0, 0};
    static int BonusOf(int cell);             // coins on top, while the video gift works that brings them
    static double BonusSecondsLeft();
    static std::string SaleTag();             // for what leads there; empty: it is as dear as ever
    static Granted Buy(int cell);             // nothing: too few gems

    // Coins of the packs sold for money.
    static constexpr std::array<float, 3> allIAPValues = {800000, 4000000, 12000000};
    static constexpr int lvBigSale = 8;       // the lab level from which the last of them gives double
    static constexpr int startIndexIAP = 30;  // the product of the first
    static int BonusOfPack(int pack);
    static Purchase Offer(int pack);          // as it is sold now
};

}  // namespace orbitfall
