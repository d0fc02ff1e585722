#include "game/data/game_mode.h"

#include "engine/scene/scenes.h"
#include "game/framework/base/build_settings.h"

namespace orbitfall {

bool GameMode::IsTryingShip() { return playMode == PlayMode::TryPlayer && Scenes::Name() == "Game"; }

bool VersionControlSystem::PREMIUM() { return BuildSettings::identifier == BuildSettings::premiumIdentifier; }

}  // namespace orbitfall
