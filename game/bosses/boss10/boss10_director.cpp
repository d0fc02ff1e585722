/*
 * Runs a three-turn fight whose routines mainly play one clip after another, while calls inside
 * the clips trigger the shooting through the handlers set in Appear. Bullet volleys meet in Shoot,
 * which adds damage and lifetime. Some attacks are endless loops that run beside the clip until a
 * stop call, so TurnEnded has to stop them itself when a turn breaks off. The dash is the one
 * attack that is steered here frame by frame.
 */
#include "game/bosses/boss10/boss10_director.h"

#include <algorithm>

#include "engine/motion/glide.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/gp_datas.h"
#include "game/bosses/bosses.h"
#include "game/bullets/bullet.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

void Boss10_Director::Created() {
    animEvents->die = {*this, &Boss10_Director::Defeat};
}

void Boss10_Director::Appear(const Call<>& appeared) {
    Boss10_AnimationEvents& events = *animEvents;
    // Connected before the entrance begins, since an event without a handler does nothing.
    events.onHandAttackEvent = {*this, &Boss10_Director::HandFan};
    events.onHandAttack1Event = {*this, &Boss10_Director::HandVolley};
    events.on2HandAttackStartEvent = {*this, &Boss10_Director::StartAttackTwoHands};
    events.on2HandAttackEndedEvent = {*this, &Boss10_Director::StopAttackTwoHands};
    events.onAttack8StartEvent = {*this, &Boss10_Director::StartAttack8};
    events.onAttack8EndedEvent = {*this, &Boss10_Director::StopAttack8};
    events.onAttack9StartEvent = {*this, &Boss10_Director::StartAttack9};
    events.onAttack9EndedEvent = {*this, &Boss10_Director::StopAttack9};
    events.onKnifeLeft = {*this, &Boss10_Director::KnifeAttackLeft};
    events.onKnifeRight = {*this, &Boss10_Director::KnifeAttackRight};
    events.onCircleAttackEvent = {*this, &Boss10_Director::AttackCircle};
    ShowAll(laserGuns, false);
    Director::Appear(appeared);
}

// --- the fight

Routine Boss10_Director::Attack1() {
    co_await animatorParent->Played("Appear");
    OpenTurn(0);
    constexpr std::string_view fans[] = {"Attack2", "Attack3"};
    for (;;) {
        // Built anew each round, so the fan's hand is drawn again. The rest is fixed: two volleys,
        // with the 0.7-second Mix1 clip as a pause once or twice between attacks.
        const std::string_view round[] = {Random::Pick(fans), "Mix1", "Attack1", "Mix1", "Mix1", "Attack1", "Mix1", "Mix1"};
        for (const std::string_view clip : round) co_await animatorParent->Played(clip);
    }
}

Routine Boss10_Director::Attack2() {
    co_await animatorParent->Played("Transform2");
    OpenTurn(1);
    // Clips listed twice count double. Attack5 and Attack6 are the left and right form of one
    // attack, so each of the three kinds holds two of the six places.
    constexpr std::string_view clips[] = {"Attack4", "Attack4", "Attack5", "Attack6", "Attack7", "Attack7"};
    for (;;) co_await animatorParent->Played(Random::Pick(clips));
}

Routine Boss10_Director::Attack3() {
    co_await animatorParent->Played("Transform3");
    OpenTurn(2);
    for (;;) {
        co_await animatorParent->Played("Attack8");
        co_await animatorParent->Played("Attack9");
        // Returns only when the body is home, upright and done with its clip, so Attack10 starts
        // from the normal pose.
        co_await AttackPlayer();
        co_await animatorParent->Played("Attack10");
    }
}

void Boss10_Director::TurnEnded(int turn) {
    // A clip that is broken off never reaches its stop call, and without this the old loops would
    // fire on into the next turn.
    for (Running* attack : {&twoHandAttackRoutine, &attack8Routine, &attack9Routine}) attack->Stop();
    // Attack10 hides the beams only at 3.8, so they would stay on if the turn ended earlier.
    ShowAll(laserGuns, false);
    if (turn < 2) {
        attackRoutine = turn ? Start(Attack3()) : Start(Attack2());
        return;
    }
    StopRoutines();
    Start(BreakUp({.shakes = 50, .burns = 2, .sound = AllClipName::Sfx_Destroy12, .lastShakes = 50}));
}

// --- attacks

void Boss10_Director::Shoot(int bullet, const Node& muzzle, float angle, float speed) {
    Fire({.bullet = bullet, .from = muzzle.Position(), .angle = angle, .speed = speed, .damage = Enemy_Get_Datas::GetDamage(bulletDamage),
          .lifetime = 5});
}

Routine Boss10_Director::ShootHandVolley(Ref<Node> barrel) {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot16);
    // One big bullet is aimed at the ship; the small ones after it ignore where the ship is.
    Shoot(bltIdAttack1TwoHandBig, *barrel, WayToShip(barrel->Position()), 10);
    for (int volley = 0; volley < 2; ++volley) {
        // The angles are 156, 172, 188 and 204, centred on 180, which leaves a gap of 16 degrees
        // in the middle.
        for (int i = 0; i < 4; ++i) Shoot(bltIdAttack1TwoHandSmall, *barrel, 156 + 16 * float(i), 8);
        co_await Seconds(0.2f);
    }
}

void Boss10_Director::HandFan(bool isLeft) {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot9);
    for (int i = 0; i < 6; ++i) {
        // Scatters in steps of 5 degrees, roughly 50 to each side of a middle line that is
        // mirrored between the hands.
        const float angle = (isLeft ? -150.f : 150.f) + 5 * float(Random::Int(-10, 11));
        Shoot(bltIdAttack23, isLeft ? *barrel1Left : *barrel1Right, angle, Random::Float(14, 20));
    }
}

Routine Boss10_Director::TwoHandAttack() {
    for (;;) {
        // The angle is read anew for every burst, so the swing of the blades sweeps the spray.
        for (const Ref<Node>& point : allHandPoints) Shoot(bltIdAttack4TwoHand, *point, point->Angle(), 8);
        co_await Seconds(0.15f);
    }
}

Routine Boss10_Director::Attack8() {
    // The test for an empty list also keeps the remainder from dividing by zero. Four points take
    // turns as 0, 1, 2, 3, 0, one every 0.12 seconds.
    for (size_t i = 0; !allHand8Points.empty(); i = (i + 1) % allHand8Points.size()) {
        for (int shots = 0; shots < 4; ++shots) {
            const float angle = allHand8Points[i]->Angle() + 4 * float(Random::Int(-10, 11));
            Shoot(bltIdAttack8, *allHand8Points[i], angle, Random::Float(8, 10));
        }
        co_await Seconds(0.12f);
    }
}

Routine Boss10_Director::Attack9() {
    // Fires one whole group at a time, so the cross jumps on by 30 degrees every 0.1 seconds, on
    // top of the slow turn that the clip gives the spiral.
    for (size_t i = 0; !allHand9Points.empty(); i = (i + 1) % allHand9Points.size()) {
        for (const Ref<Node>& muzzle : allHand9Points[i]->Children()) Shoot(bltIdAttack9, *muzzle, muzzle->Angle(), 8);
        co_await Seconds(0.1f);
    }
}

Routine Boss10_Director::AttackBulletCircle() {
    for (int circle = 0; circle < 3; ++circle) {
        // If the pool gives no object, that ring is left out and the rhythm stays the same.
        if (Node* ring = PoolingManager::GetObject(BossEffect::Circle, {Vec2(circlePoint->Position()), GameLayer::layerBullet})) ring->Show();
        co_await Seconds(0.5f);
    }
}

// A share of the way that is left; true once it looks there.
bool Boss10_Director::TurnBody(float angle) {
    // With 40 degrees left and a frame of 0.02 seconds, the share is 0.16 and the step 6.4
    // degrees. The cap of 1 prevents overshooting in long frames, and the last degree is snapped
    // because shares alone would never quite arrive.
    const float way = TurnBetween(moveObject->Angle(), angle);
    const bool isThere = std::fabs(way) <= 1;
    moveObject->SetAngle(isThere ? angle : moveObject->Angle() + way * std::min(1.f, 8 * Time::Delta()));
    return isThere;
}

void Boss10_Director::Roar() { AudioManager::PlayOneShot(AllClipName::Sfx_Robot0); }

// Throws itself at the ship's side of the field and comes back.
Routine Boss10_Director::AttackPlayer() {
    animatorParent->Play("Attack11.1");
    const Vec3 start = moveObject->Position();
    const GP_Datas* battle = GP_Datas::Instance();
    const float x = battle && battle->player ? battle->player->Position().x : 0;
    // Chosen once, before the dash, so the ship can still get away: at x 2.4 it draws the boss to
    // 3.5, at -0.8 to the middle. Without a player x counts as 0.
    const Vec3 target{x > 1 ? 3.5f : x < -1 ? -3.5f : 0, -6, start.z};
    // Adding 90 turns the direction straight down, -90, into a heading of 0, so the body stays
    // upright on that path.
    const float heading = AngleOf(target - start) + 90;
    // Speed starts at 0 and gains 1 per frame up to 26, which makes the dash begin gently.
    for (float speed = 0; !IsSamePoint(moveObject->Position(), target); speed = std::min(speed, 25.f) + 1) {
        moveObject->SetPosition(Toward(moveObject->Position(), target, speed * Time::Delta()));
        TurnBody(heading);
        co_await NextFrame();
    }
    co_await Seconds(0.2f);
    // The body flies back still tilted and is levelled only at its starting place.
    co_await MoveTo(*moveObject, start, 18);
    while (!TurnBody(0)) co_await NextFrame();
    while (animatorParent->Playing() == "Attack11.1") co_await NextFrame();
}

}  // namespace orbitfall
