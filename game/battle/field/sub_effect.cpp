#include "game/battle/field/sub_effect.h"

namespace orbitfall {

void Sub_Effect::Shown() {
    if (life > 0) After(life, &Sub_Effect::Pool);
}

void Sub_Effect::Pool() {
    PoolingManager::PoolObject(&node);
    std::exchange(poolCallback, {})();
}

void Effect_Timer::Shown() {
    if (poolType == PoolTypes::Time) Start(EndInTime());
}

Routine Effect_Timer::EndInTime() {
    if (unscaledTime) co_await RealSeconds(lifeTime);
    else co_await Seconds(lifeTime);
    PoolingManager::PoolObject(&node);
}

void Effect_Timer::Step() {
    if (poolType == PoolTypes::Border && node.Position().y < -12) PoolingManager::PoolObject(&node);
}

}  // namespace orbitfall
