#include "game/battle/field/gp_states.h"

#include "game/data/game_mode.h"
#include "game/online/line/pvp_manager.h"

namespace orbitfall {

float GP_Time::timeScale() { return GameMode::playMode == PlayMode::PVP ? PVP_Manager::pvpTimeScale : timeMulti * rawTimeScale; }

}  // namespace orbitfall
