#pragma once

#include <string_view>

namespace orbitfall {

// Who waits at the end of a campaign stage.
struct StageBoss {
    int wave;
    std::string_view figure;    // its rig
    std::string_view portrait;  // all of it in one picture

    static const StageBoss* Of(int stage);  // none: nobody
};

}  // namespace orbitfall
