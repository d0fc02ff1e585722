#pragma once

#include <array>

#include "game/data/game_datas.h"

namespace orbitfall {

// The board before a battle, on which abilities will be picked; until then the battle begins by itself.
class Board_Begin : public Component {
public:
    // --- the ability event, whose level every battle moves
    static constexpr SavedAmount AbilityEventState{"ABILITY_EVENT_STATE"};  // 0 never began, 1 runs, 2 pauses
    static constexpr SavedAmount AbilityEventType{"ABILITY_EVENT_TYPE"};    // 0 abilities are held from the start, 1 enemies drop them
    static constexpr std::array AllLevelNumberSlot{0, 1, 2, 2, 3};          // abilities, by event level
    static void SetEventLevelUp(bool victory);

    void Started() override { After(0.6f, &Board_Begin::Begin); }

private:
    void Begin();
};

void BuildBoardBegin(Node& scene);

}  // namespace orbitfall
