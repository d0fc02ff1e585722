#pragma once

#include "game/bosses/director.h"
#include "game/enemies/enemy_destroy.h"

namespace orbitfall {

class Line;

// A root that comes up out of the ground, and shrinks back when it dies.
class Tentacle_Destroy1 : public Component {
public:
    Own<Enemy_DestroyDelayed> delayDestroy;
    Own<Clips> animator;

    void Shown() override;
    void Die() { delayDestroy->isReady = true; }

private:
    void OnDestroyed() { animator->Play("Die"); }
};

// The plant that swallows ships. Traps are its hands, and its roots come up all over the field.
class Boss11_Director : public Director {
public:
    static constexpr int Root = 90045, Strike = 90046, Hulk = 80137, Crate = 80138;
    std::array<Own<Node>, 2> barrels;           // the traps, left and right
    Own<Node> mouth, heart, tongue;
    std::vector<Vec2> allPointsTentacle;

    void Appear(const Call<>& appeared) override;

    // --- set off by the clips
    void Attack12(bool isRight);
    void CallAttack3();
    void Loot(bool on) { on ? Begin("loot", Attack4Loot()) : EndAttack("loot"); }
    void Spray(bool on) { on ? Begin("spray", Attack41()) : EndAttack("spray"); }
    void Drip(bool on) { on ? Begin("drip", Attack6()) : EndAttack("drip"); }
    void Lick(bool on) { on ? Begin("lick", Attack7()) : EndAttack("lick"); }
    void Spit();

protected:
    void HasAppeared() override { attackRoutine = Start(Attack1()); }
    void TurnEnded(int turn) override;

private:
    Routine Attack1();
    Routine Attack2();
    Routine Attack3();
    Routine SpawnTentacle();
    Routine SpawnTentacle2();
    Routine Attack4Loot();
    Routine Attack41();
    Routine Attack6();
    Routine Attack7();
    std::vector<Live<Node>> tentacles;          // one a point
};

}  // namespace orbitfall
