#pragma once

namespace orbitfall {

// Prepares a battle of the campaign.
class Board_Stage {
public:
    static bool IsNotStrongest();  // a boss waits, and the player's coins had better be spent on upgrades first
};

}  // namespace orbitfall
