#include "game/data/ships/drone_get_datas.h"
#include "game/ui/rewards/data_shop.h"
#include "game/weapons/drones/drone_attack.h"
#include "game/weapons/drones/skill_objects.h"
#include "game/weapons/ship.h"

namespace orbitfall {

Drone_Attack &AddDroneGun(Node& node, Node& turret, int drone), &AddDroneBeam(Node& node, Node& turret, int drone);

static void BuildDrone(Node& node, int drone) {
    Node& turret = Holder(node);
    const bool hasBeam = drone == DroneId::Prism || drone == DroneId::Tower || drone == DroneId::Claw;
    Drone_Attack& weapon = hasBeam ? AddDroneBeam(node, turret, drone) : AddDroneGun(node, turret, drone);
    weapon.id = drone;
    Light(turret, "fx_flame", {0, -0.34, 0.1}).node.SetLocalScale(0.6f);
    Picture(turret, DataShopPack::listSpriteDrones[size_t(drone - Drone_Get_Datas::FirstId)], {0, 0});
    Node& shield = Holder(node);
    Light(shield, "fx_ring", {0, 0}, {1.6, 1.6}, Colour(0x2fe0ffu, 0.7f));
    shield.Hide();
    weapon.shieldObject = shield;
    node.Add<Drone_LerpStart>();
}

void AddDrones() {
    for (int drone = Drone_Get_Datas::FirstId; drone < Drone_Get_Datas::FirstId + Drone_Get_Datas::CountDrones; ++drone)
        Templates::Add("Prefabs/Drones/Drone_" + std::to_string(drone), Builder(BuildDrone, drone));
    AddSkillObjects();
}

}  // namespace orbitfall
