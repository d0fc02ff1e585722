#include "engine/time/random.h"
#include "game/bullets/aim.h"
#include "game/weapons/gun.h"
#include "game/weapons/ship.h"

namespace orbitfall {

// Dense volleys straight ahead, and a cannon that sends missiles after the nearest enemies from rank S on.
class Player_Attack_1 : public Player_Gun {
protected:
    void Volley(int) override {
        const bool isSuper = IsSuperPower();
        const float widest = isSuper ? 15 : float(std::min(5 + 3 * (Player_Ingame::Level() / 10), 15));
        for (int i = 0; i < (isSuper ? 3 : 2); ++i) {
            const float spread = Random::Float(-widest, widest);
            Vec2 from = node.Position();
            if (isSuper) from.x += Random::Float(0, 0.2f) * (spread > 0 ? 1.f : -1.f);
            else from.y += 0.5f;
            FireBullet(from, spread + HeadingAngle());
        }
    }

    void FireMainCannon() override {
        Shoot({.bullet = 80003, .from = MuzzlePosition({{0, 1, 0}}), .angle = HeadingAngle(),
               .speed = Player_Get_Datas::p1_speedMainCannonBlt, .lifetime = 2, .onCollision = MainCall()});
        constexpr float ways[] = {70, -70, 130, -130};
        const int missiles = 2 * RankStep();
        const Ref<Node> target = missiles ? Nearest(Contacts::InBox({0, 0}, {10.8f, 24}, 0, targetLayer), node.Position(), 1e9f,
                                                    IsWorthAMissile) : Ref<Node>();
        for (int i = 0; i < missiles; ++i)
            Shoot({.bullet = 88004, .from = node.Position(), .angle = node.Angle() + ways[i], .speed = 24, .lifetime = 6, .target = target,
                   .onCollision = {*this, &Player_Attack_1::OnMissileCollided}, .throughShield = PassesShields()});
    }

private:
    void OnMissileCollided(Ref<Node> struck, Vec3) { MainHit(struck.Get(), 5); }
};

void AddShip1() {
    AddShip(ShipId::Kestrel, [](Node& node) { BuildShip<Player_Attack_1>(node, ShipId::Kestrel); });
}

}  // namespace orbitfall
