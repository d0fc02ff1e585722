#pragma once

#include "game/bosses/phases/boss_attack_phases.h"

namespace orbitfall {

// A flying clock tower that stops time.
class Boss19_Director : public Boss_AttackPhases {
public:
    static constexpr int Mark = 92021, Sword = 80082;
    std::array<Own<Node>, 2> bells;
    int numberSwords = 10;
    float radius = 4, damageSwords = 130;      // several may strike at once

    // --- set off by the clips
    void SpawnBombs() { Begin("bombs", IEAutoSpawnBomb()); }
    void Rain(bool on) { on ? Begin("rain", IEAutoSpawnBullets()) : EndAttack("rain"); }
    void StopTime() { Begin("time", IEStopTimeAndAttack()); }
    void DropBombs();
    void Fence();                              // a row that grows from one side or the other

    void Hidden() override;

protected:
    void TurnEnded(int turn) override;

private:
    Routine IEAutoSpawnBomb();
    Routine IEAutoSpawnBullets();
    Routine IEStopTimeAndAttack();
    void ResumeTime();
    bool isTimeStopped = false;
};

}  // namespace orbitfall
