#pragma once

namespace orbitfall {

// Whether something waits for the player elsewhere, for the red dots on the ways there.
class Focus_System {
public:
    static bool HasHomeFocus();             // on the home buttons of other boards
    static bool IsHasFocusDroneUnlock();    // the stars are enough for another drone
    static bool IsHasFocusUpgrade();        // the coins are enough for a step in the tech lab
    static bool IsHasFocusShop();           // its market has something free
    static bool IsHasFocusPacks();          // free cards wait there, or a ship that was lent
};

}  // namespace orbitfall
