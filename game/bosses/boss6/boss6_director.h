#pragma once

#include "game/bosses/director.h"

namespace orbitfall {

// A ring that grows over the field and hurts whom it passes. It has an opening, which turns.
class Circle_Scaler : public Component {
public:
    static constexpr int Id = 90013;
    Own<Sprite> ring;
    float speedScale = 4.5f, startScale = 0.5f, endScale = 13;  // its radius
    float damage = 450;                                         // once
    float opening = 70;                                         // degrees

    void Shown() override;
    void Frame() override;
    void Step() override;

private:
    float scaleValue = 0, spin = 0;
    bool hasHurt = false;
};

// A tin cat whose claws are swords.
class Boss6_Director : public Director {
public:
    static constexpr int Sabre = 80081;
    std::array<std::vector<Ref<Node>>, 2> paws;          // muzzles, left and right
    std::array<std::vector<Ref<Node>>, 2> rockets;
    std::vector<Ref<Node>> allHandLasers;
    Own<Node> heart, blade;
    float delaySword = 1, shotRate = 0.3f, swordDamage = 400;

    void Appear(const Call<>& appeared) override;

    // --- set off by the clips
    void Swipe(bool isRight);
    void OnPunch();
    void AttackSwords() { Begin("swords", SpawnSwords()); }
    void Volley(bool isRight);
    void ShootRockets();
    void Cut();
    void Purr();

protected:
    void HasAppeared() override { attackRoutine = Start(Attack1()); }
    void TurnEnded(int turn) override;
    void PartLost(BossPart& part) override;

private:
    Routine Attack1();
    Routine Strike();
    Routine Attack2();
    Routine Attack3();
    Routine SpawnSwords();
    void Shoot(int bullet, const Node& muzzle, float angle, float speed, float damage = 350) const;
    int indexAnim = 0;
    float turned = 0;
};

}  // namespace orbitfall
