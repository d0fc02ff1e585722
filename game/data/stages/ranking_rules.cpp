#include "game/data/stages/ranking_rules.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "game/data/stages/stage_datas.h"
#include "game/framework/base/build_settings.h"
#include "game/online/line/rank_struct.h"
#include "service/rules/rooms.h"

namespace orbitfall {

std::string RankingRules::Name() { return std::string(CampaignRanking.name) + (BuildSettings::IsDeveloper() ? "-test" : "-public"); }

int RankingRules::JoinPrice() {
    constexpr std::pair<int, int> prices[] = {{150, 4000}, {110, 3500}, {80, 3000}, {50, 2500}, {0, 2000}};
    const int target = Stage_Datas::StageTarget();
    return std::ranges::find_if(prices, [&](const auto& price) { return target >= price.first || !price.first; })->second;
}

void RankingRules::CheckAutoOpen() {
    if (IsOpen && !RequestAccess && AutoOpen == -1) AutoOpen = 0;
}

// New stars bring the most; a stage that is won again still brings something.
int RankingRules::GetRankPoints(int addStar, int point, int stage, int mode, int level) {
    const size_t of = size_t(mode == 0 || mode == 1 ? mode : 2);
    constexpr int forStar[] = {100, 110, 125}, forFourth[] = {320, 350, 400}, forFifth[] = {335, 380, 450};
    if (addStar >= 5) return forFifth[of];
    if (addStar == 4) return forFourth[of];
    if (addStar >= 1) return point * forStar[of];
    constexpr float base[] = {3, 5, 8}, again[] = {10, 20, 30}, forMission[] = {3, 5, 6};
    const int number = stage + 1;
    const bool isBoss = number % 5 == 0, isSpecial = level == 1 || level == 2;
    const float sum = base[of] + float(number) / 2 + (isSpecial ? again[of] : float(point) * forMission[of]);
    return int(sum + (isBoss ? isSpecial ? 15 : 8 : 0));
}

void RankingRules::KeepPoints(int rankPoints) {
    nlohmann::json with = Rankings::RankStruct::OfPlayer(rankPoints).ToJson();
    with["ranking"] = Name();
    with["points"] = rankPoints;
    with["stageTarget"] = Stage_Datas::StageTarget();
    points.Keep("enter-room", std::move(with));
    IsUpdateRankPoint = 1;
}

}  // namespace orbitfall
