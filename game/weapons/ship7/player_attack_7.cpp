#include <algorithm>

#include "engine/draw/line.h"
#include "game/bullets/ship_bullets.h"
#include "game/framework/my_physics_2d.h"
#include "game/weapons/contact_parts.h"
#include "game/weapons/gun.h"
#include "game/weapons/ship.h"

namespace orbitfall {

// Flies out, stabs, waits, and comes back to its ship.
class Thrown_Blade : public Component {
public:
    void Throw(Node& ship, Vec2 target, float delay) { Start(Fly(ship, target, delay)); }

private:
    Routine Fly(Ref<Node> ship, Vec2 target, float delay) {
        bool struck = false;
        while (Distance(node.Position(), target) > 0.1f) {
            const Vec2 now = node.Position();
            node.SetPosition(now + (target - now) * std::clamp((struck ? 4 : 6) * Time::Delta(), 0.f, 1.f));
            if (!struck && Distance(node.Position(), target) < 1) struck = true, node.Get<Clips>()->Play("Attack");
            co_await NextFrame();
        }
        co_await Seconds(0.35f + delay);
        while (ship && Distance(node.Position(), ship->Position()) > 0.5f) {
            node.SetPosition(Toward(Vec2(node.Position()), Vec2(ship->Position()), 24 * Time::Delta()));
            co_await NextFrame();
        }
        PoolingManager::PoolObject(&node);
    }
};

// Daggers that fall into a wedge, and blades that come back.
class Player_Attack_7 : public Player_Gun {
protected:
    void Volley(int count) override {
        const int half = count / 2;
        int rows = -half;
        float step = 0.15f;
        for (int i = 0; i < count; ++i) {
            const Vec2 place = Vec2(node.Position()) + Vec2{0.25f * float(i - half), step * float(rows)};
            Bullet_Object* bullet = FireBullet(node.Position(), 0, 6, i == half ? 80132 : IsSuperPower() ? 80133 : 80131);
            if (Bullet_Player7* dagger = dynamic_cast<Bullet_Player7*>(bullet)) dagger->SetBulletPlayer(place);
            const int side = i < half ? 1 : -1;
            rows += side, step -= 0.04f * float(side);
        }
    }

    void FireMainCannon() override {
        const int count = 3 + 2 * RankStep();
        constexpr float widest[] = {15, 25, 45};
        const float first = -widest[RankStep()], reach = demo ? 5 : std::clamp(9.6f - node.Position().y, 2.f, 10.f);
        for (int i = 0; i < count; ++i) {
            Node* blade = PoolingManager::GetObject(88011, {node.Position().x, node.Position().y, GameLayer::layerBullet});
            if (!blade) continue;
            const float angle = first - 2 * first / float(count - 1) * float(i);
            blade->SetAngle(angle);
            blade->Get<Kunai>()->onCollision = {*this, &Player_Attack_7::OnMainBltCollision};
            blade->Show();
            blade->Get<Thrown_Blade>()->Throw(node, Vec2(node.Position()) + MyPhysics2D::GetMultipleVector2(angle + 90, reach),
                                              0.05f * float(i));
        }
    }

private:
    void OnMainBltCollision(Ref<Node> struck) { MainHit(struck.Get()); }
};

static void BuildBlade(Node& node) {
    node.layer = PlayerBulletLayer;
    node.Add<Thrown_Blade>();
    node.Add<Kunai>().layerMask = MaskOf(EnemyLayer, EnemyBulletLayer);
    Node& blade = Holder(node);
    Picture(blade, "tool_dirk", {0, 0});
    Trail& trail = node.Add<Trail>("fx_spark", 0.16f, 0.2f);
    trail.look.tint = ShipLight::Cobalt;
    trail.look.isLight = true;
    node.Add<Clips>().Add("Attack", 0.35f).Move(blade, {{0, {0, 0}}, {0.08f, {0, 0.3f}, Ease::OutQuad}, {0.2f, {0, 0}}})
        .Turn(blade, {{0.08f, 0}, {0.35f, 360, Ease::OutQuad}});
}

void AddShip7() {
    AddShip(ShipId::Dirk, [](Node& node) { BuildShip<Player_Attack_7>(node, ShipId::Dirk); });
    AddPooled(88011, BuildBlade);
}

}  // namespace orbitfall
