#include "game/data/daily/board_winner_benefits.h"

#include "game/framework/base/my_library.h"

namespace orbitfall {

bool Board_WinnerBenefits::IsAvailableWinCoinBonus() {
    constexpr const char* end = "KEY_WIN_COINS";
    return MyLibrary::IsSaved(end) && MyLibrary::GetTotalSecondsTravelTime(end) < 0;
}

}  // namespace orbitfall
