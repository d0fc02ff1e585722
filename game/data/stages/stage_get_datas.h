// What the missions of a stage ask for and pay. A stage is the index of a branch while Stage_Datas::IsBranch is set; a level is a
// difficulty mode; missions 0 to 2 are the ordinary ones, 3 is the S mission, 4 the X mission.
#pragma once

#include <array>
#include <span>
#include <string>

namespace orbitfall {

// What the battle's stage asks for.
struct StageGoals {
    static constexpr int Stars = 3;                            // to catch in a star stage
    static bool IsStarStage();
    static int GetMissionCompleted(int count, int maxCount);  // the last mission that was met, 0 to 2; -1: none
};

class Stage_Get_Datas {
public:
    static bool IsMissionCompleted(int stage, int level, int mission);
    static std::string GetStringNameBranch(int branch);
    static std::string GetStringInfo(int stage, int level, int mission);
    static int GetBonus(int stage, int level, int mission);  // coins of missions 0 and 1, gems of the others

    // --- whom the stage's waves bring
    static int GetCountEnemies(int stage);         // those that count as kills
    static int GetCountSpecialEnemies(int stage);
    static int GetCountSupplyNormal(int stage);
    static int GetCountAllEnemies(int stage);
    static int GetCountShields(int stage);         // that some of them carry
    static int GetCountSupply();                   // in the current challenge

    struct Counts {
        int all = 0, kills = 0, special = 0, supplies = 0, shields = 0;
        void Add(std::span<const int> enemies);    // pool numbers
    };
    static std::string WavePath(int stage, int wave);  // of the template

    static constexpr std::array<int, 5> startBonusValues = {350, 600, 5, 10, 10};
    static constexpr int coinDelta = 6, gemDelta = 4;  // per cent a stage
    static constexpr std::array<float, 4> levelDelta = {1, 2, 3.6f, 3.6f};

private:
    static const Counts& CountWave(const std::string& path);
    static Counts CountStage(int stage);
};

}  // namespace orbitfall
