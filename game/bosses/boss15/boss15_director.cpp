#include "game/bosses/boss15/boss15_director.h"

#include <algorithm>

#include "engine/motion/glide.h"
#include "engine/time/random.h"
#include "game/battle/field/gp_datas.h"
#include "game/battle/items/items_manager.h"
#include "game/bosses/bosses.h"
#include "game/bullets/bullet_winding.h"
#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/data/pickups.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/events.h"
#include "game/ui/screen/camera_scaler.h"
#include "game/weapons/player_attack.h"
#include "game/weapons/player_ingame.h"

namespace orbitfall {

using Boss15 = Boss15_Director;

constexpr std::string_view lanternPiece = "boss_sleight_lantern";

void Boss15::Appear(const Call<>& appeared) {
    isPowered = false;
    Director::Appear(appeared);
    for (const std::string_view piece : hidden) animatorParent->Bone(piece).Hide();
}

void Boss15::HasAppeared() {
    lv = Player_Ingame::Level();
    attackRoutine = Start(Attack1());
}

Routine Boss15::Attack1() {
    co_await animatorParent->Played("Appear");
    OpenTurn(0);
    constexpr std::string_view cards[] = {"Attack3", "Attack4", "Attack5"};
    for (int round = 1;; ++round) {
        Begin("rockets", Rockets(0.8f));
        co_await animatorParent->Played("Attack1");
        EndAttack("rockets");
        co_await animatorParent->Played(Random::Pick(cards));
        co_await animatorParent->Played("Attack2");
        co_await animatorParent->Played(Random::Pick(cards));
        if (round % 3 == 0) co_await animatorParent->Played("Idle");
    }
}

Routine Boss15::Attack2() {
    co_await animatorParent->Played("Transform2");
    OpenTurn(1);
    constexpr std::string_view clips[] = {"Attack6", "Attack7", "Idle", "Attack9.2", "Attack8", "Idle", "Attack10", "Attack9", "Idle"};
    for (int rest = 0;;) {  // rounds without a theft, once the lantern is broken
        if (!isPowered && --rest < 0) {
            Begin("rockets", Rockets(0.8f));
            co_await animatorParent->Played("Attack11");
            EndAttack("rockets");
            rest = 2;
        }
        for (const std::string_view clip : clips) co_await animatorParent->Played(clip);
    }
}

Routine Boss15::Attack3() {
    co_await animatorParent->Played("Transform3");
    OpenTurn(2);
    constexpr std::string_view clips[] = {"Attack12", "Attack5", "Attack15", "Attack7", "Attack16", "Attack2"};
    for (;;)
        for (const std::string_view clip : clips) {
            Begin("rockets", Rockets(1.5f));
            co_await animatorParent->Played("Idle");
            EndAttack("rockets");
            co_await animatorParent->Played(clip);
        }
}

void Boss15::TurnEnded(int turn) {
    StopRoutines();
    SendHome();
    if (isPowered) {
        GiveBack();
        Close(allHpParents[3]);
    }
    animatorParent->SetPicture(lanternPiece, lanternPiece);
    if (turn == 0) {
        attackRoutine = Start(Attack2());
    } else if (turn == 1) {
        attackRoutine = Start(Attack3());
    } else {
        Start(BreakUp({.shakes = 50, .sound = AllClipName::Sfx_Destroy12}));
    }
}

// --- the lantern

void Boss15::GetPower() {
    if (!isPowered) Start(DrainPower());
}

Routine Boss15::DrainPower() {
    const GP_Datas* battle = GP_Datas::Instance();
    Player_Ingame* ship = Player_Ingame::Instance();
    if (!battle || !battle->player || !ship) co_return;
    isPowered = true;
    animatorParent->SetPicture(lanternPiece, lanternPiece);
    for (int left = Player_Ingame::Level(); left > 0; --left) {
        Player_Ingame::SetLevel(left - 1);
        Post<EventID::OnPlayerUpdateLevel>(left - 1);
        if (ship->currentPlayer) ship->currentPlayer->OnResetSuperPowerUp();
        if (Node* orb = Summon(PowerOrb, battle->player->Position())) Start(Fly(*orb, lanternPoint->Position(), 10));
        co_await Seconds(0.2f);
    }
    animatorParent->SetPicture(lanternPiece, "boss_sleight_lantern_full");
    Open(allHpParents[3]);
}

void Boss15::PartLost(BossPart& part) {
    if (part.turn != BossPart::NoTurn) return;
    GiveBack();
    Start(MendLantern());
}

Routine Boss15::MendLantern() {
    animatorParent->SetPicture(lanternPiece, "boss_sleight_lantern_wreck");
    co_await Seconds(1);
    animatorParent->SetPicture(lanternPiece, lanternPiece);
}

Routine Boss15::Fly(Live<Node> light, Vec2 to, float speed) {
    co_await MoveTo(*light, to, speed);
    if (light) PoolingManager::PoolObject(light.Get());
}

void Boss15::GiveBack() {
    for (int i = 0; i < lv; ++i) Items_Manager::BurstOut(Pickup::PowerLevel, lanternPoint->Position(), Random::Float(1, 2.5f));
    isPowered = false;
}

Routine Boss15::LanternRings() {
    const Vec2 from = lanternPoint->Position();
    for (const float turned : {0.f, 18.f}) {
        AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot9);
        for (int i = 0; i < 10; ++i)
            Fire({.bullet = EnemyBullet::Piece, .from = from, .angle = turned + 36 * float(i), .speed = 4,
                  .damage = Enemy_Get_Datas::GetDamage(450)});
        co_await Seconds(0.25f);
    }
}

Routine Boss15::LanternStream() {
    for (int i = 0;; ++i) {
        for (const float lean : {-20.f, 0.f, 20.f})
            Fire({.bullet = EnemyBullet::Orb, .from = lanternPoint->Position(), .angle = lanternPoint->Angle() + lean,
                  .speed = Random::Float(5.2f, 6.8f), .damage = Enemy_Get_Datas::GetDamage(350)});
        if (i % 2 == 0) AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot3, 0.6f);
        co_await Seconds(0.28f);
    }
}

Routine Boss15::LanternFan(bool isRight) {
    for (int i = 0; i < 6; ++i) {
        AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot12, 0.7f);
        const float angle = isRight ? 150 + 10 * float(i) : 210 - 10 * float(i);
        for (const float speed : {2.5f, 4.f})
            Fire({.bullet = EnemyBullet::OrbLarge, .from = lanternPoint->Position(), .angle = angle, .speed = speed,
                  .damage = Enemy_Get_Datas::GetDamage(450), .lifetime = 9});
        co_await Seconds(0.12f);
    }
}

// --- hat and gloves

Routine Boss15::Rockets(float rest) {
    for (;;) {
        for (int i = -1; i <= 1; ++i) {
            AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot10, 0.7f);
            Fire({.bullet = EnemyBullet::Rocket, .from = rocketPoint->Position(), .angle = 180 + 30 * float(i), .speed = 3,
                  .damage = Enemy_Get_Datas::GetDamage(450), .lifetime = 8});
            co_await Seconds(0.3f);
        }
        co_await Seconds(rest);
    }
}

Routine Boss15::HandBurst(bool isRight, int rounds) {
    for (int round = 0; round < rounds; ++round) {
        AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot5);
        for (int i = 0; i < 6; ++i)
            Fire({.bullet = EnemyBullet::Needle, .from = handParentPoints[isRight]->Position(), .angle = (isRight ? 150.f : 160.f)
                  + 10 * float(i), .speed = 7.5f, .damage = Enemy_Get_Datas::GetDamage(400), .lifetime = 5});
        co_await Seconds(0.22f);
    }
}

Routine Boss15::Volleys() {
    for (int volley = 0;; ++volley) {
        AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot9);
        for (int i = 0; i < 7; ++i)
            Fire({.bullet = EnemyBullet::Star, .from = stomachPoint->Position(), .angle = 135 + 15 * float(i) + 7 * float(volley % 2),
                  .speed = 6, .damage = Enemy_Get_Datas::GetDamage(350)});
        co_await Seconds(0.35f);
    }
}

// Nine stand as a fan, and set off one after the other.
Routine Boss15::Cards(bool isRight) {
    constexpr std::array<Vec3, 9> fan = {Vec3(-1, 2, 170), {0.25f, 1.5f, 185}, {1.5f, 1, 200}, {-1.25f, 2.5f, 165}, {0, 2, 185},
                                         {1.25f, 1.5f, 205}, {-1.5f, 3, 160}, {-0.25f, 2.5f, 185}, {1, 2, 210}};
    const float side = isRight ? -1.f : 1.f;
    const Vec2 hand = handParentPoints[isRight]->Position();
    for (const Vec3 place : fan) {
        const float angle = isRight ? 360 - place.z : place.z;
        Hang(Card, hand + Vec2(side * place.x, place.y), angle, 450);
        co_await Seconds(0.05f);
    }
    co_await Seconds(0.5f);
    co_await Launch(0.15f);
}

// A shot straight down. From where it leaves the field, lights rise to mirrors at the sides, and beams burn from one to the other.
Routine Boss15::SpawnWall(bool isRight) {
    constexpr float speed = 16, edge = 4.9f;
    constexpr float highest = 2.5f, aboveEdge = 1.5f;
    const float lowest = BattleView().min.y + aboveEdge;
    std::array<float, 6> left;
    for (size_t row = 0; row < left.size(); ++row) left[row] = Mix(lowest, highest, float(row) / 5);
    std::array<float, 6> right = left;
    Random::Shuffle(left), Random::Shuffle(right);
    const Vec2 hand = handParentPoints[isRight]->Position(), below{hand.x, BattleView().min.y};
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot16);
    Fire({.bullet = 80038, .from = hand, .speed = speed, .damage = Enemy_Get_Datas::GetDamage(500)});
    co_await Seconds((hand.y - below.y) / speed);
    for (size_t pair = 0; pair < 3; ++pair) Start(Connect(below, {-edge, left[pair]}, {edge, right[pair]}));
}

Routine Boss15::Connect(Vec2 from, Vec2 left, Vec2 right) {
    constexpr float rises = 0.9f;
    const std::array ends{left, right};
    for (const Vec2 end : ends)
        if (Node* light = Summon(Light, {from, 4.8f})) Start(Fly(*light, end, Length(end - from) / rises));
    co_await Seconds(rises);
    for (const Vec2 end : ends) Summon(Mirror, {end, 4.8f});
    if (Node* beam = Summon(BossEffect::Strike, {(left + right) / 2.f, node.Position().z})) beam->SetAngle(AngleOf(right - left));
}

}  // namespace orbitfall
