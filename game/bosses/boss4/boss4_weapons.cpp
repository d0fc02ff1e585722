#include "game/bosses/boss4/boss4_weapons.h"

#include "engine/contact/contacts.h"
#include "engine/motion/glide.h"
#include "engine/time/time.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/framework/base/layers.h"

namespace orbitfall {

constexpr float turretSpeed = 30;

// --- turrets

Routine Boss4_DoubleTurret_Attack::RotateAttack() {
    for (;;) {
        for (const float mirror : {1.f, -1.f}) {
            float angle = -40 * mirror;
            for (int way = 0; way < 3; ++way, angle = -angle) {
                arrived = 0;
                Start(Rotate(0, angle));
                Start(Rotate(1, angle * mirror));
                co_await Until([this] { return arrived == 2; });
                for (const Ref<Gun_Attack>& gun : attackScripts)
                    if (way == 0 && gun->node.IsActive()) gun->StartSyncAttack(true);
            }
            for (const Ref<Gun_Attack>& gun : attackScripts) gun->StopSyncAttack();
        }
        co_await Seconds(2);
    }
}

Routine Boss4_DoubleTurret_Attack::Rotate(size_t side, float angle) {
    if (attackScripts[side]->node.IsActive()) co_await SwingTo(*parentRotate[side], angle, turretSpeed);
    ++arrived;
}

Routine Turret_AngleFixed_Attack::RotateAttack() {
    for (;;) {
        float angle = -angleFixed;
        for (int way = 0; way < countTurnRotate; ++way, angle = -angle) {
            co_await SwingTo(*parentRotate, angle, turretSpeed);
            if (way == 0) attackScript->StartSyncAttack(true);
        }
        attackScript->StopSyncAttack();
        co_await Seconds(timeTurn);
    }
}

// --- beams

static void BurnAlong(const Node& muzzle, Vec2 size, float damage) {
    const Vec2 middle = Vec2(muzzle.Position()) + muzzle.Up() * (size.y / 2);
    for (Shape& struck : Contacts::InBox(middle, size, muzzle.Angle(), MaskOf(PlayerLayer)))
        if (Hurt(&struck.node, Enemy_Get_Datas::GetDamage(damage))) return;
}

void Laser_Gun_Attack::Shown() {
    turnIndex = turnCount;
    laserActived = false;
    Start(LaserAttack());
}

void Laser_Gun_Attack::Step() {
    if (laserActived) BurnAlong(node, size, damage);
}

Routine Laser_Gun_Attack::LaserAttack() {
    if (lookAtPlayer) lookAtPlayer->StartTarget();
    lightRenderer->Hide();
    aim->Hide();
    laser->SetLocalScale(Vec2{1, 0});
    co_await Seconds(timedelay);
    while (turnIndex == -2 || turnIndex > 0) {
        if (lookAtPlayer) lookAtPlayer->StopTarget();
        aim->Show();
        for (const float length : {fxScale, 0.f, fxScale, 0.f, fxScale}) co_await ScaleLaser(length);
        aim->Hide();
        laserActived = true;
        lightRenderer->Show();
        co_await ScaleLaser(maxScale);
        co_await Seconds(0.5f);
        co_await ScaleLaser(0);
        laserActived = false;
        lightRenderer->Hide();
        if (lookAtPlayer) lookAtPlayer->StartTarget();
        if (--turnIndex > 0) co_await Seconds(2);
    }
    onDone();
}

Routine Laser_Gun_Attack::ScaleLaser(float length) {
    for (float now = laser->LocalScale().y; now != length;) {
        now = Toward(now, length, 8 * Time::Delta());
        laser->SetLocalScale(Vec2{1, now});
        co_await NextFrame();
    }
}

void Boss4_BigLaser::Step() {
    if (laserActived) BurnAlong(node, size, damage);
}

}  // namespace orbitfall
