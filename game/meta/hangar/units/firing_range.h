#pragma once

#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "game/weapons/player_attack.h"

namespace orbitfall {

class Player_Ability;

// What stands in the bay fires there with the weapon that it has in battle. Nothing of it is seen outside the gate.
class FiringRange : public Component {
public:
    Own<Node> ship;                    // the weapon of what is seen, in its place
    Own<Player_Ability> skills;        // of drones

    void ShowShip(int id, int rank);
    void ShowDrone(int id, int rank);  // its skill, again and again
    void Clear();

    void Late() override;
    void Hidden() override { Clear(); }

private:
    Routine RepeatSkill(int id, int rank);
    void Light(bool on);
    Ref<Player_Attack> weapon;
};

FiringRange& AddFiringRange(Node& board, const Node& model, Box gate);

}  // namespace orbitfall
