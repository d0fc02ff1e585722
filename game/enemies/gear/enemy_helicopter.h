#pragma once

#include "game/enemies/enemy_destroy.h"
#include "game/enemies/enemy_look_at_player.h"
#include "game/enemies/gun_attack.h"

namespace orbitfall {

// Flies in, hovers and fights for a while, and leaves by the nearer side. It hovers where its way ends, or crosses the upper field.
class Enemy_Helicopter : public Component {
public:
    Own<Enemy_LookAtPlayer> rotateScript;
    Own<Gun_Attack> attackScript;
    Own<Enemy_Destroy> destroyScript;
    Own<Node> hull;          // leans over when it leaves
    float timeLeave = 20;    // seconds after it was released
    bool leave = false;

    void OnMoveEnded();
    void Leave();
    void Shown() override;
    void Frame() override;
    void Hidden() override { Cancel(&Enemy_Helicopter::Leave); }

private:
    void ComeIn();           // released without a way
    void MakeRoom();         // for whoever hovers there already
    Routine FlyOff();
};

// Another gun in each life.
class Gun_Choice : public Component {
public:
    std::vector<Ref<Gun_Attack>> guns;  // each with all that belongs to it on a node of its own
    void Shown() override;
};

// Drops a mine after each round.
class Mine_Hatch : public Component {
public:
    Vec2 hatch{};            // on the enemy
    void Created() override;

private:
    void Drop();
};

Gun_Choice& AddBargeGuns(Node& node, Node& body);

}  // namespace orbitfall
