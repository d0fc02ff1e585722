/*
 * Finds who is behind a hit box and passes damage on. Obj_Collider looks up the abilities of its
 * root once and keeps them, and Hurt uses that to reach the target.
 */
#include "game/battle/field/damage.h"

namespace orbitfall {

int Sub_Object::GetID() const {
    const ObjectPool* pool = node.Get<ObjectPool>();
    // 0 means that the object has no pool.
    return pool ? pool->id : 0;
}

void Obj_Collider::Init(bool forceinit) {
    if (init && !forceinit) return;
    init = true;
    // Clears everything, so the former owner can no longer be reached through this box.
    if (!rootTransform) {  // nobody's any more
        damageable = {}, health = {}, alive = {}, burn = {}, stun = {}, invisible = {};
        id = 0;
        return;
    }
    const Node& root = *rootTransform;
    damageable = root.Get<IDamageable>();
    health = root.Get<IHealth>();
    alive = root.Get<IAlive>();
    burn = root.Get<IBurn>();
    const IPooling* pooled = root.Get<IPooling>();
    id = pooled ? pooled->GetID() : 0;
    stun = root.Get<IStun>();
    invisible = root.Get<IInvisible>();
}

bool Hurt(const Node* struck, const Damager& damager, bool ignoreInvincible) {
    Obj_Collider* hit = struck ? Obj_Collider::Of(*struck) : nullptr;
    IDamageable* target = hit ? hit->GetIDamageable() : nullptr;
    if (!target) return false;
    target->TakeDamage(damager, ignoreInvincible);
    // True means the hit was delivered; the target may still have ignored it.
    return true;
}

}  // namespace orbitfall
