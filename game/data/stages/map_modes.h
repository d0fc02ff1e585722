#pragma once

#include <span>
#include <string_view>

#include "game/framework/base/board.h"

namespace orbitfall {

// What the campaign opens besides its stages. The map tells of one at a time, in this order, and from then on it has a button.
struct MapMode {
    BoardID board;
    int unlockStage;                  // whoever has won it may enter
    const char* flag;                 // saved: the player was told
    std::string_view header, info;    // of the popup that tells
    bool (*isReady)() = nullptr;      // what else has to be true

    bool IsReached() const;
    bool IsKnown() const;
    void MakeKnown() const;

    static std::span<const MapMode> All();
    static const MapMode& Of(BoardID board);
    static const MapMode* News();  // that the player does not know yet; none: there are none
};

}  // namespace orbitfall
