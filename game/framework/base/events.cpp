/*
 * Takes the mark by which EventBus notices a new scene from Scenes::Changes().
 */
#include "game/framework/base/events.h"

#include "engine/scene/scenes.h"

namespace orbitfall {

long EventBus::Scene() { return Scenes::Changes(); }

}  // namespace orbitfall
