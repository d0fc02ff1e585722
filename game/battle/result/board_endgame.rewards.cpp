#include <algorithm>

#include "engine/store/store.h"
#include "engine/time/random.h"
#include "game/battle/begin/board_begin.h"
#include "game/battle/result/board_endgame.h"
#include "game/data/daily/battle_pass_rules.h"
#include "game/data/daily/quest_rules.h"
#include "game/data/daily/winner_benefits_rules.h"
#include "game/data/data_tutorials.h"
#include "game/data/game_mode.h"
#include "game/data/grant.h"
#include "game/data/ships/drone_get_datas.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/stages/challange_rules.h"
#include "game/data/stages/fight_boss_rules.h"
#include "game/data/stages/map_rules.h"
#include "game/data/stages/stage_datas.h"
#include "game/data/stages/stage_get_datas.h"
#include "game/data/tech/tech_datas.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"

namespace orbitfall {

static std::string TimesTag(int times, std::string_view key) { return Format("X{0} {1}", times, LanguageManager::GetText(key)); }

static int AnyOwnerOfCards(int kind) {
    if (kind == 14) return Drone_Get_Datas::FirstId + Random::Int(0, Drone_Get_Datas::CountDrones);
    return kind == 15 ? Player_Get_Datas::GetRandomPlayerCard(false) : 0;
}

// Saves it, and notes the box that will show it.
static void AddGift(int kind, int amount, const std::string& tag = {}) {
    const int id = AnyOwnerOfCards(kind);
    const Granted granted = id ? Grant(kind, amount, id) : Grant(kind, amount);
    for (const Granted::Item& item : granted.items) Board_Endgame::listGifts.push_back({item.kind, item.amount, item.id, tag});
}

void Board_Endgame::Book() {
    listMissions.clear();
    listGifts.clear();
    isInLessons = isPremiumGift = false;
    if (GameMode::playMode == PlayMode::TryPlayer) return;
    BattlePassRules::AddKills(killCount);
    if (GameMode::playMode == PlayMode::Normal) BookCampaign();
    if (GameMode::playMode == PlayMode::Challange && victory) BookChallange();
    if (GameMode::playMode == PlayMode::Arena) BookArena();
    BookLoot();
    if (victory) BookBonuses();
    if (GameMode::playMode == PlayMode::FightBoss && victory) BookBoss();
    if (GameMode::playMode == PlayMode::Normal) EndLesson();
}

// --- the campaign

void Board_Endgame::BookCampaign() {
    Stage_Datas::defeatStageIndex = Stage_Datas::StageCurrent;
    Stage_Datas::defeatStageMode = Stage_Datas::ModeCurrent;
    Board_Begin::countDefeat = victory ? 0 : Board_Begin::countDefeat + 1;
    if (!victory) {
        Stage_Datas::IsIgroneStrongest = 0;
        Stage_Datas::IsNotStrongest = 1;
        return;
    }
    QuestRules::OnUpdateQuestValue(5, 1);
    const int level = Stage_Datas::IsBranch ? 0 : Stage_Datas::LevelCurrent;  // above 0 one special mission takes the place of the three
    int metBefore = 0;
    for (int number = level ? 2 + level : 0; number <= 2 + level; ++number) {
        const bool wasMet = Stage_Get_Datas::IsMissionCompleted(stageIndex, stageMode, number);
        const bool isMet = level ? starsWon == 3 : starsWon > number;
        listMissions.push_back({number, wasMet, isMet});
        metBefore += wasMet;
        if (wasMet || !isMet) continue;
        Grant(number < 2 ? 0 : 1, Stage_Get_Datas::GetBonus(stageIndex, stageMode, number));
        if (Stage_Datas::IsBranch) Stage_Datas::SetStarStageBranch(stageIndex, stageMode, number + 1);
        else Stage_Datas::SetStarStageMaster(stageIndex, stageMode, number + 1);
    }
    GameDatas::GetStarCount();
    if (level) return;
    if (metBefore <= 1) Stage_Datas::IsIgroneStrongest = 0;
    Stage_Datas::IsNotStrongest = int(metBefore < 2);
}

// A won lesson leads on to the next one, and brings the main cannon. Some countries' players are members for a day.
void Board_Endgame::EndLesson() {
    const int step = DataTutorials::IndexTutorial();
    isInLessons = step < 2;
    if (!victory || !isInLessons) return;
    DataTutorials::SetIndexTutorial(step + 1);
    Tech_Datas::UnlockStat(1);
    if (Tech_Datas::GetTechStatPoints(1) == 0) Tech_Datas::SetTechStatPoints(1, 1);
    const bool isForEver = VersionControlSystem::PREMIUM();
    isPremiumGift = step == 0 && (isForEver || GameDatas::IsCountryPremium());
    if (!isPremiumGift) return;
    if (isForEver) {
        GameDatas::SetProExpiryDateTime(-1);
    } else {
        constexpr int day = 86400;
        GameDatas::SetProExpiryDateTimeFromNow(day);
        Store::Set("TimePremiumFreeLanguage", float(day));
        MyLibrary::UpdateSystemTimeSaved("TimePremiumFreeLanguageActive");
    }
    AddGift(0, 3 * coinRewarded, TimesTag(3, "txt_premium"));
}

// --- the other modes

void Board_Endgame::BookBoss() {
    QuestRules::OnUpdateQuestValue(6, 1);
    const int boss = GameMode::indexBoss;
    FightBossRules::SetFightBossLevel(boss, FightBossRules::GetFightBossLevel(boss) + 1);
    if (boss < 0 || boss >= int(Shop_Pack::allFightBossRewards.size())) return;
    const Shop_Pack& pack = Shop_Pack::allFightBossRewards[size_t(boss)];
    for (int kind : Shop_Pack::GetListIndexRewards(pack)) {
        const int amount = Shop_Pack::GetValueByIndex(pack, kind);
        const bool isItem = kind >= 2 && kind <= 5, isSingle = isItem || (kind >= 8 && kind <= 12) || kind == 14 || kind == 15;
        for (int i = 0; i < (isSingle ? amount : 1); ++i) AddGift(isItem ? Random::Int(2, 6) : kind, isSingle ? 1 : amount);
    }
}

void Board_Endgame::BookChallange() {
    const int challange = GameMode::indexChallange, coins = ChallangeRules::GetReward(challange);
    AddGift(0, coins);
    int met = 0, metNow = 0;
    for (int mission = 0; mission < ChallangeRules::NumberMissions; ++mission) {
        const bool wasMet = ChallangeRules::IsMissionCompleted(challange, mission), isActive = GameMode::IsActiveChallangeMissions(mission);
        met += wasMet || isActive;
        if (wasMet || !isActive) continue;
        ++metNow;
        ChallangeRules::SetMissionCompleted(challange, mission, true);
    }
    if (!metNow) return;
    AddGift(0, coins * metNow, LanguageManager::GetText("txt_bonus"));
    if (met < ChallangeRules::NumberMissions) return;
    const int kind = ChallangeRules::IndexExtraBonus();
    AddGift(kind, ChallangeRules::GetExtraBonus(challange, kind), LanguageManager::GetText("txt_bonus"));
    ChallangeRules::SetChallangeLevel(challange, ChallangeRules::GetChallangeLevel(challange) + 1);
}

void Board_Endgame::BookArena() {
    static constexpr std::array<int, 10> devidedArenaMedals{900, 890, 880, 870, 860, 850, 840, 830, 820, 810};  // points for a medal, by rank
    const int rank = std::clamp(GameMode::arenaRank, 0, int(devidedArenaMedals.size()) - 1);
    AddGift(22, arenaPoints / devidedArenaMedals[size_t(rank)]);
    isNewBest = arenaPoints > GameDatas::ArenaPoints;
    GameDatas::LastArenaPoints = isNewBest ? arenaPoints : -1;
    if (isNewBest) GameDatas::ArenaPoints = arenaPoints;
}

// --- what was collected, and what multiplies it

void Board_Endgame::BookLoot() {
    AddGift(0, coinRewarded);
    if (listUseItems[1]) AddGift(0, 2 * coinRewarded, TimesTag(2, "txt_bonus"));
    if (GameDatas::PlayerVipLevel() > 2) AddGift(0, 2 * coinRewarded, "X2 VIP");
    if (GameDatas::IsProVersion()) AddGift(0, 3 * coinRewarded, TimesTag(3, "txt_premium"));
    if (TimerAutoX3Coins::IsHasAutoX3Coins()) AddGift(0, 3 * coinRewarded, TimesTag(3, "txt_bonus"));
    AddGift(13, droneExpRewarded);
    GameDatas::CoinEvent1 += countCoinEvent;
    if (countCoinEvent > 0) listGifts.push_back({EventCoins, countCoinEvent, 0, {}});

    bool hasWingCoins = false;
    for (int card = 0; card < countDroneCard; ++card) {
        if (Random::Int(0, 100) < 39 && !hasWingCoins && GameDatas::StarCount > 24) hasWingCoins = true, AddGift(19, Random::Int(3, 7));
        else if (Random::Int(0, 100) > 86) AddGift(15, 1);
        else AddGift(14, Random::Int(1, 4));
    }
}

void Board_Endgame::BookBonuses() {
    const std::string tag = LanguageManager::GetText("txt_bonus");
    if (const int benefit = WinnerBenefitsRules::IndexBenefit; benefit >= 0 && benefit < 5 && WinnerBenefitsRules::IsAvailableWinCoinBonus()) {
        const auto [kind, amount, share] = WinnerBenefitsRules::allBenefits[size_t(benefit)];
        const int collected = kind == 0 ? coinRewarded : kind == 13 ? droneExpRewarded : 0, times = WinnerBenefitsRules::MultipleBenefit;
        AddGift(kind, collected > 0 ? int(float(collected) * float(share * times) / 100) : amount * times, tag);
    }
    struct MapBonus {
        int offer, kind, amount;
    };
    constexpr MapBonus bonuses[] = {{MapRules::MoreCoins, 0, 1000},      {MapRules::MoreWingCoins, 19, 6},  {MapRules::MoreGems, 1, 10},
                                    {MapRules::MoreDroneExp, 13, 3000}, {MapRules::MoreDroneCards, 14, 5}, {MapRules::MoreShipCards, 15, 5}};
    for (const auto& [offer, kind, amount] : bonuses)
        if (MapRules::IsActived(offer)) AddGift(kind, amount, tag);
}

}  // namespace orbitfall
