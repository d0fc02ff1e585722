#include "engine/time/random.h"
#include "game/weapons/gun.h"
#include "game/weapons/ship.h"

namespace orbitfall {

// Blunt slugs out of three short barrels, and a main cannon that bites for a while.
class Player_Attack_11 : public Player_Gun {
public:
    Own<Node> barrel;  // its children are the guns

protected:
    void Volley(int) override {
        const bool isSuper = IsSuperPower();
        const float widest = isSuper ? 8 : float(std::min(3 + 2 * (Player_Ingame::Level() / 10), 6));
        for (const Ref<Node>& gun : barrel->Children())
            for (int i = 0; i < (isSuper ? 2 : 1); ++i) {
                const float spread = Random::Float(-widest, widest);
                const float aside = Random::Float(0, isSuper ? 0.2f : 0.1f) * (spread > 0 ? 1.f : -1.f);
                FireBullet(Vec2(gun->Position()) + Vec2{aside, isSuper ? 0 : 0.5f}, spread + gun->Angle());
            }
    }
    void FireMainCannon() override { Start(Burst()); }

private:
    Routine Burst() {
        constexpr float lengths[] = {0.4f, 0.6f, 1};
        for (double next = Time::Now(), end = next + lengths[RankStep()] - 0.001; next < end; next += 0.04) {
            while (Time::Now() < next) co_await NextFrame();
            for (const Vec2 muzzle : {Vec2{-0.2f, 0.2f}, Vec2{0, 0.6f}, Vec2{0.2f, 0.2f}}) {
                const int tilt = Random::Int(-20, 20);
                const Vec2 from = Vec2(node.Position())
                    + muzzle * node.Scale().x - Vec2{Random::Float(0, 0.5f) * (tilt > 0 ? 1.f : -1.f), 0};
                Shoot({.bullet = 88017, .from = from, .angle = HeadingAngle() + float(tilt), .speed = 35, .lifetime = 8,
                       .onCollision = MainCall(), .throughShield = !demo});
            }
        }
    }
};

void AddShip11() {
    AddShip(ShipId::Mastiff, [](Node& node) {
        Node& guns = Holder(node);
        for (const float x : {-0.42f, 0.f, 0.42f}) Holder(guns, {x, x == 0 ? 0.5 : 0.2});
        BuildShip<Player_Attack_11>(node, ShipId::Mastiff).barrel = guns;
    });
}

}  // namespace orbitfall
