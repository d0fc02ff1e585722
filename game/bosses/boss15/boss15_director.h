#pragma once

#include <climits>

#include "game/bosses/director.h"

namespace orbitfall {

// A rabbit that kept the conjurer's hat. Its lantern steals the ship's power, and gives it back when it breaks.
class Boss15_Director : public Director {
public:
    static constexpr int Card = 80083, PowerOrb = 90072, Mirror = 90073, Light = 90074;
    std::array<Own<Node>, 2> handParentPoints;  // the forefingers, left and right
    Own<Node> stomachPoint, lanternPoint, rocketPoint;
    std::vector<std::string_view> hidden;       // pieces that are still in the hat

    void Appear(const Call<>& appeared) override;

    // --- set off by the clips
    void Point(bool isRight) { Start(HandBurst(isRight, 3)); }
    void Spray(bool on) { on ? Begin("spray", HandBurst(false, INT_MAX)) : EndAttack("spray"); }
    void Badge(bool on) { on ? Begin("badge", Volleys()) : EndAttack("badge"); }
    void Deal(bool isRight) { Start(Cards(isRight)); }
    void Shine(bool on) { on ? Begin("lantern", LanternStream()) : EndAttack("lantern"); }
    void Swing(bool isRight) { Start(LanternFan(isRight)); }
    void GetPower();
    void Shatter() { Start(LanternRings()); }
    void Wall(bool isRight) { Start(SpawnWall(isRight)); }

protected:
    void HasAppeared() override;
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
    Routine LanternRings();
    Routine MendLantern();
    Routine Fly(Live<Node> light, Vec2 to, float speed);
    Routine SpawnWall(bool isRight);
    Routine Connect(Vec2 from, Vec2 left, Vec2 right);
    void GiveBack();
    int lv = 0;                                 // the ship's power as the fight began: so much is in the lantern
    bool isPowered = false;
};

}  // namespace orbitfall
