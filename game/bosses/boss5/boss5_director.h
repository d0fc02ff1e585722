#pragma once

#include "game/bosses/director.h"
#include "game/enemies/gun_attack.h"

namespace orbitfall {

// Its shots that hit nothing burst into a ring of smaller ones.
class Boss5_RocketBurst : public Gun_Attack {
public:
    int idFragment = 0, numberFragment = 6;
    float bltChildSpeed = 6, bltChildLifetime = 2;

protected:
    void OnBulletNormalDestroyed(Ref<Node> bullet, Vec3 at) override;
};

// Shoots wide, from each barrel something else.
class Gun_BurstWhenDestroy : public Boss5_RocketBurst {
public:
    float leftAngle = -40, rightAngle = 40;
    std::vector<int> listBltIds;  // one for each barrel; none: all shoot the same

protected:
    void Shoot(Ref<Node> barrel) override;
};

// The present that bites: two cranks that wind it up, two fists on springs, and at last the jaws alone.
class Boss5_Director : public Director {
public:
    Own<Node> mouth;
    std::vector<Ref<Node>> collar;              // muzzles all round the neck
    std::array<std::vector<Ref<Node>>, 2> cranks;
    std::array<Ref<Node>, 2> fists;
    std::vector<Ref<Node>> hideGunTurn2;        // fire while they are shown
    std::vector<std::string_view> allHandTurn2; // pieces that it leaves behind

    void Appear(const Call<>& appeared) override;

    // --- set off by the clips
    void Spit();
    void Bloom();
    void Wind(bool isRight);
    void Punch(bool isRight);

protected:
    void HasAppeared() override { attackRoutine = Start(Attack1()); }
    void PartLost(BossPart& part) override;
    void TurnEnded(int turn) override;

private:
    Routine Attack1();
    Routine Attack2();
    Routine Attack3();
    bool HasCrank(size_t side) const { return allHpParents[side].IsOpen(); }
    void Shoot(int bullet, const Node& muzzle, float angle, float speed) const;
    float turned = 0;                           // of the collar
};

}  // namespace orbitfall
