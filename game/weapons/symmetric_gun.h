#pragma once

#include "game/weapons/gun.h"

namespace orbitfall {

// Volleys that open evenly to both sides; what leaves may carry others with it.
class Symmetric_Gun : public Player_Gun {
public:
    std::vector<Ref<Node>> barrel;  // its guns
    Vec2 spacing{0.28f, -0.12f};    // from pair to pair, outwards and ahead
    float deltaAngle = 5, startY = 0.5f;

protected:
    void ShootBasicBullets(const Node& point, int count);
    virtual void Launch(Vec2 from, float angle) { FireBullet(from, angle, 5); }
    void Volley(int count) override {
        for (const Ref<Node>& gun : barrel) ShootBasicBullets(*gun, count);
    }
};

// Its guns fire one after the other, and each bullet carries a formation.
class Formation_Gun : public Symmetric_Gun {
protected:
    void Volley(int count) override { Start(ShootBarrels(count)); }
    void Launch(Vec2 from, float angle) override;

private:
    Routine ShootBarrels(int count);
};

}  // namespace orbitfall
