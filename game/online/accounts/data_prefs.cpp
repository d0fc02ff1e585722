#include "game/online/accounts/data_prefs.h"

#include <algorithm>
#include <span>

#include "game/data/data_tutorials.h"
#include "game/data/devices/device.h"
#include "game/data/game_datas.h"
#include "game/data/passes/pass_missions.h"
#include "game/data/passes/pass_rules.h"
#include "game/data/ships/drone_get_datas.h"
#include "game/data/ships/drone_saved_datas.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/ships/ship_ids.h"
#include "game/data/stages/challange_rules.h"
#include "game/data/stages/stage_datas.h"
#include "game/data/tech/tech_datas.h"
#include "game/framework/base/language_manager.h"

namespace orbitfall {

enum Audience { Mine, Public };

// The numbers behind a key: "PLAYER_DEVICE_10001_3" has two of them.
struct Numbers {
    int from = 0, count = 0, step = 1;
};

struct SavedInts {
    Audience audience;
    const char* key;
    int fallback = 0;
    Numbers first{}, second{};
    int (*owner)(int number) = nullptr;  // instead of the fallback

    constexpr SavedInts(Audience audience, const char* key, int fallback = 0, Numbers first = {}, Numbers second = {})
        : audience(audience), key(key), fallback(fallback), first(first), second(second) {}
    constexpr SavedInts(Audience audience, const char* key, int (*owner)(int), Numbers first = {})
        : audience(audience), key(key), first(first), owner(owner) {}
};

template <const SavedAmount& amount>
static int Amount(int) { return amount; }

constexpr Numbers ships{ShipId::Kestrel, Player_Get_Datas::Count}, drones{Drone_Get_Datas::FirstId, Drone_Get_Datas::CountDrones}, droids{101, 3};
constexpr Numbers stats{0, Tech_Datas::NumberTechStats()}, modes{0, 3}, two{0, 2}, three{0, 3}, four{0, 4}, five{0, 5}, ten{0, 10};
constexpr Numbers days{0, 30}, bosses{0, Stage_Datas::MAX_ZONE_INDEX + 1}, bossStages{-1, 50, 5}, killLevels{0, killPass.levels}, pointLevels{0, pointsPass.levels};
constexpr Numbers stages{0, Stage_Datas::MAX_STAGE_INDEX + 1}, branches{0, 49}, challanges{0, ChallangeRules::NumberChallanges};
constexpr Numbers missions{0, ChallangeRules::NumberMissions}, clearAll{999, 1};
constexpr Numbers dailyTasks{0, PassMissions::NumberDailyMissions}, weeklyTasks{PassMissions::WeekSlot, PassMissions::NumberWeekMissions};
constexpr Numbers purchaseTask{PassMissions::PurchaseSlot, 1};

static constexpr SavedInts savedResources[] = {
    {Mine, "Gems", Amount<GameDatas::Gems>}, {Mine, "GCoins", Amount<GameDatas::Coins>}, {Mine, "OverDrive", Amount<GameDatas::OverDrive>},
    {Mine, "Energy", Amount<GameDatas::Energy>}, {Public, "StarCount", [](int) { return GameDatas::GetStarCount(); }}, {Mine, "KeyCount0"},
    {Mine, "KeyCount1"}, {Mine, "KeyCount2"}, {Mine, "WingCoins", Amount<GameDatas::WingCoins>}, {Mine, "TimeRewards"},
    {Public, "VipPoints"}};

static constexpr SavedInts savedProgress[] = {
    {Mine, "IsFreeNextDay"}, {Mine, "IsPaidUser"}, {Mine, "ArenaMedal"}, {Mine, "PvPMedal"}, {Mine, "LogInDailyCount"},
    {Mine, "FirstUnlockBattlePass"}, {Mine, "IsFirstOpenQuest"}, {Public, "StageTarget", [](int) { return Stage_Datas::StageTarget(); }},
    {Mine, "ZoneUnlocked", Amount<Stage_Datas::ZoneUnlocked>}, {Public, "Language", [](int) { return int(LanguageManager::language()); }},
    {Mine, "TUTORIAL", [](int) { return DataTutorials::IndexTutorial(); }}, {Mine, "RATE"}, {Mine, "RATE_FAILED"}, {Mine, "POP_RATE_COUNT"},
    {Mine, "VICTORY_COUNT"}, {Mine, "FIRST_OPEN_GAME"}, {Mine, "ItemCount", Stage_Datas::GetItemCount, four}};

static constexpr SavedInts savedInts[] = {
    // --- ships, drones, droids
    {Public, "PlayerUnlocked", [](int id) { return int(Player_Saved_Datas::IsPlayerUnlocked(id)); }, ships},
    {Public, "PLAYER_LEVEL", 0, ships}, {Public, "PLAYER_RANK", UnitProgress::LowestRank, ships},
    {Mine, "PLAYER_CARDS", Player_Saved_Datas::GetPlayerCards, ships}, {Public, "PlayerUsed", Player_Saved_Datas::GetPlayerUsed, two},
    {Public, "PLAYER_DEVICE_", -1, ships, four}, {Mine, "FIRST_INSTALL_DEVICE"},
    {Public, "DroneUnlocked", [](int id) { return int(Drone_Saved_Datas::IsDroneUnlocked(id)); }, drones},
    {Public, "DroneLevel", 0, drones}, {Public, "DroneRank", UnitProgress::LowestRank, drones},
    {Mine, "DroneCards", Drone_Saved_Datas::GetDroneCards, drones},
    {Mine, "DroneExp", [](int) { return Drone_Saved_Datas::GetDroneExp(); }}, {Public, "DroneUsed", 0, two},
    {Mine, "DROID_LEVEL", 0, droids}, {Mine, "DROID_UNLOCKED", 0, droids}, {Mine, "IsOpenBoardDrone"}, {Mine, "IsOpenBoardPlayer"},
    {Mine, "IndexPlayerOffer", -1}, {Mine, "IndexPlayerRankOffer", -1},
    // --- lab, abilities, items
    {Public, "TECHLAB_LV"}, {Public, "PlayerStatPoints", 0, stats}, {Public, "PlayerStatLevel", 0, stats},
    {Public, "STAT_UNLOCKED", 0, stats}, {Public, "TALENT_SELECTED", TalentChoice::None}, {Mine, "FirstOpenTalentBoard"},
    {Mine, "CHANCE_SELECT_ABILITY", 3}, {Mine, "BeginPlayAbilityCount"}, {Public, "DROPITEMS_POINTS", 0, {1, 3}, five},
    {Public, "DROPITEMS_POINTS", 0, droids, five}, {Mine, "ItemSelected", 0, four}, {Mine, "ItemCount", Stage_Datas::GetItemCount, four},
    {Mine, "FocusBuyItem"},
    // --- campaign, bosses, challenges
    {Mine, "StarStageMaster", 0, stages, modes}, {Mine, "StarStageBranch", 0, branches, modes}, {Mine, "X_MISSION_UNLOCK", -1},
    {Mine, "FightBossLevel", 0, bosses}, {Mine, "FirstKillBoss", 0, bossStages}, {Mine, "IsCollectFightBossRewards", 0, bossStages},
    {Mine, "ChallangeIndexExtraBonus", -1}, {Mine, "ChallangeLevel_", 0, challanges},
    {Mine, "ChallangeMissionCompleted_", 0, challanges, missions}, {Mine, "CountGetSpecIndexRandom"}, {Mine, "CountOpen"},
    {Mine, "FirstGetPower"}, {Mine, "FIRST_OPEN_CAMPAIGN"}, {Mine, "ARENE_UNLOCKED"}, {Mine, "PVP_UNLOCKED"},
    // --- every day
    {Mine, "Quest_Value_Key", 0, ten}, {Mine, "Quest_Collect_Index", 0, ten}, {Mine, "Quest_Check_Collect_Index", 0, ten},
    {Mine, "Quest_Value_Key", 0, clearAll}, {Mine, "Quest_Collect_Index", 0, clearAll}, {Mine, "Quest_Check_Collect_Index", 0, clearAll},
    {Mine, "TotalGemSpend"}, {Mine, "IsCollectGiftLogIn", 0, days}, {Mine, "IsCollectGiftLogInX", 0, days}, {Mine, "IsBoughtX"},
    {Mine, "RESET_DAILY_GIFT_COUNT"}, {Mine, "FIRST_FREE_BOX", 0, two}, {Mine, "countPercentLucky1"},
    // --- shops and offers
    {Mine, "SPEC_ACTIVE", -1, three}, {Mine, "ShopDailyReset", 1}, {Mine, "CountVideo"}, {Mine, "DailyPackIndex", 0, three},
    {Mine, "IS_PAID_GEMPACK"}, {Mine, "IsHasSalePacks"}, {Mine, "COUNT_ACTIVE_FIRST_PURCHASE", 1}, {Mine, "IsFirstPurchase"},
    {Mine, "CountPurchaseXCoins"}, {Mine, "SHOP_RS_COUNT"}, {Mine, "FreeDevices", 0, three}, {Mine, "CountPurchaseSpecialPacks"},
    {Mine, "CountPurchaseSpecialPacks2"}, {Mine, "FreeGemStocks"}, {Mine, "CountThroughAds"},
    // --- membership
    {Mine, "PREMIUM_VIDEO_COUNT"}, {Mine, "CanCollectPremiumGift"}, {Mine, "PREMIUM_DAILY_COLLECTED"}, {Mine, "IsFirstBuyWeekPack"},
    {Mine, "IsBoughtVipRewards", 0, ten}, {Mine, "IsGetVipFree"}, {Mine, "IsPremiumTag"}, {Mine, "CLAIM_GIFT1_1_35"},
    // --- the passes; what was bought for good with the comets
    {Mine, "BATTLEPASS_VIP_UNLOCKED"}, {Mine, "BATTLEPASS_VIP_UNLOCKED_1SEASON"}, {Mine, "IsSeasonOpen", 1}, {Mine, "IsSeasonClose"},
    {Mine, "TOTAL_KILLS"}, {Mine, "TOTAL_KILLS_OLD"}, {Mine, "BATTLEPASS_UNLOCKED", -1}, {Mine, "BATTLEPASS_COLLECT_FREE", 0, killLevels},
    {Mine, "BATTLEPASS_COLLECT_VIDEO_FREE", 0, killLevels}, {Mine, "BATTLEPASS_COLLECT_VIP", 0, killLevels},
    {Mine, "IS_GET_FREE_PREMIUM_BATTLEPASS"}, {Mine, "Unlock_BattlePass2"}, {Mine, "FirstUnlockBattlePassPro"},
    {Mine, "BATTLEPASS_PRO_VIP_UNLOCKED"}, {Mine, "BATTLEPASS_OPEN_TIME", 1}, {Mine, "BATTLEPASS_PRE_TIME"},
    {Mine, "BATTLEPASS_PRO_POINTS_NOW"}, {Mine, "BATTLEPASS_PRO_LV", -1}, {Mine, "BATTLEPASS_IS_CLAIM_BONUS"},
    {Mine, "BATTLEPASS_PRO_COLLECT_FREE", 0, pointLevels}, {Mine, "BATTLEPASS_PRO_COLLECT_VIDEO_FREE", 0, pointLevels},
    {Mine, "BATTLEPASS_PRO_COLLECT_VIP", 0, pointLevels}, {Mine, "BATTLE_PASS_WEEK_COUNT", -1},
    {Mine, "BATTLEPASS_MISSION_TYPE", 0, dailyTasks}, {Mine, "BATTLEPASS_MISSION_TYPE", 0, weeklyTasks},
    {Mine, "BATTLEPASS_MISSION_TYPE", 0, purchaseTask}, {Mine, "BATTLEPASS_MISSION_ID", -1, dailyTasks},
    {Mine, "BATTLEPASS_MISSION_ID", -1, weeklyTasks}, {Mine, "BATTLEPASS_MISSION_ID", -1, purchaseTask},
    {Mine, "BATTLEPASS_MISSION_POINT", 0, dailyTasks}, {Mine, "BATTLEPASS_MISSION_POINT", 0, weeklyTasks},
    {Mine, "BATTLEPASS_MISSION_POINT", 0, purchaseTask}, {Mine, "BATTLEPASS_MISSION_UNLOCK", 0, dailyTasks},
    {Mine, "BATTLEPASS_MISSION_UNLOCK", 0, weeklyTasks}, {Mine, "BATTLEPASS_MISSION_UNLOCK", 0, purchaseTask},
    {Mine, "BATTLEPASS_MISSION_DONE", 0, dailyTasks}, {Mine, "BATTLEPASS_MISSION_DONE", 0, weeklyTasks},
    {Mine, "BATTLEPASS_MISSION_DONE", 0, purchaseTask}, {Mine, "IS_BUY_EVENT_COMBO"},
    // --- what was shown, counted and chosen
    {Public, "AvatarId"}, {Mine, "Compensation"}, {Mine, "COUNT_CHANGE_SPEED"}, {Mine, "COUNT_VISIT_HOME"}, {Mine, "ENDGAME_COUNT"},
    {Mine, "COUNT_CHECK_UPDATE"}, {Mine, "OPEN_GAME"}, {Mine, "FIRST_USE_DRONESKILL"}, {Mine, "TutSettings"}, {Mine, "TUTTIMESCALE"},
    {Mine, "TUT_MAIN_CANNON"}, {Mine, "TUT_MAIN_SKILL"}, {Mine, "TUT_TOUCH_SKILL"}, {Mine, "TUT_DRONE2"}, {Mine, "FirstDroidAppear"},
    {Mine, "FIRST_TIP_LOADING"}};

struct SavedFloat {
    const char* key;
    float fallback = 0;
};
static constexpr SavedFloat savedFloats[] = {
    {"VolumeSound", 0.73f}, {"VolumeMusic", 0.39f}, {"SAVE_SPEED", -1}, {"SAVE_SPEED_RED", -1}, {"TimePremiumFreeLanguage"},
    {"TimeWaitResetVideo"}, {"TIME_RANDOM_START_FIRST_PURCHASE", 108'000}, {"TIME_RANDOME_RESET_SALE_GEMPACK", 129'600}};

struct SavedTexts {
    Audience audience;
    const char *key, *fallback = "";
    Numbers numbers{};
};
constexpr const char* noTime = "Brask-TimeDefault";  // no date can be read from it
static constexpr SavedTexts savedTexts[] = {
    {Public, "PlayerName"}, {Public, "UserID"}, {Public, "DATA_DEVICES", Device_Saved_Data::startDatas}, {Mine, "INSTALL_VERSION"},
    {Mine, "TIME_X_SPEED", "NONE"}, {Mine, "TimeAutoX3Coins"}, {Mine, "PRO_ExpiryDateTime"}, {Mine, "InstallDateTime", noTime},
    {Mine, "TIME_PURCHASE_LIMIT", noTime}, {Mine, "TIME_PURCHASE_LIMIT2", noTime}, {Mine, "TimeFreeGems", noTime},
    {Mine, "TimeDailyQuest", noTime}, {Mine, "TimeDailyResetVideo", noTime}, {Mine, "TimeShopDaily", noTime},
    {Mine, "TimePremiumFreeLanguageActive", noTime}, {Mine, "TIME_UNLOCK_BY_STAR_", noTime, drones},
    {Mine, "TIME_UNLOCK_BY_STAR_", noTime, ships}, {Mine, "TIME_OPEN_BOX", noTime, three}, {Mine, "TIME_OFF_SPEC", noTime, three},
    {Mine, "TIME_RESET_BATTLEPASS", noTime}, {Mine, "TIME_START_BATTLEPASS", noTime}, {Mine, "BATLLEPASS_PRO_TIME_END_SEASON", noTime},
    {Mine, "BATLLEPASS_PRO_TIME_START_SEASON", noTime}, {Mine, "BATTLE_PASS_WEEK_TIME", noTime}};

// The machine, its way to the service, and what waits here until it is paid, told or booked.
static constexpr std::string_view ofDevice[] = {
    "HeadlessClock", "GraphicsLevel", "LogInWithFirebase", "FirstSignInGooglePlayGames", "LINKED_ACCOUNT", "CLOUD_SAVES", "VersionProfile",
    "BackupAvailable", "RestoreAvaiable", "LastestVersionCode", "AllVersionsAreRequiredToUpdate", "AllVersionsAreRemindedToUpdate",
    "PURCHASE_*", "*_TO_STORE", "CLAIM_ARENA", "CLAIM_LEAGUE_SEASON", "CLAIM_PVP_*", "CLAIM_rank-*", "GiftCodeClaim_*"};

bool DataPrefs::IsOfDevice(std::string_view key) {
    return std::ranges::any_of(ofDevice, [key](std::string_view own) {
        if (own.ends_with('*')) return key.starts_with(own.substr(0, own.size() - 1));
        return own.starts_with('*') ? key.ends_with(own.substr(1)) : key == own;
    });
}

// --- from rows to keys

static std::map<std::string, int> Dictionary(std::span<const SavedInts> rows, Audience audience) {
    std::map<std::string, int> keys;
    for (const SavedInts& row : rows) {
        if (row.audience < audience) continue;
        for (int i = 0; i < std::max(1, row.first.count); ++i) {
            const int number = row.first.from + i * row.first.step, value = row.owner ? row.owner(number) : row.fallback;
            const std::string key = row.first.count ? row.key + std::to_string(number) : row.key;
            if (!row.second.count) keys[key] = value;
            for (int j = 0; j < row.second.count; ++j) keys[key + "_" + std::to_string(row.second.from + j)] = value;
        }
    }
    return keys;
}

static std::map<std::string, std::string> TextDictionary(Audience audience) {
    std::map<std::string, std::string> keys;
    for (const SavedTexts& row : savedTexts) {
        if (row.audience < audience) continue;
        if (!row.numbers.count) keys[row.key] = row.fallback;
        for (int i = 0; i < row.numbers.count; ++i) keys[row.key + std::to_string(row.numbers.from + i)] = row.fallback;
    }
    return keys;
}

std::map<std::string, int> DataPrefs::GetDictionaryKeyIntResourceDatas() { return Dictionary(savedResources, Mine); }
std::map<std::string, int> DataPrefs::GetDictionaryKeyIntPlayerDatas() { return Dictionary(savedProgress, Mine); }
std::map<std::string, int> DataPrefs::GetDictionaryKeyInt() { return Dictionary(savedInts, Mine); }
std::map<std::string, std::string> DataPrefs::GetDictionaryKeyString() { return TextDictionary(Mine); }
std::map<std::string, float> DataPrefs::GetDictionaryKeyFloat() {
    std::map<std::string, float> keys;
    for (const SavedFloat& row : savedFloats) keys[row.key] = row.fallback;
    return keys;
}

std::map<std::string, int> ProfileDatas::GetDictionaryKeyIntResourceDatas() { return Dictionary(savedResources, Public); }
std::map<std::string, int> ProfileDatas::GetDictionaryKeyIntPlayerDatas() { return Dictionary(savedProgress, Public); }
std::map<std::string, int> ProfileDatas::GetDictionaryKeyInt() { return Dictionary(savedInts, Public); }
std::map<std::string, std::string> ProfileDatas::GetDictionaryKeyString() { return TextDictionary(Public); }

}  // namespace orbitfall
