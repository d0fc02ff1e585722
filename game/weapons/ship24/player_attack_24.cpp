#include <cmath>

#include "game/weapons/ship.h"
#include "game/weapons/symmetric_gun.h"

namespace orbitfall {

// An arm: it hurts for as long as it touches.
class Player24_TentaclePhysics : public Component {
public:
    static constexpr int links = 6;
    std::array<Own<Node>, links> joints;
    float dps = 0;  // at each physics step
    void Touched(Shape& other) override { Touching(other); }
    void Touching(Shape& other) override { Hurt(&other.node, dps); }
    // A wave runs along it.
    void Frame() override {
        for (size_t i = 0; i < joints.size(); ++i)
            joints[i]->SetLocalAngle(8 + 12 * std::sin(float(std::fmod(Time::Now(), 60)) * 5 - float(i) * 0.9f));
    }
};

class Player24_Tentacles : public Component {
public:
    Own<Node> parentTentacle;
    void StartAttack(int number, float duration, float damage, Node& ship) {
        for (int i = 0; i < parentTentacle->ChildCount(); ++i) {
            Node& arm = parentTentacle->Child(i);
            arm.Get<Player24_TentaclePhysics>()->dps = damage;
            arm.Show(i < number);
            arm.SetLocalAngle(float(i * (360 / number)));
        }
        parent = ship;
        node.SetPosition(ship.Position() + Vec3{0, 0, 0.5f});
        node.Show();
        node.Get<Clips>()->Play("Show");
        Start(TimeOut(duration));
    }
    void Hide() {
        if (node.Get<Clips>()->Current() == "Hide") return;
        StopRoutines();
        Start(CurlUp());
    }
    void Late() override {
        if (parent) node.SetPosition(parent->Position() + Vec3{0, 0, 0.5f});
    }

private:
    Routine TimeOut(float duration) {
        co_await Seconds(duration);
        co_await CurlUp();
    }
    Routine CurlUp() {
        node.Get<Clips>()->Play("Hide");
        co_await Seconds(0.5f);
        PoolingManager::PoolObject(&node);
    }
    Ref<Node> parent;
};

// Suckers round a core that swims in jerks, and arms around the ship.
class Player_Attack_24 : public Formation_Gun {
public:
    void Hidden() override {
        Player_Attack::Hidden();
        allTentacles.CallBack([](Node& ring) { ring.Get<Player24_Tentacles>()->Hide(); });
    }

protected:
    void ReadDatas() override {
        Formation_Gun::ReadDatas();
        if (demo) timeRateMainCannon = 4;
    }
    void FireMainCannon() override {
        constexpr int arms[] = {3, 4, 6};
        constexpr float grip = 0.05f;  // of the main cannon's damage
        Node* ring = PoolingManager::GetObject(99017);
        if (!ring) return;
        ring->Get<Player24_Tentacles>()->StartAttack(arms[RankStep()], demo ? 2 : 3 + float(RankStep()), grip * MainDamage(), node);
        allTentacles.Add(*ring);
    }

private:
    SentOut allTentacles;
};

static void BuildArm(Node& under) {
    Node& arm = Holder(under);
    arm.layer = PlayerBulletLayer;
    Player24_TentaclePhysics& physics = arm.Add<Player24_TentaclePhysics>();
    arm.Add<Shape>().SetBox({0.7, 3}, {0, 2}).mask = MaskOf(EnemyLayer);
    Node* hangsOn = &arm;
    for (int i = 0; i < Player24_TentaclePhysics::links; ++i) {
        const bool isTip = i == Player24_TentaclePhysics::links - 1;
        Node& joint = Holder(*hangsOn, {0, i ? 0.48 : 0.8, 0.01});
        joint.SetLocalScale(i ? 0.92f : 1);
        Picture(joint, i == 0 ? "tool_kraken_root" : isTip ? "tool_kraken_tip" : "tool_kraken_link", {0, 0.2});
        physics.joints[size_t(i)] = joint;
        hangsOn = &joint;
    }
}

static void BuildTentacles(Node& node) {
    Player24_Tentacles& ring = node.Add<Player24_Tentacles>();
    Node& arms = Holder(node);
    arms.Add<Rotate>().speedRotate = 110;
    for (int i = 0; i < 6; ++i) BuildArm(arms);
    ring.parentTentacle = arms;
    Clips& clips = node.Add<Clips>();
    clips.Add("Show", 0.4f).Scale(arms, {{0, 0.1f}, {0.4f, 1, Ease::OutQuad}});
    clips.Add("Hide", 0.45f).Scale(arms, {{0, 1}, {0.45f, 0.05f, Ease::InQuad}});
}

void AddShip24() {
    AddShip(ShipId::Kraken, [](Node& node) {
        Player_Attack_24& weapon = BuildShip<Player_Attack_24>(node, ShipId::Kraken);
        for (const float x : {-0.5f, 0.5f}) weapon.barrel.push_back(Holder(node, {x, 0}));
    });
    AddPooled(99017, BuildTentacles);
}

}  // namespace orbitfall
