// Words that come and go by themselves, in front of everything.
#pragma once

#include <string_view>

#include "engine/colour.h"
#include "engine/scene/node.h"

namespace orbitfall {

// They rise from the middle of the screen and fade.
void Toast(std::string_view text, Colour colour = White);
// A message with a green check drops in from above. Several wait for each other, also from one scene to the next.
void DropMessage(std::string_view header, std::string_view text);

}  // namespace orbitfall
