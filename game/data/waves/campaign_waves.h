// The waves of the campaign: each number stands for a place in it, and what comes there follows from the land and its theme.
#pragma once

#include "game/data/waves/wave_rows.h"

namespace orbitfall {

struct CampaignPlace {
    int stage, turn;  // the turn-th wave of it: the first one shows the idea, the second mixes it with others, the third tests it
};

class CampaignWaves {
public:
    static CampaignPlace PlaceOf(int id, int chapter);
    static WaveRow Get(int id, int chapter);
};

}  // namespace orbitfall
