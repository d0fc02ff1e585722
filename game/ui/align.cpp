#include "game/ui/align.h"

namespace orbitfall {

void Align::SetAlign(bool includeInactive, bool singleValue) {
    if (node.ChildCount() == 0) return;
    const Vec3 first = node.Child(0).LocalPosition();
    float way = 0;
    for (int i = 0; i < node.ChildCount(); ++i) {
        Node& child = node.Child(i);
        if (!includeInactive && !child.IsShown()) continue;
        Vec3 place = first;
        if (singleValue) place = {Vec2(child.LocalPosition()), first.z};
        if (verticle) place.y = first.y + way;
        else place.x = first.x + way;
        child.SetLocalPosition(place);
        way += distance * float(direction);
    }
}

void AlignCenter::SetAlign(bool includeInactive) {
    std::vector<Node*> row;
    for (int i = 0; i < node.ChildCount(); ++i)
        if (includeInactive || node.Child(i).IsShown()) row.push_back(&node.Child(i));
    float x = distance * float(int(row.size()) - 1) * -0.5f;
    for (Node* child : row) {
        child->SetLocalPosition(Vec3{x, 0, 0});
        x += distance;
    }
}

}  // namespace orbitfall
