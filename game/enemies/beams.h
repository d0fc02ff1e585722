// Beams that burn for as long as their node is shown. Whoever carries them shows, turns and sizes them.
#pragma once

#include "engine/draw/line.h"
#include "game/battle/field/damage.h"
#include "game/battle/field/game_frames.h"
#include "game/enemies/gun_attack.h"

namespace orbitfall {

// Seen, along its node's x axis, and stopped by shields. It hurts whoever comes first in each physics step.
class BossLaser : public Component {
public:
    Call<Ref<Node>> impactCallback;        // set: it ends at the first one that can be hurt, too, and names it
    bool Through = false;                  // but goes on behind that one
    unsigned layerMask = 0;                // what may stop it
    unsigned targetLayer = 0;              // whom it hurts
    float MaxBeamLength = 20;
    float beamSize = 3;                    // how wide it is drawn; up to 0.1 it hurts nobody
    float sizeMult = 0.2f;                 // and how much of that hurts
    float dmg = 100;
    bool AnimateUV = false;
    float UVTime = 0;                      // pictures that pass in a second
    Own<Line> lineRenderer;
    Ref<Node> rayImpact, rayMuzzle;        // lights at its ends
    Ref<Node> plasmaPoint;                 // where it hurts from; none: its own node

    float Length() const { return beamLength; }
    void Created() override;
    void Frame() override;
    void Step() override;
    void Hidden() override;

protected:
    virtual void OnLaserCollided(Node& struck);

private:
    void Slide();
    void Raycast();
    bool Stops(const Shape& met) const;
    static void Put(const Ref<Node>& light, Vec2 at);
    float beamLength = 0, initialBeamOffset = 0, animateUVTime = 0;
};

// A gun that burns: a thin line shows where, then comes the beam. What it hangs on does not turn meanwhile.
class Beam_Attack : public Gun_Attack {
public:
    Own<BossLaser> beam;
    Own<Line> aim;
    float timeAim = 0.9f, timeBurn = 1.2f;
    void Step() override;
    void Hidden() override { PutOut(); }

protected:
    void Shoot(Ref<Node>) override { Start(Burn()); }

private:
    void PutOut();
    Routine Burn();
    void HoldStill(bool on);
};

BossLaser& AddBossLaser(Node& node, float length);  // with its lights, against the ship
void AddBeam(Beam_Attack& gun, Vec2 muzzle);        // straight ahead of what looks down

// --- no battle uses what follows

// Unseen, a box along its node's y axis. It hurts all in it in each frame, and wipes out enemy fire.
class Physics_Laser1 : public Component {
public:
    Vec2 size{1, 20};                      // width, length
    Ref<Node> plasmaPoint;                 // none: its own node
    unsigned layerMask = 0;
    void SetDamage(float damage) { damager.damage = damage; }  // it hurts nobody before
    void Frame() override;

protected:
    virtual void OnLaserCollided(Node& struck);

private:
    Damager damager;
    GameFrames frames;
};

}  // namespace orbitfall
