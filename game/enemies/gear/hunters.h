// Hazards that go for the ship by themselves, whatever way they were released on. Touching them costs nothing but what they do.
#pragma once

#include "engine/draw/line.h"
#include "engine/motion/clips.h"
#include "game/battle/field/game_frames.h"
#include "game/enemies/enemy_destroy.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

class Hunter : public Component {
public:
    float radius = 3;              // how far it reaches
    float spdStart = 12;           // units a second
    Own<Enemy_Destroy> destroyScript;
    Own<Clips> anim;
    Box border{{-10, -20}, {10, 20}};
    bool isChecking = false;       // it hunts

    void Shown() override;

protected:
    static Node* Ship();
    bool IsHunting() const;        // not while game time stands still
    float Gap() const;             // to the ship
    void CheckBorder();
    void HurtShip(float damage) const;
    void Die();
};

// Gathers speed while it hunts.
class FastHunter : public Hunter {
public:
    float spdMax = 20, spdPlus = 0.05f;  // the latter in each frame
    float dmg = 500;
    void Shown() override;

protected:
    void SpeedUp();
    float spd = 0;
    GameFrames frames;
};

// Bursts when it dies, and hurts a ship that is near.
class Jellyfish : public FastHunter {
public:
    Own<Enemy_DestroyDelayed> delayDestroy;
    Own<Shape> col;
    void OnDestroyed();            // at the end of its clip "Die"
    void Shown() override;
    void Frame() override;

private:
    void StartDying();
};

// Dashes, rests, dashes. Close to the ship it silences its weapons.
class Jellyfish_Electric : public Hunter {
public:
    Own<Line> arc;
    Own<Node> knob;                // where the arc begins
    void Shown() override;
    void Frame() override;

private:
    Routine Hunt();
    Routine Dash();
    Routine Aim();
    void OnCollided();
    void DrawArc();
    double jamsUntil = 0;
};

// Lies still until the ship is near, then rushes at it.
class Mine : public FastHunter {
public:
    void Shown() override;
    void Frame() override;

private:
    void Wake(bool on);
    void OnCollided();
    bool isAwake = false;
};

}  // namespace orbitfall
