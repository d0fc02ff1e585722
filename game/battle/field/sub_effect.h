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

}  // namespace orbitfall
