#pragma once

#include "game/framework/board.h"

namespace orbitfall {

// Opens the home scene on the board that whoever sent the player here asked for.
class Home_Loader : public Component {
public:
    static inline BoardID defaultBoard = BoardID::BoardHome;
    void Started() override;

private:
    Routine Open();
    Routine WatchDays();
};

void AddHomeScenes();

}  // namespace orbitfall
