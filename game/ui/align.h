// Rows and columns of whatever hangs below a node. Boards call these when they have filled it.
#pragma once

#include "engine/scene/component.h"

namespace orbitfall {

// At even steps from the first child.
class Align : public Component {
public:
    bool verticle = false;  // a column
    int direction = 1;      // -1: the other way
    float distance = 0;

    void SetAlign(bool includeInactive, bool singleValue = false);  // single: only along the row or column
    float GetDistance() const { return distance; }
};

// A row with its middle on the parent.
class AlignCenter : public Component {
public:
    float distance = 0;

    void SetAlign(bool includeInactive = false);
    float GetDistance() const { return distance; }
};

}  // namespace orbitfall
