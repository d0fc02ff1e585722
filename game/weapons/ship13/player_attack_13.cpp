/*
 * Fires two weapons for one ship: bullet fans spread out over time by a routine, and pooled flying
 * clones. FireMainCannon takes clones from the pool, binds their two callbacks to the gun, shows
 * them and sends them off. A clone ends by touching an enemy or by finishing its flight, and the
 * two endings deal different damage, through OnTouch or OnBurst, before the clone returns to the
 * pool. AddShip13 registers both the ship and the pool that supplies the clones.
 */
#include <algorithm>

#include "engine/time/random.h"
#include "game/ui/screen/vibrate_camera.h"
#include "game/weapons/contact_parts.h"
#include "game/weapons/gun.h"
#include "game/weapons/ship.h"

namespace orbitfall {

// Flies out, drifts up, and bursts: at its end, or as soon as it touches an enemy. It swallows bullets.
class Player13_Clone : public Component {
public:
    Call<Vec3> onBurst;           // at the end of its way
    Call<Ref<Node>, Vec3> onTouch;
    void Fly(Vec2 point) { Start(Rise(point)); }
    void Touched(Shape& other) override {
        const Ref<Node> struck = other.node;
        RecallBullet(*struck);
        Obj_Collider* hit = struck ? Obj_Collider::Of(*struck) : nullptr;
        // A swallowed bullet, or anything else that lacks health or a damage receiver, leaves the
        // clone flying; the touch ends the flight only past this line.
        if (!hit || !hit->GetIHealth() || !hit->GetIDamageable()) return;
        onTouch(struck, node.Position());
        VibrateCamera::ActionVibrateStatic(12, 0.1f);
        PoolingManager::PoolObject(&node);
    }

private:
    Routine Rise(Vec2 point) {
        co_await Move(point, 8);
        co_await Move(Vec2(node.Position()) + Vec2{0, 20}, 4.5f);
        onBurst(node.Position());
        PoolingManager::PoolObject(&node);
    }
    Routine Move(Vec2 target, float speed) {
        // Full speed lasts one second, then each frame length takes off 0.08, so a leg ends near
        // its target or when the speed runs out. The drift at 4.5 is spent about 56 frame lengths
        // after its first second, wherever the clone is by then.
        for (const double slowsFrom = Time::Now() + 1; speed > 0 && Distance(node.Position(), target) > 0.5f;) {
            node.SetPosition(Toward(Vec2(node.Position()), target, speed * Time::Delta()));
            if (Time::Now() > slowsFrom) speed -= 0.08f * Time::Delta() / Time::FrameLength;
            co_await NextFrame();
        }
    }
};

// Mirrored fans, and copies of the ship that burst among the enemies.
class Player_Attack_13 : public Player_Gun {
public:
    std::array<Own<Node>, 2> barrel;

protected:
    void Volley(int count) override { Start(Fan(count)); }
    void FireMainCannon() override {
        static constexpr Vec2 points[] = {{-2.2f, 2.2f}, {2.2f, 2.2f}, {0, 3.4f}, {-3.6f, 0.8f}, {3.6f, 0.8f}};
        // Rank steps 0, 1 and 2 give 2, 3 and 5 clones, which is as many as points holds.
        for (int i = 0; i < 2 + RankStep() + (RankStep() == 2); ++i) {
            Node* clone = PoolingManager::GetObject(88024, {node.Position().x, node.Position().y, GameLayer::layerBullet});
            if (!clone) continue;
            Player13_Clone& flight = *clone->Get<Player13_Clone>();
            flight.onBurst = {*this, &Player_Attack_13::OnBurst};
            flight.onTouch = {*this, &Player_Attack_13::OnTouch};
            clone->Get<ShipSkin>()->WearAs(*node.Get<ShipSkin>());
            clone->Show();
            flight.Fly(Vec2(node.Position()) + points[i]);
        }
    }

private:
    // Pair after pair, each a little wider.
    Routine Fan(int count) {
        // The gap is at most shotRate / count, so the pauses of one fan add up to no more than
        // shotRate: with 0.1 and 4 pairs it is 0.025 s.
        const float step = node.LocalScale().x / float(count), gap = std::min(0.05f, shotRate / float(count));
        const int bullet = BulletNow();
        for (int pair = 0; pair < count; ++pair) {
            for (const int side : {0, 1}) {
                const float way = side ? 1.f : -1.f;
                // Pair 0 leaves right from the barrels at angle 0; pair 2 starts two steps further
                // out and turns 8 degrees to its side.
                FireBullet(Vec2(barrel[size_t(side)]->Position()) + Vec2{way * step * float(pair), 0}, -way * 4 * float(pair), 2, bullet);
            }
            PlayShot();
            co_await Seconds(gap);
        }
    }
    // A clone that is stopped on its way strikes as the turrets of Brood do.
    static void Strike(const Node& struck) {
        // Rolled on each call, and Blast is given Strike itself, so one burst can be critical for
        // some enemies and not for others.
        const bool isCritical = Random::Float(0, 1) <= Player_Get_Datas::GetMainCannonCritPercent();
        Hurt(&struck, Player_Get_Datas::GetMainCannonDamage(ShipId::Brood - ShipId::Kestrel) * (isCritical ? 2.f : 1.f));
    }
    void OnTouch(Ref<Node> struck, Vec3 at) {
        Strike(*struck);
        Blast(at, 3, Effect::Burst, Strike);
    }
    void OnBurst(Vec3 at) {
        Blast(at, 3, Effect::Burst, [this](Node& near) { MainHit(&near); });
    }
};

static void BuildClone(Node& node) {
    node.layer = PlayerBulletLayer;
    node.Add<Player13_Clone>();
    node.Add<Shape>().SetCircle(0.45f).mask = MaskOf(EnemyLayer, EnemyBulletLayer);
    Light(node, "mark_gemini", {0, 0, 0.1}).node.Add<Rotate>().speedRotate = 50;
    Sprite& body = Picture(node, "ship_gemini_1", {0, 0});
    body.node.SetLocalScale(0.75f);
    body.look.tint.a = 0.6f;
    node.Add<ShipSkin>().body = body;
}

void AddShip13() {
    AddShip(ShipId::Gemini, [](Node& node) {
        Player_Attack_13& weapon = BuildShip<Player_Attack_13>(node, ShipId::Gemini);
        for (const int side : {0, 1}) weapon.barrel[size_t(side)] = Holder(node, {side ? 0.3 : -0.3, 0.5});
    });
    AddPooled(88024, BuildClone);
}

}  // namespace orbitfall
