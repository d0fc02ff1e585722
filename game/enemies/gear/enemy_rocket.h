#pragma once

#include "engine/motion/clips.h"
#include "game/battle/field/damage.h"
#include "game/enemies/enemy_look_at_player.h"
#include "game/enemies/enemy_movement.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

enum class TypeRocket {
    MoveInThenCheckPlayer,      // comes in, stops, turns to the ship, and runs
    AttackAfterEffect,          // a sign shows its line first
    AttackAfterCheck,           // a sign follows the ship along the upper edge, then it drops there
    AttackAfterEffectHasAngle,  // only a way to place one of the second kind
};

// Flies once, straight on, after it has shown where. What it rams is the ship's own affair.
class Enemy_Rocket : public Component {
public:
    TypeRocket typeRocket = TypeRocket::MoveInThenCheckPlayer;
    Own<Enemy_LookAtPlayer> lookatPlayerScript;
    Own<Enemy_Movement> movementScript;
    Own<Clips> anim;            // "Aim" and "Run"
    AllClipName soundAim = AllClipName::None, soundRun = AllClipName::None;

    void OnRocketStopped() { Start(AimAndRun()); }
    void Created() override;
    void Shown() override;
    void Hidden() override { ReturnSign(); }

private:
    Routine AimAndRun();
    Routine WarnAndRun();
    Routine FollowAndDrop();
    Routine FollowShip();
    void ShowSign(Vec3 at, float turn);
    void ReturnSign();
    void Run();

    Live<Node> fxCheck;         // the sign
    Running checkPlayerRoutine;
};

// Breaks on what belongs to the player but cannot be hurt.
class Enemy_Rocket_Physics : public Component {
public:
    void Touched(Shape& other) override;
};

}  // namespace orbitfall
