#include "game/weapons/saw_attack.h"
#include "game/weapons/ship.h"

namespace orbitfall {

class Player_Attack_6;

// A saw that goes after nine enemies, one by one.
class Thrown_Saw : public Component {
public:
    void Hunt(const Player_Attack_6& hunter, float delay) { Start(Chase(hunter, delay)); }

private:
    Routine Chase(Ref<const Player_Attack_6> hunter, float delay);
};

// The scythe: a saw around the ship, and others that it throws.
class Player_Attack_6 : public Saw_Attack {
public:
    using Saw_Attack::FindTarget, Saw_Attack::IsStruck, Saw_Attack::Targets;

protected:
    void FireMainCannon() override {
        for (int i = 0; i <= RankStep(); ++i) {
            Node* saw = PoolingManager::GetObject(88007, {node.Position().x, node.Position().y, GameLayer::layerBullet});
            if (!saw) continue;
            saw->Get<Saw_Physics>()->onCollision = {*this, &Player_Attack_6::OnMainBltCollision};
            saw->Show();
            saw->Get<Thrown_Saw>()->Hunt(*this, 0.2f * float(i));
        }
    }

private:
    void OnMainBltCollision(Ref<Node> struck) { MainHit(struck.Get()); }
};

Routine Thrown_Saw::Chase(Ref<const Player_Attack_6> hunter, float delay) {
    constexpr size_t numberTargets = 9;
    if (delay > 0) co_await Seconds(delay);
    Player_Attack_6::Targets visited;
    while (visited.size() < numberTargets && hunter) {
        const Ref<Node> target = hunter->FindTarget(node.Position(), visited.empty() ? 20 : 10, visited);
        if (!target) break;
        visited.push_back(target);
        while (Player_Attack_6::IsStruck(target) && Distance(node.Position(), target->Position()) > 0.5f) {
            node.SetPosition(Toward(Vec2(node.Position()), Vec2(target->Position()), 15 * Time::Delta()));
            co_await NextFrame();
        }
    }
    if (visited.empty() && hunter)
        for (const Vec2 end = Vec2(hunter->node.Position()) + Vec2{0, 20}; Distance(node.Position(), end) > 0.01f;) {
            node.SetPosition(Toward(Vec2(node.Position()), end, 12 * Time::Delta()));
            co_await NextFrame();
        }
    PoolingManager::PoolObject(&node);
}

static void BuildThrownSaw(Node& node) {
    node.layer = PlayerBulletLayer;
    node.Add<Thrown_Saw>();
    node.Add<Saw_Physics>();
    Shape& shape = node.Add<Shape>().SetCircle(0.6f);
    shape.mask = MaskOf(EnemyLayer);
    Node& blade = Holder(node);
    blade.Add<Rotate>().speedRotate = 600;
    Picture(blade, "tool_reaper", {0, 0}, {1.34, 1.34});
    Light(blade, "fx_whirl", {0, 0, -0.05}, {1.34, 1.34}).look.tint.a = 0.5f;
}

void AddShip6() {
    AddShip(ShipId::Reaper, [](Node& node) {
        Player_Attack_6& weapon = BuildShip<Player_Attack_6>(node, ShipId::Reaper);
        weapon.smallest = 2.689f, weapon.largest = 3, weapon.super = 3.1f;
        AddSaw(weapon, "tool_reaper", "tool_reaper_wild", 3.2f, 3);
    });
    AddPooled(88007, BuildThrownSaw);
}

}  // namespace orbitfall
