#pragma once

#include "game/battle/field/damage.h"

namespace orbitfall {

// A slow orb that hunts the ship and silences its weapons.
class EMP : public Component {
public:
    static void Send();
    float speed = 1;
    void Frame() override;
    void Touched(Shape& other) override;
};

}  // namespace orbitfall
