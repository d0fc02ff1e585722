#include "game/enemies/gear/hunters.h"

#include <algorithm>
#include <limits>

#include "engine/contact/shape.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/damage.h"
#include "game/battle/field/gp_datas.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/enemies/enemy_movement.h"

namespace orbitfall {

Node* Hunter::Ship() {
    const GP_Datas* battle = GP_Datas::Instance();
    return battle ? battle->player.Get() : nullptr;
}

float Hunter::Gap() const {
    const Node* ship = Ship();
    return ship ? Distance(ship->Position(), node.Position()) : std::numeric_limits<float>::infinity();
}

bool Hunter::IsHunting() const { return isChecking && Time::Delta() > 0; }

void Hunter::Shown() {
    isChecking = true;
    node.Get<Enemy_Movement>()->LeaveWay();
}

void Hunter::CheckBorder() {
    if (border.Holds(node.Position())) return;
    isChecking = false;
    destroyScript->Destroy(DestroyType::WhenDone);
}

void Hunter::HurtShip(float damage) const {
    const Node* ship = Ship();
    const Obj_Collider* box = ship ? ship->GetBelow<Obj_Collider>() : nullptr;
    if (box) Hurt(&box->node, Enemy_Get_Datas::GetDamage(damage));
}

void Hunter::Die() { Hurt(&node, std::numeric_limits<float>::infinity()); }

void FastHunter::Shown() {
    Hunter::Shown();
    spd = spdStart;
    frames.Clear();
}

void FastHunter::SpeedUp() {
    for (int count = frames.Take(); count-- > 0 && spd < spdMax;) spd += spdPlus;
}

// --- the jellyfish

void Jellyfish::Shown() {
    FastHunter::Shown();
    col->Enable();
    delayDestroy->dieEventDelayStart = {*this, &Jellyfish::StartDying};
}

void Jellyfish::Frame() {
    if (!IsHunting()) return;
    CheckBorder();
    const Node* ship = Ship();
    if (!isChecking || !ship) return;
    const float gap = Gap();
    node.SetPosition(Vec3(Vec2(Toward(node.Position(), ship->Position(), spd * Time::Delta())), GameLayer::layerEnemy));
    SpeedUp();
    if (gap < 0.5f) Die();
}

void Jellyfish::StartDying() {
    isChecking = false;
    col->Enable(false);
    anim->Play("Die");
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot25);
}

void Jellyfish::OnDestroyed() {
    if (Gap() < radius) HurtShip(dmg);
    delayDestroy->isReady = true;
}

// --- the electric one

void Jellyfish_Electric::Shown() {
    Hunter::Shown();
    jamsUntil = 0;
    arc->Enable(false);
    Start(Hunt());
}

void Jellyfish_Electric::Frame() {
    if (IsHunting() && Gap() < 0.5f) OnCollided();
    DrawArc();
}

Routine Jellyfish_Electric::Hunt() {
    constexpr float rest = 1;
    while (isChecking) {
        co_await Until(Ship);
        co_await Dash();
        if (Ship() && Gap() < radius && node.Position().y > Ship()->Position().y + 0.5f) co_await Aim();
        anim->Play("Idle");
        co_await Seconds(rest);
    }
}

Routine Jellyfish_Electric::Dash() {
    constexpr float length = 2, fastest = 4, slowest = 0.2f;
    const Vec2 from = node.Position();
    anim->Play("Move");
    GameFrames frames;
    float speed = 0;
    for (bool isRising = true; isChecking && Distance(node.Position(), from) < length;) {
        for (int count = frames.Take(); count-- > 0;) {
            speed = isRising ? std::min(speed + 0.2f, fastest) : std::max(speed - 0.1f, slowest);
            if (speed >= fastest) isRising = false;
        }
        node.Translate(node.Up() * (-speed * Time::Delta()));
        CheckBorder();
        co_await NextFrame();
    }
}

Routine Jellyfish_Electric::Aim() {
    const float goal = AngleOf(Ship()->Position() - node.Position()) + 90;
    while (std::fabs(TurnBetween(node.Angle(), goal)) >= 0.1f) {
        node.SetAngle(node.Angle() + TurnBetween(node.Angle(), goal) * std::min(1.f, 10 * Time::Delta()));
        co_await NextFrame();
    }
}

void Jellyfish_Electric::OnCollided() {
    constexpr float silence = 3;  // as long as the ship's weapons are
    if (Time::Now() >= jamsUntil) AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot19);
    jamsUntil = Time::Now() + silence;
    Hurt(&node, 0);
    Post<EventID::EMPAttack>();
}

void Jellyfish_Electric::DrawArc() {
    arc->Enable(Time::Now() < jamsUntil && Gap() < radius);
    if (!arc->IsEnabled()) return;
    arc->points = {knob->Position(), Ship()->Position()};
    if (Time::Frame() % 4 == 0) arc->shift = Random::Float(0, 1);
}

// --- the mine

void Mine::Shown() {
    FastHunter::Shown();
    isAwake = false;
}

void Mine::Frame() {
    if (!IsHunting()) return;
    CheckBorder();
    if (!isChecking) return;
    const float gap = Gap();
    Wake(gap < radius);
    if (!isAwake) {
        spd = spdStart;
        frames.Clear();
        return;
    }
    node.SetPosition(Toward(Vec2(node.Position()), Vec2(Ship()->Position()), spd * Time::Delta()));
    SpeedUp();
    if (gap < 1) OnCollided();
}

void Mine::Wake(bool on) {
    if (std::exchange(isAwake, on) == on) return;
    anim->Play(on ? "Wake" : "Sleep");
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot15, on ? 1 : 0.5f);
}

void Mine::OnCollided() {
    isChecking = false;
    HurtShip(dmg);
    Die();
}

}  // namespace orbitfall
