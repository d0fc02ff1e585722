#include "game/battle/first_flight.h"

#include <algorithm>

#include "engine/contact/contacts.h"
#include "engine/scene/templates.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/explosion.h"
#include "game/framework/audio_manager.h"
#include "game/framework/pooling_manager.h"
#include "game/home/fade_screen.h"

namespace orbitfall {

namespace {
enum FlightId { BoltId = 80001, OrbId, NeedleId, StarId, EnemyId = 101, CoinId = 70001, ExplosionId = 91005 };
constexpr Box flightField{{-5.4f, -9.6f}, {5.4f, 9.6f}};

Node* TakeAndShow(int id, Vec3 at) {
    Node* node = PoolingManager::GetObject(id, at);
    if (node) node->Show();
    return node;
}

void FireBullet(int id, Vec2 from, float angle, float speed) {
    if (Node* node = PoolingManager::GetObject(id, {from, id == BoltId ? 7 : 2})) node->Get<FlightBullet>()->Fire(from, angle, speed);
}

void Explode(Vec2 at, float size, AllClipName sound) {
    if (Node* node = PoolingManager::GetObject(ExplosionId, {at, 3})) {
        node->Get<Explosion>()->size = size;
        node->Show();
    }
    AudioManager::PlayOneShot(sound);
}
}  // namespace

Ref<FirstFlight> FirstFlight::instance;

// --- targets and bullets

void FlightTarget::Hurt(int damage) {
    if (health <= 0) return;
    health -= damage;
    if (Sprite* sprite = node.GetBelow<Sprite>()) sprite->look.flash = 0.8f;
    After(0.05f, &FlightTarget::OffHitEffect);
    if (health <= 0) onDie();
}

void FlightTarget::OffHitEffect() {
    if (Sprite* sprite = node.GetBelow<Sprite>()) sprite->look.flash = 0;
}

void FlightBullet::Fire(Vec2 from, float angle, float speed) {
    velocity = Turned({speed, 0}, angle);
    node.SetPosition(from);
    node.SetAngle(angle - 90);
    node.Show();
}

void FlightBullet::Frame() {
    node.Translate(velocity * Time::Delta());
    const Vec2 at = node.Position();
    if (std::fabs(at.x) > 7.5f || std::fabs(at.y) > 13) PoolingManager::PoolObject(&node);
}

void FlightBullet::Touched(Shape& other) {
    FlightTarget* target = other.node.GetAbove<FlightTarget>();
    if (!target || target->health <= 0) return;
    PoolingManager::PoolObject(&node);
    target->Hurt(damage);
}

// --- the ship

void FlightShip::Created() {
    Listen<EventID::OnTouchDown>(*this, &FlightShip::OnTouchDown);
    Listen<EventID::OnTouchMove>(*this, &FlightShip::OnTouchMove);
    Listen<EventID::OnTouchUp>(*this, &FlightShip::OnTouchUp);
    node.Get<FlightTarget>()->onDie.Add(*this, &FlightShip::OnDie);
}

void FlightShip::Shown() {
    isHeld = false;
    target = node.Position();
    Start(Shoot());
}

void FlightShip::OnTouchDown(Vec3 finger) {
    isHeld = true;
    grip = target - Vec2(finger);
}

// The ship keeps its distance from the finger, so that the thumb never hides it.
void FlightShip::OnTouchMove(Vec3 finger) {
    if (!isHeld || Time::Scale() == 0) return;
    const Vec2 wanted = Vec2(finger) + grip;
    target = {std::clamp(wanted.x, -4.9f, 4.9f), std::clamp(wanted.y, -9.f, 8.5f)};
    grip = target - Vec2(finger);
}

void FlightShip::Frame() {
    if (Time::Delta() == 0) return;
    const Vec2 way = target - Vec2(node.Position());
    node.Translate(way * 0.5f);
    const float steer = std::clamp(way.x * 2, -1.f, 1.f);
    body->SetLocalScale(Vec2{Mix(body->LocalScale().x, 1 - 0.12f * std::fabs(steer), 0.3f), 1});
    for (const Own<Sprite>& flame : flames)
        flame->node.SetLocalScale(Vec2{1, std::clamp(0.8f + way.y * 0.8f, 0.5f, 1.5f) + 0.1f * float(Time::Frame() / 2 % 2)});
}

Routine FlightShip::Shoot() {
    while (true) {
        const Vec2 at = node.Position();
        for (int side : {-1, 1}) {
            FireBullet(BoltId, at + Vec2{side * 0.18f, 0.7f}, 90, 22);
            if (shots % 2) FireBullet(BoltId, at + Vec2{side * 0.5f, 0.3f}, 90 - float(side) * 7, 22);
        }
        if (++shots % 3 == 0) AudioManager::PlayOneShot(AllClipName::Sfx_Shot1);
        co_await Seconds(0.09f);
    }
}

void FlightShip::Touched(Shape& other) {
    if (FlightTarget* enemy = other.node.GetAbove<FlightTarget>()) {
        node.Get<FlightTarget>()->Hurt(30);
        enemy->Hurt(1000);
    }
}

void FlightShip::OnDie() {
    Explode(node.Position(), 2, AllClipName::Sfx_PlayerDestroy);
    After(2, &FlightShip::Return);
    node.Hide();
}

void FlightShip::Return() {
    node.SetPosition(Vec2{0, -6});
    node.Show();
}

// --- enemies

void FlightEnemy::Created() { node.Get<FlightTarget>()->onDie.Add(*this, &FlightEnemy::OnDie); }

void FlightEnemy::Shown() {
    travelled = 0;
    node.SetPosition(path.At(0));
    Start(Attack());
}

void FlightEnemy::Frame() {
    travelled += speed * Time::Delta();
    node.SetPosition(path.At(travelled));
    if (travelled >= path.Length()) PoolingManager::PoolObject(&node);
}

Routine FlightEnemy::Attack() {
    co_await Seconds(Random::Float(0.8f, 1.6f));
    while (true) {
        const Vec2 at = node.Position();
        const Ref<Node> ship = FirstFlight::instance->ship;
        const float aim = AngleOf(Vec2(ship->Position()) - at);
        if (flightField.Holds(at) && at.y > -4) {
            if (kind == Nipper) FireBullet(OrbId, at, -90, 4.5f);
            if (kind == Wasp)
                for (int i = -1; i <= 1; ++i) FireBullet(NeedleId, at, aim + float(i) * 12, 5);
            if (kind == Lancer)
                for (int i = 0; i < 10; ++i) FireBullet(StarId, at, aim + float(i) * 36, 3.5f);
            AudioManager::PlayOneShot(kind == Wasp ? AllClipName::Sfx_EnemyShoot3 : AllClipName::Sfx_EnemyShoot1, 0.6f);
        }
        co_await Seconds(Random::Float(1.6f, 2.6f));
    }
}

void FlightEnemy::OnDie() {
    const Vec2 at = node.Position();
    Explode(at, kind == Lancer ? 1.7f : 1, kind == Lancer ? AllClipName::Sfx_Destroy8 : AllClipName::Sfx_Destroy1);
    for (int i = 0; i < (kind == Lancer ? 4 : 1); ++i)
        if (Node* coin = TakeAndShow(CoinId, {at, 1})) coin->Get<FlightCoin>()->velocity = {Random::Float(-2, 2), Random::Float(1, 4)};
    if (FirstFlight::instance) FirstFlight::instance->AddKill();
    PoolingManager::PoolObject(&node);
}

void FlightCoin::Frame() {
    FirstFlight* flight = FirstFlight::instance.Get();
    const Vec2 at = node.Position(), ship = flight->ship->Position();
    velocity.y = std::max(velocity.y - 6 * Time::Delta(), -3.f);
    if (flight->ship->IsActive() && Distance(at, ship) < 2.2f) velocity = Normalized(ship - at) * 12.f;
    node.Translate(velocity * Time::Delta());
    if (flight->ship->IsActive() && Distance(node.Position(), ship) < 0.5f) {
        flight->AddCoin();
        PoolingManager::PoolObject(&node);
    } else if (at.y < -10.5f) {
        PoolingManager::PoolObject(&node);
    }
}

void FlightGround::Frame() {
    constexpr float speeds[] = {1, 1.15f, 1.35f};
    for (int i = 0; i < 3; ++i) sheets[i]->shift.y = -float(std::fmod(Time::Now() * speeds[i] * 0.9, 24));
}

// --- the battle

void FirstFlight::Created() {
    instance = *this;
    Listen<EventID::OnEscape>(*this, &FirstFlight::Escape);
    pause->animEventCallback = {*this, &FirstFlight::OnResumed};
}

void FirstFlight::Started() {
    AudioManager::PlayMusic(AllClipName::Bgm_Game1);
    FadeScreen::Arrive();
    Start(Waves());
}

void FirstFlight::Frame() {
    shownCoins = Toward(shownCoins, float(coins), std::max(0.2f, (float(coins) - shownCoins) / 10));
    textCoins->SetText(std::to_string(int(shownCoins)));
    textKills->SetText(std::to_string(kills));
    const FlightTarget& target = *ship->Get<FlightTarget>();
    const float share = std::max(0.f, float(target.health) / float(target.fullHealth));
    healthBar->size.x = Toward(healthBar->size.x, std::max(0.01f, 4 * share), 0.08f);
}

void FirstFlight::AddCoin() {
    ++coins;
    AudioManager::PlayOneShot(AllClipName::Sfx_CollectCoin);
}

void FirstFlight::Focus(bool hasFocus) {
    if (!hasFocus) OnPressedButtonPause();
}

void FirstFlight::Escape() {
    if (IsPaused()) pause->OnPressedButtonExit();
    else OnPressedButtonPause();
}

void FirstFlight::OnPressedButtonPause() {
    if (IsPaused()) return;
    Time::SetScale(0);
    AudioManager::Pause(true);
    pause->node.Show();
}

void FirstFlight::OnResumed() {
    Time::SetScale(1);
    AudioManager::Pause(false);
}

void FirstFlight::Send(FlightEnemy::Kind kind, const FlightPath& path, float speed) {
    Node* node = PoolingManager::GetObject(EnemyId + int(kind), {path.At(0), 6});
    if (!node) return;
    FlightEnemy& enemy = *node->Get<FlightEnemy>();
    enemy.path = path;
    enemy.speed = speed;
    node->Show();
}

Routine FirstFlight::Waves() {
    for (int wave = 0;; ++wave) {
        const float side = wave % 2 ? 1 : -1;
        const FlightPath loop = FlightPath::Through({{side * 6.5f, 8}, {side * 2, 6}, {-side * 3, 3}, {-side * 3.5f, -1}, {side * 1, 0}, {side * 3, 4}, {side * 7, 7}});
        const FlightPath snake = FlightPath::Through({{0, 11}, {side * 3.5f, 7}, {-side * 3.5f, 3.5f}, {side * 3.5f, 0}, {-side * 3, -4}, {0, -11}});
        for (int i = 0; i < 6; ++i) {
            Send(wave % 3 == 1 ? FlightEnemy::Wasp : FlightEnemy::Nipper, wave % 3 ? snake : loop, 4);
            co_await Seconds(0.45f);
        }
        if (wave % 2)
            for (float x : {-3.f, 0.f, 3.f}) {
                Send(FlightEnemy::Lancer, FlightPath::Through({{x, 11}, {x, 6}, {x * 0.6f, 4}, {x, 2}, {x * 1.3f, -11}}), 2.2f);
                co_await Seconds(0.5f);
            }
        co_await Seconds(2);
    }
}

}  // namespace orbitfall
