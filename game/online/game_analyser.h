// What the developers count. No service is connected yet: nothing leaves the device.
#pragma once

namespace orbitfall {

struct GameAnalyser {
    static void LogEventDay1StageTarget(int /*day*/, int /*stageTarget*/) {}
    static void LogEventUnlockShip(int /*type*/, int /*id*/) {}
    static void LogEventUpgradeRankShip(int /*indexShip*/, int /*rankShip*/) {}
    static void LogEventUnlockDrone(int /*type*/, int /*idx*/) {}
    static void LogEventUpgradeRankDrone(int /*indexDrone*/, int /*rankDrone*/) {}
};

}  // namespace orbitfall
