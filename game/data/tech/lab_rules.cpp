#include "game/data/tech/lab_rules.h"

#include <algorithm>

#include "game/data/daily/quest_rules.h"
#include "game/data/data_tutorials.h"
#include "game/data/game_datas.h"
#include "game/data/price.h"

namespace orbitfall {

LabRules::Next LabRules::NextOf(int stat) {
    const int points = Tech_Datas::GetTechStatPoints(stat);
    if (!Tech_Talent::IsUnlocked(stat)) return Next::Vip;
    return points >= MostPoints ? Next::Nothing : points >= CapOfLab() ? Next::Lab : Next::Point;
}

int LabRules::GetPrice(int stat) {
    const int points = Tech_Datas::GetTechStatPoints(stat), lesson = DataTutorials::IndexTutorial();
    const int price = Tech_Datas::IsStatUnlocked(stat) ? Tech_Datas::GetTechStatUpgradePrice(stat, points)
        : Tech_Datas::CostUnlockStats[size_t(stat)];
    const bool isInLesson = points == 0 && (lesson == 2 || lesson == 3);
    return isInLesson ? std::min<int>(price, GameDatas::Coins) : price;
}

int LabRules::BuyPoint(int stat) {
    if (NextOf(stat) != Next::Point) return -1;
    if (!Pay({.Gcoins = GetPrice(stat)})) return -1;
    if (!Tech_Datas::IsStatUnlocked(stat)) Tech_Datas::UnlockStat(stat);
    const bool isBasic = stat < NumberBasics;
    QuestRules::OnUpdateQuestValue(isBasic ? QuestRules::TechStats : QuestRules::TalentLevels, 1);
    const int points = Tech_Datas::GetTechStatPoints(stat) + 1, abilities = Tech_Datas::GetTechStatLevel(stat);
    Tech_Datas::SetTechStatPoints(stat, points);
    if (!isBasic || points % PointsOfLevel || abilities >= 10) return -1;
    Tech_Datas::SetTechStatLevel(stat, abilities + 1);
    SetNewAbility(stat, true);
    return abilities;
}

// A full level stands there until the lab lets the next one begin.
int LabRules::PointsShown(int stat) {
    const int points = Tech_Datas::GetTechStatPoints(stat);
    return points > 0 && points % PointsOfLevel == 0 && points >= std::min(CapOfLab(), MostPoints) ? PointsOfLevel : points % PointsOfLevel;
}

bool LabRules::CanUpgradeLab() {
    return Tech_Datas::GetTechLabLevel() < Tech_Datas::MAX_LV_TECHLAB && GameDatas::StarCount >= Tech_Datas::GetStarToUpgrade()
        && CanPay({.Gems = Tech_Datas::GetCostUpgrade()});
}

bool LabRules::UpgradeLab() {
    if (!CanUpgradeLab() || !Pay({.Gems = Tech_Datas::GetCostUpgrade()})) return false;
    Tech_Datas::SetTechLabLevel(Tech_Datas::GetTechLabLevel() + 1);
    return true;
}

void LabRules::UpgradeFully() {
    Tech_Datas::SetTechLabLevel(std::min(Tech_Datas::GetTechLabLevel() + 1, Tech_Datas::MAX_LV_TECHLAB));
    for (int stat = 0; stat < NumberBasics; ++stat) {
        if (!Tech_Datas::IsStatUnlocked(stat)) Tech_Datas::UnlockStat(stat);
        Tech_Datas::SetTechStatPoints(stat, CapOfLab());
        Tech_Datas::SetTechStatLevel(stat, CapOfLab());
    }
}

bool LabRules::IsCanUpgradeTalent() {
    for (int stat = Tech_Talent::startIndex; stat < Tech_Datas::NumberTechStats(); ++stat)
        if (NextOf(stat) == Next::Point && GameDatas::Coins >= GetPrice(stat)) return true;
    return false;
}

}  // namespace orbitfall
