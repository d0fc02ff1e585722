// What the developers publish for all players, read once at the start.
#pragma once

#include <string>

#include "game/framework/base/build_settings.h"
#include "game/framework/base/saved_amount.h"
#include "game/online/line/online.h"

namespace orbitfall {

struct GameConfig {
    static inline int& versionCode = BuildSettings::versionCode;
    static inline bool isEmpty = true;  // nothing has come yet
    static inline bool backupAvailable = false, restoreAvailable = false;
    static inline int lastestVersionCode = 0;
    static inline std::string allVersionsAreRequiredToUpdate, allVersionsAreRemindedToUpdate;  // "300,301"; "-1" is every version

    static constexpr SavedAmount Compensation{"Compensation"};  // the last version whose notice was handled at home
    static Asked Ask() { return Online::Read("GameConfig"); }
    static bool Take(const Reply& reply);  // false: there is still none
    static bool HasVersion(const std::string& list);  // this build's is among them
};

struct ConfigStruct {
    int BackupAvailable = 1, RestoreAvailable = 1, LastestVersionCode = 52;
    std::string AllVersionsAreRequiredToUpdate, AllVersionsAreRemindedToUpdate = "-1";

    bool Read(const nlohmann::json& json);  // false: not such a record, nothing changes
    void ReplaceDatas() const;           // puts it into force
};

}  // namespace orbitfall
