#pragma once

#include "engine/scene/node.h"

namespace orbitfall {

// Coloured shreds that fall as long as this is shown.
Node& Confetti(Node& under, At at);

}  // namespace orbitfall
