#include "game/bosses/boss12/wukong_childs.h"

#include "engine/time/time.h"
#include "game/framework/my_physics_2d.h"

namespace orbitfall {

void Wukong_Child2::SetMove(float angle) { way = MyPhysics2D::GetMultipleVector2(angle, startSpeed); }

void Wukong_Child2::Frame() {
    constexpr Vec2 edge{5.4f, 9.6f};
    Vec2 at = Vec2(node.Position()) + way * Time::Delta();
    for (int axis = 0; axis < 2; ++axis) {
        if (std::fabs(at[axis]) <= edge[axis]) continue;
        at[axis] = std::copysign(edge[axis], at[axis]);
        way[axis] = -std::copysign(way[axis], at[axis]);
    }
    node.SetPosition(at);
}

}  // namespace orbitfall
