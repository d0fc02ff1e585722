// The survival run that was chosen. Its board does not exist yet.
#pragma once

namespace orbitfall {

enum class EndlessType { Normal, Obstacle };

class SurvivalRules {
public:
    static inline EndlessType type = EndlessType::Normal;
};

}  // namespace orbitfall
