/*
 * Runs the ship's drones: they fly in, look for a target, turn towards it and shoot. Nothing is
 * aimed or fired until isAttack is set, which is why the fly-in ends by starting the attack. The
 * search runs in the physics step and leaves its result in target, which the smoother turning in
 * Frame reads. Ability picks from the battle decide the shield, the critical chance and the pace
 * of fire.
 */
#include "game/weapons/drone_attack.h"

#include <algorithm>

#include "engine/draw/label.h"
#include "engine/scene/scenes.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/gp_datas.h"
#include "game/bullets/aim.h"
#include "game/bullets/bullet.h"
#include "game/data/enemies/enemy_data_balance.h"
#include "game/data/ships/drone_get_datas.h"
#include "game/data/ships/player_get_datas.h"
#include "game/framework/base/layers.h"
#include "game/framework/base/scenes_manager.h"

namespace orbitfall {

Drone_Attack::Drone_Attack() : targetLayer(MaskOf(EnemyLayer)) {}

void Drone_Attack::Started() {
    if (Scenes::Current() == ScenesManager::Home) Enable(false);
    else CheckActiveShield();
    Listen<EventID::OnGetDropAbility>(*this, &Drone_Attack::OnGetDropAbility);
}

void Drone_Attack::OnGetDropAbility(int ability) {
    if (ability == 6) CheckActiveShield();
}

void Drone_Attack::CheckActiveShield() {
    if (!shieldObject) return;
    // The shield is mirrored by the side the drone's mount is on. A mount at x = 0, or no parent,
    // counts as left.
    const float side = node.Parent() && node.Parent()->LocalPosition().x > 0 ? 1 : -1;
    shieldObject->SetLocalPosition(Vec2{1.5f * side, 1.75f});
    shieldObject->SetLocalAngle(10 * side);
    shieldObject->SetLocalScale(Vec2{side, 1});
    shieldObject->Show(GP_Datas::GetNumberAbility(6) >= 1);
}

void Drone_Attack::Step() {
    if (!isAttack || Time::Now() <= timeToCheck) return;
    // Searching twice a second is enough, since Frame keeps turning to the last target in between.
    timeToCheck = Time::Now() + 0.5;
    FindTarget();
}

void Drone_Attack::FindTarget() {
    // IsTarget must come first, because the collider is then used unchecked. When nothing fits,
    // target becomes empty and the drone turns back to defaultAngle.
    target = Nearest(Contacts::InCircle(node.Position(), checkRange, targetLayer), node.Position(), checkRange,
                     [](const Node& found) { return IsTarget(found) && !Enemy_Data_Balance::IsStaticEnemy(Obj_Collider::Of(found)->GetId()); });
}

void Drone_Attack::Frame() {
    if (!isAttack || !parentRotate) return;
    const float now = parentRotate->Angle(), aim = target ? AngleOf(Vec2(target->Position() - parentRotate->Position())) - 90 : defaultAngle;
    parentRotate->SetAngle(now + TurnBetween(now, aim) * std::clamp(lerpAngle * Time::Delta(), 0.f, 1.f));
}

void Drone_Attack::OnBulletCollided(Ref<Node> struck, Vec3) {
    const int picks = GP_Datas::GetNumberAbility(24);
    // The chance grows with each pick: a rate of 5 with three picks would give 15 percent.
    const bool isCritical = picks > 0 && struck && Random::Float(0, 100) < Player_Get_Datas::abi24CritRate * float(picks);
    const Vec3 at = struck ? struck->Position() : Vec3(0);
    if (!Hurt(struck.Get(), damage * (isCritical ? 5.f : 1.f)) || !isCritical) return;
    Node* effect = PoolingManager::GetObject(90031, at - Vec3{0, 0, 1});
    if (!effect) return;
    if (Label* label = effect->GetBelow<Label>()) label->SetText("x5");
    effect->Show();
}

// --- drone 1

void Drone_Attack1::Shown() {
    damage = Drone_Get_Datas::GetBaseDamage(id, -1);
    const int picks = GP_Datas::GetNumberAbility(25);
    // Despite its name this is the time between shots, so dividing makes it shorter: 0.6 s with a
    // factor of 1.5 and two picks becomes 0.2. Without picks it is divided by 1, not by zero.
    shotRate = Drone_Get_Datas::d1_shotRate / (picks > 0 ? Player_Get_Datas::abi25AddDroneShotRate * float(picks) : 1);
}

void Drone_Attack1::Step() {
    if (!isAttack) return;
    Drone_Attack::Step();
    if (Time::Now() < timeToShot) return;
    timeToShot = Time::Now() + shotRate;
    // Barrels fire on time whether or not there is a target.
    for (const Ref<Node>& barrel : barrels)
        Fire({.bullet = Drone_Get_Datas::d1_idBlt, .from = barrel->Position(), .angle = barrel->Angle(), .speed = Drone_Get_Datas::d1_shotSpeed, .lifetime = 2,
              .force = BulletForceType::Ally, .onCollision = {*this, &Drone_Attack1::OnBulletCollided}});
}

Routine Drone_LerpStart::FlyIn() {
    for (float speed = 48, step = 0.1f; !IsSamePoint(node.LocalPosition(), Vec3(0));) {
        node.SetLocalPosition(Toward(node.LocalPosition(), Vec3(0), speed * Time::StepLength));
        // The slowing itself grows: with a StepLength of 0.02 the speed goes 48, 47.9, 47.78 and
        // so on. It stops falling at about 6, so the drone still arrives and the loop ends.
        if (speed > 6) speed -= step, step += Time::StepLength;
        co_await NextFrame();
    }
    if (Drone_Attack* weapon = node.Get<Drone_Attack>()) weapon->StartAttack();
    Post<EventID::OnDroneAppear>();
}

}  // namespace orbitfall
