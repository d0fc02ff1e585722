#include "game/ui/lists/grid_layout_manager.h"

#include <algorithm>

#include "engine/draw/camera.h"

namespace orbitfall {

int GridLayoutManager::UpdateGridLayout() {
    std::vector<Node*> cells;
    for (int i = 0; i < node.ChildCount(); ++i)
        if (node.Child(i).IsShown()) cells.push_back(&node.Child(i));
    const Vec2 step = cellSize + spacing;
    if (flexible) fixedColumnCount = int((2 * std::max(Camera::Aspect() * 9.6f, 5.4f) - padding.z) / step.x);
    fixedColumnCount = std::max(fixedColumnCount, 1);
    rowCount = (int(cells.size()) + fixedColumnCount - 1) / fixedColumnCount;
    SizeContent();
    const Vec2 first{float(fixedColumnCount - 1) * step.x * -0.5f, -(padding.x + cellSize.y * 0.5f)};
    for (int i = 0; i < int(cells.size()); ++i) {
        const int column = i % fixedColumnCount, row = i / fixedColumnCount;
        cells[size_t(i)]->SetLocalPosition(Vec3{first.x + step.x * float(column), first.y - step.y * float(row), 0});
    }
    onDone();
    return rowCount;
}

void GridLayoutManager::SizeContent() {
    if (!boxContent || !fixedBound) return;
    const float rows = padding.x + padding.y + cellSize.y * float(rowCount) + spacing.y * float(rowCount - 1);
    const float height = std::max(fixedBound->BoxSize().y, rows);
    const float top = fixedBound->Offset().y + fixedBound->BoxSize().y * 0.5f;
    boxContent->SetBox({boxContent->BoxSize().x, height});
    boxContent->node.SetLocalPosition(Vec3{0, top - height * 0.5f, 0});
    node.SetLocalPosition(Vec3{0, top, 0});
}

}  // namespace orbitfall
