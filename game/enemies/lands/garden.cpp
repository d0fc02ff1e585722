#include "game/enemies/lands/garden.h"

#include "engine/motion/glide.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/bullets/bullets.h"
#include "game/enemies/enemy_sub.h"

namespace orbitfall {

// --- artichoke

void Artichoke::Wear(int count) {
    constexpr float hard = 900;  // a tenth of the damage
    layers = count;
    node.Get<Enemy_Health>()->armor = count ? hard : 0;
    Gun().gun->gunType = count ? Gun_Attack::GunType::None : Gun_Attack::GunType::Sync;
    art->SetLocalScale(0.88f + 0.04f * float(count));
}

void Artichoke::OnHit() {
    constexpr float layerHealth = 0.015f;
    const IHealth& health = *node.Get<IHealth>();
    if (layers == 0 || health.GetCurrentHealth() > health.GetStartHealth() * (1 - layerHealth * float(4 - layers))) return;
    Wear(layers - 1);
    leaves->Play();
}

// --- mole

void Mole::Shown() {
    Enemy_Shell::Shown();
    mole->Hide();
    Start(Live());
}

Routine Mole::Live() {
    constexpr float up = 0.22f;
    const float radius = node.Get<Shape>()->Radius();
    node.Get<Shape>()->SetCircle(radius);
    for (float x = Random::Int(0, 2) ? aside : -aside;; x = -x) {
        co_await Seconds(1.3f);
        node.Get<Shape>()->SetCircle(radius, {x, 0.1f});
        mole->SetLocalPosition(Vec2{x, -0.1f});
        mole->Show();
        co_await GlideTo(*mole, Vec3(x, up, mole->LocalPosition().z), 0.25f);
        Open();
        Cue();
        co_await Seconds(2);
        Shut();
        co_await GlideTo(*mole, Vec3(x, -0.1f, mole->LocalPosition().z), 0.2f);
        mole->Hide();
    }
}

// --- dandelion

void Dandelion::Shown() {
    left = int(seeds.size());
    for (const Ref<Node>& seed : seeds) seed->Show();
    lastFreed = Time::Now();
}

void Dandelion::OnHit() {
    constexpr double rest = 0.5;
    if (Time::Now() > lastFreed + rest) Free();
}

void Dandelion::Frame() {
    if (IsIn() && Time::Now() > lastFreed + 1) Free();
}

void Dandelion::Free() {
    if (left == 0 || node.Position().y < 0 || node.Get<Enemy_Stun>()->IsStunned()) return;
    lastFreed = Time::Now();
    Node& seed = *seeds[size_t(--left)];
    seed.Hide();
    Fire({.bullet = EnemyBullet::Seeker, .from = seed.Position(), .angle = seed.Angle(), .speed = 3.2f,
          .damage = Enemy_Get_Datas::GetDamage(700), .target = Ship()});
    if (left == 0) Start(Dive());
}

Routine Dandelion::Dive() {
    Movement().StopMove();
    co_await Tremble(node, 0.7f);
    Movement().FlyOff(-90, 9);
}

}  // namespace orbitfall
