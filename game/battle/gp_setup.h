#pragma once

namespace orbitfall {

struct GP_Setup {
    static inline int stageIndex = 0;  // of the battle: the branch's on a branch stage
};

}  // namespace orbitfall
