#pragma once

#include "game/framework/base/board.h"

namespace orbitfall {

class Board_UserProfile {
public:
    static inline BoardID backBoard = BoardID::BoardHome;  // where the back button leads
};

}  // namespace orbitfall
