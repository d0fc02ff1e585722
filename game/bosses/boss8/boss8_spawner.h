#pragma once

#include "engine/scene/signal.h"

namespace orbitfall {

// A ring of stones round a boss, each in a place of its own. Those that are shot away come again.
class Boss8_Spawner : public Component {
public:
    static constexpr int Meteor = 90027;
    int number = 9;
    float startAngle = 5, deltaAngle = 5, radiusMin = 4.5f, radiusMax = 6.8f;
    float speedRotate = 22;

    void Frame() override;
    void Hidden() override;
    void StopSpawn();  // it blows up
    size_t Count() const { return allMeteors.size(); }

private:
    struct Stone {
        Live<Node> node;
        int slot;
        float angle, radius, out = 0;  // within the ring
    };
    void Spawn();
    std::vector<Stone> allMeteors;
    float turned = 0;
};

}  // namespace orbitfall
