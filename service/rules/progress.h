// What somebody who pays nothing owns by the time a stage is reached.
#pragma once

#include <algorithm>

namespace orbitfall {

struct Progress {
    int stage, shipLevel, shipRank, health, mainCannon, wingCannon, lab, droneLevel, droneRank;
    int deviceRank, deviceLevel;  // of all four on a ship; -1: none
};
constexpr Progress Progresses[] = {
    {0, 1, 0, 1, 1, 1, 0, 0, 0, -1, 0}, {1, 3, 2, 5, 1, 10, 0, 0, 2, 0, 0}, {10, 4, 2, 6, 1, 10, 0, 2, 2, 0, 0},
    {20, 8, 2, 9, 1, 10, 0, 3, 2, 0, 0}, {30, 18, 2, 10, 2, 10, 0, 9, 2, 0, 0}, {40, 19, 2, 11, 2, 17, 1, 9, 2, 0, 0},
    {50, 19, 2, 16, 2, 20, 1, 9, 2, 0, 0}, {60, 26, 2, 20, 5, 20, 1, 21, 2, 0, 3}, {70, 30, 2, 20, 7, 25, 2, 28, 2, 0, 8},
    {80, 30, 2, 30, 11, 30, 2, 30, 2, 0, 9}, {90, 30, 2, 30, 29, 40, 3, 30, 2, 1, 4}, {100, 46, 3, 40, 40, 40, 3, 30, 2, 1, 5},
    {110, 27, 2, 30, 30, 40, 3, 30, 3, 1, 9}, {120, 30, 2, 40, 40, 40, 3, 30, 3, 1, 9}, {130, 30, 2, 50, 50, 50, 4, 30, 3, 2, 1},
    {140, 35, 3, 50, 50, 50, 4, 35, 3, 2, 1}, {150, 45, 3, 50, 50, 50, 4, 44, 3, 2, 4}, {160, 56, 3, 60, 60, 60, 5, 56, 3, 2, 4},
    {170, 60, 3, 60, 60, 60, 5, 60, 3, 2, 5}, {180, 60, 3, 63, 60, 70, 6, 60, 3, 2, 5}, {190, 60, 3, 70, 70, 70, 6, 60, 3, 2, 5},
    {200, 60, 3, 79, 70, 80, 7, 60, 4, 2, 5}, {210, 60, 3, 80, 80, 80, 7, 60, 4, 2, 5}, {220, 61, 4, 80, 80, 80, 7, 61, 4, 2, 5},
    {230, 80, 4, 90, 90, 90, 8, 80, 4, 2, 5}, {240, 94, 4, 90, 90, 90, 8, 93, 4, 2, 5}};

constexpr const Progress& ProgressAt(int stage) { return *(std::ranges::upper_bound(Progresses, stage, {}, &Progress::stage) - 1); }

}  // namespace orbitfall
