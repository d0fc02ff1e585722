// Which waves make up a stage, and whom they bring. No wave exists yet: every stage counts as empty.
#pragma once

#include <string_view>
#include <vector>

namespace orbitfall {

class Map_Get_Datas {
public:
    static std::vector<int> GetListWaves(int /*mapIndex*/) { return {}; }  // of the play that is chosen
    // The pool numbers of all enemies of a wave template, one entry for each; those of its end points left out.
    static std::vector<int> GetEnemies(std::string_view /*wavePath*/) { return {}; }
};

}  // namespace orbitfall
