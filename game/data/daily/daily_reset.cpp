#include "game/data/daily/daily_reset.h"

#include "engine/store/store.h"
#include "game/data/daily/key_boxes.h"
#include "game/data/daily/login_rules.h"
#include "game/data/daily/quest_rules.h"
#include "game/data/daily/time_gifts.h"
#include "game/data/daily/winner_benefits_rules.h"
#include "game/data/data_tutorials.h"
#include "game/data/game_datas.h"
#include "game/data/offers/big_shop_rules.h"
#include "game/data/offers/gem_shop_rules.h"
#include "game/data/offers/gift_pack_rules.h"
#include "game/data/offers/spin_rules.h"
#include "game/data/offers/video_coins.h"
#include "game/data/offers/vip_rules.h"
#include "game/data/passes/pass_missions.h"
#include "game/data/passes/pass_rules.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/ships/reborn_rules.h"
#include "game/data/ships/ship_trial.h"
#include "game/data/stages/challange_rules.h"
#include "game/data/stages/map_rules.h"
#include "game/data/stages/ranking_rules.h"
#include "game/data/start_counts.h"
#include "game/data/waves/map_get_datas.h"
#include "game/framework/base/my_library.h"
#include "game/online/line/reports.h"

namespace orbitfall {

static constexpr DailyReset::Entry dailyEntries[] = {
    {"FirstOpenGameCount", [] { StartCounts::SetFirstOpenGameCount(StartCounts::FirstOpenGameCount() + 1); }},
    {"Board_GiftLogin.LogInCount", [] { LoginRules::LogInCount += 1; }},
    {"GameDatas.IsCollectPremiumDailyGift", [] { GameDatas::SetIsCollectPremiumDailyGift(false); }},
    {"Board_GiftLogin.FisrtInit", &TimeGifts::OnNewDay},
    {"Board_GiftLogin.IsNewDayLogIn", &LoginRules::OnNewDay},
    {"Board_Vip.ResetVipFree", &VipRules::ResetVipFree},
    {"Board_Quest.ResetDailyQuest", [] { QuestRules::ResetDailyQuest(true); }},
    {"Player_Saved_Datas.CheckOffer", &Player_Saved_Datas::CheckOffer},
    {"Board_Challange.Renew", &ChallangeRules::Renew},
    {"Map_Get_Datas.DailyReset", &Map_Get_Datas::DailyReset},
    {"Board_Endgame.xCoinRewardedVideoCount", [] { VideoCoins::xCoinRewardedVideoCount = 0; }},
    {"Popup_WatchVideos.ResetDaily", &SpinRules::ResetDaily},
    {"Popup_WatchVideosOld.ResetDaily", &VideoListRules::ResetDaily},
    {"Board_Reborn.ResetStocks", &RebornRules::ResetStocks},
    {"Board_BattlePass.DailyShowPromoIAP", [] { KillPass::DailyShowPromoIAP = 0; }},
    {"Board_ShopGems.DailyReset", &GemShopRules::DailyReset},
    {"Board_Maps.FreeDaily", [] { MapRules::FreeDaily = 1; }},
    {"Board_BattlePassPro.CheckDailyReset", &PassMissions::CheckDailyReset},
    {"Board_WinnerBenefits.DailyReset", &WinnerBenefitsRules::DailyReset},
    {"Board_GiftLogin.ShowDailyCount", [] { SpeedUp::ShowDailyCount = 0; }},
    {"TrialManager.Reset", &TrialManager::Reset},
    {"Popup_Profile.CountDailyReport", [] { Reports::CountDailyReport = 0; }},
    {"Shop_Gifts.CheckResetVideos", &GiftPackRules::CheckResetVideos},
    {"Board_BigShop.ResetDaily", &BigShopRules::ResetDaily},
    {"Board_Ranks.AutoOpen", [] { RankingRules::AutoOpen = -1; }},
    {"Shop_Gifts.SetDontShowToDay", &GiftPackRules::ShowAllAgain},
};

std::span<const DailyReset::Entry> DailyReset::All() { return dailyEntries; }

bool DailyReset::RunIfNewDay() {
    if (!MyLibrary::IsNewDayLocalTime("LogInDays")) return false;
    for (const Entry& entry : dailyEntries)
        if (entry.run) entry.run();
    return true;
}

// New players have nothing yet that could begin anew. What the pass owes is paid before.
void DailyReset::RestartOldSaves() {
    constexpr const char* keyRestarted = "RESET_DATA_070220";
    const bool isOld = Store::Get(keyRestarted, 0) == 0 && DataTutorials::IndexTutorial() > 3;
    Store::Set(keyRestarted, 1);
    if (!isOld) return;
    const bool hasVip = killPass.IsVipUnlocked();
    killPass.Collect();
    killPass.TakeMembership();
    killPass.ResetSeason();
    if (hasVip) killPass.UnlockVip();
    TimeGifts::Restart();
    QuestRules::ResetDailyQuest(false);
    KeyBoxes::Restart();
}

}  // namespace orbitfall
