#include "game/ui/focus_system.h"

#include "game/data/daily/login_rules.h"
#include "game/data/daily/quest_rules.h"
#include "game/data/data_tutorials.h"
#include "game/data/game_datas.h"
#include "game/data/offers/big_shop_rules.h"
#include "game/data/offers/combo_rules.h"
#include "game/data/offers/free_supplies_rules.h"
#include "game/data/offers/gem_shop_rules.h"
#include "game/data/offers/gift_pack_rules.h"
#include "game/data/offers/spin_rules.h"
#include "game/data/offers/vip_rules.h"
#include "game/data/ships/drone_get_datas.h"
#include "game/data/ships/drone_saved_datas.h"
#include "game/data/tech/tech_datas.h"

namespace orbitfall {

static bool HasOffers() {
    return SpinRules::IsAutoPopOnHome() || GemShopRules::CanHaveFreeGems(false) || GiftPackRules::HasUnseenSpecial();
}

bool Focus_System::HasHomeFocus() {
    if (DataTutorials::IndexTutorial() <= DataTutorials::MaxIndexTutorial) return false;
    return IsHasFocusDroneUnlock() || IsHasFocusShop() || HasOffers() || LoginRules::IsCanCollectLogin() || VipRules::HasFreeGift() ||
           QuestRules::IsFocus() || IsHasFocusPacks();
}

bool Focus_System::IsHasFocusShop() { return BigShopRules::HasFreeDevice(); }
bool Focus_System::IsHasFocusPacks() { return TimeFreeRewardPack::IsTimeAdsReady() || ComboRules::IsHasTrialPack(); }

bool Focus_System::IsHasFocusDroneUnlock() {
    for (int id = Drone_Get_Datas::FirstId; id < Drone_Get_Datas::FirstId + Drone_Get_Datas::CountDrones; ++id) {
        const bool isForStars = !Drone_Saved_Datas::IsDroneUnlocked(id) && !Drone_Get_Datas::IsNoStarUnlock(id);
        if (isForStars && GameDatas::StarCount >= Drone_Get_Datas::GetUnlockStarCost(id)) return true;
    }
    return false;
}

static bool CanUpgradeStat(int index) {
    if (!Tech_Datas::IsStatUnlocked(index)) return GameDatas::Coins >= Tech_Datas::CostUnlockStats[size_t(index)];
    const int level = Tech_Datas::GetTechStatPoints(index);
    return level < Tech_Datas::GetTechLabLevel() * 10 + 10 && GameDatas::Coins >= Tech_Datas::GetTechStatUpgradePrice(index, level);
}

bool Focus_System::IsHasFocusUpgrade() {
    for (int i = 0; i < Tech_Datas::NumberTechStats(); ++i)
        if (Tech_Talent::IsUnlocked(i) && CanUpgradeStat(i)) return true;
    return false;
}

}  // namespace orbitfall
