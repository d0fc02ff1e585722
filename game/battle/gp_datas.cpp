#include "game/battle/gp_datas.h"

#include <algorithm>

namespace orbitfall {

int GP_Datas::GetNumberAbility(int ability) { return int(std::count(allAbilities.begin(), allAbilities.end(), ability)); }

}  // namespace orbitfall
