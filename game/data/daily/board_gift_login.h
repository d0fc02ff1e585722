#pragma once

namespace orbitfall {

// Gifts for coming back. The board itself does not exist yet.
class Board_GiftLogin {
public:
    enum Tab { LogIn, TimeRewards };
    static inline int defaultTab = LogIn;  // the one to begin with
    static bool IsCanCollectLogin() { return false; }
};

}  // namespace orbitfall
