#pragma once

#include "engine/draw/line.h"
#include "game/bosses/director.h"
#include "game/bullets/bullets.h"

namespace orbitfall {

// A stone lion that plays with its ball. Thrown, the ball runs from edge to edge and bursts into a ring at each of them.
class MB19_Director : public Director {
public:
    Own<Node> ball, head;
    Own<Line> way;                // where the ball runs next
    float startSpeed = 10;        // of the ball
    int maxReflexCount = 10;      // edges of one throw; at the last one it turns back
    int idBulletBurst = EnemyBullet::Orb, idBulletStrike = EnemyBullet::Piece;
    float dmgBulletBurst = 500;   // the same in every stage
    float dmgBulletStrike = 300;

    void Appear(const Call<>& appeared) override;
    void Frame() override;
    void StrikeBall(float angle);  // sparks fly; a moment of its clips

protected:
    void HasAppeared() override { attackRoutine = Start(IEAttack()); }
    void TurnEnded(int turn) override;

private:
    Routine IEAttack();
    Routine MoveBullet(float angle);
    void Bounce();
    bool isBallAway = false;
};

}  // namespace orbitfall
