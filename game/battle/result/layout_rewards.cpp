#include "game/battle/result/layout_rewards.h"

#include <algorithm>

#include "engine/scene/node.h"

namespace orbitfall {

float Layout_Rewards::ScaleOf(int columns, int rows) const {
    const float wide = (length - spacing * float(columns - 1)) / float(columns), high = height / float(rows) - gap;
    return std::min({wide / boxSize, high / boxSize, largest});
}

void Layout_Rewards::OnUpdateList(int count) {
    const auto rows = [count](int columns) { return (count + columns - 1) / columns; };
    int columns = std::clamp(count, 1, maxColumnCount);
    for (int more = columns + 1; more <= count; ++more)
        if (ScaleOf(more, rows(more)) > ScaleOf(columns, rows(columns))) columns = more;
    const float scale = std::max(ScaleOf(columns, rows(columns)), smallest), side = scale * boxSize;
    for (int i = 0; i < std::min(count, node.ChildCount()); ++i) {
        const float x = float(i % columns) - float(columns - 1) / 2, y = float(i / columns);
        node.Child(i).SetLocalPosition(Vec2{x * (side + spacing), -(y + 0.5f) * (side + gap)});
        node.Child(i).SetLocalScale(scale);
    }
}

}  // namespace orbitfall
