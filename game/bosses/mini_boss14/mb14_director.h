#pragma once

#include "game/bosses/director.h"
#include "game/bullets/bullets.h"

namespace orbitfall {

// A nesting doll. Her daughters fly ways of their own and can be shot away; the fight ends with her alone.
class MB14_Director : public Director {
public:

    std::vector<FlightPath> allChildPaths;    // one for each daughter
    std::vector<Ref<Node>> pointAttack1;      // sleeves, whose bullets burst
    Ref<Node> pointAttack2, pointAttack3;     // series from the flower, fans from under the hem
    int bltAttack1 = EnemyBullet::Burster, bltAttack1_2 = 80209, bltAttack2 = 80207, bltAttack3 = 80208;
    float damageBltExpl = 450, damageBltChild = 250, damageBltAttack2 = 400, damageBltAttack3 = 300;

    void Appear(const Call<>& appeared) override;

protected:
    void HasAppeared() override { attackRoutine = Start(BossAttack()); }
    void PartLost(BossPart& part) override;
    void TurnEnded(int turn) override;

private:
    Routine BossAttack();
    Routine IEAttack1();
    Routine IEAttack2();
    Routine IEAttack3();
    Routine IEMoveChild(size_t part, FlightPath pathMove);
    void OnBullet1Destroyed(Ref<Node> bullet, Vec3 at);
    void ReleaseChilds();
    Node& BodyOf(const BossPart& child) const { return animatorParent->Bone(child.pieces.front()); }
};

}  // namespace orbitfall
