#pragma once

#include <optional>
#include <string>

namespace orbitfall {

// In each land the bosses wear other colours: the figure's name with its coat.
std::string FigureInStage(std::string_view figure, int stage);

// Who waits at the end of a campaign stage, or of a boss fight.
struct StageBoss {
    std::string figure;    // its rig
    std::string portrait;  // all of it in one picture
    std::string name;      // the key of its text

    static std::optional<StageBoss> Of(int stage);  // none: nobody
    static StageBoss OfFight(int boss);
};

}  // namespace orbitfall
