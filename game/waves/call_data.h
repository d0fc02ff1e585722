// What a spawn point of a wave releases, and how.
#pragma once

#include <vector>

#include "engine/scene/component.h"

namespace orbitfall {

class PathCreator;

enum class SpawnTypes { None, Path, Points, RandomTopDown, Rocket, EndMapPoint, StartWavePoint };

class Call_Data : public Component {
public:
    SpawnTypes spawnType = SpawnTypes::None;
    std::vector<int> listPrefabEnemies;  // pool numbers, in the order of release
    std::vector<bool> listBringItems;    // which of them carry an item
    float ySpawn = 9.6f;                 // the height at which the point fires: the top of the field
    int number = 0;                      // at least one for each enemy above; the last one is repeated
    float rate = 1;                      // seconds between two releases
    Ref<PathCreator> pathScript;         // of the Path kind
    Ref<Node> parentPoints;              // holds places, angles or routes, by kind

    std::vector<int> listIdEnemies;  // one for each enemy, made by BuildIds
    void BuildIds();
    bool BringsItem(int enemy) const { return enemy < int(listBringItems.size()) && listBringItems[size_t(enemy)]; }
};

}  // namespace orbitfall
