#pragma once

#include "engine/scene/signal.h"

namespace orbitfall {

class Enemy_Health : public Component {
public:
    Signal<> hitCallback;
    Signal<float> hitDamageCallback;  // health really lost
    bool noDamage = false;            // only hits that ignore it count
    float armor = 0;                  // 100 halves damage, -100 adds half

    void CalculateDamage(float damage, float& health, bool ignoreInvincible);
    static void GainHealth(float amount, float& health, float startHealth);
    static void GainHealthPecent(float share, float& health, float startHealth) { GainHealth(share * startHealth, health, startHealth); }
};

}  // namespace orbitfall
