/*
 * Links a gun's signals to the clips of its enemy and to whoever listens to the companion. Created
 * finds the gun and then calls Subscribe, where each kind picks the signals it answers. The
 * waiting round is let go either straight from the gun's own signal or later, when a clip calls
 * Shoot.
 */
#include "game/enemies/gun_companions.h"

#include "game/data/enemies/enemy_get_datas.h"

namespace orbitfall {

void Gun_Companion::Created() {
    if (!attackScript) attackScript = node.Get<Gun_Attack>();
    if (attackScript) Subscribe();
}

void Enemy_Attack_Event::Subscribe() {
    attackScript->roundEndedEvent.AddOnce(*this, &Enemy_Attack_Event::TellStop);
    attackScript->magStartEvent.AddOnce(*this, &Enemy_Attack_Event::TellStart);
}

void Enemy_Passive_Attack::Shoot() {
    // The check for an empty list also keeps the remainder below from dividing by zero.
    if (allBarrels.empty() || !attackScript->IsOn()) return;
    for (const Ref<Node>& barrel : allBarrels[size_t(countBarrel)]->Children()) attackScript->ShootOnBarrel(barrel);
    // With three groups the index runs 0, 1, 2 and then 0 again.
    countBarrel = (countBarrel + 1) % int(allBarrels.size());
}

void Enemy_Passive_Attack::EndShoot() {
    countBarrel = 0;
    TellStop();
}

void Enemy_Sync_Attack::Subscribe() {
    // The gun answers its own announcement, so the round does not wait for a clip.
    attackScript->startEvent.AddOnce(*attackScript, &Gun_Attack::ReadyToShoot);
    attackScript->magStartEvent.AddOnce(*this, &Enemy_Sync_Attack::OnMagazine);
}

void Enemy_Sync_Attack::Play(std::string_view clip) {
    if (Clips* anim = node.Get<Clips>()) anim->Play(clip);
}

void Enemy_Sync_Attack::OnMagazine() {
    TellStart();
    Ready();
}

void Enemy_Sync_Attack2::Subscribe() {
    // The base Subscribe is left out on purpose of order: here the round stays held until the
    // "Attack" clip calls Shoot.
    attackScript->startEvent.AddOnce(*this, &Enemy_Sync_Attack2::OnRound);
    attackScript->shotEvent.AddOnce(*this, &Enemy_Sync_Attack2::OnShot);
}

void Enemy_Sync_Attack2::Shoot() {
    if (!attackScript->IsOn()) return;
    attackScript->ReadyToShoot();
    for (const Ref<Gun_Attack>& follower : attackFollowerScripts)
        if (follower) follower->ReadyToShoot();
}

void Enemy_Sync_Attack2::OnShot() {
    TellStart();
    Ready();
}

void Bullet_Attack::Shown() {
    bltDamager = {Enemy_Get_Datas::GetDamage(damage), {}};
    if (Gun_Attack* gun = node.Get<Gun_Attack>()) gun->onBulletNormalDestroyed.Set(*this, &Bullet_Attack::OnBulletNormalDestroyed);
}

void Bullet_Attack::OnBulletNormalDestroyed(Ref<Node> bullet, Vec3 at) {
    const float flown = bullet ? bullet->Angle() : 0;
    // With flown 90, angleStart -30 and angleStep 30, three fragments leave at 60, 90 and 120
    // degrees.
    for (int i = 0; i < numberFragment; ++i)
        Fire({.bullet = idBullet, .from = at, .angle = flown + angleStart + angleStep * float(i), .speed = 10, .lifetime = 5,
              .onCollision = {*this, &Bullet_Attack::OnBulletCollided}, .throughShield = true, .targets = targetLayer});
}

// Fire is given no damage above, so the fragments hurt through this callback, with the damager set
// in Shown.
void Bullet_Attack::OnBulletCollided(Ref<Node> struck, Vec3) { Hurt(struck.Get(), bltDamager); }

}  // namespace orbitfall
