#pragma once

#include "engine/store/store.h"
#include "game/data/tech/tech_datas.h"

namespace orbitfall {

// What players do in the tech lab: basics and talents grow by points, up to what the lab allows; the lab itself for gems.
class LabRules {
public:
    static constexpr int NumberBasics = Tech_Talent::startIndex, PointsOfLevel = 10;
    static int CapOfLab() { return Tech_Datas::GetTechLabLevel() * PointsOfLevel + PointsOfLevel; }
    static constexpr int MostPoints = Tech_Datas::MAX_LV_TECHLAB * PointsOfLevel + PointsOfLevel;

    // --- a point of a stat
    enum class Next { Point, Lab, Nothing, Vip };  // what it waits for: coins, a higher lab, nothing more, a VIP level
    static Next NextOf(int stat);
    // of the next point, or of the stat itself; a lesson's first point costs what there is at most
    static int GetPrice(int stat);
    static int BuyPoint(int stat);                 // the ability that it brings, from 0 on; -1: none. Paid or not, see the points
    static int PointsShown(int stat);              // of the level that grows

    // --- the lab
    static bool CanUpgradeLab();
    static bool UpgradeLab();
    static void UpgradeFully();                    // was paid: all basics and abilities of the next level
    static bool IsCanUpgradeTalent();

    // --- what the player has looked at
    static bool HasNewAbility(int stat) { return Store::Get(Key("NewAbilityTechLab", stat), 0) == 1; }
    static void SetNewAbility(int stat, bool isNew) { Store::Set(Key("NewAbilityTechLab", stat), int(isNew)); }
    static inline Pref<int> currentBasic{"TECH_STATBASIC_CURRENT", TechStat::Guns},
                              currentTalent{"TECH_STATTALENT_CURRENT", TechStat::Rockets};
};

}  // namespace orbitfall
