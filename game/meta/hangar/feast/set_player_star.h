#pragma once

#include <vector>

#include "engine/draw/sprite.h"
#include "engine/time/routine.h"

namespace orbitfall {

// How good a ship or drone is: its stars come one after the other, each a tone higher. The last one may be half.
class SetPlayerStar : public Component {
public:
    int indexPlayer = 10008;             // who it is about
    std::vector<Own<Sprite>> allStars;   // from the left, each with what fills it
    void Shown() override;
    void Finish();

private:
    bool ShowStar(size_t star);          // false: that many it has not
    Routine ShowAll();
    Running showing;
};

SetPlayerStar& AddStarArc(Node& under, At at, float size);

}  // namespace orbitfall
