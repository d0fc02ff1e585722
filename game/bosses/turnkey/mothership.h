#pragma once

#include <vector>

#include "engine/motion/clips.h"
#include "game/battle/field/damage.h"

namespace orbitfall {

// Its number in the pool is Hazard::Mothership.
void AddMothership();

// A gaoler whose mouth is a cage. Whoever breaks its lock frees the ship in it.
class Mothership : public Component {
public:
    Own<Clips> animator;                      // plays "Free"
    Own<Node> hpParent;                       // the lock
    std::vector<Ref<Node>> allGuns;
    Own<Node> player, body;                   // the captive, and the hull that holds it
    Own<Node> shield, objText;                // shown from then on
    Own<Node> objTextHelp, objLock;           // and these until then
    std::vector<Ref<Node>> flames;
    float fireDamage = 30;

    void OnGunDie(Ref<Node> core);
    void EndMove() { Release(); }             // lets it go and loses nothing

    void Created() override;
    void Shown() override;

private:
    void OnFlame(Ref<Node> struck);
    void Release();
    Routine Visit();
};

}  // namespace orbitfall
