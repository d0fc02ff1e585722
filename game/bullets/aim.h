// Whom weapons that aim by themselves choose.
#pragma once

#include "engine/contact/contacts.h"
#include "game/battle/field/damage.h"

namespace orbitfall {

bool IsTarget(const Node& struck);         // alive, to be hurt, and no shield
bool CanBeAimedAt(const Node& struck);     // and nothing that stands on the ground
bool IsWorthAMissile(const Node& struck);  // and nobody that only stands in the way

// Of what was found, the nearest that `suits`; of equal ones the later.
template <class Suits>
Ref<Node> Nearest(const ShapesFound& found, Vec2 from, float within, Suits suits) {
    Ref<Node> nearest;
    for (Shape& shape : found) {
        const float distance = Distance(shape.node.Position(), from);
        if (distance <= within && suits(shape.node)) within = distance, nearest = shape.node;
    }
    return nearest;
}

}  // namespace orbitfall
