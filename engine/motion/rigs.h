#pragma once

#include <span>
#include <string_view>

#include "engine/motion/skeleton.h"

namespace orbitfall {

// How the pieces of a figure hang together, as the recipe of its pictures says: skeleton.Build(RigOf("gravelmaw")).
// Empty if there is no such figure.
std::span<const RigPart> RigOf(std::string_view figure);

}  // namespace orbitfall
