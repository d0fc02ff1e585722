#include "game/bullets/aim.h"

#include <algorithm>

#include "game/framework/base/layers.h"

namespace orbitfall {

bool IsTarget(const Node& struck) {
    Obj_Collider* hit = struck.tag == ShieldTag ? nullptr : Obj_Collider::Of(struck);
    return hit && hit->GetIDamageable() && hit->GetIAlive() && hit->GetIAlive()->IsAlive();
}

bool IsWorthAMissile(const Node& struck) {
    static constexpr int listIgroneEnemies[] = {30009, 30015, 30016, 30029, 30030, 38002, 30032,
                                                30033, 30034, 30035, 30036, 30037, 30038, 30040, 30041};
    return IsTarget(struck) && std::ranges::find(listIgroneEnemies, Obj_Collider::Of(struck)->GetId()) == std::end(listIgroneEnemies);
}

}  // namespace orbitfall
