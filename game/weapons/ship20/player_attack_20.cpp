#include "engine/time/random.h"
#include "game/weapons/gun.h"
#include "game/weapons/ship.h"

namespace orbitfall {

// A shoal that scatters, and a fan of puffers that burst.
class Player_Attack_20 : public Player_Gun {
protected:
    void Volley(int) override {
        const bool isSuper = IsSuperPower();
        for (int i = 0; i < (isSuper ? 3 : 1); ++i) {
            const float side = Random::Float(-1, 1) < 0 ? 1.f : -1.f, aside = side * Random::Float(0, isSuper ? 0.8f : 0.5f);
            const float tilt = aside * (isSuper ? -2 : 2);  // towards the middle, or away from it
            if (Bullet_Object* fish = FireBullet(Vec2(node.Position()) + Vec2{aside, 0.5f}, tilt + HeadingAngle(), 5))
                fish->SetThroughShield(false);
        }
    }
    void FireMainCannon() override {
        const int count = 8 + 2 * RankStep(), step = 140 / (count - 1);
        for (int i = 0; i < count; ++i)
            Shoot({.bullet = 88037, .from = node.Position(), .angle = float(20 + step * i) - 90,
                   .speed = Player_Get_Datas::p20_speedMainCannonBlt, .lifetime = 6,
                   .onCollision = {*this, &Player_Attack_20::OnPufferCollided}, .throughShield = PassesShields()});
    }

private:
    void OnPufferCollided(Ref<Node> struck, Vec3 at) {
        MainHit(struck.Get());
        Blast(at, 2.5f, Effect::Burst, [this](Node& near) { MainHit(&near); });
    }
};

void AddShip20() {
    AddShip(ShipId::Grouper, [](Node& node) { BuildShip<Player_Attack_20>(node, ShipId::Grouper); });
}

}  // namespace orbitfall
