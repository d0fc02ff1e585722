#pragma once

#include <array>

#include "game/data/shop_pack.h"
#include "game/framework/base/saved_amount.h"

namespace orbitfall {

// An extra for won battles that the player chooses for a while. The board where it is chosen does not exist yet.
class WinnerBenefitsRules {
public:
    static constexpr SavedAmount IndexBenefit{"INDEX_BENEFIT", -1, -1, true}, MultipleBenefit{"MULTIPLE_BENEFIT", 1};
    struct Benefit {
        int kind, amount;  // of rewards
        int share;         // per cent of what the battle brought of this kind, if it brought any
    };
    static constexpr std::array<Benefit, 5> allBenefits{{
        {Reward::Coins, 1000, 200}, {Reward::Gems, 15, 0}, {Reward::DroneExp, 1000, 200}, {Reward::DroneCards, 1, 0},
        {Reward::PlayerCards, 1, 0}}};
    static bool IsAvailableWinCoinBonus();  // its time runs
};

}  // namespace orbitfall
