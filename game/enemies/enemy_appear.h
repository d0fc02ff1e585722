#pragma once

#include "engine/scene/signal.h"

namespace orbitfall {

// The entrance. Bosses play their own and say when it is over; until then they do not move.
class Enemy_Appear : public Component {
public:
    virtual void Appear(const Call<>& appeared) { appeared(); }
};

}  // namespace orbitfall
