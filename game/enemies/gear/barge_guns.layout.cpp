#include "game/bullets/bullets.h"
#include "game/enemies/beams.h"
#include "game/enemies/enemy_rows.h"
#include "game/enemies/gear/enemy_helicopter.h"
#include "game/enemies/gun_companions.h"
#include "game/enemies/gun_variants.h"
#include "game/ui/make.h"

namespace orbitfall {

namespace BargeGuns {
using B = EnemyBullet;
using enum AllClipName;
using namespace EnemyTiming;

constexpr Vec2 place{0, 0.24f};

static constexpr EnemyGun ring{.bullet = B::Orb, .speed = 3.6f, .timing = Burst(20, 0.07f, 2), .arc = 360, .turret = "enemy_gun_ring",
                               .muzzle = 0, .at = place, .warning = 0.7f, .sound = Sfx_EnemyShoot3},
    scatter{.bullet = B::Orb, .speed = 5, .timing = Burst(14, 0.08f, 2.2f), .aims = true, .turret = "enemy_gun_scatter", .muzzle = 0.45f,
            .at = place, .warning = 0.7f, .sound = Sfx_EnemyShoot1},
    drum{.bullet = B::OrbLarge, .speed = 4, .damage = 900, .timing = Burst(6, 0.25f, 1.8f), .aims = true, .turret = "enemy_gun_drum",
         .muzzle = 0.18f, .at = place, .warning = 0.7f, .sound = Sfx_EnemyShoot6},
    rack{.bullet = B::Rocket, .speed = 2, .damage = 900, .timing = Sweep(0.2f, 3), .barrels = 4, .gap = 0.16f, .turret = "enemy_gun_rack",
         .muzzle = 0.3f, .at = place, .onCue = true, .sound = Sfx_EnemyShoot9},
    steps{.bullet = B::Needle, .speed = 6.5f, .damage = 700, .aims = true, .turret = "enemy_gun_steps", .muzzle = 0.3f, .at = place,
          .onCue = true, .sound = Sfx_EnemyShoot5},
    lead{.bullet = B::OrbLarge, .speed = 5, .damage = 900, .timing = Every(2.4f), .aims = true, .turret = "enemy_gun_lead", .muzzle = 0.3f,
         .at = place, .onCue = true, .sound = Sfx_EnemyShoot8},
    mate{.bullet = B::Orb, .speed = 5, .timing = Every(2.4f), .barrels = 3, .arc = 30, .turret = "enemy_gun_mate", .muzzle = 0.2f,
         .onCue = true,
         .sound = None},
    lamp{.damage = 900, .timing = Every(5), .turret = "enemy_gun_scatter", .at = {0, -0.2f}, .sound = None};
}  // namespace BargeGuns

template <class T>
static T& AddBargeGun(Gun_Choice& choice, Node& body, const EnemyGun& gun) {
    T& attack = Holder(body).Add<T>();
    MountEnemyGun(attack, attack.node, gun);
    choice.guns.push_back(attack);
    return attack;
}

// Three pairs of barrels, from the inside out.
static void AddBargeSteps(Gun_Attack& gun) {
    gun.gunType = Gun_Attack::GunType::Passive;
    Enemy_Passive_Attack& steps = gun.node.Add<Enemy_Passive_Attack>();
    Node& turret = *gun.parentBarrels->Parent();
    for (const float x : {0.08f, 0.21f, 0.34f}) {
        Node& group = Holder(*gun.parentBarrels);
        for (const float side : {-x, x}) Holder(group, {side, -0.3}).SetLocalAngle(180 + 25 * side);
        steps.allBarrels.push_back(group);
    }
    Clips& clips = gun.node.Add<Clips>();
    clips.first = "Volley";
    clips.Add("Volley", 2.6f)
        .Scale(turret, {{0, 1}, {1, 1}, {1.6f, 1.3f, Ease::InOutSine}, {2.2f, 1}})
        .Call(1.6f, &Enemy_Passive_Attack::StartShoot)
        .Call(1.6f, &Enemy_Passive_Attack::Shoot)
        .Call(1.8f, &Enemy_Passive_Attack::Shoot)
        .Call(2, &Enemy_Passive_Attack::Shoot)
        .Call(2.2f, &Enemy_Passive_Attack::EndShoot)
        .Loop();
}

// Throws itself back with each rocket.
static void AddBargeRack(Gun_Attack& gun) {
    gun.node.Add<Enemy_Sync_Attack>();
    Node& turret = *gun.parentBarrels->Parent();
    Clips& clips = gun.node.Add<Clips>();
    clips.Add("Shoot", 0.8f).MoveBy(turret, {{0, {0, 0}}, {0.1f, {0, 0.1f}, Ease::OutQuad}, {0.8f, {0, 0}}})
        .Call(0.8f, &Enemy_Sync_Attack::EndShoot);
}

// It gives the sign; those beside it fire with it.
static void AddBargeLead(Gun_Attack& gun) {
    Node& turret = *gun.parentBarrels->Parent();
    Enemy_Sync_Attack2& together = gun.node.Add<Enemy_Sync_Attack2>();
    for (const float x : {-0.36f, 0.36f}) {
        Gun_Attack& mate = Holder(turret, {x, 0.06}).Add<Gun_Attack>();
        MountEnemyGun(mate, mate.node, BargeGuns::mate);
        together.attackFollowerScripts.push_back(mate);
    }
    Clips& clips = gun.node.Add<Clips>();
    clips.Add("Attack", 0.7f).Scale(turret, {{0, 1}, {0.7f, 1.3f, Ease::InOutSine}}).Call(0.7f, &Enemy_Sync_Attack2::Shoot);
    clips.Add("Shoot", 0.3f).Scale(turret, {{0, 1.3f}, {0.3f, 1, Ease::OutQuad}}).Call(0.3f, &Enemy_Sync_Attack2::EndShoot);
}

static void AddBargeLamp(Beam_Attack& gun) {
    AddBeam(gun, {0, -0.6f});
    gun.node.Add<Enemy_Attack_Event>();
}

Gun_Choice& AddBargeGuns(Node& node, Node& body) {
    Gun_Choice& choice = node.Add<Gun_Choice>();
    AddBargeGun<Gun_Circle_Attack>(choice, body, BargeGuns::ring).startAngle = 180;
    AddBargeGun<Gun_RandomAngle_Attack>(choice, body, BargeGuns::scatter);
    AddBargeGun<Gun_RndTime_Attack>(choice, body, BargeGuns::drum);
    for (const Ref<Gun_Attack>& gun : choice.guns) gun->node.Add<Enemy_Attack_Event>();
    AddBargeRack(AddBargeGun<Rocket_Attack>(choice, body, BargeGuns::rack));
    AddBargeSteps(AddBargeGun<Gun_Attack>(choice, body, BargeGuns::steps));
    AddBargeLead(AddBargeGun<Gun_Attack>(choice, body, BargeGuns::lead));
    AddBargeLamp(AddBargeGun<Beam_Attack>(choice, body, BargeGuns::lamp));
    return choice;
}

}  // namespace orbitfall
