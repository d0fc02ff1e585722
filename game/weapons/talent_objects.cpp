#include "game/weapons/talent_objects.h"

#include <algorithm>

#include "engine/contact/contacts.h"
#include "engine/time/time.h"
#include "game/battle/field/effects.h"
#include "game/bullets/bullet.h"
#include "game/data/ships/player_get_datas.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/layers.h"
#include "game/weapons/contact_parts.h"

namespace orbitfall {

constexpr unsigned ClearMask = MaskOf(EnemyLayer, EnemyBulletLayer);

static bool HasLife(Shape& struck) {
    Obj_Collider* hit = Obj_Collider::Of(struck.node);
    return hit && hit->GetIHealth() && hit->GetIDamageable();
}

void ClearingHit(Shape& struck, float damage) {
    const Ref<Node> node = struck.node;
    const bool hasLife = damage >= 0 && HasLife(struck);
    RecallBullet(struck.node);
    if (node && hasLife) Hurt(node.Get(), damage, true);
}

void Energy_Shockwave::Release(Vec3 at, float damage) {
    Node* wave = PoolingManager::GetObject(Effect::Shockwave, at);
    if (!wave) return;
    if (Energy_Shockwave* shock = wave->GetBelow<Energy_Shockwave>()) shock->damageClear = damage;
    wave->Show();
}

void Energy_Shockwave::Step() {
    const Vec2 centre = node.Position();
    for (Shape& shape : Contacts::InCircle(centre, Distance(centre, borderPoint->Position()), ClearMask)) {
        const Ref<Shape> touched = shape;
        if (shape.node.IsUnder(node) || std::find(listMegabombScanned.begin(), listMegabombScanned.end(), touched) != listMegabombScanned.end()) continue;
        listMegabombScanned.push_back(touched);
        ClearingHit(shape, damageClear);
    }
}

Routine Talent_DropBomb::CheckEnemies() {
    co_await Seconds(0.5f);
    const double timeToDie = Time::Now() + lifeTime;
    for (bool hasFound = false; Time::Now() < timeToDie && !hasFound;) {
        hasFound = CheckToAttack();
        co_await NextFrame();
    }
    DestroyEffect();
    PoolingManager::PoolObject(&node);
}

bool Talent_DropBomb::CheckToAttack() {
    bool found = false;
    for (Shape& shape : Contacts::InCircle(node.Position(), radiusCheck, ClearMask)) {
        found |= HasLife(shape);
        RecallBullet(shape.node);
    }
    return found;
}

void Talent_DropBomb::DestroyEffect() {
    for (Shape& shape : Contacts::InCircle(node.Position(), radiusAttack, ClearMask)) ClearingHit(shape, Player_Get_Datas::GetTalentBombDamage());
    AudioManager::PlayOneShot(AllClipName::Sfx_Destroy6);
    if (Node* effect = PoolingManager::GetObject(Effect::MiddleBlast, node.Position())) effect->Show();
}

void Talent_MegaBomb::Shown() {
    for (Shape& shape : Contacts::InCircle(node.Position(), radiusAttack, ClearMask)) ClearingHit(shape, hasDamage ? Player_Get_Datas::GetTalentMegaBombDamage() : -1);
}

void Talent_Stun::Shown() {
    const float radius = Player_Get_Datas::GetTalentStunRanger();
    parent->SetLocalScale(radius * 0.125f);
    for (Shape& shape : Contacts::InCircle(node.Position(), radius, ClearMask)) {
        Obj_Collider* hit = Obj_Collider::Of(shape.node);
        if (IStun* stunned = hit ? hit->GetIStun() : nullptr) stunned->Stun(5);
        RecallBullet(shape.node);
    }
}

void Talent_Lasers::Frame() {
    if (!laserActive) return;
    for (int hits = frames.Take(); hits-- > 0;) Burn();
}

void Talent_Lasers::Burn() {
    constexpr Vec2 size{1, 20};
    const float angle = plasmaPoint->Angle();
    const Vec2 up = plasmaPoint->Up() * (plasmaPoint->Scale().y > 0 ? 1.f : -1.f);
    for (Shape& shape : Contacts::InBox(Vec2(plasmaPoint->Position()) + up * (size.y / 2), size, angle, ClearMask)) ClearingHit(shape, Player_Get_Datas::GetTalentLaserDamage());
}

void Talent_Invisible::Shown() {
    const float range = heals ? Player_Get_Datas::GetTalentInvisible2Ranger() : Player_Get_Datas::GetTalentInvisibleRanger();
    picture->SetLocalScale(range);
    radius = 8 * range;
    Start(CheckPlayer());
}

Routine Talent_Invisible::CheckPlayer() {
    for (const double timeToDie = Time::Now() + lifeTime; !listObjects.empty() && Time::Now() < timeToDie;) {
        for (Watched& watched : listObjects)
            if (watched.object && watched.object->IsActive()) watched.isTouching = Distance(watched.object->Position(), node.Position()) < radius;
        co_await Seconds(0.1f);
    }
    if (!listObjects.empty()) poolCallback(*this);
    PoolingManager::PoolObject(&node);
}

}  // namespace orbitfall
