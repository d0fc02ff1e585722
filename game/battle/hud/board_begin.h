#pragma once

#include "engine/scene/component.h"

namespace orbitfall {

// The board before a battle, on which abilities will be picked; until then the battle begins by itself.
class Board_Begin : public Component {
public:
    void Started() override { After(0.6f, &Board_Begin::Begin); }

private:
    void Begin();
};

void BuildBoardBegin(Node& scene);

}  // namespace orbitfall
