#pragma once

namespace orbitfall {

void AddBattle();  // the Game scene, its boards and everything that flies in it

}  // namespace orbitfall
