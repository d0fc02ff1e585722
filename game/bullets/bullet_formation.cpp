#include "game/bullets/bullet_formation.h"

#include "engine/time/time.h"

namespace orbitfall {

void Bullet_Formation::CreateBullets(const Shot& carrier, const BulletCall& onCollision) {
    parentPoints->SetLocalScale(start);
    delta = amplifierScale * carrier.speed * 0.5f;
    Shot rider = carrier;
    rider.bullet = idBullet;
    rider.speed = 0;
    rider.onCollision = onCollision;
    rider.onDestroy = {};
    rider.throughShield = false;
    for (const Ref<Node>& point : parentPoints->Children()) {
        rider.from = point->Position();
        rider.angle = point->Angle();
        Bullet_Object* bullet = Fire(rider);
        if (!bullet) continue;
        bullet->node.opacity = 1;
        allBullets.push_back({bullet->node, point});
    }
}

void Bullet_Formation::Late() {
    parentPoints->SetLocalScale(Toward(parentPoints->LocalScale().x, max, delta * Time::Delta()));
    std::erase_if(allBullets, [](const Rider& rider) { return !rider.bullet; });
    for (const Rider& rider : allBullets)
        if (rider.point->IsActive()) rider.bullet->SetPosition(Vec2(rider.point->Position()));
}

void Bullet_Formation::Hidden() {
    for (const Rider& rider : std::exchange(allBullets, {}))
        if (rider.bullet) rider.bullet->opacity = 0.3f;
}

void Bullet_Formation::OnDestroyed(Ref<Node>, Vec3) {
    for (const Rider& rider : std::exchange(allBullets, {}))
        if (rider.bullet) PoolingManager::PoolObject(rider.bullet.Get());
}

}  // namespace orbitfall
