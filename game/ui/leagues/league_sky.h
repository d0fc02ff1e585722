#pragma once

#include "engine/draw/sprite.h"

namespace orbitfall {

// The sky behind a board takes the colour of a league.
class LeagueSky : public Component {
public:
    Own<Sprite> sky;
    void Show(int rank);     // at once where none was shown
    void Frame() override;

private:
    float share = 1;         // of the way to the new colour
    Colour from, to;
    int shown = -1;
};

LeagueSky& AddLeagueSky(Node& board, float depth);  // just before the vista's own

}  // namespace orbitfall
