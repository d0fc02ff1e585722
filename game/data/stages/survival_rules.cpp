#include "game/data/stages/survival_rules.h"

#include <nlohmann/json.hpp>

#include "game/framework/base/build_settings.h"
#include "game/online/line/rank_struct.h"
#include "service/rules/rooms.h"

namespace orbitfall {

std::string SurvivalRules::RankingOf(EndlessType type) {
    const Ranking& ranking = type == EndlessType::Normal ? EndlessRanking : ObstacleRanking;
    return std::string(ranking.name) + (BuildSettings::IsDeveloper() ? "-test" : "-public");
}

void SurvivalRules::KeepRun(int score) {
    nlohmann::json with = Rankings::RankStruct::OfPlayer(score).ToJson();
    with["ranking"] = RankingOf(type);
    with["points"] = score;
    runs.Keep("enter-room", std::move(with));
}

}  // namespace orbitfall
