#include "game/bosses/boss8/boss8_director.h"

#include <algorithm>
#include <numeric>

#include "engine/motion/glide.h"
#include "engine/time/random.h"
#include "game/battle/field/gp_datas.h"
#include "game/bullets/bullet.h"
#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/enemies/enemy_look_at_player.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/layers.h"
#include "game/framework/my_physics_2d.h"

namespace orbitfall {

void Boss8_Director::Appear(const Call<>& appeared) {
    meteors->node.Hide();
    Director::Appear(appeared);
}

// --- the telescopes take turns

Routine Boss8_Director::Attack1() {
    co_await animatorParent->Played("Appear");
    meteors->node.Show();
    OpenTurn(0);
    for (;;) {
        co_await Aim(1);
        co_await Aim(0);
    }
}

Routine Boss8_Director::Aim(size_t hand) {
    const BossPart& part = allHpParents[hand];
    if (!part.IsOpen()) co_return;
    const Gun& gun = hands[hand];
    gun.aim->StartTarget();
    co_await Seconds(1);
    for (int shot = 0; shot < 9; ++shot) {
        if (!part.IsOpen()) co_return;
        animatorParent->Play(hand == 0 ? "FireR" : "FireL", 2);
        AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot12);
        const float way = gun.muzzle->Angle();
        // Pairs keep the ship where it is; every third time one flies right at it.
        for (const float lean : shot % 3 == 2 ? std::vector{-15.f, 0.f, 15.f} : std::vector{-6.f, 6.f})
            Fire({.bullet = EnemyBullet::Needle, .from = gun.muzzle->Position(), .angle = way + lean, .speed = 8.5f,
                  .damage = Enemy_Get_Datas::GetDamage(180)});
        co_await Seconds(0.36f);
    }
    gun.aim->LerpToDefault(false, 160);
    co_await Seconds(1);
}

void Boss8_Director::PartLost(BossPart& part) {
    const size_t index = size_t(&part - allHpParents.data());
    if (index < hands.size()) hands[index].aim->LerpToDefault(false, 160);
    else if (index < 4) droidLookAt[index - 2]->LerpToDefault(false, 160);
}

void Boss8_Director::TurnEnded(int turn) {
    if (turn == 0) {
        meteors->StopSpawn();
        attackRoutine = Start(Attack2());
    } else if (turn == 1) {
        attackRoutine = Start(Attack3());
    } else {
        StopRoutines();
        Start(BreakUp({.shakes = 50, .sound = AllClipName::Sfx_Destroy12}));
    }
}

// --- the moons shoot, and stones come in volleys

Routine Boss8_Director::Attack2() {
    co_await animatorParent->Played("Mix");
    OpenTurn(1);
    for (;;) {
        Begin("meteors", MeteorAttack());
        co_await animatorParent->Played("Attack2");
        const std::string_view sway = Random::Int(0, 5) < 2 ? "Attack2.2" : "Attack2.1";
        co_await animatorParent->Played(sway);
    }
}

void Boss8_Director::SetDroidAttack(bool active) {
    for (size_t i = 0; i < droidLookAt.size(); ++i) {
        const BossPart& droid = allHpParents[i + 2];
        if (!droid.IsOpen()) continue;
        ShowAll(droid.guns, active);
        if (active) droidLookAt[i]->StartTarget();
        else droidLookAt[i]->LerpToDefault();
    }
}

Routine Boss8_Director::MeteorAttack() {
    for (int volley = 0; volley < 3; ++volley) {
        Start(Volley());
        co_await Seconds(2);
    }
}

// They fan out, turn to the ship, and are shot at it one after the other.
Routine Boss8_Director::Volley() {
    constexpr int number = 9;
    std::array<int, number> slots;
    std::iota(slots.begin(), slots.end(), 0);
    Random::Shuffle(slots);
    const Vec3 root = meteors->node.Position();
    std::vector<Live<Node>> darts;
    for (const int slot : slots)
        if (Node* dart = Hold(Dart, root)) {
            const float angle = float(slot * 180 / number + 360 / number);
            darts.push_back(*dart);
            Start(Spread(*dart, Vec2(root) + MyPhysics2D::GetMultipleVector2(angle, Random::Float(2.6f, 4))));
        }
    co_await Seconds(1.6f);
    for (const Live<Node>& dart : darts) {
        if (dart) Launch(*dart, WayToShip(dart->Position()), 11, 240);
        co_await Seconds(0.2f);
    }
}

Routine Boss8_Director::Spread(Live<Node> dart, Vec2 place) {
    dart->SetAngle(AngleOf(place - Vec2(dart->Position())) - 90);
    co_await MoveTo(*dart, place, 8);
    if (dart) dart->SetAngle(WayToShip(place));
}

// --- the sun

Routine Boss8_Director::Attack3() {
    co_await animatorParent->Played("Mix");
    OpenTurn(2);
    constexpr std::string_view looks[] = {"Attack4.2", "Attack4.3", "Attack4.4"};
    for (;;) {
        for (int dash = 0; dash < 4; ++dash) {
            Start(Dash());
            co_await animatorParent->Played("Attack3");
        }
        for (const std::string_view look : looks) {
            animatorParent->Play(look);
            co_await Seconds(1.28f);
            for (int wave = 0; wave < 2; ++wave) {
                for (int i = 0; i < 15; ++i) Start(AttackRandomBullet());
                co_await Seconds(1.68f);
            }
            co_await Seconds(0.7f);
        }
    }
}

void Boss8_Director::OnFlashAttack() {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot5);
    const Vec2 from = sun->Position();
    for (const float lean : {-20.f, 0.f, 20.f})
        Fire({.bullet = Flash, .from = from, .angle = WayToShip(from) + lean, .speed = 12, .damage = Enemy_Get_Datas::GetDamage(260),
              .lifetime = 5});
}

// Marks show the way that a spark is about to run.
Routine Boss8_Director::Dash() {
    const std::vector<Vec2>& route = Random::Pick(routes);
    for (const Vec2 place : route) Summon(Waymark, {place, 5});
    co_await Seconds(1);
    Live<Node> dasher;
    if (Node* spark = Summon(Dasher, {route.front(), 5})) dasher = *spark;
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot10);
    for (const Vec2 place : route) {
        if (!dasher) co_return;
        dasher->SetAngle(AngleOf(place - Vec2(dasher->Position())) - 90);
        co_await MoveTo(*dasher, place, 22);
    }
    if (dasher) PoolingManager::PoolObject(dasher.Get());
}

Routine Boss8_Director::AttackRandomBullet() {
    const float angle = -90.f * float(Random::Int(1, 4));
    Live<Node> bullet;
    if (Node* held = Hold(Spark, {Random::Float(-4.5f, 4.5f), 2 * float(Random::Int(-4, 2)), 0})) {
        held->SetAngle(angle);
        bullet = *held;
    }
    co_await Seconds(1);
    if (bullet) Launch(*bullet, angle, 6, 220);
}

// --- what hangs in the air before it flies

Node* Boss8_Director::Hold(int bullet, Vec3 at) {
    Node* held = Summon(bullet, {at.x, at.y, GameLayer::layerBullet});
    if (held) held->Get<Bullet_Object>()->SetStaticBullet();
    return held;
}

void Boss8_Director::Launch(Node& held, float angle, float speed, float damage) {
    Bullet_Object& bullet = *held.Get<Bullet_Object>();
    held.SetAngle(angle);
    bullet.damage = Enemy_Get_Datas::GetDamage(damage);
    bullet.SetBullet(BulletForceType::Enemy, {}, MaskOf(PlayerLayer), speed, 5, angle, {}, {}, false);
}

}  // namespace orbitfall
