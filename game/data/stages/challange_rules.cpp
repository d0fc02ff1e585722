#include "game/data/stages/challange_rules.h"

#include "engine/time/random.h"
#include "game/data/shop_pack.h"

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

bool ChallangeRules::IsCompleted(int indexChallange) {
    for (int mission = 0; mission < NumberMissions; ++mission)
        if (!IsMissionCompleted(indexChallange, mission)) return false;
    return true;
}

TimeSpan ChallangeRules::TimeToRenewal() { return DateTime::Today().AddDays(1) - DateTime::Now(); }

ChallangeRules::Offer ChallangeRules::GetOffer(int indexChallange, const Missions& chosen) {
    int met = 0, metNow = 0;
    for (int mission = 0; mission < NumberMissions; ++mission) {
        const bool wasMet = IsMissionCompleted(indexChallange, mission), isChosen = chosen[size_t(mission)];
        met += wasMet || isChosen;
        metNow += isChosen && !wasMet;
    }
    const int coins = GetReward(indexChallange);
    return {coins, coins * metNow, metNow > 0 && met == NumberMissions};
}

int ChallangeRules::GetReward(int index) { return std::min(1000 + GetChallangeLevel(index) * 200, 2000); }

int ChallangeRules::GetExtraBonus(int indexChallange, int kind) {
    const float more = std::min(float(GetChallangeLevel(indexChallange) + 1) * 0.1f, 1.f);
    const float base = kind == Reward::DroneCards ? 12 : kind == Reward::PlayerCards ? 6 : kind == Reward::WingCoins ? 10 : 30;
    return int((1 + more) * base);
}

// Gems at first; then cards or wing coins may come, too.
int ChallangeRules::DrawExtraBonus(int forcedDraws) {
    const int drawn = Random::Int(0, 10);
    if (FirstRandomExtraBonus < forcedDraws) return FirstRandomExtraBonus += 1, Reward::Gems;
    return drawn == 0 ? Reward::DroneCards : drawn == 1 ? Reward::PlayerCards : drawn == 2 ? Reward::WingCoins : Reward::Gems;
}

int ChallangeRules::IndexExtraBonus() {
    if (indexExtraBonus == -1) indexExtraBonus = DrawExtraBonus(2);
    const int kind = indexExtraBonus;
    return kind == Reward::Gems || kind == Reward::DroneCards || kind == Reward::PlayerCards ? kind : Reward::WingCoins;
}

void ChallangeRules::Renew() {
    indexExtraBonus = DrawExtraBonus(3);
    for (int challange = 0; challange < NumberChallanges; ++challange)
        for (int mission = 0; mission < NumberMissions; ++mission) SetMissionCompleted(challange, mission, false);
}

}  // namespace orbitfall
