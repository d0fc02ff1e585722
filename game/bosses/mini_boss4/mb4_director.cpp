#include "game/bosses/mini_boss4/mb4_director.h"

#include <algorithm>

#include "engine/motion/glide.h"
#include "engine/time/random.h"
#include "game/battle/field/gp_datas.h"
#include "game/bullets/bullet.h"
#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

static std::string NameOfTail(size_t tail) { return "tail" + std::to_string(tail); }

void MB4_Director::Appear(const Call<>& appeared) {
    for (Tail& tail : allTails) {
        tail.isOut = false;
        for (const Ref<Node>& node : {tail.node, tail.hit, tail.lane}) node->Hide();
    }
    countTailDie = 0;
    Director::Appear(appeared);
}

Routine MB4_Director::Fight() {
    co_await animatorParent->Played("Appear");
    OpenTurn(0);
    for (bool typeAttack = false;; typeAttack = !typeAttack) {
        const std::string_view idle = typeAttack ? "IdleAttack2" : "IdleAttack1";
        co_await animatorParent->Played(idle);
        co_await animatorParent->Played("Attack1");
        if (countTailDie == int(allTails.size())) co_await animatorParent->Played("DrawBack");
    }
}

void MB4_Director::TurnEnded(int) {
    StopRoutines();
    OnEndTails();
    Start(BreakUp({.blastDepth = 0}));
}

// Four scratches side by side. A lost paw leaves the two teeth.
void MB4_Director::Claw(bool isRight) {
    const bool hasPaw = allHpParents[isRight ? 2 : 1].IsOpen();
    const Vec2 from = (hasPaw ? paws[isRight] : Ref<Node>(*mouth))->Position();
    const float way = WayToShip(from);
    const int scratches = hasPaw ? 4 : 2;
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot12);
    for (int i = 0; i < scratches * 4; ++i) {
        const float aside = 0.55f * (float(i % scratches) - 0.5f * float(scratches - 1));
        Fire({.bullet = EnemyBullet::Fang, .from = from + Turned({aside, 0}, way), .angle = way, .speed = 5.5f
              + 0.8f * float(i / scratches), .damage = Enemy_Get_Datas::GetDamage(160)});
    }
}

// --- the tails

void MB4_Director::OnStartTails() { Begin("tails", StartTails()); }

Routine MB4_Director::StartTails() {
    countTailDie = 0;
    crtIndex = size_t(Random::Int(0, int(parentPoints.size())));
    for (size_t i = 0; i < allTails.size(); ++i) {
        co_await Seconds(1.5f);
        Tail& tail = allTails[i];
        tail.isOut = true;
        tail.node->Show();
        tail.hit->Show();
        tail.hit->Get<IAlive>()->SetDieCallback({*this, &MB4_Director::TailDie});
        Begin(NameOfTail(i), MoveObject(i));
    }
}

static constexpr float reachOfTail = 20;

Vec2 MB4_Director::StartOf(size_t tail) const {
    const LaunchPoint& point = parentPoints[crtIndex][tail];
    return point.end - Turned({0, reachOfTail}, point.angle);
}

Routine MB4_Director::MoveObject(size_t i) {
    const LaunchPoint& point = parentPoints[crtIndex][i];
    Tail& tail = allTails[i];
    tail.node->SetPosition(StartOf(i));
    tail.node->SetAngle(point.angle);
    tail.lane->SetPosition(point.end);
    tail.lane->SetAngle(point.angle);
    tail.lane->Show();
    AudioManager::PlayOneShot(AllClipName::Sfx_Alarm1, 0.4f);
    co_await MoveTo(*tail.node, point.end, 10);
    tail.lane->Hide();
}

void MB4_Director::OnEndTails() {
    EndAttack("tails");
    for (size_t i = 0; i < allTails.size(); ++i) PullIn(i);
}

void MB4_Director::PullIn(size_t i) {
    allTails[i].isOut = false;
    allTails[i].hit->Hide();
    allTails[i].lane->Hide();
    EndAttack(NameOfTail(i));
    if (allTails[i].node->IsShown()) Begin(NameOfTail(i), DrawBack(i));
}

Routine MB4_Director::DrawBack(size_t i) {
    co_await MoveTo(*allTails[i].node, StartOf(i), 30);
    allTails[i].node->Hide();
}

void MB4_Director::TailDie(Ref<Node> hit) {
    const auto tail = std::ranges::find(allTails, hit, &Tail::hit);
    if (tail == allTails.end() || !tail->isOut) return;
    AudioManager::PlayOneShot(AllClipName::Sfx_Destroy2);
    PullIn(size_t(tail - allTails.begin()));
    if (++countTailDie == int(allTails.size())) animatorParent->Play("DrawBack");
}

}  // namespace orbitfall
