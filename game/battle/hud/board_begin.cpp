#include "game/battle/hud/board_begin.h"

#include <algorithm>

#include "game/framework/events.h"
#include "game/meta/passes/ability_event1.h"

namespace orbitfall {

void Board_Begin::SetEventLevelUp(bool victory) {
    AbilityEvent1::EventLevel = victory ? std::min(AbilityEvent1::EventLevel + 1, int(AllLevelNumberSlot.size()) - 1) : 0;
}

void Board_Begin::Begin() { Post<EventID::GameStartedEvent>(); }

void BuildBoardBegin(Node& scene) { scene.Add<Board_Begin>(); }

}  // namespace orbitfall
