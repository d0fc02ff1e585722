#pragma once

namespace orbitfall {

// Gifts for coming back. The board itself does not exist yet.
class LoginRules {
public:
    static bool IsCanCollectLogin() { return false; }
};

}  // namespace orbitfall
