// What the developers count. Whoever counts it sets `send`; until then nothing is kept. While the device is offline, events wait, and go out
// in the order in which they happened.
#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <variant>
#include <vector>

namespace orbitfall {

struct AnalyticsEvent {
    std::string name;
    std::vector<std::pair<const char*, std::variant<int64_t, double, std::string>>> values;
};

enum class PlayCampaign { StartGame, Victory, Defeat };
enum class PackOffer { DefeatBoss, UnlockZone, Beginner, MoreCoins, MoreGems };

class GameAnalyser {
public:
    static inline void (*send)(const AnalyticsEvent&) = nullptr;

    // --- the first steps of a new player, each counted once
    enum TrackerEvent { FirstLoad, StartStage1, EndStage1, ContinueStage1, StartStage2, EndStage2, ContinueStage2 };
    static void LogTrackerEvent(TrackerEvent event);

    // --- battles
    static void LogPlayCampaignEvent(int stageIndex, int stageMode, PlayCampaign moment);
    static void LogEventPlayStageQuit(int stageIndex, int stageMode);
    static inline void (*trackMode)(const std::string& mode) = nullptr;  // for whoever has brought the player here; told at once
    static void LogEventPlayGameModes(const std::string& mode, const std::string& level = {});

    // --- progress
    static void LogEventUnlockShip(int type, int id);  // a PurchaseType
    static void LogEventUnlockDrone(int type, int id);
    static void LogEventUpgradeRankShip(int id, int rank) { Report({"rank_of_ships", {{"index", id}, {"rank", rank}}}); }
    static void LogEventUpgradeRankDrone(int id, int rank) { Report({"rank_of_drones", {{"index", id}, {"rank", rank}}}); }
    static void LogEventUpgradeTechLab(int level) { Report({"tech_lab_level", {{"index", level}}}); }
    static void LogEventDay1StageTarget(int day, int stageTarget);

    // --- offers
    static inline std::string (*GetCurrentPopupPosition)() = nullptr;  // the board on which they stand
    static void LogEventShowPack(PackOffer pack);
    static void LogEventClickBuyPack(PackOffer pack);
    static bool IsHasGiftLanguages();  // first purchases are counted only where they are spoken
    static void LogEventFirstPurchase(int day, int stageTarget);
    static void LogEventCrossAdsShow(const std::string& place, const std::string& name) { Report({"show_cross_ads", {{"type", place}, {"name", name}}}); }
    static void LogEventCrossAdsClick(const std::string& place, const std::string& name) { Report({"click_cross_ads", {{"type", place}, {"name", name}}}); }
    static void LogEventShowRewardedVideo(const std::string& place, const std::string& source);

private:
    friend class WaitInternetReconnect;
    static void Report(AnalyticsEvent event);
    static void SendWaiting();
    static inline std::vector<AnalyticsEvent> waiting;
};

}  // namespace orbitfall
