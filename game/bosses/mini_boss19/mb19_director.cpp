#include "game/bosses/mini_boss19/mb19_director.h"

#include <algorithm>

#include "engine/motion/glide.h"
#include "engine/time/random.h"
#include "game/battle/field/effects.h"
#include "game/battle/field/gp_datas.h"
#include "game/bullets/bullet.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/framework/audio_manager.h"
#include "game/framework/my_physics_2d.h"

namespace orbitfall {

void MB19_Director::Appear(const Call<>& appeared) {
    isBallAway = false;
    way->points.clear();
    Director::Appear(appeared);
}

Routine MB19_Director::IEAttack() {
    co_await animatorParent->Played("Appear");
    OpenTurn(0);
    co_await TakePath();
    for (;;)
        for (const std::string_view attack : {"Attack1", "Attack2", "Attack3"}) {
            co_await animatorParent->Played(attack);
            moveScript->StopMove();
            co_await animatorParent->Played("Attack4");
            animatorParent->Play("Idle2");
            const float aside = Random::Int(0, 2) ? 20.f : -20.f;  // past the ship, and back across the field
            co_await MoveBullet(WayToShip(ball->Position()) + 90 + aside);
            Start(TakePath());
            co_await animatorParent->Played("Mix4");
        }
}

void MB19_Director::StrikeBall(float angle) {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot14);
    for (int i = -2; i <= 2; ++i)
        Fire({.bullet = idBulletStrike, .from = ball->Position(), .angle = angle + 11 * float(i), .speed = 6,
              .damage = Enemy_Get_Datas::GetDamage(dmgBulletStrike)});
}

// --- the throw

Routine MB19_Director::MoveBullet(float angle) {
    const Vec3 rest = ball->LocalPosition();
    const std::vector<Vec3> route = MyPhysics2D::GetReflexPoints(node.Position(), angle, maxReflexCount, 9.6f);
    isBallAway = true;
    animatorParent->Play("Roll", 2);
    for (size_t i = 1; i < route.size(); ++i) {
        way->points = {Vec2(ball->Position()), Vec2(route[i])};
        if (i + 1 < route.size()) way->points.push_back(Vec2(route[i + 1]));
        co_await MoveTo(*ball, Vec2(route[i]), startSpeed);
        if (i + 1 < route.size()) Bounce();
    }
    way->points.clear();
    co_await MoveLocalTo(*ball, rest, startSpeed);
    animatorParent->Stop(2);
    isBallAway = false;
}

void MB19_Director::Bounce() {
    const Vec3 at = ball->Position();
    animatorParent->Play(std::fabs(at.x) > 5.3f ? "Bounce side" : "Bounce end", 2);
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot16);
    if (Node* blast = PoolingManager::GetObject(Effect::SmallBlast, at)) blast->Show();
    FireRing({.bullet = idBulletBurst, .from = at, .angle = 0, .speed = 6, .damage = dmgBulletBurst}, 20);
}

// It doesn't let the ball out of its eyes.
void MB19_Director::Frame() {
    Director::Frame();
    if (isBallAway) head->SetLocalAngle(std::clamp(2 * (ball->Position().x - node.Position().x), -8.f, 8.f));
}

void MB19_Director::TurnEnded(int) {
    StopRoutines();
    isBallAway = false;
    way->points.clear();
    animatorParent->Stop(2);
    Start(BreakUp({}));
}

}  // namespace orbitfall
