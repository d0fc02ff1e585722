#include "game/weapons/flame_particles.h"

#include "engine/contact/contacts.h"
#include "game/battle/field/damage.h"
#include "game/framework/base/layers.h"

namespace orbitfall {

void FlameParticles::Relay(Shape& shape, Vec2 at) {
    const Ref<Node> struck = shape.node;
    if (!collisionCallback2.IsEmpty())
        for (Shape& near : Contacts::InCircle(at, 1, MaskOf(EnemyLayer)))
            if (Obj_Collider* hit = Obj_Collider::Of(near.node); hit && hit->GetIHealth()) collisionCallback2(near.node);
    collisionCallback(struck);
}

}  // namespace orbitfall
