#include "game/data/daily/daily_reset.h"

#include "engine/store/store.h"
#include "game/battle/revive/board_reborn.h"
#include "game/data/game_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/framework/start/menu_manager.h"
#include "game/framework/base/my_library.h"
#include "game/data/stages/board_challange.h"
#include "game/home/map/board_maps.h"
#include "game/data/ships/ship_trial.h"
#include "game/data/offers/board_shop_gems.h"
#include "game/data/waves/map_get_datas.h"

namespace orbitfall {

static constexpr SavedAmount dailyLogInCount{"LogInDailyCount", 0, -1, true};

static constexpr DailyReset::Entry dailyEntries[] = {
    {"FirstOpenGameCount", [] { Menu_Manager::SetFirstOpenGameCount(Menu_Manager::FirstOpenGameCount() + 1); }},
    {"Board_GiftLogin.LogInCount", [] { dailyLogInCount += 1; }},
    {"GameDatas.IsCollectPremiumDailyGift", [] { GameDatas::SetIsCollectPremiumDailyGift(false); }},
    {"Board_GiftLogin.FisrtInit", nullptr},
    {"Board_GiftLogin.IsNewDayLogIn", nullptr},
    {"Board_Vip.ResetVipFree", nullptr},
    {"Board_Quest.ResetDailyQuest", nullptr},
    {"Player_Saved_Datas.CheckOffer", &Player_Saved_Datas::CheckOffer},
    {"Board_Challange.Renew", &Board_Challange::Renew},
    {"Map_Get_Datas.DailyReset", &Map_Get_Datas::DailyReset},
    {"Board_Endgame.xCoinRewardedVideoCount", [] { Store::Set("xCoinRewardedVideoCount", 0); }},
    {"Popup_WatchVideos.ResetDaily", nullptr},
    {"Popup_WatchVideosOld.ResetDaily", nullptr},
    {"Board_Reborn.ResetStocks", &Board_Reborn::ResetStocks},
    {"Board_BattlePass.DailyShowPromoIAP", nullptr},
    {"Board_ShopGems.DailyReset", &Board_ShopGems::DailyReset},
    {"Board_Maps.FreeDaily", [] { Board_Maps::FreeDaily = 1; }},
    {"Board_BattlePassPro.CheckDailyReset", nullptr},
    {"Board_WinnerBenefits.DailyReset", nullptr},
    {"Board_GiftLogin.ShowDailyCount", nullptr},
    {"TrialManager.Reset", &TrialManager::Reset},
    {"Popup_Profile.CountDailyReport", nullptr},
    {"Shop_Gifts.CheckResetVideos", nullptr},
    {"Board_BigShop.ResetDaily", nullptr},
    {"Board_Ranks.AutoOpen", nullptr},
    {"Shop_Gifts.SetDontShowToDay", nullptr},
};

std::span<const DailyReset::Entry> DailyReset::All() { return dailyEntries; }

bool DailyReset::RunIfNewDay() {
    if (!MyLibrary::IsNewDayLocalTime("LogInDays")) return false;
    for (const Entry& entry : dailyEntries)
        if (entry.run) entry.run();
    return true;
}

}  // namespace orbitfall
