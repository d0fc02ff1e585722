#pragma once

#include "engine/store/store.h"

namespace orbitfall {

// Who plays here.
struct DataUser {
    static inline Pref<int> avatarId{"AvatarId"};
    static inline Pref<std::string> userID{"UserID"};  // empty: never signed in
};

}  // namespace orbitfall
