#pragma once

#include <vector>

#include "game/framework/board.h"

namespace orbitfall {

// Offers to go on after the ship was lost.
class Board_Reborn : public Board {
public:
    static inline std::vector<int> ListIdDie;      // ships lost in this battle, the last one at the end
    static inline std::vector<int> IdUsePlayers;   // the battle's ships
    static inline int IdIsAlive = 0;               // the other ship
    static bool IsFreeReborn();                    // for beginners and ships on trial

    void OpenBoard() override;
    void CloseBoard() override { node.Hide(); }
    void Escape() override { OnPressedButtonExit(); }
    void OnPressedButtonReborn();
    void OnPressedButtonExit();
    Ref<Component> textCost;

private:
    static int Cost();  // gems
};

// Time stands still behind it.
class Board_Pause : public Board {
public:
    static inline bool wasFrozen = false;  // time stood still before, and goes on doing so
    void OpenBoard() override { node.Show(); }
    void CloseBoard() override { node.Hide(); }
    void Escape() override { OnPressedButtonResume(); }
    void OnPressedButtonResume();
    void OnPressedButtonHome();
};

}  // namespace orbitfall
