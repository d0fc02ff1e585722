// What administrators do now and then; build/server offers it.
#pragma once

#include <string>
#include <vector>

#include "service/tree/tree.h"

namespace orbitfall {

// Forgets who got which place in old seasons of that arena rank. Whoever was away for so long gets no reward any more.
int CleanArena(Tree& tree, int rank);  // how many rooms it was

// Players of the campaign's ranking within these bounds, both included; a pair whose most is below 0 does not count.
struct PilotBounds {
    int leastStage = -1, mostStage = -1, leastTech = -1, mostTech = -1;
};
std::vector<std::string> FindPilots(Tree& tree, const PilotBounds& bounds);

}  // namespace orbitfall
