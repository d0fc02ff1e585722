#pragma once

#include "engine/time/routine.h"
#include "engine/scene/component.h"
#include "game/data/leagues/match.h"
#include "game/online/line/online.h"

namespace orbitfall {

// Finds recorded flights of the player's league: those of other pilots first, then those of machines.
class Opponents : public Component {
public:
    Answer<bool> Load(int number);  // into the match; false: there is nobody
    static PVP::Player Myself();

private:
    static PVP::Opponent From(const nlohmann::json& found);
};

}  // namespace orbitfall
