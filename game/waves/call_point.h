#pragma once

#include "engine/scene/signal.h"
#include "game/waves/call_data.h"

namespace orbitfall {

// Fires once, when its wave has come down to the point's height; warns a little earlier.
class Call_Point : public Component {
public:
    Signal<> onSpawn;
    Ref<Call_Data> dataScript;
    std::vector<Ref<Node>> warningPoints;  // where markers show up
    bool spawned = false, warning = false;

    void Shown() override;
    void Step() override;

private:
    void Warn();
};

}  // namespace orbitfall
