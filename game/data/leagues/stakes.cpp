#include "game/data/leagues/stakes.h"

#include <utility>

#include "game/data/price.h"

namespace orbitfall {

Shop_Pack Stakes::Chosen() {
    static constexpr int allBetCoinValues[steps] = {500, 2'000, 5'000, 10'000, 20'000, 50'000}, allBetGemValues[steps] = {0, 10, 25, 50, 100, 500},
                         allBetMedalValues[steps] = {0, 30, 50, 100, 200, 1'000};
    return {.Gcoins = allBetCoinValues[betCoins], .Gems = allBetGemValues[betGems], .PvPMedal = allBetMedalValues[betMedals]};
}

void Stakes::PutDown() { down = Pay(Chosen()) ? Chosen() : Shop_Pack(); }

Shop_Pack Stakes::WinOf(int place) {
    const Shop_Pack mine = std::exchange(down, {});
    if (place > 0) return {};
    return {.Gcoins = 2 * mine.Gcoins, .Gems = 2 * mine.Gems, .PvPMedal = 2 * mine.PvPMedal};
}

}  // namespace orbitfall
