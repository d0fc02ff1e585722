// How bosses describe their bullet patterns.
#pragma once

#include <string_view>
#include <vector>

#include "engine/scene/signal.h"

namespace orbitfall {

struct DataBullet {
    std::string_view key;      // of the attack, and of the clip event that starts it
    std::string_view keyData;  // none: no clip event starts it
    bool isManually = false;   // the same key also ends it
    int idBullet = 0;
    float spdBullet = 0, spdRandom = 0;  // give or take
    float angleRandom = 0;
    float lifetimeBullet = 0, damageBullet = 0;
    Call<Vec3> onDestroy;      // where a bullet hit or ended
};

// Turns of bursts; a pause of 0 is skipped.
struct DataAttack : DataBullet {
    int tNumber = 0;
    float tRate = 0;
    int bNumber = 0;
    float bRate = 0;
    float dRate = 0;  // after each bullet
};

struct DataAttackFixed : DataAttack {
    std::vector<Ref<Node>> barrels;  // a bullet from each
};

struct DataAttackAuto : DataAttack {
    Ref<Node> point;
    int numberOnShot = 0;            // each aimed at the ship
};

struct DataAttackAutoCircle : DataAttackAuto {
    float radius = 0, arcRange = 0, rotation = 0;
    int autoCount = 0;               // copies of the pattern, each turned further
    float delay = 0, deltaAngle = 0;
};

struct DataAttackArrangePosition : DataAttack {
    int numberOnShot = 0;
    float step = 0;                  // between them, in a row
};

struct DataAttackRandomPositionX : DataAttack {
    float xMin = 0, xMax = 0, ySpawn = 0;
    int numberOnShot = 0;
};

}  // namespace orbitfall
