#include "game/battle/hud/layout_rewards.h"

#include <algorithm>

#include "engine/scene/node.h"

namespace orbitfall {

void Layout_Rewards::OnUpdateList(int count) {
    const int columns = std::min(count, maxColumnCount);
    const float scale = std::clamp((length - spacing * float(columns - 1)) / float(columns) / boxSize, 0.5f, largest), step = scale * boxSize + spacing;
    for (int i = 0; i < std::min(count, node.ChildCount()); ++i) {
        const float x = float(i % maxColumnCount) - float(columns - 1) / 2, y = float(i / maxColumnCount);
        node.Child(i).SetLocalPosition(Vec2{x * step, -(y + 0.5f) * (step + 0.12f)});
        node.Child(i).SetLocalScale(scale);
    }
}

}  // namespace orbitfall
