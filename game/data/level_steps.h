#pragma once

#include <initializer_list>

namespace orbitfall {

struct LevelStep {
    int from;
    float value;
};

// A value that grows in steps: ByLevel(level, 0, {{1, 0.03f}, {4, 0.08f}}) is 0.03 from level 1 and 0.08 from level 4 on.
constexpr float ByLevel(int level, float first, std::initializer_list<LevelStep> steps) {
    for (const LevelStep& step : steps)
        if (level >= step.from) first = step.value;
    return first;
}

}  // namespace orbitfall
