#include "game/data/ships/drone_get_datas.h"
#include "game/ui/rewards/data_shop.h"
#include "game/weapons/contact_parts.h"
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
    Node& shield = Holder(node);  // its plate reaches towards the ship
    Picture(shield, "tool_orbit", {-1.4, 0}).node.SetLocalScale(1.6f);
    AddShield(shield).SetBox({2, 0.5}, {-1.4, 0});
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
