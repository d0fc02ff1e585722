#include "game/battle/field/sub_effect.h"

namespace orbitfall {

void Sub_Effect::Shown() {
    if (life > 0) After(life, &Sub_Effect::Pool);
}

void Sub_Effect::Pool() {
    PoolingManager::PoolObject(&node);
    std::exchange(poolCallback, {})();
}

}  // namespace orbitfall
