// Steady changes to wait for:  co_await MoveTo(node, {0, 5}, 3);
// Each begins in the frame after the call and ends when it has arrived, or when the node has gone or went back to the pool.
#pragma once

#include "engine/motion/easing.h"
#include "engine/scene/node.h"
#include "engine/time/routine.h"

namespace orbitfall {

enum class Tempo : unsigned char { Game, Real };  // real: also while game time stands still

// --- at a speed, in units or degrees a second
Wait MoveTo(Node& node, At place, float speed, Tempo tempo = Tempo::Game);       // in the world; keeps its depth
Wait MoveLocalTo(Node& node, At place, float speed, Tempo tempo = Tempo::Game);  // under its parent, depth included
Wait SwingTo(Node& node, float angle, float speed, Tempo tempo = Tempo::Game);   // in the world, the shorter way round
Wait SwingLocalTo(Node& node, float localAngle, float speed, Tempo tempo = Tempo::Game);

// --- over a time
Wait GlideTo(Node& node, At localPlace, float seconds, Ease ease = Ease::InOutSine, Tempo tempo = Tempo::Game);
Wait TurnTo(Node& node, float localAngle, float seconds, Ease ease = Ease::InOutSine, Tempo tempo = Tempo::Game);
Wait ScaleTo(Node& node, float localScale, float seconds, Ease ease = Ease::InOutSine, Tempo tempo = Tempo::Game);
// Any number; it must outlive the wait, so it is a local of the routine or a field of its component.
Wait CountTo(float& value, float target, float seconds, Ease ease = Ease::Linear, Tempo tempo = Tempo::Game);

}  // namespace orbitfall
