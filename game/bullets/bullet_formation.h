#pragma once

#include <vector>

#include "game/bullets/bullet.h"

namespace orbitfall {

// On a bullet that carries others: they ride on its points, which move apart as it flies.
class Bullet_Formation : public Component {
public:
    int idBullet = 0;            // of those that ride
    Own<Node> parentPoints;
    float amplifierScale = 1, start = 0.2f, max = 2;

    // As the carrier was shot, but each with this for its hits.
    void CreateBullets(const Shot& carrier, const BulletCall& onCollision);
    void OnDestroyed(Ref<Node> carrier, Vec3);  // the carrier's end recalls them
    void Late() override;
    void Hidden() override;  // after a hit they stay where they are, and pale

private:
    struct Rider {
        Live<Node> bullet;
        Ref<Node> point;
    };
    std::vector<Rider> allBullets;
    float delta = 4;             // how fast they move apart
};

}  // namespace orbitfall
