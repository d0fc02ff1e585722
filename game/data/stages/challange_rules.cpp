#include "game/data/stages/challange_rules.h"

#include <algorithm>

#include "engine/time/random.h"

namespace orbitfall {

static std::string ChallangeMissionKey(int challange, int mission) {
    return "ChallangeMissionCompleted_" + std::to_string(challange) + "_" + std::to_string(mission);
}

bool ChallangeRules::IsMissionCompleted(int indexChallange, int indexMission) {
    return Store::Get(ChallangeMissionKey(indexChallange, indexMission), 0) == 1;
}
void ChallangeRules::SetMissionCompleted(int indexChallange, int indexMission, bool completed) {
    Store::Set(ChallangeMissionKey(indexChallange, indexMission), int(completed));
}

int ChallangeRules::GetReward(int index) { return std::min(1000 + GetChallangeLevel(index) * 200, 2000); }

int ChallangeRules::GetExtraBonus(int indexChallange, int kind) {
    const float more = std::min(float(GetChallangeLevel(indexChallange) + 1) * 0.1f, 1.f);
    const float base = kind == 14 ? 12 : kind == 15 ? 6 : kind == 19 ? 10 : 30;
    return int((1 + more) * base);
}

// Gems at first; then cards or wing coins may come, too.
int ChallangeRules::DrawExtraBonus(int forcedDraws) {
    const int drawn = Random::Int(0, 10);
    if (FirstRandomExtraBonus < forcedDraws) return FirstRandomExtraBonus += 1, 1;
    return drawn == 0 ? 14 : drawn == 1 ? 15 : drawn == 2 ? 19 : 1;
}

int ChallangeRules::IndexExtraBonus() {
    if (indexExtraBonus == -1) indexExtraBonus = DrawExtraBonus(2);
    return indexExtraBonus;
}

void ChallangeRules::Renew() {
    indexExtraBonus = DrawExtraBonus(3);
    for (int challange = 0; challange < NumberChallanges; ++challange)
        for (int mission = 0; mission < NumberMissions; ++mission) SetMissionCompleted(challange, mission, false);
}

}  // namespace orbitfall
