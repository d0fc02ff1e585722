#include "game/bosses/boss_hazards.h"

#include <algorithm>
#include <cmath>

#include "engine/contact/contacts.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/bullets/bullet.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/data/game_mode.h"
#include "game/framework/base/layers.h"
#include "game/framework/base/triangulator.h"
#include "game/framework/pooling_manager.h"

namespace orbitfall {

// --- the beam

void Laser::Shown() {
    laser->Enable(pointA && pointB);
    if (pointA && pointB) Start(TurnOnAndOff());
}

Routine Laser::TurnOnAndOff() {
    for (;;) {
        co_await Seconds(timeOn);
        laserActived = false;
        co_await Seconds(timeOff);
        laserActived = true;
    }
}

void Laser::Frame() {
    if (laserActived && pointA && pointB) laser->points = {pointA->Position(), pointB->Position()};
    else laser->points.clear();
}

void Laser::Step() {
    const float width = size * laser->widthFactor / maxScale;
    constexpr float harmless = 0.2f;
    if (!laserActived || !pointA || !pointB || width <= harmless) return;
    const Vec2 from = pointA->Position(), way = Vec2(pointB->Position()) - from;
    const float angle = Length(way) > 0 ? std::atan2(way.y, way.x) * 57.29578f - 90 : -90;
    for (Shape& struck : Contacts::InBox(from + way * 0.5f, {width, Length(way)}, angle, targetLayer))
        return void(Hurt(&struck.node, Enemy_Get_Datas::GetDamage(dmg)));
}

// --- what comes by itself

Routine ZoneSpawnBullets::Rain() {
    const std::vector<Triangulator::Triangle> pieces = Triangulator::Triangulate(area);
    for (co_await Seconds(1);; co_await Seconds(0.01f))
        if (Node* fallen = PoolingManager::GetObject(idBlt, Triangulator::GetRandomPoint(pieces))) fallen->Show();
}

void GetGunChild::Shown() {
    if (gun) return;
    Node* mounted = PoolingManager::GetObject(idChild, point->Position());
    if (!mounted) return;
    mounted->PutUnder(*point, {0, 0, 0});
    mounted->Show();
    gun = *mounted;
    if (IAlive* alive = mounted->Get<IAlive>()) alive->SetDieCallback({*this, &GetGunChild::OnLost});
}

void MoveToPath::Frame() {
    const float step = speed * Time::Delta();
    const Vec2 place = node.Position(), start = path.At(0), way = start - place;
    constexpr float near = 0.05f;
    if (!isThere && Length(way) > near)
        return node.SetPosition(Vec3(place + way * std::min(1.f, step / Length(way)), GameLayer::layerEnemy));
    dstTravelled = isThere ? dstTravelled + step : 0;
    isThere = true;
    node.SetPosition(Vec3(path.At(dstTravelled, endOfPathInstruction), GameLayer::layerBullet));
}

// --- bodies and rings

static void StrikeLayers(const Shape& other, unsigned layers, float damage) {
    if (layers & MaskOf(Layer(other.node.layer))) Hurt(&other.node, Enemy_Get_Datas::GetDamage(damage));
}

void Boss_BodyPhysics::Strike(const Shape& other, float damage) const { StrikeLayers(other, layerMask, damage); }
void Boss_BodyPhysics::Left(Shape& other) {
    if (isFirstTrigger) Strike(other, dmgFirst);
}
void Boss_BodyPhysics::OnDefeat() { node.Get<Shape>()->Enable(false); }

void Circle_ScaleOut::Shown() {
    node.SetLocalAngle(float(Random::Int(0, 360)));
    rotateScript->SetSpeed(Random::Int(0, 2) ? 1.f : -1.f);
    speed = speedScale;
    node.SetLocalScale(scaleValue = startScale);
}

void Circle_ScaleOut::Late() {
    if (scaleValue == endScale) return PoolingManager::PoolObject(&node);
    const float step = speed * Time::Delta(), way = endScale - scaleValue;
    scaleValue = std::fabs(way) <= step ? endScale : scaleValue + std::copysign(step, way);
    speed -= speed > 15 ? 0.6f : speed > 10 ? 0.2f : 0;
    node.SetLocalScale(scaleValue);
}

void Circle_ScaleOut::Touching(Shape& other) { StrikeLayers(other, layerMask, damage); }

// --- bursts

bool GunBurstBase::IsDue() const { return node.IsActive() && Random::Float(0, 100) < burstRatePercentage; }

Routine GunBurstWithCircle::FireRings(Vec3 pos) {
    const DataAttackAutoCircle& data = dataBullet;
    for (int turn = 0; turn < data.tNumber; ++turn) {
        for (int ring = 0; ring < data.bNumber; ++ring) {
            const float start = (Random::Int(0, 10) < 5 ? data.rotation : -data.rotation) + float(Random::Int(0, 15));
            for (int i = 0; i < data.numberOnShot; ++i) {
                const float angle = start + data.arcRange / float(data.numberOnShot) * float(i);
                Shot shot{.bullet = data.idBullet, .from = Vec2(pos) + Turned(Vec2{0, data.radius}, angle), .angle = angle,
                          .speed = data.spdBullet, .lifetime = data.lifetimeBullet, .force = BulletForceType::Ally, .targets = targetLayer};
                shot.onCollision = {*this, &GunBurstWithCircle::OnBulletCollided};
                Fire(shot);
                if (data.dRate > 0) co_await Seconds(data.dRate);
            }
            if (data.bRate > 0) co_await Seconds(data.bRate);
        }
        if (data.tRate > 0) co_await Seconds(data.tRate);
    }
}

void GunBurstWithCircle::OnBulletCollided(Ref<Node> struck, Vec3 pos) {
    dataBullet.onDestroy(pos);
    Hurt(struck.Get(), dataBullet.damageBullet);
}

void GunBurstWithPoision::OnSpawnPoisionZone(Vec3 pos) {
    if (!IsDue()) return;
    if (Node* zone = PoolingManager::GetObject(idPoisionZone, pos)) zone->Show();
}

}  // namespace orbitfall
