#pragma once

#include <span>
#include <string_view>

namespace orbitfall {

// What begins anew with each local day, in this order. The launch scene and the home scene's timer both ask.
class DailyReset {
public:
    struct Entry {
        std::string_view name;
        void (*run)();  // none: what it belongs to does not exist yet
    };
    static std::span<const Entry> All();
    static bool RunIfNewDay();       // true once a day
    static void RestartOldSaves();   // once: kill pass, time gifts, quests and key boxes
};

}  // namespace orbitfall
