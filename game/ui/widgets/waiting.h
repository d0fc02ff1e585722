#pragma once

#include "engine/scene/node.h"

namespace orbitfall {

// Lights that turn as long as something is awaited.
Node& AddWaiting(Node& under, At at, float size = 1);

}  // namespace orbitfall
