// What all popups of the membership show.
#pragma once

#include "game/ui/make.h"

namespace orbitfall {

// The winged gem in its light. `Beat` is played when somebody becomes a member.
Node& AddCrest(Node& under, At at, float size);

// What members have, line by line.
void AddBenefits(Node& under, At at, float width, float step);

void AddPremiumPopups();

}  // namespace orbitfall
