#include "game/battle/result/layout_rewards.h"

#include <algorithm>

#include "engine/scene/node.h"

namespace orbitfall {

float Layout_Rewards::ScaleOf(int columns) const {
    return std::clamp((length - spacing * float(columns - 1)) / float(columns) / boxSize, smallest, largest);
}

float Layout_Rewards::RowHeight(int columns) const { return ScaleOf(columns) * boxSize + spacing + 0.12f; }

void Layout_Rewards::OnUpdateList(int count) {
    int columns = std::clamp(count, 1, maxColumnCount);
    while (float((count + columns - 1) / columns) * RowHeight(columns) > height && ScaleOf(columns + 1) > smallest) ++columns;
    const float scale = ScaleOf(columns), step = scale * boxSize + spacing;
    for (int i = 0; i < std::min(count, node.ChildCount()); ++i) {
        const float x = float(i % columns) - float(columns - 1) / 2, y = float(i / columns);
        node.Child(i).SetLocalPosition(Vec2{x * step, -(y + 0.5f) * RowHeight(columns)});
        node.Child(i).SetLocalScale(scale);
    }
}

}  // namespace orbitfall
