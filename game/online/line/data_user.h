#pragma once

#include <string>

#include "engine/store/store.h"

namespace orbitfall {

// Who plays here.
struct DataUser {
    static inline Pref<int> avatarId{"AvatarId"};
    static inline Pref<std::string> userID{"UserID"};               // empty: never signed in
    static inline Pref<std::string> userName{"PlayerName"};         // empty: has none yet
    static inline Pref<std::string> dataVersion{"VersionProfile"};  // when the last save was stored online, or fetched from there
    static std::string GetNameRandom(const std::string& id);
};

}  // namespace orbitfall
