#include "game/weapons/symmetric_gun.h"

#include "game/bullets/bullet_formation.h"

namespace orbitfall {

void Symmetric_Gun::ShootBasicBullets(const Node& point, int count) {
    const Vec2 from = Vec2(point.Position()) + Vec2{0, startY};
    const bool isOdd = count % 2;
    if (isOdd) Launch(from, point.Angle());
    for (int pair = 0; pair < count / 2; ++pair) {
        const float out = float(pair) + (isOdd ? 1 : 0.5f), ahead = float(isOdd ? pair + 1 : pair);
        for (const float side : {-1.f, 1.f})
            Launch(from + Vec2{side * out * spacing.x, ahead * spacing.y}, point.Angle() + side * out * deltaAngle);
    }
}

Routine Formation_Gun::ShootBarrels(int count) {
    for (size_t gun = 0; gun < barrel.size(); ++gun) {
        ShootBasicBullets(*barrel[gun], count);
        co_await Seconds(shotRate / float(barrel.size()));
    }
}

void Formation_Gun::Launch(Vec2 from, float angle) {
    constexpr float lifetime = 4;
    Bullet_Object* carrier = FireBullet(from, angle, lifetime);
    Bullet_Formation* formation = carrier ? carrier->node.Get<Bullet_Formation>() : nullptr;
    if (!formation) return;
    carrier->SetThroughShield(throughShield);
    carrier->onDestroy = {*formation, &Bullet_Formation::OnDestroyed};
    formation->CreateBullets({.speed = btlSpeed, .lifetime = lifetime, .force = BulletForceType::Ally}, WingCall());
}

}  // namespace orbitfall
