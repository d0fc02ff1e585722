// The waves of branch stages. Hunts, escorts and supply runs are ordinary waves with something more; a star chase is a field full of
// things to dodge.
#pragma once

#include <array>
#include <string_view>

#include "game/data/waves/wave_rows.h"

namespace orbitfall {

class BranchRows {
public:
    enum Kind { Evade, SpecialEnemies, Protect, Help, KindCount };
    static constexpr std::array<std::string_view, KindCount> folders = {
        "Datas/Maps/Waves_Branch_Evade/Wave_", "Datas/Maps/Waves_Branch_SpecialEnemies/Wave_", "Datas/Maps/Waves_Branch_Protect/Wave_",
        "Datas/Maps/Waves_Branch_Help/Wave_"};

    static WaveRow Get(Kind kind, int id);
};

}  // namespace orbitfall
