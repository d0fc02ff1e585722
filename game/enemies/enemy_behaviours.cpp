#include "game/enemies/enemy_behaviours.h"

#include <cmath>
#include <cstdio>

#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/gp_datas.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/enemies/enemy_health.h"
#include "game/enemies/enemy_movement.h"
#include "game/enemies/enemy_sub.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

void AutoHideCollider2D::Created() {
    iCanAttack = (parent ? *parent : node).Get<ICanAttack>();
    shape = node.Get<Shape>();
}

void AutoHideCollider2D::Shown() {
    if (iCanAttack) iCanAttack->SetIsCanAttack(false);
}

void AutoHideCollider2D::Step() {
    if (!iCanAttack || iCanAttack->IsCanAttack() || !shape || !shape->Bounds().Meets(BattleView())) return;
    const Enemy_Movement* movement = node.Get<Enemy_Movement>();
    if (!movement || !movement->IsArriving()) iCanAttack->SetIsCanAttack(true);
}

Routine AutoActiveAnimator::Activate() {
    for (const Ref<Clips>& animator : allAnimators) animator->Enable(false);
    for (size_t i = 0; i < allAnimators.size(); ++i) {
        if (allAnimators[i]) allAnimators[i]->Enable();
        co_await Seconds(delay);
    }
}

void AutoActiveAnimator1::Shown() {
    for (size_t i = 0; i < std::min(allAnimators.size(), allTimeDelay.size()); ++i)
        if (allAnimators[i]) Start(Activate(allAnimators[i], allTimeDelay[i]));
}

Routine AutoActiveAnimator1::Activate(Ref<Clips> animator, float delay) {
    animator->Enable(false);
    co_await Seconds(delay);
    if (animator) animator->Enable();
}

void DelayAnimator::Shown() {
    if (resetRotation) node.SetAngle(0);
    Start(Activate());
}

Routine DelayAnimator::Activate() {
    animator->Enable(false);
    co_await Seconds(delay);
    animator->Enable();
    animator->Play("Active");
}

void Enemy_Drift::Frame() {
    const Enemy_Movement& movement = *node.Get<Enemy_Movement>();
    if (!movement.IsMoving() || movement.HasWay()) return;
    const GP_Datas* battle = GP_Datas::Instance();
    const Vec2 at = node.Position();
    const float x = battle && battle->player ? battle->player->Position().x : at.x;
    const float seconds = movement.pace * Time::Delta();
    node.SetPosition(Vec2{Toward(at.x, x, followSpeed * seconds), at.y - sinkSpeed * seconds});
}

void Enemy_Rotate::Shown() {
    node.SetAngle(startAngle);
    now = speedRotate;
    timeToSpin = Time::Now() + delay;
}

void Enemy_Rotate::Frame() {
    if (Time::Now() >= timeToSpin) now = Toward(now, speed, 8 * Time::Delta());
    node.SetLocalAngle(node.LocalAngle() + now * Time::Delta());
}

void Enemy_Attack::Frame() {
    const GP_Datas* battle = GP_Datas::Instance();
    if (!rotateToTarget || !battle || !battle->player) return;
    const Vec2 way = battle->player->Position() - parentRotate->Position();
    const float turn = TurnBetween(parentRotate->Angle(), AngleOf(way) + offsetAngle);
    parentRotate->SetAngle(parentRotate->Angle() + turn * std::min(1.f, lerpAngleSpeed * Time::Delta()));
}

void Flamer_Attack::Created() {
    for (const Ref<Particles>& flames : flameParticles) flames->onHit.AddOnce(*this, &Flamer_Attack::OnFlame);
}

void Flamer_Attack::OnFlame(Shape& struck, Vec2) { Hurt(&struck.node, Enemy_Get_Datas::GetDamage(fireDamage)); }

void Laser_Physics::Touching(Shape& other) {
    Obj_Collider* hit = layerMask >> other.node.layer & 1 ? Obj_Collider::Of(other.node) : nullptr;
    if (hit && hit->GetIHealth()) Hurt(&other.node, hit->GetIHealth()->GetStartHealth());
}

void Enemy_BombDie::Shown() {
    if (IAlive* alive = node.Get<IAlive>()) alive->SetDieCallback({*this, &Enemy_BombDie::OnDie});
}

void Enemy_BombDie::OnDie(Ref<Node>) {
    if (node.Parent()) node.Parent()->Make(shockwave, node.Parent()->ToLocal(node.Position()));
}

std::vector<int> Enemy_SpawnChilds::SmallOnes() { return {Enemy::Dart, Enemy::Grub, Enemy::Wasp, Enemy::Moth, Enemy::Chip}; }

Routine Enemy_SpawnChilds::SpawnChilds() {
    for (int count = 1;; ++count) {
        Node* child = PoolingManager::GetObject(Random::Pick(listId));
        if (Enemy_Sub* enemy = child ? child->Get<Enemy_Sub>() : nullptr) {
            const Vec2 from = Vec2(node.Position()) + Vec2{Random::Int(-1, 2), 0};
            const std::vector<Vec2> route = {from, from - Vec2{0, 4}, {from.x, -12}};
            enemy->SetWaypoints(route);
        }
        const float pause = count % 3 ? Random::Float(1, 1.5f) : 2;
        co_await Seconds(pause);
    }
}

void Test_Enemy::Started() {
    textHp->SetText("");
    textTime->SetText("");
    node.Get<Enemy_Health>()->hitCallback.AddOnce(*this, &Test_Enemy::OnHit);
}

void Test_Enemy::OnHit() {
    if (!std::exchange(started, true)) timeStart = Time::Now();
}

void Test_Enemy::Frame() {
    const double passed = Time::Now() - timeStart;
    if (!started || passed >= timeToStop || !node.Get<IAlive>()->IsAlive()) return;
    const IHealth* health = node.Get<IHealth>();
    char text[40];
    std::snprintf(text, sizeof text, "TIME: %.1f s", passed);
    textTime->SetText(text);
    textHp->SetText("DMG: " + std::to_string(std::lrint(health->GetStartHealth() - health->GetCurrentHealth())));
}

}  // namespace orbitfall
