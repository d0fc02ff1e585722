#include "game/online/line/arena_manager.h"

#include "game/data/game_mode.h"
#include "game/framework/base/build_settings.h"
#include "service/rules/arena.h"

namespace orbitfall {

std::string ArenaManager::pathRoot() {
    return std::string(ArenaRoots[BuildSettings::IsDeveloper() ? 2 : VersionControlSystem::PREMIUM() ? 1 : 0]);
}

}  // namespace orbitfall
