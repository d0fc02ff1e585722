#include "game/battle/gp_loader.h"

#include "engine/scene/templates.h"
#include "engine/store/store.h"
#include "game/data/gp_setup.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/framework/base/events.h"
#include "game/weapons/player_attack.h"
#include "game/weapons/ship_skin.h"

namespace orbitfall {

void GP_Loader::LoadObjects() {
    if (parentPlayers->ChildCount()) return;
    for (int slot = 0; slot < 2; ++slot) MakeShip(GP_Setup::indexPlayers()[size_t(slot)], slot == 0);
}

Node* GP_Loader::MakeShip(int id, bool isShown) {
    Node* ship = Templates::MakeHidden("Prefabs/Players/Player_" + std::to_string(id), *parentPlayers);
    if (ShipSkin* skin = ship->GetBelow<ShipSkin>()) skin->Wear(Player_Saved_Datas::GetPlayerSkin(id));
    if (isShown) ship->Show();
    return ship;
}

void GP_Loader::StartDrones() {
    const std::array<int, 2> drones = GP_Setup::indexDrones();
    for (int slot = 0; slot < 2; ++slot) {
        const std::string path = "Prefabs/Drones/Drone_" + std::to_string(drones[size_t(slot)]);
        if (drones[size_t(slot)] <= 0) continue;
        Node* drone = Templates::MakeHidden(path, parentDrones->Child(slot), {slot ? 20 : -20, -20});
        drone->SetLocalScale(0.8f);
        drone->Show();
    }
}

void GP_Loader::ReplacePlayer(int idReplace, int idOld) {
    for (Player_Attack* weapon : parentPlayers->AllBelow<Player_Attack>()) {
        if (weapon->id != idOld) continue;
        Node* ship = &weapon->node;
        if (idReplace != idOld) {
            for (int slot = 0; slot < 2; ++slot)
                if (GP_Setup::indexPlayers()[size_t(slot)] == idOld) GP_Setup::SetPlayer(slot, idReplace);
            const int place = ship->Index();
            ship->Destroy();
            ship = MakeShip(idReplace, false);
            ship->SetIndex(place);
        }
        Post<EventID::OnReborn>(*ship);
    }
}

}  // namespace orbitfall
