/*
 * Picks the root path under which the service keeps arenas, and keeps a new best score as a
 * question for it.
 */
#include "game/online/line/arena_manager.h"

#include "game/data/game_mode.h"
#include "game/framework/base/build_settings.h"
#include "game/online/line/rank_struct.h"
#include "service/rules/arena.h"

namespace orbitfall {

// A developer build takes root 2, even when premium; premium takes 1, the rest 0.
std::string ArenaManager::pathRoot() {
    return std::string(ArenaRoots[BuildSettings::IsDeveloper() ? 2 : VersionControlSystem::PREMIUM() ? 1 : 0]);
}

void ArenaManager::KeepScore(int score) {
    nlohmann::json with = Rankings::RankStruct::OfPlayer(score).ToJson();
    with["arena"] = pathRoot();
    with["rank"] = int(MyRank);
    with["season"] = season;
    with["isNewBest"] = true;
    scores.Keep("visit-arena", std::move(with));
}

}  // namespace orbitfall
