#include "game/battle/hud/board_begin.h"

#include "engine/scene/node.h"
#include "game/framework/events.h"

namespace orbitfall {

void Board_Begin::Begin() { Post<EventID::GameStartedEvent>(); }

void BuildBoardBegin(Node& scene) { scene.Add<Board_Begin>(); }

}  // namespace orbitfall
