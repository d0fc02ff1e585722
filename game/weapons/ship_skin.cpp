#include "game/weapons/ship_skin.h"

#include <algorithm>
#include <cmath>

#include "engine/time/time.h"

namespace orbitfall {

void ShipSkin::Wear(int skin) { body->picture = &Pictures::Get(name + "_" + std::to_string(std::clamp(skin, 1, 5))); }

void ShipFlame::Frame() {
    const float y = node.Position().y, wanted = y > lastY + 0.02f ? 1.35f : y < lastY - 0.02f ? 0.7f : 1;
    lastY = y;
    length += (wanted - length) * 0.2f;
    node.SetLocalScale(Vec2{0.9f, length * (1 + 0.08f * std::sin(float(Time::Real()) * 40))});
}

}  // namespace orbitfall
