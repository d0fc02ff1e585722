#include <algorithm>
#include <cmath>

#include "engine/time/random.h"
#include "game/weapons/gun.h"
#include "game/weapons/ship.h"

namespace orbitfall {

// A row that breathes: bullets side by side, every second one a little ahead.
template <class Fire>
static void BreathingRow(double now, int count, float width, Fire fire) {
    const float half = std::fabs(width * std::sin(3 * float(std::fmod(now, 200 * Pi / 3)))), step = 2 * half / float(count - 1);
    for (int i = 0; i < count; ++i) fire(Vec2{step * float(i) - half, i % 2 ? 0.25f : 0}, i);
}

// A copy of the ship that stays where it was called, and fires rows of its own.
class Player9_Clone : public Component {
public:
    float damage = 0;
    void StartAttack(float duration) {
        node.Get<Clips>()->Play("Appear");
        isAttack = true;
        timeToShot = 0;
        Start(DelayPool(duration));
    }
    void Frame() override {
        if (!isAttack || Time::Now() < timeToShot) return;
        timeToShot = Time::Now() + 0.15;
        BreathingRow(Time::Now(), 6, 0.9f, [this](Vec2 at, int) {
            Fire({.bullet = 88020, .from = Vec2(node.Position()) + at, .angle = 0, .speed = 18, .damage = damage, .lifetime = 6,
                  .force = BulletForceType::Ally});
        });
    }

private:
    Routine DelayPool(float duration) {
        co_await Seconds(duration);
        isAttack = false;
        node.Get<Clips>()->Play("Hide");
        co_await Seconds(0.34f);
        PoolingManager::PoolObject(&node);
    }
    bool isAttack = false;
    double timeToShot = 0;
};

// Little fires in a row that breathes, and a copy of the ship that helps.
class Player_Attack_9 : public Player_Gun {
public:
    std::array<Own<Node>, 2> wings;  // trail it on a soft spring

    void Shown() override {
        Player_Gun::Shown();
        posLerp = node.Position();
    }
    void Late() override {
        posLerp += (Vec2(node.Position()) - posLerp) * std::clamp(32 * Time::Delta(), 0.f, 1.f);
        for (const int side : {0, 1}) wings[size_t(side)]->SetPosition(posLerp + Vec2{side ? 0.87f : -0.87f, -0.95f} * node.Scale().x);
    }

protected:
    void Volley(int count) override {
        const bool isSuper = IsSuperPower();
        BreathingRow(Clock(), count, isSuper ? 1.2f : 0.15f * float(count),
                     [&](Vec2 at, int i) { FireBullet(Vec2(node.Position()) + at, 0, 6, isSuper ? 88013 : i % 2 ? 88014 : 88012); });
    }
    void FireMainCannon() override {
        const Vec2 aside = demo ? Vec2{Random::Int(0, 2) ? 1.5f : -1.5f, 1} : Vec2{};  // there nobody flies on and leaves it behind
        Node* clone = PoolingManager::GetObject(99009, node.Position() + Vec3(aside, 0.5f));
        if (!clone) return;
        clone->GetBelow<ShipSkin>()->WearAs(*node.Get<ShipSkin>());
        clone->Show();
        Player9_Clone& helper = *clone->Get<Player9_Clone>();
        helper.damage = Player_Get_Datas::shipCloneDamage[size_t(RankStep())] * GetWingCannonDamage();
        helper.StartAttack(Player_Get_Datas::shipCloneLifeTime);
    }

private:
    Vec2 posLerp{};
};

static void BuildClone(Node& node) {
    node.Add<Player9_Clone>();
    Node& body = Holder(node);
    Light(body, "mark_wisp", {0, 0, 0.1}).node.Add<Rotate>().speedRotate = 40;
    ShipSkin& skin = body.Add<ShipSkin>();
    skin.name = "ship_wisp";
    skin.body = Picture(body, "ship_wisp_1", {0, 0});
    skin.body->look.tint.a = 0.55f;
    Clips& clips = node.Add<Clips>();
    clips.Add("Appear", 0.2f).Scale(body, {{0, 0.3f}, {0.2f, 1, Ease::OutQuad}}).Fade(body, {{0, 0}, {0.2f, 1}});
    clips.Add("Hide", 0.34f).Scale(body, {{0, 1}, {0.34f, 0.3f, Ease::InQuad}}).Fade(body, {{0, 1}, {0.34f, 0}});
}

void AddShip9() {
    AddShip(ShipId::Wisp, [](Node& node) {
        Player_Attack_9& weapon = BuildShip<Player_Attack_9>(node, ShipId::Wisp);
        for (Own<Node>& wing : weapon.wings) wing = Light(node, "shot_wisp", {0, 0, 0.1}, {}, White.Faded(0.7f)).node;
    });
    AddPooled(99009, BuildClone);
}

}  // namespace orbitfall
