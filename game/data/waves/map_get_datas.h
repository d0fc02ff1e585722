// Which waves make up the battles of each mode, and whom a wave brings.
#pragma once

#include <array>
#include <string_view>
#include <vector>

namespace orbitfall {

class Map_Get_Datas {
public:
    using Waves = std::vector<int>;
    using Maps = std::vector<Waves>;

    static const Maps listMapTryPlayerDatas;
    static const std::vector<Maps> AllArenaStartMaps;   // by rank
    static const std::vector<Maps> AllArenaRandomMaps;  // by rank: ordinary waves, boss waves
    static const std::vector<Maps> AllPvPStartMaps;     // by rank
    static const Maps listMapDatas;                     // the campaign's stages
    static const std::vector<Maps> listMapBranchDatas;  // to evade, special enemies, to protect, to help
    static const std::array<int, 20> listIdBosses;      // the last wave of each boss's fight; 0: no fight
    static const std::vector<Maps> listMapFightBossDatas;
    static const std::vector<Maps> listMapChallangeDatas;
    static const Maps listMapEndlessDatas, listMapObstacleDatas;  // what to choose from, by waves survived

    static const Waves& GetListWaves(int mapIndex);  // of the play that is chosen
    static constexpr int FirstNewWave = 301;         // the campaign's first chapter needs more waves than there are old numbers
    static int CountNewWaves();
    static int GetNumberWaves();                     // levels of the boss fight; 0 in any other mode
    static Waves GetListBossWaveNormal();            // the last waves of the boss stages
    static const Waves& GetListMapArena(int rank, int index);
    static const Waves& GetListMapPvP(int rank, int index);
    static int GetListMapArenaRandom(int rank);  // an index
    static int GetListMapPvPRandom(int rank);
    static void DailyReset();

    // The pool numbers of all enemies of a wave template, one entry for each; those of its end points left out.
    static std::vector<int> GetEnemies(std::string_view wavePath);
};

}  // namespace orbitfall
