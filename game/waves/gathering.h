#pragma once

#include "game/data/waves/wave_rows.h"
#include "game/waves/spawner.h"

namespace orbitfall {

// Lets a shape form: all fly to their places at once, stay for a while, and leave.
class Gather_Spawner : public Spawner {
public:
    std::vector<Vec2> places;
    Leave leave = Leave::Part;
    float sway = 0, delay = 0;  // between two that leave
    bool isMirrored = false;    // whoever is on the right is an image, dim and without guns
    static constexpr float Stays = 4.5f;

    void OnSpawn() override;

private:
    void Send(Enemy_Sub& enemy, int index) const;
};

}  // namespace orbitfall
