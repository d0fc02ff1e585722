#pragma once

#include <string>

namespace orbitfall {

// How often the application was opened, and since when it is installed.
struct StartCounts {
    static int OpenGameCount();
    static void SetOpenGameCount(int count);
    static int FirstOpenGameCount();   // on how many days
    static void SetFirstOpenGameCount(int count);
    static std::string InstallVersion();
    static int CountCheckUpdate();     // how often it looked for updates
};

}  // namespace orbitfall
