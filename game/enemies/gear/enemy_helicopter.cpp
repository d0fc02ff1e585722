#include "game/enemies/gear/enemy_helicopter.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/scene/scenes.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/game_frames.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/enemies/enemy_sub.h"
#include "game/enemies/gun_companions.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

void Enemy_Helicopter::Shown() {
    rotateScript->Enable(false);
    attackScript->Enable(false);
    leave = false;
    hull->SetLocalAngle(0);
    Cancel(&Enemy_Helicopter::Leave);
    After(timeLeave, &Enemy_Helicopter::Leave);
    if (!node.Get<Enemy_Movement>()->HasWay()) ComeIn();
}

void Enemy_Helicopter::ComeIn() {
    constexpr float height = 5.5f;
    const Vec2 at = node.Position();
    const std::array<Vec2, 2> way = {at, {at.x, std::min(at.y, height)}};
    node.Get<Enemy_Movement>()->SetWaypoints(way);
}

void Enemy_Helicopter::Frame() {
    constexpr float lowest = 2.5f, highest = 4;
    Enemy_Movement& movement = *node.Get<Enemy_Movement>();
    const Vec2 at = node.Position();
    if (leave || !movement.IsFixedToWay() || at.y < lowest || at.y > highest || std::fabs(at.x) > 4) return;
    movement.LeaveWay();
    movement.OnPathEnded();
}

void Enemy_Helicopter::OnMoveEnded() {
    if (leave) return;
    if (!BattleView().Holds(node.Position())) return destroyScript->Destroy(DestroyType::WhenDone);
    rotateScript->Enable();
    attackScript->Enable();
    MakeRoom();
}

void Enemy_Helicopter::MakeRoom() {
    constexpr float room = 1.5f, pace = 2;
    const std::vector<Enemy_Helicopter*> all = Scenes::Root().AllBelow<Enemy_Helicopter>(false);
    const Vec2 at = node.Position(), inwards{at.x > 0 ? -room : room, 0};
    for (const Vec2 aside : {Vec2{0, 0}, Vec2{0, -room}, inwards, inwards - Vec2{0, room}}) {
        const Vec2 place = at + aside;
        const auto isThere = [&](const Enemy_Helicopter* other) {
            return other != this && other->node.IsActive() && Distance(Vec2(other->node.Position()), place) < 0.9f * room;
        };
        if (std::ranges::any_of(all, isThere)) continue;
        if (aside != Vec2{}) node.Get<Enemy_Movement>()->MoveToPoint(place, pace);
        return;
    }
}

void Enemy_Helicopter::Leave() {
    leave = true;
    rotateScript->LerpToDefault();
    attackScript->Enable(false);
    Start(FlyOff());
}

Routine Enemy_Helicopter::FlyOff() {
    const Vec3 from = node.Position();
    const float side = from.x > 0 ? 1 : -1;
    const Vec3 goal{10 * side, from.y, from.z};
    GameFrames frames;
    for (float speed = 1; !IsSamePoint(node.Position(), goal); speed += 0.25f * float(frames.Take())) {
        node.SetPosition(Toward(node.Position(), goal, speed * Time::Delta()));
        hull->SetLocalAngle(Toward(hull->LocalAngle(), 15 * side, 30 * Time::Delta()));
        co_await NextFrame();
    }
    destroyScript->Destroy(DestroyType::WhenDone);
}

void Gun_Choice::Shown() {
    const Ref<Gun_Attack> chosen = Random::Pick(guns);
    for (const Ref<Gun_Attack>& gun : guns) gun->node.Show(gun == chosen);
    node.Get<Enemy_Helicopter>()->attackScript = chosen;
}

void Mine_Hatch::Created() {
    for (Gun_Companion* gun : node.AllBelow<Gun_Companion>()) gun->stopShootEvent.AddOnce(*this, &Mine_Hatch::Drop);
}

void Mine_Hatch::Drop() {
    const Gun_Attack& gun = *node.Get<Enemy_Helicopter>()->attackScript;
    if (!gun.IsEnabled() || gun.isStunned) return;
    Node* mine = PoolingManager::GetObject(Enemy::Sleeper);
    if (mine) mine->Get<Enemy_Sub>()->SetPosition({node.ToWorld(hatch), GameLayer::layerEnemy});
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot22);
}

}  // namespace orbitfall
