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

static constexpr void (*dailyEntries[])() = {
    [] { StartCounts::SetFirstOpenGameCount(SafeSum(StartCounts::FirstOpenGameCount(), 1)); },
    [] { LoginRules::LogInCount += 1; },
    [] { GameDatas::SetIsCollectPremiumDailyGift(false); },
    &TimeGifts::OnNewDay,
    &LoginRules::OnNewDay,
    &VipRules::ResetVipFree,
    [] { QuestRules::ResetDailyQuest(true); },
    &Player_Saved_Datas::CheckOffer,
    &ChallangeRules::Renew,
    &Map_Get_Datas::DailyReset,
    [] { VideoCoins::xCoinRewardedVideoCount = 0; },
    &SpinRules::ResetDaily,
    &VideoListRules::ResetDaily,
    &RebornRules::ResetStocks,
    [] { KillPass::DailyShowPromoIAP = 0; },
    &GemShopRules::DailyReset,
    [] { MapRules::FreeDaily = 1; },
    &PassMissions::CheckDailyReset,
    &WinnerBenefitsRules::DailyReset,
    [] { SpeedUp::ShowDailyCount = 0; },
    &TrialManager::Reset,
    [] { Reports::CountDailyReport = 0; },
    &GiftPackRules::CheckResetVideos,
    &BigShopRules::ResetDaily,
    [] { RankingRules::AutoOpen = -1; },
    &GiftPackRules::ShowAllAgain,
};

bool DailyReset::RunIfNewDay() {
    if (!MyLibrary::IsNewDayLocalTime("LogInDays")) return false;
    for (const auto renew : dailyEntries) renew();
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
