// Amounts that change along the campaign: a table names some stages, and what lies between them is mixed.
//   constexpr Measure crowds[] = {{0, 170}, {60, 150}, {100, 125}};
#pragma once

#include <algorithm>

#include "engine/vectors.h"

namespace orbitfall {

struct Measure {
    int stage;  // the first one stands at 0
    float value;

    template <size_t N>
    static float At(const Measure (&table)[N], int stage) {
        const auto next = std::ranges::upper_bound(table, stage, {}, &Measure::stage);
        const Measure& before = *(next - 1);
        return next == std::end(table) ? before.value : Mix(before.value, next->value,
                                                            float(stage - before.stage) / float(next->stage - before.stage));
    }
};

}  // namespace orbitfall
