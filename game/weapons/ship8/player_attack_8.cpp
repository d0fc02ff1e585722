#include <algorithm>
#include <cmath>

#include "game/weapons/lightning.h"
#include "game/weapons/saw_attack.h"
#include "game/weapons/ship.h"

namespace orbitfall {

// A smaller saw, ropes to whoever is near, and a net of grapnels.
class Player_Attack_8 : public Saw_Attack {
public:
    ChainBolts bolts;

protected:
    void Cease() override {
        Saw_Attack::Cease();
        bolts.Hide();
    }
    void FireWings() override { StrikeMany(bolts, 5.6f); }
    void FireMainCannon() override {
        struct Fan {
            int bullet, count;
            float start;
        };
        static constexpr Fan fans[] = {{88008, 6, -20}, {88009, 10, -30}, {88010, 14, -40}};
        const Fan& fan = fans[RankStep()];
        for (int i = 0; i < fan.count; ++i)
            Shoot({.bullet = fan.bullet, .from = node.Position(), .angle = fan.start - 2 * fan.start / float(fan.count - 1) * float(i),
                   .speed = 20, .lifetime = 6,
                   .onCollision = {*this, &Player_Attack_8::OnGrapnelCollided}, .throughShield = true});
    }

private:
    void OnGrapnelCollided(Ref<Node> struck, Vec3) { MainHit(struck.Get(), 5); }
};

void AddShip8() {
    AddShip(ShipId::Gaff, [](Node& node) {
        Player_Attack_8& weapon = BuildShip<Player_Attack_8>(node, ShipId::Gaff);
        weapon.speedSawLerp = 60, weapon.smallest = 2, weapon.largest = 2.3f, weapon.super = 2.6f;
        AddSaw(weapon, "tool_gaff", "tool_gaff_wild", 2.8f, 2.3f);
        for (int i = 0; i < 3; ++i) weapon.bolts.lines.push_back(AddLightning(node, "beam_gaff", 0.4f, -5));
    });
}

}  // namespace orbitfall
