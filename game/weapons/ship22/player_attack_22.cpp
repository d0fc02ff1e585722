#include "game/weapons/ship.h"
#include "game/weapons/symmetric_gun.h"

namespace orbitfall {

// Rigid splinters of ice, and a ring of flakes.
class Player_Attack_22 : public Symmetric_Gun {
protected:
    void Launch(Vec2 from, float angle) override {
        if (Bullet_Object* splinter = FireBullet(from, angle, 5)) splinter->SetThroughShield(throughShield);
    }
    void FireMainCannon() override {
        const int count = 6 + RankStep();
        for (int i = 0; i < count; ++i)
            Shoot({.bullet = 88048, .from = node.Position(), .angle = 360.f / float(count) * float(i), .speed = 7, .lifetime = 5,
                   .onCollision = MainCall(), .throughShield = throughShield});
    }
};

void AddShip22() {
    AddShip(ShipId::Rime, [](Node& node) {
        Player_Attack_22& weapon = BuildShip<Player_Attack_22>(node, ShipId::Rime);
        for (const float x : {-0.4f, 0.4f}) weapon.barrel.push_back(Holder(node, {x, 0.1}));
    });
}

}  // namespace orbitfall
