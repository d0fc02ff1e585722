#include "game/bullets/ship_bullets.h"

#include <algorithm>
#include <cmath>

#include "engine/time/time.h"
#include "game/bullets/aim.h"

namespace orbitfall {

// --- Picket

void Bullet_Player3::Launched() {
    Bullet_Linearly::Launched();
    if (Shape* shape = node.Get<Shape>()) shape->mask = bulletInfo.targetLayer;  // contacts count until it darts
    stateBullet = Gathering;
    timeToCheck = Time::Now() + timeToCheckTarget;
    targetPoint = target ? target->Position() : node.Position();
    target = {};
}

void Bullet_Player3::Frame() {
    if (!IsFlying()) return;
    constexpr Vec2 field{10.8f, 24};
    const bool isOver = Time::Now() > timeToCheck;
    if (stateBullet == Flying) return FlyOn(rootBltSpd);
    if (stateBullet == Gathering) {
        if (!isOver) return node.SetPosition(Toward(Vec2(node.Position()), targetPoint, 10 * Time::Delta()));
        stateBullet = Aiming;
        timeToCheck = Time::Now() + 0.3;
    } else if (isOver) {
        stateBullet = Flying;
        SetHeading(node.Angle());
        LookAheadFrom(true);
    } else {
        const bool isAiming = bool(target);
        const float aim = isAiming ? AngleOf(Vec2(target->Position() - node.Position())) - 90 : 0;
        node.SetAngle(node.Angle() + TurnBetween(node.Angle(), aim) * std::clamp((isAiming ? 26 : 12) * Time::Delta(), 0.f, 1.f));
        if (!isAiming) target = Nearest(Contacts::InBox({0, 0}, field, 0, bulletInfo.targetLayer), node.Position(), 1e9f, IsWorthAMissile);
    }
}

// --- Triad

void Bullet_SineWave::Launched() {
    Bullet_Touch::Launched();
    speed = bulletInfo.startSpeed;
    m_height = bulletInfo.startAngle != 0 ? height / std::fabs(bulletInfo.startAngle) : 0;
    last = node.Position();
    pivot = last.x;
    timePeriod = 6 / (speed != 0 ? speed : 0.01f);  // below 0 it falls, and does not swing
    timeSinceStart = startTime = timePeriod * (bulletInfo.startAngle > 0 ? 0.5f : 1);
    node.SetAngle(0);
}

void Bullet_SineWave::Frame() {
    if (collided) return;
    const float turn = 2 * Pi / timePeriod;
    node.SetPosition(Vec2{pivot + m_height * std::sin(turn * timeSinceStart), node.Position().y + speed * Time::Delta()});
    if (timeSinceStart < startTime + bulletInfo.startLifetime * timePeriod) timeSinceStart += Time::Delta();
    const Vec2 from = std::exchange(last, node.Position());
    for (const LineHit& hit : Contacts::OnLine(from, last, bulletInfo.targetLayer))
        if (MayStrike(*hit.shape)) {
            node.SetPosition(hit.place);
            return Touched(*hit.shape);
        }
}

// --- Dirk

void Bullet_Player7::Launched() {
    Bullet_Linearly::Launched();
    way = 1;
}

void Bullet_Player7::SetBulletPlayer(Vec2 newPlace) {
    from = node.Position();
    place = newPlace;
    way = 0;
}

void Bullet_Player7::Frame() {
    if (!IsFlying() || Time::Delta() <= 0) return;
    if (way == 1) return FlyOn(rootBltSpd);
    way = std::min(way + bulletInfo.startSpeed * 0.0045f * Frames60(), 1.f);
    const float left = 1 - way;
    const Vec2 next = from * (left * left * left + 3 * left * left * way) + (place + Vec2{0, 1.5f}) * (3 * left * way * way)
        + (place + Vec2{0, 4}) * (way * way * way);
    node.SetAngle(way < 1 ? AngleOf(next - Vec2(node.Position())) - 90 : 0);
    FlyTo(next);
}

// --- Petrel

void Bullet_Wind::Launched() {
    Bullet_Touch::Launched();
    listEnemies.clear();
    UpdateBulletState();
}

void Bullet_Wind::UpdateBulletState() {
    const int left = targetMaxCount - int(listEnemies.size());
    bltRenderer->look.tint.a = left > 0 ? float(left) / float(targetMaxCount) : 0.1f;
}

void Bullet_Wind::Frame() { node.Translate(node.Up() * (bulletInfo.startSpeed * Time::Delta())); }

void Bullet_Wind::Touched(Shape& other) {
    if (collided || !MayStrike(other) || std::find(listEnemies.begin(), listEnemies.end(), &other.node) != listEnemies.end()) return;
    listEnemies.push_back(other.node);
    collided = int(listEnemies.size()) >= targetMaxCount;
    UpdateBulletState();
    Strike(other.node);
    if (!collided) return;
    onCollision = {};
    End();
}

}  // namespace orbitfall
