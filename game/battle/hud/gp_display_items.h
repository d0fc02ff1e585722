#pragma once

#include "game/framework/events.h"

namespace orbitfall {

class GP_Display;

// Flies what the ship collects to its gauge, and applies it once it is there.
class GP_Display_Items : public Component {
public:
    Own<GP_Display> display;

    void Created() override;

private:
    void OnGetItemHp(Vec3 at);
    void OnGetItemLvUp(Vec3 at);
    void OnGetItemOverdrive(Vec3 at);
    void OnGetDropAbility(int ability);
    enum class Gauge { Health, Level, Overdrive };
    Routine FlyIn(Vec3 from, Gauge gauge);
    void Apply(Gauge gauge);
    void LevelUp();
};

}  // namespace orbitfall
