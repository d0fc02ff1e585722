#include "game/bullets/bullet_linearly.h"

#include <algorithm>
#include <cmath>

#include "engine/contact/contacts.h"
#include "engine/time/time.h"
#include "game/framework/base/layers.h"
#include "game/ui/screen/camera_scaler.h"
#include "game/ui/screen/safe_area.h"

namespace orbitfall {

void Bullet_Linearly::SetHeading(float angle) { velocityVector = {std::cos(Radians(angle + 90)), std::sin(Radians(angle + 90))}; }

void Bullet_Linearly::LookAheadFrom(bool isFast) {
    linecastOn = isFast;
    if (Shape* shape = isFast ? node.Get<Shape>() : nullptr) shape->mask = 0;
}

void Bullet_Linearly::Launched() {
    border.min.y = std::min(border.min.y, BattleView().min.y - 3);
    multiplier = 1;
    behind = 0;
    rootBltSpd = bulletInfo.startSpeed;
    LookAheadFrom(fixedOnLinecast || (rootBltSpd > 20 && !offLinecastMode));
    SetHeading(bulletInfo.startAngle);
    if (bodyOffNow) bodyOffNow->Show();
    actived = true;
    stop = false;
    lifeTime = Time::Now() + bulletInfo.startLifetime;
    timeToStart = Time::Now() + delayStartTime;
}

void Bullet_Linearly::SetStaticBullet() {
    stop = actived = true;
    lifeTime = 1e30;
}

void Bullet_Linearly::SetDelay(float delay, AllClipName sound) {
    playSFX = false;
    soundActive = sound;
    node.Hide();
    Cancel(&Bullet_Linearly::Active);
    After(delay, &Bullet_Linearly::Active);
}

bool Bullet_Linearly::HasSetOff() {
    if (!playSFX) {
        playSFX = true;
        if (soundActive != AllClipName::None) AudioManager::PlayOneShot(soundActive);
    }
    return !stop && Time::Now() > timeToStart;
}

void Bullet_Linearly::Frame() {
    if (HasSetOff()) FlyOn(multiplier * rootBltSpd);
}

void Bullet_Linearly::FlyOn(float speed) {
    FlyTo(Vec2(node.Position()) + velocityVector * (speed * (Time::Delta() + behind)));
}

void Bullet_Linearly::FlyTo(Vec2 end) {
    if (linecastOn) {
        behind = 0;
        if (Shape* hit = LookAhead(end); hit && actived) {
            OnCollide(*hit);
            if (endsAtOnce) return Pool();
            if (!throughAll) return CallPool();
        }
    }
    node.SetPosition(end);
}

Shape* Bullet_Linearly::LookAhead(Vec2& end) const {
    const Vec2 from = node.Position(), way = end - from;
    const float length = Length(way);
    if (length < 1e-5f) return nullptr;
    for (const Vec2 point : checkPoints) {
        const Vec2 start = node.ToWorld(point), reach = way * std::max(1.f, pointRadius / length);
        for (const LineHit& hit : Contacts::OnLine(start, start + reach, bulletInfo.targetLayer)) {
            if (&hit.shape->node == &node || !MayStrike(*hit.shape)) continue;
            if (!throughAll) end = hit.place - (start - from);
            return hit.shape.Get();
        }
    }
    return nullptr;
}

void Bullet_Linearly::Touched(Shape& other) {
    if (stop || !MayStrike(other)) return;
    OnCollide(other);
    if (!throughAll) CallPool();
}

void Bullet_Linearly::OnCollide(Shape& hit) {
    if (!actived) return;
    const Ref<Node> struck = hit.node;
    if (idDestroyEfx > 0)
        if (Node* effect = PoolingManager::GetObject(idDestroyEfx, node.Position() - Vec3{0, 0, 0.5f})) effect->Show();
    if (!throughAll) actived = false;
    Strike(struck);
    if (!throughAll) onCollision = {};
}

bool Bullet_Linearly::IsOver() const { return Time::Now() >= lifeTime || !border.Holds(node.Position()); }

void Bullet_Linearly::Step() {
    if (stop || !IsOver()) return;
    stop = true;
    OnDestroyed();
}

void Bullet_Linearly::OnDestroyed() {
    std::exchange(onDestroy, {})(node, node.Position());
    CallPool();
}

void Bullet_Linearly::CallPool() {
    if (delayPool == 0) return Pool();
    if (bodyOffNow) bodyOffNow->Hide();
    if (!IsPending(&Bullet_Linearly::Pool)) After(delayPool, &Bullet_Linearly::Pool);
}

void Bullet_Linearly::Pool() {
    stop = true;
    PoolingManager::PoolObject(&node);
}

// --- other ways to fly

void Bullet_SpeedUp::Frame() {
    Bullet_Linearly::Frame();
    if (IsFlying()) rootBltSpd = std::min(maxSpeed, rootBltSpd + delta * Time::Delta());
}

void Bullet_SlowDown::Launched() {
    Bullet_Linearly::Launched();
    slowEnded = false;
    slowDelta = startSlowDelta;
}

void Bullet_SlowDown::Step() {
    if (!IsFlying()) return;
    if (Time::Now() >= lifeTime) return OnDestroyed();
    rootBltSpd = std::max(minSpeed, rootBltSpd - slowDelta * Time::Delta());
    slowDelta = std::max(minSlowDelta, slowDelta - addSlowDelta);
    if (!slowEnded && rootBltSpd <= minSpeed) slowEnded = true, lifeTime = Time::Now() + betaLifetime;
    if (IsOver()) OnDestroyed();
}

void Bullet_Ball::Launched() {
    Bullet_Linearly::Launched();
    slowDelta = startSlowDelta;
}

void Bullet_Ball::Step() {
    if (!IsFlying()) return;
    rootBltSpd -= slowDelta * Time::Delta();
    const bool isReturning = bulletInfo.startSpeed * rootBltSpd < 0;
    if (isReturning) slowDelta = std::max(minSlowDelta, slowDelta - addSlowDelta);
    if (IsOver()) OnDestroyed();
}

void Bullet_Ball2::Shown() {
    reverse = false;
    if (bulletControl) bulletControl->Enable(false);
}

void Bullet_Ball2::Step() {
    if (!IsFlying()) return;
    if (!reverse && node.Position().y < SafeArea::bot()) {
        reverse = true;
        rootBltSpd = -rootBltSpd;
        if (bulletControl) bulletControl->Enable();
    }
    if (IsOver()) OnDestroyed();
}

void Bullet_Drop::Launched() {
    Bullet_Linearly::Launched();
    add = add2 = 1;
    launchedAt = Time::Now();
}

void Bullet_Drop::Step() {
    rootBltSpd += float(Time::Now() - launchedAt) * add * Time::Delta();
    add += 0.5f * Time::Delta();
    add2 += 0.5f;
    float& heading = bulletInfo.startAngle;
    heading += TurnBetween(heading, -180) * std::clamp(add2 * Time::Delta(), 0.f, 1.f);
    node.SetAngle(heading);
    SetHeading(heading);
    Bullet_Linearly::Step();
}

void Bullet_DropDown::Launched() {
    Bullet_Linearly::Launched();
    stateBullet = 0;
    timeToDrop = Time::Now() + timeDeploy;
}

void Bullet_DropDown::Step() {
    if (!IsFlying()) return;
    if (stateBullet < 2 && Time::Now() >= timeToDrop) {
        if (stateBullet++ == 0) {
            rootBltSpd = 0;
            timeToDrop = Time::Now() + timeDropDelay;
        } else {
            velocityVector = {0, -1};
            rootBltSpd = bulletInfo.startSpeed * multipleSpdDrop;
        }
    }
    if (IsOver()) OnDestroyed();
}

Bullet_Rocket::Bullet_Rocket() {
    border.min.y = -30;
    idDestroyEfx = 0;
}

void Bullet_Rocket::Launched() {
    Bullet_Linearly::Launched();
    cruiseSpeed = rootBltSpd;
    LookAheadFrom(cruiseSpeed >= 12);
    if (fixedStartSpeed > 0) rootBltSpd = fixedStartSpeed;
    launch = false;
}

void Bullet_Rocket::Frame() {
    if (IsFlying()) {
        if (!launch) {
            rootBltSpd = std::max(minSpd, rootBltSpd - deltaLerp * Frames60());
            if (rootBltSpd == minSpd) {
                launch = true;
                timeToLaunch = Time::Now() + timeDelayLaunch;
                if (drop) velocityVector = {0, -1};
            }
        } else if (Time::Now() > timeToLaunch) {
            rootBltSpd += (cruiseSpeed - rootBltSpd) * std::clamp(betaLerp * Time::Delta(), 0.f, 1.f);
        }
    }
    Bullet_Linearly::Frame();
}

}  // namespace orbitfall
