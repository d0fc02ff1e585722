#pragma once

#include "engine/scene/component.h"

namespace orbitfall {

class MapController;

// Places the map of the battle, sets it going, and adds what the mode throws at the player.
class GP_Spawner : public Component {
public:
    Own<Node> parentMaps;
    Ref<MapController> mapController;

    void LoadPlayer();
    void SpawnEnemies();
    void Created() override;

private:
    void PlaceMap(const std::string& path);
    void OnRandomMap();
    void SpawnHazards();
    void SendEscort(float depth);
    void StartLasers(float pause);
    void StopLasers() { laserSpawner.Stop(); }
    Routine ChallangeAutoSpawnLasers(float pause);
    Running laserSpawner;
};

}  // namespace orbitfall
