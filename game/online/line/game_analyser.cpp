/*
 * Turns moments of the game into analytics events and passes them to Report. Report drops them
 * when no send is set; otherwise it queues them and, when online, empties the queue at once.
 * Offline, a kept node waits for the connection and then empties it. Campaign reports on the first
 * two normal stages also go to LogTrackerEvent, which lets each of its events through once.
 */
#include "game/online/line/game_analyser.h"

#include <array>

#include "engine/device/device.h"
#include "engine/scene/scenes.h"
#include "engine/store/store.h"
#include "engine/time/routine.h"
#include "game/data/stages/stage_datas.h"

namespace orbitfall {

class WaitInternetReconnect : public Component {
public:
    void Shown() override { Start(Wait()); }

private:
    Routine Wait() {
        co_await Until([] { return Device::isOnline; });
        GameAnalyser::SendWaiting();
        // Hiding the node lets the next offline Report show it again and so start a new wait.
        node.Hide();
    }
};

void GameAnalyser::SendWaiting() {
    // The queue is emptied before the first send, so an event reported during a send goes into a
    // fresh one.
    for (const AnalyticsEvent& event : std::exchange(waiting, {}))
        if (send) send(event);
}

void GameAnalyser::Report(AnalyticsEvent event) {
    if (!send) return;
    // Queued even when online, so that events left from before go out first.
    waiting.push_back(std::move(event));
    if (Device::isOnline) return SendWaiting();
    static Ref<Node> waiter;
    if (!waiter) waiter = Scenes::Kept().AddChild("analytics");
    if (!waiter->Get<WaitInternetReconnect>()) waiter->Add<WaitInternetReconnect>();
    waiter->Show();
}

void GameAnalyser::LogTrackerEvent(TrackerEvent event) {
    constexpr std::array names = {"FirstLoad", "StartStage1", "EndStage1", "ContinueStage1", "StartStage2", "EndStage2", "ContinueStage2"};
    constexpr int lastTarget = 2;
    const std::string name = names[event], key = "LogTrackerEvent" + name;
    // The stored key holds each event to one report, and past target 2 none of them is reported
    // any more.
    if (Stage_Datas::StageTarget() > lastTarget || Store::Get(key, 0)) return;
    Store::Set(key, 1);
    Report({"new_tracker_event", {{"index", std::to_string(event) + "_" + name}}});
}

static std::string NameOfMode(const char* event, int stageMode) {
    constexpr std::array modes = {"normal", "hard", "nightmare"};
    // 0 gives normal, 1 hard, and every other number nightmare, negative ones too.
    return event + std::string(modes[stageMode == 0 || stageMode == 1 ? size_t(stageMode) : 2]);
}

void GameAnalyser::LogPlayCampaignEvent(int stageIndex, int stageMode, PlayCampaign moment) {
    const std::string name = NameOfMode("new_play_campaign_", stageMode), stage = std::to_string(stageIndex);
    const bool isStart = moment == PlayCampaign::StartGame;
    if (isStart) Report({name, {{"startgame", stage}}});
    else Report({name, {{"endgame", stage}, {moment == PlayCampaign::Victory ? "victory" : "defeat", stage}}});
    if (stageMode != 0 || stageIndex < 0 || stageIndex > 1) return;
    const TrackerEvent first = stageIndex == 0 ? StartStage1 : StartStage2;
    // Relies on each end following its start in TrackerEvent: a lost second stage, index 1, gives
    // StartStage2 + 1, reported as 5_EndStage2.
    LogTrackerEvent(TrackerEvent(first + !isStart));
}

void GameAnalyser::LogEventPlayStageQuit(int stageIndex, int stageMode) { Report({NameOfMode("quit_stage_", stageMode), {{"index", stageIndex}}}); }

void GameAnalyser::LogEventPlayGameModes(const std::string& mode, const std::string& level) {
    // Told even when send is missing, unlike the event below.
    if (trackMode) trackMode(mode);
    AnalyticsEvent event{mode, {}};
    if (!level.empty()) event.values = {{"type", level}};
    Report(std::move(event));
}

static std::string NameOfPurchase(int type) {
    constexpr std::array names = {"Free", "Pro", "IAP", "IAPBeginner", "Gem", "Coin"};
    // A type beyond the names is sent as its number: 4 gives Gem, 9 gives 9.
    return type >= 0 && type < int(names.size()) ? names[size_t(type)] : std::to_string(type);
}
void GameAnalyser::LogEventUnlockShip(int type, int id) { Report({"unlock_ships", {{"index", id}, {"type", NameOfPurchase(type)}}}); }
void GameAnalyser::LogEventUnlockDrone(int type, int id) { Report({"unlock_drones", {{"index", id}, {"type", NameOfPurchase(type)}}}); }

void GameAnalyser::LogEventDay1StageTarget(int day, int stageTarget) {
    if (day >= 2 && day <= 9) Report({"day_" + std::to_string(day) + "_stage_target", {{"index", stageTarget}}});
}

static AnalyticsEvent EventOfPack(const char* event, PackOffer pack) {
    // The names stand in PackOffer's order, since the pack is the index.
    constexpr std::array names = {"defeat_boss", "unlock_zone", "beginer", "more_coins", "more_gems"};
    const std::string place = GameAnalyser::GetCurrentPopupPosition ? GameAnalyser::GetCurrentPopupPosition() : "";
    return {event + std::string(names[size_t(pack)]), {{"type", place}}};
}
void GameAnalyser::LogEventShowPack(PackOffer pack) { Report(EventOfPack("show_popup_", pack)); }
void GameAnalyser::LogEventClickBuyPack(PackOffer pack) { Report(EventOfPack("click_buy_popup_", pack)); }

bool GameAnalyser::IsHasGiftLanguages() {
    // Only the first two letters count, so en-GB is taken as en.
    const std::string spoken = Device::language.substr(0, 2);
    return spoken == "en" || spoken == "ja" || spoken == "ko";
}

void GameAnalyser::LogEventFirstPurchase(int day, int stageTarget) {
    if (!IsHasGiftLanguages()) return;
    Report({"first_purchase_from_day", {{"index", day}}});
    Report({"first_purchase_from_stage", {{"index", stageTarget}}});
}

void GameAnalyser::LogEventShowRewardedVideo(const std::string& place, const std::string& source) {
    Report({"rewarded_videos", {{"type", place}}});
    Report({"rewarded_video_type", {{"type", source}}});
}

}  // namespace orbitfall
