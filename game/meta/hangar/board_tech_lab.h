#pragma once

#include "game/framework/board_manager.h"

namespace orbitfall {

// Upgrades for coins. The board itself does not exist yet.
class Board_TechLab {
public:
    static inline BoardID backBoard = BoardID::BoardHome;  // where the back button leads

    static void Open() {  // from any board, which it comes back to
        backBoard = BoardManager::currentBoard;
        Post<EventID::OpenBoard>({BoardID::BoardUpgrades, LoadBoardMode::Single});
    }
};

}  // namespace orbitfall
