#pragma once

namespace orbitfall {

// Packs of things that go together. There are none yet.
class ComboRules {
public:
    static bool IsHasTrialPack() { return false; }
};

}  // namespace orbitfall
