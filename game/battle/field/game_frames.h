#pragma once

#include <cmath>

#include "engine/time/time.h"

namespace orbitfall {

// What happens 60 times a second of game time, at any pace of the game:
//   for (int hits = frames.Take(); hits-- > 0;) Burn();
class GameFrames {
public:
    int Take() {
        due += Time::Delta() / Time::FrameLength;
        const int whole = int(due + 0.001f);
        due -= float(whole);
        if (std::fabs(due) < 0.001f) due = 0;
        return whole;
    }
    float Rest() const { return due; }  // of the next one
    void Clear() { due = 0; }

private:
    float due = 0;
};

}  // namespace orbitfall
