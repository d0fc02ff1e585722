/*
 * Turns a board's back button into a CloseBoard event that carries its own id.
 */
#include "game/framework/base/board.h"

#include "game/framework/base/events.h"

namespace orbitfall {

void Board::OnPressedButtonBack() { Post<EventID::CloseBoard>(id); }

}  // namespace orbitfall
