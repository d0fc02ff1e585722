#include "game/bullets/homing_missile.h"

#include <algorithm>
#include <cmath>

#include "engine/contact/contacts.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/effects.h"
#include "game/bullets/aim.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

void Homing_Missile::Launched() {
    spdLerp = lerpAngle;
    follow = actived = true;
    lifeTime = Time::Now() + bulletInfo.startLifetime;
    timeToLockAngle = Time::Now() + timeToBlock;
    straightUntil = Time::Now() + timeDelay;
}

std::vector<Ref<Node>> Homing_Missile::TargetsAround() const {
    constexpr Box field{{-5.4f, -9.6f}, {5.4f, 9.6f}};
    std::vector<Ref<Node>> found;
    for (Shape& shape : Contacts::InCircle(node.Position(), checkRange, bulletInfo.targetLayer))
        if (field.Holds(shape.node.Position())) found.push_back(shape.node);
    return found;
}

void Homing_Missile::GetRandomTarget() {
    if (timeToCheck > Time::Now()) return;
    timeToCheck = Time::Now() + 1;
    const std::vector<Ref<Node>> found = TargetsAround();
    if (found.empty()) return;
    target = Random::Pick(found);
    if (IsNear()) straightUntil = 1e30;
}

void Homing_Missile::Step() {
    if (!actived || stop) return;
    if (Time::Now() >= lifeTime || !Area().Holds(node.Position())) return End();
    if (!target) GetRandomTarget();
}

void Homing_Missile::Frame() {
    if (actived && !stop) Fly();
}

void Homing_Missile::Advance(float speed) { node.Translate(node.Up() * (speed * Time::Delta())); }

void Homing_Missile::TurnToTarget() {
    const float now = node.Angle(), aim = AngleOf(Vec2(target->Position() - node.Position())) - 90;
    node.SetAngle(now + TurnBetween(now, aim) * std::clamp(spdLerp * Time::Delta(), 0.f, 1.f));
}

bool Homing_Missile::IsNear() const { return Distance(target->Position(), node.Position()) < radiusFree; }

void Homing_Missile::HoldOrSteer() {
    if (Time::Now() < straightUntil) node.SetAngle(bulletInfo.startAngle);
    else if (follow) TurnToTarget();
    if (!IsNear()) return;
    if (isHoming) spdLerp += Frames60();
    else follow = false;
}

void Homing_Missile::Fly() {
    Advance(bulletInfo.startSpeed);
    if (!target || !target->IsActive()) return;
    const bool isOut = isLocked && timeToLockAngle < Time::Now() && Time::Now() >= straightUntil;
    if (!isOut) HoldOrSteer();
}

void Homing_Missile::Touched(Shape& other) {
    if (stop || !MayStrike(other)) return;
    stop = true;
    if (std::exchange(actived, false)) Strike(other.node);
    DestroyedEffect();
    PoolingManager::PoolObject(&node);
}

void Homing_Missile::End() {
    stop = true;
    actived = false;
    onDestroy(node, node.Position());
    DestroyedEffect();
    PoolingManager::PoolObject(&node);
}

void Homing_Missile::DestroyedEffect() {
    if (!BattleView().Holds(node.Position())) return;
    if (Node* effect = PoolingManager::GetObject(Effect::SmallBlast + Random::Int(0, 3), node.Position())) effect->Show();
}

// --- pushed out slowly

void Homing_Missile1::Launched() {
    Homing_Missile::Launched();
    count = 0;
    launch = false;
    spd = 6;
}

void Homing_Missile1::GetRandomTarget() {
    if (count > 1) return;
    Homing_Missile::GetRandomTarget();
    if (target) ++count;
}

void Homing_Missile1::Fly() {
    if (!launch) {
        if (spd > minSlow) {
            spd -= lerpSlow * Frames60();
        } else {
            launch = true;
            spd = bulletInfo.startSpeed;
            timeToLaunch = Time::Now() + timeDelayLaunch;
        }
        return Advance(spd);
    }
    if (Time::Now() <= timeToLaunch) return;
    Advance(spd);
    if (!target || !target->IsActive()) {
        target = {};
        spdLerp = lerpAngle;
        return;
    }
    if (follow && Time::Now() >= straightUntil) spdLerp += addLerpSpd * Time::Delta();
    HoldOrSteer();
}

// --- choosing

void Homing_Missile2::Launched() {
    Homing_Missile::Launched();
    launchAngle = node.Angle();
    timeToCheck = Time::Now() + timeDelay;
}

void Homing_Missile2::GetRandomTarget() {
    if (timeToCheck > Time::Now()) return;
    for (const Ref<Node>& found : TargetsAround()) {
        if ((targetHigh && found->Position().y <= node.Position().y) || !IsWorthAMissile(*found)) continue;
        target = found;
        timeToLockAngle = Time::Now() + timeToBlock;
        return;
    }
}

bool Homing_Missile2::HasTarget() {
    if (target && target->IsActive()) return true;
    if (isHoming) target = {};
    return false;
}

bool Homing_Missile2::MaySteer() const {
    if (isLocked && timeToLockAngle < Time::Now()) return false;
    return maxLerpValue <= 0 || std::fabs(TurnBetween(launchAngle, node.Angle())) < maxLerpValue;
}

void Homing_Missile2::Fly() {
    Advance(bulletInfo.startSpeed);
    if (!HasTarget() || !MaySteer()) return;
    TurnToTarget();
    if (isHoming && IsNear()) spdLerp += Frames60();
}

void Homing_Missile3::Launched() {
    Homing_Missile2::Launched();
    const float drift = Random::Float(timeDelayMin, timeDelayMax);
    spdLerp = 1;
    deltaSlow = 0.1f / (drift * drift);
    timeToCheck = Time::Now() + drift + 0.2;
    speedMove = 1.5f * bulletInfo.startSpeed;
}

void Homing_Missile3::Fly() {
    Advance(speedMove);
    if (Time::Now() <= timeToCheck) {
        speedMove *= 1 - std::clamp(Time::Scale() * deltaSlow, 0.f, 1.f);
        return;
    }
    const auto nearer = [](float& value, float goal, float share) {
        if (value < goal) value += (goal - value) * std::clamp(share, 0.f, 1.f);
    };
    nearer(speedMove, bulletInfo.startSpeed, 10 * Time::Delta());
    if (!HasTarget()) return;
    if (MaySteer()) {
        TurnToTarget();
        if (isHoming && IsNear()) {
            spdLerp += Frames60();
            return;
        }
    }
    nearer(spdLerp, lerpAngle, Time::Delta() * speedMove * 0.1f);
}

}  // namespace orbitfall
