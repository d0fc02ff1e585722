#pragma once

#include <array>
#include <optional>

#include "game/data/grant.h"

namespace orbitfall {

// Three boxes that open with keys, or for free after some time. What one holds is drawn when it opens.
class KeyBoxes {
public:
    static constexpr int Kinds = 3, BoxKeyCost = 30;
    static constexpr std::array<int, Kinds> KeyPrices{6, 20, 100};                      // gems for a missing key
    static constexpr std::array<int, Kinds> NumberRewards{5, 6, 9};
    static constexpr std::array<double, Kinds> AllTimeAds{5 * 3600, 3 * 86400, 8 * 86400};  // seconds between two that are free

    static int Keys(int box);
    static int MissingKeys(int box) { return std::max(0, BoxKeyCost - Keys(box)); }
    static bool BuyMissingKeys(int box);                 // false: too few gems
    static double SecondsToFree(int box);                // 0: now
    static bool IsTimeAdsReady(int box) { return SecondsToFree(box) <= 0; }
    static bool IsFirstFree(int box);                    // without a video
    static bool IsFreeNow(int box);                      // and any video that it needs can be seen
    static bool CanOpen(int box) { return MissingKeys(box) == 0 || IsFreeNow(box); }
    static bool IsFocus();                               // one of them can be opened

    static std::optional<Granted> OpenWithKeys(int box);
    static std::optional<Granted> OpenFree(int box);     // a video may have paid for it
    static void Restart();                               // all three times

private:
    static Granted Open(int box);
};

}  // namespace orbitfall
