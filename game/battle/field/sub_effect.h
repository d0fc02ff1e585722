#pragma once

#include "game/battle/field/damage.h"

namespace orbitfall {

// An effect out of the pool. It goes back by itself when its time is over.
class Sub_Effect : public Sub_Object {
public:
    float life = 0;  // seconds; 0: until somebody sends it back
    Call<> poolCallback;

    void OnHide() { node.Hide(); }
    void Pool();
    void Shown() override;
};

// No battle uses it: ends an effect that has no life of its own, after a time or below the field.
class Effect_Timer : public Component {
public:
    enum class PoolTypes { Time, Border };
    float lifeTime = 2;
    PoolTypes poolType = PoolTypes::Time;
    bool unscaledTime = false;
    void SetLifeTime(float seconds) { lifeTime = seconds; }  // from the next use on
    void Shown() override;
    void Step() override;

private:
    Routine EndInTime();
};

}  // namespace orbitfall
