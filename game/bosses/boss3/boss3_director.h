#pragma once

#include "game/bosses/director.h"
#include "game/enemies/enemy_look_at_player.h"

namespace orbitfall {

class AudioSource;
class Gun_Attack;
class Particles;

// A nozzle with a pilot light.
class Boss3_Flamer : public Component {
public:
    Own<Particles> flameParticle;
    Ref<Node> pilotLight;  // before it burns
    void Hidden() override { StopAttack(); }
    void StartAttack();
    void StopAttack();

private:
    Ref<AudioSource> sfxFire;
};

// A hippo that carries a paddle steamer. It walks all the time, but for the moment when it opens its mouth.
class Boss3_Director : public Director {
public:
    static constexpr int Footprint = 90012;
    std::array<Ref<Gun_Attack>, 5> guns;              // of the first turn: roof left and right, roof middle, hull left and right
    Ref<Gun_Attack> gun3C1, gun3C2;
    std::array<Ref<Boss3_Flamer>, 2> flamers;         // left, right
    std::array<Ref<Node>, 2> gunFlamerRotate, feet;
    std::array<Ref<Node>, 2> funnels;
    std::array<Ref<Gun_Attack>, 3> gun4C;
    Ref<Node> plasmaGun;
    Ref<Enemy_LookAtPlayer> plasmaGunLookat;

    void Appear(const Call<>& appeared) override;

    // --- set off by the clips
    void OnFoot(bool isRight);
    void OnFootAll();
    void OnStopMap() { holdsField(true); }
    void OnStartMap() { holdsField(false); }
    void OnStartWalk() { syncWalkAnimation = true; }
    void OnStartAttack() { plasmaGunLookat->StopTarget(); }
    void OnShooting();
    void OnEndedAttack() { plasmaGunLookat->StartTarget(); }
    void SinkAway();

protected:
    void HasAppeared() override { attackRoutine = Start(BossAttackTurn1()); }
    void PartLost(BossPart& part) override;
    void TurnEnded(int turn) override;

private:
    Routine BossAttackTurn1();
    Routine BossAttackTurn2();
    Routine BossAttackTurn3();
    Routine FlamerAttack();
    Routine RotateArms(float angle);
    Routine WalkSync();
    bool IsLeft(int turn, size_t first, size_t last) const;
    bool HasArm(size_t side) const { return allHpParents[guns.size() + side].IsOpen(); }
    bool syncWalkAnimation = false;
};

}  // namespace orbitfall
