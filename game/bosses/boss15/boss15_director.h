#pragma once

#include "game/bosses/director.h"

namespace orbitfall {

// A rabbit that kept the conjurer's hat. Its lantern steals the ship's power, and gives it back when it breaks.
class Boss15_Director : public Director {
public:
    static constexpr int Card = 80083, PowerOrb = 90072, Mirror = 90073;
    std::array<Own<Node>, 2> handParentPoints;  // the forefingers, left and right
    Own<Node> stomachPoint, lanternPoint, rocketPoint;
    std::vector<std::string_view> hidden;       // pieces that are still in the hat

    void Appear(const Call<>& appeared) override;

    // --- set off by the clips
    void Point(bool isRight) { Start(HandBurst(isRight, 3)); }
    void Badge(bool on) { on ? Begin("badge", Volleys()) : EndAttack("badge"); }
    void Deal(bool isRight) { Start(Cards(isRight)); }
    void Shine(bool on) { on ? Begin("lantern", LanternStream()) : EndAttack("lantern"); }
    void Swing(bool isRight) { Start(LanternFan(isRight)); }
    void GetPower();
    void Walls(int count) { Start(SpawnWalls(count)); }

protected:
    void HasAppeared() override { attackRoutine = Start(Attack1()); }
    void TurnEnded(int turn) override;
    void PartLost(BossPart& part) override;

private:
    Routine Attack1();
    Routine Attack2();
    Routine Attack3();
    Routine Rockets(float rest);
    Routine HandBurst(bool isRight, int rounds);
    Routine Volleys();
    Routine Cards(bool isRight);
    Routine LanternStream();
    Routine LanternFan(bool isRight);
    Routine DrainPower();
    Routine Fly(Live<Node> orb);
    Routine SpawnWalls(int count);
    void GiveBack();
    int taken = 0;                              // levels in the lantern
    bool isPowered = false;
};

}  // namespace orbitfall
