#include "game/data/daily/winner_benefits_rules.h"

#include "game/framework/base/my_library.h"

namespace orbitfall {

bool WinnerBenefitsRules::IsAvailableWinCoinBonus() {
    constexpr const char* end = "KEY_WIN_COINS";
    return MyLibrary::IsSaved(end) && MyLibrary::GetTotalSecondsTravelTime(end) < 0;
}

}  // namespace orbitfall
