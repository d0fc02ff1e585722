#pragma once

#include <optional>
#include <string>

namespace orbitfall {

// Who waits at the end of a campaign stage.
struct StageBoss {
    std::string figure;    // its rig
    std::string portrait;  // all of it in one picture

    static std::optional<StageBoss> Of(int stage);  // none: nobody
};

}  // namespace orbitfall
