// What the folder of each ship is made with. A ship is one file: its weapon, its template, and what it sends out.
//   void AddShip3() { AddShip(ShipId::Picket, [](Node& node) { BuildShip<Player_Attack_3>(node, ShipId::Picket); }); }
#pragma once

#include "engine/draw/line.h"
#include "engine/motion/clips.h"
#include "engine/scene/templates.h"
#include "game/battle/field/effects.h"
#include "game/battle/field/rotate.h"
#include "game/battle/field/sub_effect.h"
#include "game/data/game_mode.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/ship_ids.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"
#include "game/weapons/player_ingame.h"
#include "game/weapons/ship_skin.h"

namespace orbitfall {

// The lights of the fleet: each ship has one for all it fires.
struct ShipLight {
    static constexpr Colour Blue{0x1c9cf5u}, Cobalt{0x2f74f6u}, Iris{0x5c6cf4u}, Ice{0x42a2d6u}, Teal{0x109cb2u}, Mint{0x14b894u},
    Green{0x25b060u};
    static Colour Of(int ship);
};

inline void AddShip(int ship, const Builder& build) { Templates::Add("Prefabs/Players/Player_" + std::to_string(ship), build); }
inline void AddPooled(int id, const Builder& build) { Templates::Add(PoolingManager::PathOf(id), build); }

Clips& AddMuzzle(Node& ship, Colour colour);

template <class Weapon>
Weapon& BuildShip(Node& node, int ship) {
    Weapon& weapon = node.Add<Weapon>();
    weapon.id = ship;
    weapon.heading = BuildHull(node, ship);
    if constexpr (requires { weapon.muzzle; }) weapon.muzzle = AddMuzzle(node, ShipLight::Of(ship));
    return weapon;
}

// What a weapon sent out and may call back.
class SentOut {
public:
    void Add(Node& node) {
        std::erase_if(all, [](const Live<Node>& sent) { return !sent; });
        all.push_back(node);
    }
    template <class Recall>
    void CallBack(Recall recall) {
        for (const Live<Node>& sent : std::exchange(all, {}))
            if (sent) recall(*sent);
    }

private:
    std::vector<Live<Node>> all;
};

// A beam straight up, from the node on, and the strip that it burns.
Line& AddBeam(Node& under, std::string_view picture, float width, float length, float slide);

}  // namespace orbitfall
