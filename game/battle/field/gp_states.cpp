#include "game/battle/field/gp_states.h"

namespace orbitfall {

float GP_Time::timeScale() { return timeMulti * rawTimeScale; }

}  // namespace orbitfall
