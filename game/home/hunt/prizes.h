#pragma once

#include "game/ui/make.h"

namespace orbitfall {

// A row of what the next victory over a boss brings.
class BossPrizes : public Component {
public:
    float distance = 1;       // from one to the next
    float size = 1;           // of each
    bool isCentred = false;   // else the row begins at the node
    void Show(int boss, bool isKnown = true);
};

}  // namespace orbitfall
