#include "game/enemies/beams.h"

#include <cmath>

#include "engine/contact/contacts.h"
#include "engine/motion/glide.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/bullets/bullet.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/enemies/enemy_look_at_player.h"
#include "game/framework/base/layers.h"

namespace orbitfall {

void BossLaser::Created() { initialBeamOffset = Random::Float(0, 5); }

void BossLaser::Frame() {
    if (AnimateUV) Slide();
    Raycast();
}

void BossLaser::Slide() {
    animateUVTime += Time::Delta();
    if (animateUVTime > 1) animateUVTime = 0;
    lineRenderer->shift = (initialBeamOffset + animateUVTime * UVTime) * lineRenderer->repeat;
}

bool BossLaser::Stops(const Shape& met) const { return met.node.tag == ShieldTag && &met.node != node.Parent(); }

void BossLaser::Raycast() {
    const Vec2 from = node.Position(), way = node.Right();
    bool isStopped = false;
    beamLength = MaxBeamLength;
    for (const LineHit& hit : Contacts::OnLine(from, from + way * MaxBeamLength, layerMask)) {
        const bool isShield = Stops(*hit.shape);
        Obj_Collider* box = !isShield && impactCallback ? Obj_Collider::Of(hit.shape->node) : nullptr;
        if (!isShield && !(box && box->GetIDamageable())) continue;
        isStopped = isShield || !Through;
        if (isStopped) beamLength = hit.distance;
        if (!isShield) impactCallback(hit.shape->node);
        break;
    }
    const Vec2 end = from + way * beamLength;
    lineRenderer->points = {from, end};
    Put(rayMuzzle, from);
    Put(rayImpact, end);
    if (rayImpact) rayImpact->Show(isStopped);
}

void BossLaser::Put(const Ref<Node>& light, Vec2 at) {
    if (!light) return;
    light->SetPosition(at);
    light->Show();
}

void BossLaser::Step() {
    lineRenderer->widthFactor = beamSize;
    if (beamSize <= 0.1f) return;
    const Node& from = plasmaPoint ? *plasmaPoint : node;
    const Vec2 size{beamLength > 0 ? beamLength : MaxBeamLength, beamSize * sizeMult};
    const ShapesFound struck = Contacts::InBox(Vec2(from.Position()) + from.Right() * (size.x / 2), size, from.Angle(), targetLayer);
    if (Shape* first = struck.First()) OnLaserCollided(first->node);
}

void BossLaser::OnLaserCollided(Node& struck) { Hurt(&struck, Enemy_Get_Datas::GetDamage(dmg)); }

void BossLaser::Hidden() {
    lineRenderer->points.clear();
    for (const Ref<Node>& light : {rayImpact, rayMuzzle})
        if (light) light->Hide();
}

void Physics_Laser1::Frame() {
    if (size.x <= 0 || size.y <= 0) return;
    const Node& from = plasmaPoint ? *plasmaPoint : node;
    const Vec2 way = from.Up() * std::copysign(size.y / 2, from.Scale().y);
    for (int count = frames.Take(); count-- > 0;)
        for (Shape& struck : Contacts::InBox(Vec2(from.Position()) + way, size, from.Angle(), layerMask)) OnLaserCollided(struck.node);
}

void Physics_Laser1::OnLaserCollided(Node& struck) {
    IBullet* bullet = struck.Get<IBullet>();
    if (bullet && bullet->GetBulletForce() == BulletForceType::Enemy) bullet->Revoke();
    Obj_Collider* box = Obj_Collider::Of(struck);
    if (damager.damage != 0 && box && box->GetIHealth()) Hurt(&struck, damager);
}

void Beam_Attack::Step() {
    Gun_Attack::Step();
    if (!isStunned || !(aim->node.IsShown() || beam->node.IsShown())) return;
    PutOut();
    HoldStill(false);
}

void Beam_Attack::PutOut() {
    StopRoutines();
    beam->node.Hide();
    aim->node.Hide();
}

Routine Beam_Attack::Burn() {
    constexpr float width = 3, opening = 0.12f;
    HoldStill(true);
    aim->node.Show();
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot24);
    co_await Seconds(timeAim);
    aim->node.Hide();
    beam->beamSize = 0;
    beam->node.Show();
    AudioManager::PlayOneShot(AllClipName::Sfx_BossLaser3);
    co_await CountTo(beam->beamSize, width, opening);
    co_await Seconds(timeBurn);
    co_await CountTo(beam->beamSize, 0, opening);
    beam->node.Hide();
    HoldStill(false);
}

void Beam_Attack::HoldStill(bool on) {
    Enemy_LookAtPlayer* look = node.GetAbove<Enemy_LookAtPlayer>();
    if (look) on ? look->StopTarget() : look->StartTarget();
}

}  // namespace orbitfall
