#pragma once

#include <array>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/motion/clips.h"

namespace orbitfall {

// Plays again and again what a talent does, around a ship that stands at its place and, if there are any, against enemies ahead of it.
class TalentDemo : public Component {
public:
    static constexpr int TalentCount = 7;
    std::array<Own<Node>, TalentCount> acts;
    Own<Clips> clips;
    void Play(int talent);  // below 0: nothing but the ship
};

TalentDemo& AddTalentDemo(Node& under, At at, Node& ship, float reach, const std::vector<Ref<Node>>& enemies = {});

}  // namespace orbitfall
