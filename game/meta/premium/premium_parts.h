// What all popups of the membership show.
#pragma once

#include "game/ui/make.h"

namespace orbitfall {

// The winged gem in its light. `Beat` is played when somebody becomes a member.
Node& AddCrest(Node& under, At at, float size);

// What members have: one line of it, or all. The width of the text leaves room for `more` at the right.
Node& AddBenefit(Node& under, At at, Vec2 size, int number, float more = 0);
void AddBenefits(Node& under, At at, float width, float step);

void AddPremiumPopups();

}  // namespace orbitfall
