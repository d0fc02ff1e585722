// What the developers count. No service is connected yet: nothing leaves the device.
#pragma once

#include <string_view>

namespace orbitfall {

enum class PlayCampaign { StartGame, Victory, Defeat };

struct GameAnalyser {
    static void LogPlayCampaignEvent(int /*stageIndex*/, int /*stageMode*/, PlayCampaign) {}
    static void LogEventDay1StageTarget(int /*day*/, int /*stageTarget*/) {}
    static void LogEventUnlockShip(int /*type*/, int /*id*/) {}
    static void LogEventUpgradeRankShip(int /*indexShip*/, int /*rankShip*/) {}
    static void LogEventUnlockDrone(int /*type*/, int /*idx*/) {}
    static void LogEventUpgradeRankDrone(int /*indexDrone*/, int /*rankDrone*/) {}
    static void LogEventPlayStageQuit(int /*stage*/, int /*mode*/) {}
    static void LogEventPlayGameModes(std::string_view /*mode*/, std::string_view /*level*/) {}
};

}  // namespace orbitfall
