#include "game/battle/items/item_movement.h"

#include <algorithm>
#include <cmath>

#include "engine/time/time.h"
#include "game/battle/field/gp_datas.h"
#include "game/battle/items/items_manager.h"
#include "game/data/game_mode.h"

namespace orbitfall {

void Item_Movement::Created() {
    Listen<EventID::OnVictory>(*this, &Item_Movement::OnVictory);
    Listen<EventID::OnPlayerDie>(*this, &Item_Movement::OnPlayerDie);
    Listen<EventID::OnReborn>(*this, &Item_Movement::OnReborn);
}

void Item_Movement::Shown() {
    isVictory = false;
    FollowBattleShip();
}

void Item_Movement::FollowBattleShip() {
    const GP_Datas* datas = GP_Datas::Instance();
    player = datas ? datas->player : Ref<Node>();
    forceTarget = false;
    const IAlive* ship = player ? player->Get<IAlive>() : nullptr;
    isPlayerActive = ship && ship->IsAlive();
}

void Item_Movement::BurstOut(Vec2 start, Vec2 end) {
    node.SetPosition(Vec3(start, GameLayer::layerItem));
    target = end;
    speed = speedDefault;
    isBurst = true;
    timeCanEndBurst = Time::Now() + 0.5;
}

void Item_Movement::CollectTo(Ref<Node> claimer) {
    player = claimer;
    forceTarget = true;
}

bool Item_Movement::IsDrawn(float distance) const {
    const Vec2 at = node.Position();
    if (forceTarget || (isVictory && std::fabs(at.x) <= reachOfVictory.x && std::fabs(at.y) <= reachOfVictory.y)) return true;
    return distance <= Items_Manager::GetMagnetRadius() && Time::Now() > timeCanEndBurst;
}

void Item_Movement::SpeedUp(float distance) {
    const float dt = Time::Delta();
    if (idle) forceTarget = true, speed = std::min(speed + 120 * dt, 200.f);
    else if (isCoin) speed = isVictory ? std::min(speed + 120 * dt, 500.f) : std::min(speed + 102 * dt, 250.f);
    else if (!isVictory && distance > Items_Manager::GetMagnetRadius() / 3.5f) speed = speedDefault;
    else speed = std::min(speed + 65 * dt, 200.f);
}

void Item_Movement::Frame() {
    if (idle && !isCoin) return;
    const float dt = Time::Delta();
    const Vec2 at = node.Position();
    if (player && isPlayerActive) {
        const GP_Datas* datas = GP_Datas::Instance();
        if (datas && !(player == datas->player) && player->Position().y >= 9.6f) return FollowBattleShip();
        const float distance = Distance(at, player->Position());
        if (IsDrawn(distance)) {
            isBurst = false;
            SpeedUp(distance);
            return node.SetPosition(Toward(Vec3(at, GameLayer::layerItem), Vec3(Vec2(player->Position()), GameLayer::layerItem), speed * dt));
        }
    }
    if (isBurst) {
        node.SetPosition(Vec2(Toward(Vec3(at, 0), Vec3(target, 0), speed * dt)));
        if (IsSamePoint(Vec3(Vec2(node.Position()), 0), Vec3(target, 0))) speed = 0, isBurst = false;
    } else if (!idle) {
        speed = std::min(speedMoveDown + 2 * dt, 2.5f);
        node.Translate({0, -speed * dt});
        if (at.y < -25) PoolingManager::PoolObject(&node);
    }
}

}  // namespace orbitfall
