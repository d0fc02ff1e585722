#include "game/bosses/boss8/boss8_spawner.h"

#include <algorithm>

#include "engine/contact/shape.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/enemies/hazards.h"
#include "game/framework/base/layers.h"
#include "game/framework/my_physics_2d.h"
#include "game/framework/pooling_manager.h"

namespace orbitfall {

void Boss8_Spawner::Frame() {
    turned += speedRotate * Time::Delta();
    std::erase_if(allMeteors, [](const Stone& stone) { return !stone.node; });
    if (int(allMeteors.size()) < number) Spawn();
    for (Stone& stone : allMeteors) {
        const bool arrives = stone.out < stone.radius;
        stone.out = Toward(stone.out, stone.radius, 8 * Time::Delta());
        stone.node->SetPosition(node.Position() + MyPhysics2D::GetMultipleVector3(stone.angle + turned, stone.out));
        if (arrives && stone.out == stone.radius) stone.node->Get<Shape>()->Enable();
    }
}

void Boss8_Spawner::Spawn() {
    Node* meteor = PoolingManager::GetObject(Meteor, node.Position());
    if (!meteor) return;
    int slot = Random::Int(0, number);
    while (std::ranges::find(allMeteors, slot, &Stone::slot) != allMeteors.end()) slot = (slot + 1) % number;
    const float angle = startAngle + float(slot * 360 / number) + Random::Float(-deltaAngle, deltaAngle);
    meteor->Show();
    meteor->Get<Shape>()->Enable(false);  // until it is in its place
    allMeteors.push_back({*meteor, slot, angle, Random::Float(radiusMin, radiusMax)});
}

void Boss8_Spawner::StopSpawn() {
    for (const Stone& stone : allMeteors)
        if (stone.node) stone.node->Get<BossStone>()->Burst();
    node.Hide();
}

void Boss8_Spawner::Hidden() {
    for (const Stone& stone : std::exchange(allMeteors, {}))
        if (stone.node) PoolingManager::PoolObject(stone.node.Get());
}

}  // namespace orbitfall
