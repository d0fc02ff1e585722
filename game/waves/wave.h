#pragma once

#include "engine/scene/signal.h"

namespace orbitfall {

// The root of a wave template. It watches its spawn points, tells when they have released everything, and goes when it is far below.
class Wave : public Component {
public:
    int indexWave = 0;  // as its events tell it
    Ref<Node> startPoint, endPoint;

    float GetWaveReduceStartY() const { return startPoint ? startPoint->LocalPosition().y : 0; }
    float GetWaveLength() const { return endPoint ? endPoint->LocalPosition().y : 30; }
    void SetLastWave(bool lastWave) { Start(CheckSpawnEnded(lastWave)); }

private:
    Routine CheckSpawnEnded(bool lastWave);
    void WatchPoints(bool lastWave);
    void CountPoint() { --countPoints; }
    void OnStartPoint(bool lastWave);
    void Leave();
    int countPoints = 0;
};

}  // namespace orbitfall
