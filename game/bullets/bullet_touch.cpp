#include "game/bullets/bullet_touch.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/clips.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/effects.h"
#include "game/bullets/aim.h"
#include "game/framework/base/layers.h"
#include "game/framework/my_physics_2d.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

void Bullet_Touch::Launched() {
    border.min.y = std::min(border.min.y, BattleView().min.y - 3);
    collided = false;
    throughShield = igroneShieldCollider;
}

void Bullet_Touch::Step() {
    if (!border.Holds(node.Position())) End();
}

void Bullet_Touch::End() {
    std::exchange(onDestroy, {})(node, node.Position());
    PoolingManager::PoolObject(&node);
}

void Bullet_Touch::Touched(Shape& other) {
    if (collided || !MayStrike(other)) return;
    const Ref<Node> struck = other.node;
    collided = true;
    Strike(struck);
    onCollision = {};
    if (Node* effect = PoolingManager::GetObject(fxDestroyIndex, node.Position())) {
        if (leavesMark && struck && struck->IsActive()) effect->PutUnder(*struck), effect->SetPosition(node.Position());
        effect->Show();
    }
    PoolingManager::PoolObject(&node);
}

// --- weaving

void Bullet_Sine::Launched() {
    Bullet_Touch::Launched();
    pos = node.Position();
    axis = node.Right();
    lifeTime = 0;
}

void Bullet_Sine::Frame() {
    if (collided) return;
    lifeTime += Time::Delta();
    pos += node.Up() * (MoveSpeed * Time::Delta());
    node.SetPosition(pos + axis * (std::sin(lifeTime * frequency) * magnitude * (startsLeft ? -1.f : 1.f)));
}

void Bullet_MissileSine::Launched() {
    Bullet_Sine::Launched();
    MoveSpeed = bulletInfo.startSpeed;
    frequency = float(Random::Int(5, 10));
    if (Random::Int(0, 10) >= 5) frequency = -frequency;
}

// --- to a place

void Bullet_MoveToTarget::Launched() {
    Bullet_Touch::Launched();
    position = target ? Vec2(target->Position()) : Vec2{float(Random::Int(-4, 4)), float(Random::Int(-3, 6))};
    if (!target) node.SetAngle(AngleOf(position - Vec2(node.Position())) - 90);
}

void Bullet_MoveToTarget::Frame() {
    if (target) position = target->Position();
    node.SetPosition(Toward(Vec2(node.Position()), position, bulletInfo.startSpeed * Time::Delta()));
    if (Distance(node.Position(), position) < 0.1f) Arrive(target);
}

void Bullet_MoveToTarget::Touched(Shape& other) {
    if (bulletInfo.targetLayer >> other.node.layer & 1) Arrive(other.node);
}

void Bullet_MoveToTarget::Arrive(const Ref<Node>& struck) {
    if (std::exchange(collided, true)) return;
    if (onCollision) std::exchange(onCollision, {})(Ref<Node>(), node.Position());
    else Strike(struck);
    PoolingManager::PoolObject(&node);
}

void Bullet_EMP::Frame() {
    node.SetPosition(Toward(Vec2(node.Position()), destroyPosition, bulletInfo.startSpeed * Time::Delta()));
    if (Distance(node.Position(), destroyPosition) > 1e-5f) return;
    std::exchange(onDestroy, {})(node, node.Position());
    PoolingManager::PoolObject(&node);
}

void Bullet_Flower::Launched() {
    Bullet_Touch::Launched();
    targetPosition = {};
    if (target) {
        const Vec2 from = node.Position(), to = target->Position();
        const int share = Random::Int(minRandomDist, maxRandomDist);
        const auto shift = [](float least, float most) { const float size = Random::Float(least, most); return Random::Int(0, 2)
            ? size : -size; };
        targetPosition = from + (to - from) * (float(share) / float(maxRandomDist));
        targetPosition.x += shift(leastShift.x, mostShift.x);
        targetPosition.y += shift(leastShift.y, mostShift.y);
    }
    node.Show();
    Start(Attack());
}

Routine Bullet_Flower::Attack() {
    while (Distance(node.Position(), targetPosition) > 0.1f) {
        const Vec2 now = node.Position();
        node.SetPosition(now + (targetPosition - now) * std::clamp(bulletInfo.startSpeed * Time::Delta(), 0.f, 1.f));
        co_await NextFrame();
    }
    anim->Play("Attack");
}

// --- in hops

void Bullet_Routed::Launched() {
    Bullet_Touch::Launched();
    node.Show();
    Start(MoveBullet());
}

Routine Bullet_Jump::MoveBullet() {
    while (true) {
        const Vec2 goal = Vec2(node.Position()) + node.Right() * jumpDistance;
        for (float pace = speed; Distance(node.Position(), goal) > 1e-4f; pace = std::max(minSpeed, pace - delta * Frames60())) {
            node.SetPosition(Toward(Vec2(node.Position()), goal, pace * Time::Delta()));
            co_await NextFrame();
        }
        co_await Seconds(delayJump);
        for (const float side : {45.f, 135.f})
            if (isSpawnChilds)
                Fire({.bullet = idChild, .from = node.Position(), .angle = node.Angle() + side, .speed = 6, .damage = damage,
                      .lifetime = 5, .targets = bulletInfo.targetLayer});
    }
}

Routine Bullet_Jump1::MoveBullet() {
    const float jumpTime = std::max(bulletInfo.startSpeed / multiplier, Time::FrameLength);
    while (true) {
        const Vec2 start = node.Position(), way = node.Right() * jumpDistance;
        for (float clock = 0; clock < jumpTime;) {
            co_await NextFrame();
            clock += Time::Delta();
            node.SetPosition(start + way * std::clamp(Eased(ease, std::min(clock / jumpTime, 1.f)), 0.f, 1.f));
        }
        co_await Seconds(delayTime);
    }
}

void Bullet_JumpCheckAuto::Created() { border = {{-11, std::min(-20.f, BattleView().min.y - 8)}, {11, 15}}; }

Routine Bullet_JumpCheckAuto::MoveBullet() {
    int searches = 0;
    for (int pair = 0;; ++pair) {
        float pace = 0;
        for (const int hop : {0, 1}) {
            if (animator) animator->Play(hop ? "Jump2" : "Jump");
            if (hop == 0 && pair > 0) co_await Seconds(0.1f);
            const Vec2 goal = Vec2(node.Position()) + node.Up() * (hop == 0 && pair > 0 ? 4.f : 2.f);
            while (Distance(node.Position(), goal) > 0.01f) {
                node.SetPosition(Toward(Vec2(node.Position()), goal, pace * Time::Delta()));
                pace = hop ? std::max(pace - 2 * Frames60(), 2.f) : std::min(pace + Frames60(), bulletInfo.startSpeed);
                co_await NextFrame();
            }
        }
        if (searches > 2 || node.Position().y >= 9.6f) {
            co_await Seconds(0.35f);
            continue;
        }
        const Ref<Node> enemy = GetEnemy();
        if (enemy) ++searches;
        for (const double end = Time::Now() + (pair ? 0.6 : 1); Time::Now() < end;) {
            const float aim = enemy ? AngleOf(Vec2(enemy->Position() - node.Position())) - 90 : 0;
            node.SetAngle(node.Angle() + TurnBetween(node.Angle(), aim) * std::clamp(0.3f * Frames60(), 0.f, 1.f));
            node.Translate(node.Up() * (0.01f * Frames60()));
            co_await NextFrame();
        }
    }
}

Ref<Node> Bullet_JumpCheckAuto::GetEnemy() const {
    return Nearest(Contacts::InCircle(node.Position(), 20, bulletInfo.targetLayer), node.Position(), 21, CanBeAimedAt);
}

// --- from wall to wall

Routine Bullet_Reflex1::MoveBullet() {
    const std::vector<Vec3> path = MyPhysics2D::GetReflexPoints(node.Position(), node.Angle(), maxReflexCount, 9.6f);
    if (path.size() < 2) co_return;
    for (size_t i = 1; i < path.size(); ++i) {
        const Vec2 next = path[i];
        node.SetAngle(AngleOf(next - Vec2(node.Position())));
        while (Distance(node.Position(), next) > 1e-4f) {
            node.SetPosition(Toward(Vec2(node.Position()), next, bulletInfo.startSpeed * Time::Delta()));
            co_await NextFrame();
        }
    }
    while (true) {
        node.Translate(node.Right() * (bulletInfo.startSpeed * Time::Delta()));
        co_await NextFrame();
    }
}

// --- to one target only

void Rocket_No_Attack::Launched() {
    spdLerp = lerpAngle;
    launchAngle = node.Angle();
    lifeTime = Time::Now() + bulletInfo.startLifetime;
}

void Rocket_No_Attack::Frame() {
    node.Translate(node.Up() * (bulletInfo.startSpeed * Time::Delta()));
    if (!target) return;
    if (!target->IsActive()) {
        if (isHoming) target = {};
        return;
    }
    const Vec2 way = Vec2(target->Position() - node.Position());
    if (!isLocked && (maxLerpValue <= 0 || std::fabs(TurnBetween(launchAngle, node.Angle())) < maxLerpValue)) {
        node.SetAngle(node.Angle() + TurnBetween(node.Angle(), AngleOf(way) - 90) * std::clamp(spdLerp * Time::Delta(), 0.f, 1.f));
        if (isHoming && Length(way) < radiusFree) spdLerp += Frames60();
    }
    if (Length(way) >= 0.1f) return;
    Strike(target);
    Burst();
    PoolingManager::PoolObject(&node);
}

void Rocket_No_Attack::Step() {
    if (Time::Now() < lifeTime) return;
    onDestroy(node, node.Position());
    if (BattleView().Holds(node.Position())) Burst();
    PoolingManager::PoolObject(&node);
}

void Rocket_No_Attack::Burst() {
    if (Node* blast = PoolingManager::GetObject(Effect::SmallBlast + Random::Int(0, 3), node.Position())) blast->Show();
}

}  // namespace orbitfall
