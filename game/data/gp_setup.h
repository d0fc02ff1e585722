#pragma once

#include <array>

#include "engine/vectors.h"

namespace orbitfall {

// What the battle is about: its stage, its ships and drones, and how the player steers.
struct GP_Setup {
    static int stageIndex();  // the branch's on a branch stage
    static int stageMode();
    static const std::array<int, 2>& indexPlayers();  // chosen anew with each battle, kept through the waves of a boss fight
    static void SetPlayer(int slot, int id);
    static void Forget() { isLoaded = false; }        // at the start of a battle
    static std::array<int, 2> indexDrones();          // 0: none

    static constexpr Vec2 defaultOffset{0, 0.6f};     // from the finger to the ship
    static bool leftToCenterTouch();
    static bool autoChange();
    static bool autoChangePosition();
    static bool uiOnLeft();
    static int maxCountOverDrive();
    static bool hasEMP();                             // the mission throws EMP blasts at the player

private:
    static inline std::array<int, 2> listUse{};
    static inline bool isLoaded = false;
};

}  // namespace orbitfall
