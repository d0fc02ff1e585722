#include "game/bullets/aim.h"

#include "game/data/enemies/enemy_data_balance.h"
#include "game/data/enemies/enemy_kinds.h"
#include "game/framework/base/layers.h"

namespace orbitfall {

bool IsTarget(const Node& struck) {
    Obj_Collider* hit = struck.tag == ShieldTag ? nullptr : Obj_Collider::Of(struck);
    return hit && hit->GetIDamageable() && hit->GetIAlive() && hit->GetIAlive()->IsAlive();
}

bool IsWorthAMissile(const Node& struck) {
    return IsTarget(struck) && !EnemyKind::Of(Obj_Collider::Of(struck)->GetId()).Is(EnemyKind::Unhunted);
}

bool CanBeAimedAt(const Node& struck) { return IsTarget(struck) && !Enemy_Data_Balance::IsStaticEnemy(Obj_Collider::Of(struck)->GetId()); }

}  // namespace orbitfall
