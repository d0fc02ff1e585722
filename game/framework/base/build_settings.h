// What a build of the game is told about itself. Tests may change it.
#pragma once

#include <string>

namespace orbitfall {

struct BuildSettings {
    static inline std::string version = "1.0.0";
    static inline int versionCode = 302;
    static inline std::string identifier = "com.orbitfall.game";
    static inline std::string premiumIdentifier = "com.orbitfall.game.premium";
    static inline std::string companyName = "Orbitfall";  // "Test" switches the developers' values on
    static inline std::string preferencesPassPhrase = "qx.lum";  // another one cannot read older files
    static inline std::string supportAddress = "support@orbitfall.example";
    static bool IsDeveloper() { return companyName == "Test"; }
    static int Start(int players, int developers) { return IsDeveloper() ? developers : players; }  // what a new game begins with
};

}  // namespace orbitfall
