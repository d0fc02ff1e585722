#pragma once

#include "engine/store/store.h"

namespace orbitfall {

// The daily challenges. The board itself does not exist yet.
class Board_Challange {
public:
    static constexpr int NumberChallanges = 4;
    static int GetChallangeLevel(int index) { return Store::Get(Key("ChallangeLevel_", index), 0); }
};

}  // namespace orbitfall
