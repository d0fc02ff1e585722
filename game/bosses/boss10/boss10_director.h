#pragma once

#include "game/bosses/animation_events.h"
#include "game/bosses/director.h"

namespace orbitfall {

// A crowned mask with two hands, six blades and a burning heart. Its clips set off its attacks.
class Boss10_Director : public Director {
public:
    Own<Boss10_AnimationEvents> animEvents;
    std::vector<Ref<Node>> laserGuns;                // each with a beam on it or below
    Own<Node> barrel1Left, barrel1Right, circlePoint, knifeLeft, knifeRight;
    std::vector<Ref<Node>> allHandPoints, allHand8Points;
    std::vector<Ref<Node>> allHand9Points;           // groups of muzzles
    Own<Node> moveObject;                            // what the dash moves
    int bltIdAttack1TwoHandBig = 80130, bltIdAttack1TwoHandSmall = 80125, bltIdAttack23 = 80126, bltIdAttack4TwoHand = 80127;
    int bltIdAttack8 = 80128, bltIdAttack9 = 80128, bltIdAttackKnife = 80129;
    float bulletDamage = 350;

    void Created() override;
    void Appear(const Call<>& appeared) override;
    void Roar();                                     // before the dash

protected:
    void HasAppeared() override { attackRoutine = Start(Attack1()); }
    void TurnEnded(int turn) override;

private:
    Routine Attack1();
    Routine Attack2();
    Routine Attack3();

    // --- set off by the clips
    void HandVolley(bool isLeft) { Start(ShootHandVolley(isLeft ? barrel1Left : barrel1Right)); }
    Routine ShootHandVolley(Ref<Node> barrel);
    void HandFan(bool isLeft);
    void StartAttackTwoHands() { twoHandAttackRoutine = Start(TwoHandAttack()); }
    void StopAttackTwoHands() { twoHandAttackRoutine.Stop(); }
    Routine TwoHandAttack();
    void StartAttack8() { attack8Routine = Start(Attack8()); }
    void StopAttack8() { attack8Routine.Stop(); }
    Routine Attack8();
    void StartAttack9() { attack9Routine = Start(Attack9()); }
    void StopAttack9() { attack9Routine.Stop(); }
    Routine Attack9();
    void KnifeAttackLeft() { Shoot(bltIdAttackKnife, *knifeLeft, knifeLeft->Angle(), 8); }
    void KnifeAttackRight() { Shoot(bltIdAttackKnife, *knifeRight, knifeRight->Angle(), 8); }
    void AttackCircle() { Start(AttackBulletCircle()); }
    Routine AttackBulletCircle();
    Routine AttackPlayer();
    bool TurnBody(float angle);
    void Shoot(int bullet, const Node& muzzle, float angle, float speed);

    Running twoHandAttackRoutine, attack8Routine, attack9Routine;
};

}  // namespace orbitfall
