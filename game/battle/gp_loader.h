#pragma once

#include "engine/scene/component.h"

namespace orbitfall {

// Puts the battle's ships and drones in their places.
class GP_Loader : public Component {
public:
    Own<Node> parentPlayers, parentDrones;

    void LoadObjects();
    void StartDrones();
    void ReplacePlayer(int idReplace, int idOld);

private:
    Node* MakeShip(int id, bool isShown);
};

}  // namespace orbitfall
