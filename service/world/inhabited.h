// Where one player or a few are among themselves, generated pilots stand in for the world of players, in the rooms of arena and rankings.
#pragma once

#include "service/rows/rows.h"

namespace orbitfall {

// The same rows, and between them the pilots'. Nobody writes these down: who comes to a room, and what he has reached there by now, hangs
// on the room, its season and the time alone. Players come first; the room is full with them at its season's end.
std::unique_ptr<Rows> Inhabited(std::unique_ptr<Rows> rows, int64_t (*clock)());

}  // namespace orbitfall
