#include "game/bosses/turnkey/demo_player8.h"

#include <algorithm>

#include "engine/scene/scenes.h"
#include "engine/time/time.h"
#include "game/battle/field/effects.h"
#include "game/bullets/aim.h"
#include "game/framework/base/events.h"
#include "game/framework/base/layers.h"
#include "game/framework/my_physics_2d.h"
#include "game/weapons/saw_attack.h"

namespace orbitfall {

void DemoPlayer8::Created() {
    Listen<EventID::OnSupperUpStart>(*this, &DemoPlayer8::OnSupperUp);
    Listen<EventID::OnSupperUpEnded>(*this, &DemoPlayer8::OnSupperUpEnded);
}

void DemoPlayer8::Shown() {
    sawPhysics->onCollision = {*this, &DemoPlayer8::OnSaw};
    Start(SawAppear());
    Start(ControlMove());
}

// --- the saw

void DemoPlayer8::SetSizeSaw() {
    sawPhysics->SetLayer(MaskOf(EnemyLayer));
    sawRenderer->picture = &Pictures::Get(sawSprites[supper]);
    size = supper ? 2.68f : 2.2f;
}

Routine DemoPlayer8::SawAppear() {
    constexpr float fullSpeed = 600, perFrame = 20;
    sawPlace = node.Position();
    sawParent->MoveUnder(Scenes::Root());
    sawParent->SetLocalScale(0.8f);
    sawParent->Show();
    speedRotate = 0;
    SetSizeSaw();
    while (speedRotate < fullSpeed) {
        speedRotate = Toward(speedRotate, fullSpeed, perFrame);
        co_await NextFrame();
    }
}

void DemoPlayer8::OnSaw(Ref<Node> struck) {
    Obj_Collider* hit = struck ? Obj_Collider::Of(*struck) : nullptr;
    if (!hit || !hit->GetIDamageable()) return;
    if (Node* effect = PoolingManager::GetObject(Effect::Hit, struck->Position() - Vec3{0, 0, 0.4f})) effect->Show();
    Hurt(struck.Get(), FinishingBlow(50, *hit));
}

void DemoPlayer8::Step() {
    DragSaw(*sawParent, sawPlace, node.Position(), {speedSawLerp, size, speedRotate}, Time::StepLength);
    FindAndAttackEnemies();
}

// --- its bolts

void DemoPlayer8::FindAndAttackEnemies() {
    constexpr float damage = 100, shieldDamage = 20;
    const Vec2 from = node.Position();
    bolts.Update(from, checkRange, MaskOf(EnemyLayer), [&](const Ref<Node>& target, float share, Vec2& end) {
        if (HitsShield(from, target, MaskOf(EnemyLayer), shieldDamage, end)) return false;
        if (Obj_Collider* hit = Obj_Collider::Of(*target)) Hurt(target.Get(), share * FinishingBlow(damage, *hit));
        return true;
    });
}

// --- its way

Ref<Node> DemoPlayer8::FindPrey() const {
    constexpr float radius = 20;
    constexpr Box screen{{-5.4f, -9}, {5.4f, 9}};
    return Nearest(Contacts::InCircle(node.Position(), radius, MaskOf(EnemyLayer)), node.Position(), 2 * radius,
                   [&](const Node& found) { return screen.Holds(found.Position()) && CanBeAimedAt(found); });
}

Routine DemoPlayer8::ControlMove() {
    constexpr float near = 2.5f, searchPause = 0.25f, wanderPause = 0.5f;
    Vec2 home{};
    Ref<Node> target;
    double search = Time::Now() + 1, wander = Time::Now() + wanderPause;
    const auto rest = [&] {
        wander = Time::Now() + wanderPause;
        home = MyPhysics2D::GetEllipseRandomizeVector({0, 0}, 2, 0, 0);
    };
    const auto glide = [this](Vec2 to, float distance) {
        const Vec2 here = node.Position();
        node.SetPosition(Mix(here, to, std::clamp(std::max(distance / 3, 1.f) * Time::Delta(), 0.f, 1.f)));
    };
    while (true) {
        const Vec2 here = node.Position();
        if (target && IsThereAndAlive(target)) {
            const Vec2 place = target->Position();
            const float distance = Distance(here, place);
            if (distance > near) glide(place + Normalized(here - place) * near, distance);
        } else if (target) {
            target = nullptr;
            search = Time::Now() + searchPause;
            rest();
        } else {
            if (Time::Now() > wander) {
                if (IsSamePoint(Vec3(here, 0), Vec3(home, 0))) rest();
                else glide(home, Distance(here, home));
            }
            if (Time::Now() > search) target = FindPrey();
        }
        co_await NextFrame();
    }
}

}  // namespace orbitfall
