#pragma once

#include <array>

#include "engine/draw/label.h"
#include "game/framework/board.h"

namespace orbitfall {

// The results of a battle. The battle hands them over before the scene changes.
class Board_Endgame : public Board {
public:
    static inline bool victory = false, luckyStar = false;
    static inline int starCount = 0, starGetCount = 0, supplyCount = 0, supplyGetCount = 0, killCount = 0, countEnemies = 0;
    static inline int starsWon = 0;  // missions met in a victory
    static inline int stageIndex = 0, stageMode = 0, coinRewarded = 0, survivalPoints = 0, arenaPoints = 0, droneExpRewarded = 0;
    static inline int countVideoBox = 0, countDeviceBox = 0, countDroneCard = 0, countCoinEvent = 0;
    static inline std::array<bool, 4> listUseItems{};
    static inline std::array<int, 2> droneSkillCount{};

    static void TakeOver();  // from the battle's counters
    // The last mission that was met, 0 to 2; -1: none.
    static int GetMissionCompleted(int count, int maxCount);
    static bool IsStarStage();

    Own<Label> textResult, textStage, textKills, textCoins, textExp, textNext;
    std::array<Ref<Node>, 3> stars;

    void OpenBoard() override;
    void CloseBoard() override { node.Hide(); }
    void Escape() override { OnPressedButtonHome(); }
    void OnPressedButtonHome();
    void OnPressedButtonNext();
    void OnStarLanded();
    void Created() override;

private:
    Routine CountUp();
    void ShowNumbers(float share);
    void Reward();
    void Refresh();
};

// Opens the results when their scene has arrived.
class Endgame_Loader : public Component {
public:
    void Started() override { Start(Open()); }

private:
    Routine Open();
};

void AddResults();  // the Endgame scene and its board

}  // namespace orbitfall
