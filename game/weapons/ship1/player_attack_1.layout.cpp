#include "game/ui/make.h"
#include "game/weapons/ship1/player_attack_1.h"
#include "game/weapons/ship_skin.h"

namespace orbitfall {

// Ships without a weapon of their own yet fly with the first one's.
void BuildShip1(Node& node, int ship) {
    Player_Attack_1& weapon = node.Add<Player_Attack_1>();
    weapon.id = ship;
    weapon.heading = BuildHull(node, weapon.id);
    constexpr float ways[] = {70, -70, 130, -130};
    for (size_t i = 0; i < 4; ++i) {
        Node& point = Holder(node);
        point.SetLocalAngle(ways[i]);
        weapon.mainCannonPoints[i] = point;
    }
}

}  // namespace orbitfall
