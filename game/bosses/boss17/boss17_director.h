#pragma once

#include "game/bosses/director.h"

namespace orbitfall {

// A bat wrapped in its own wings. Its swarm fights first, then it opens them, and at last it stoops at the ship.
class Boss17_Director : public Director {
public:
    static constexpr int Bat = 90070, Guard = 90071, Rocket = 80091;
    Own<Skeleton> shut;                                 // as it hangs in its grotto
    std::array<std::vector<Ref<Node>>, 2> handPoints;   // claws, left and right
    std::array<Own<Node>, 2> thumbs;
    Own<Node> pointBigBullet;

    void Appear(const Call<>& appeared) override;

    // --- set off by the clips
    void AttackHand(bool isRight);
    void AttackBigBullet();
    void OnSpawnChilds() { Start(Rockets()); }

protected:
    void HasAppeared() override { attackRoutine = Start(Attack1()); }
    void TurnEnded(int turn) override;

private:
    Routine Attack1();
    Routine Attack2();
    Routine Attack3();
    Routine Swarms(size_t first);
    Routine Soldiers();
    Routine HuntPlayer();
    Routine Rockets();
    void Burst(Ref<Node> bullet, Vec3 at);
};

}  // namespace orbitfall
