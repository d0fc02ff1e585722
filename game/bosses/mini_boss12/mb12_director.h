#pragma once

#include "game/bosses/director.h"

namespace orbitfall {

// A bridge troll. He stands and fights with his fists, throws stones, and once his gate is gone he lets walls slide down the field.
class MB12_Director : public Director {
public:
    static constexpr int Punch = 80174, Stone = 80175, WallLeft = 80176, WallRight = 80177;
    std::array<Ref<Node>, 2> punchPoints, throwPoints, wallPoints;  // left, right
    float punchBltDmg = 450, throwBltDmg = 400, wallBltDmg = 500;

    // --- set off by the clips
    void OnPunch(bool left);
    void OnThrow(bool left);
    void OnWallSpawn(bool left);  // it grows out of its tower
    void OnWallSlide(bool left);

protected:
    void HasAppeared() override { attackRoutine = Start(Guard()); }
    void TurnEnded(int turn) override;

private:
    Routine Guard();
    Routine BossAttack();
    bool SlidesLeft();
    int countRd = 0;  // slides to the left, less those to the right
};

}  // namespace orbitfall
