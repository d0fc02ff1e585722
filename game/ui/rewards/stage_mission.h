#pragma once

#include "engine/draw/label.h"
#include "engine/motion/clips.h"

namespace orbitfall {

// One line of a stage's missions, with its star.
class Stage_Mission : public Component {
public:
    static constexpr Look EmptyStar{.tint = Colour(0x5c5a98u), .grey = 1};

    Own<Clips> anim;
    Own<Label> textInfo, textBonus;

    void InitMission(bool collected, std::string_view info, std::string_view bonus);
    void ClearMission(std::string_view bonus);  // it was achieved just now

private:
    static constexpr Colour Open{0xffffffu}, Done{0xaab6eau};
};

Stage_Mission& MissionRow(Node& under, At at, float width);

}  // namespace orbitfall
