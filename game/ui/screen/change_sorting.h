// No board uses it.
#pragma once

#include "engine/scene/component.h"

namespace orbitfall {

// Gives everything drawn below its node one place among things of the same depth.
class ChangeSorting : public Component {
public:
    int sortingOrder = 0;
    void SetLayers();
};

}  // namespace orbitfall
