#pragma once

#include "game/bosses/boss8/boss8_spawner.h"
#include "game/bosses/director.h"

namespace orbitfall {

// The planet that wants to be the middle of everything. Telescopes are its guns, moons its servants, and stones circle it.
class Boss8_Director : public Director {
public:
    static constexpr int Dart = 80095, Flash = 80101, Spark = 80102, Waymark = 90028, Dasher = 90029;

    struct Gun {
        Own<Node> muzzle;
        Own<Enemy_LookAtPlayer> aim;
    };
    std::array<Gun, 2> hands;                  // telescopes, right and left, as the parts of the first turn
    std::array<Own<Enemy_LookAtPlayer>, 2> droidLookAt;
    Own<Boss8_Spawner> meteors;
    Own<Node> sun;
    std::vector<std::vector<Vec2>> routes;     // of the dash

    void Appear(const Call<>& appeared) override;

    // --- set off by the clips
    void SetDroidAttack(bool active);
    void OnFlashAttack();

protected:
    void HasAppeared() override { attackRoutine = Start(Attack1()); }
    void TurnEnded(int turn) override;
    void PartLost(BossPart& part) override;

private:
    Routine Attack1();
    Routine Attack2();
    Routine Attack3();
    Routine Aim(size_t hand);
    Routine MeteorAttack();
    Routine Volley();
    Routine Spread(Live<Node> dart, Vec2 place);
    Routine Dash();
    Routine AttackRandomBullet();
    Node* Hold(int bullet, Vec3 at);           // it stays there until it is launched
    static void Launch(Node& held, float angle, float speed, float damage);
};

}  // namespace orbitfall
