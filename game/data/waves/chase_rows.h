// Fields full of things to steer round, drawn as they come down the screen: eleven columns, one unit each.
//   ###...$#o##   # wall   = raft   o crate, which can be shot   * star to win with   $ coin   > < gate   x turning bar
// What crosses the field or stands in it has a height: O stone on its rail, |---| fence.
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/vectors.h"

namespace orbitfall {

struct ChaseRow {
    float at;  // seconds after the wave's beginning
    std::string_view cells;
    Vec2 velocity{0, -2.5f};
    float height = 0;  // of what does not come from above
};

struct ChasePiece {
    int id;
    float x;
    int columns;       // that it takes up; of a gate: that it shuts with its twin
    bool isFromRight;
    bool IsItem() const;
};

struct Chase {
    float length;
    std::span<const ChaseRow> rows;
    bool isMirrored = false, isStrewn = false;  // with coins
    float haste = 1;
    std::vector<ChasePiece> PiecesOf(const ChaseRow& row) const;
};

class ChaseRows {
public:
    static constexpr int Columns = 11, Open = 0, Close = 1, Star = 2, First = 6, Last = 45;  // waves
    static Chase Get(int wave);
    static Chase OfCampaign(int wave, int chapter);  // what stands in the way of an ordinary wave; mostly nothing
    // Waves that are about the same thing, the easy ones first.
    static std::span<const std::vector<int>> Courses();
};

}  // namespace orbitfall
