#pragma once

namespace orbitfall {

// What begins anew with each local day, in this order. The launch scene and the home scene's timer both ask.
class DailyReset {
public:
    static bool RunIfNewDay();       // true once a day
    static void RestartOldSaves();   // once: kill pass, time gifts, quests and key boxes
};

}  // namespace orbitfall
