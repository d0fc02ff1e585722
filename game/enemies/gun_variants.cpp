/*
 * Each gun here replaces the aim of a single shot and hands it to FireFrom, while the rhythm stays
 * with Gun_Attack.
 */
#include "game/enemies/gun_variants.h"

#include <algorithm>

#include "engine/time/random.h"
#include "engine/time/time.h"

namespace orbitfall {

// The division is between integers: 7 headings give steps of 51 degrees. The lower bound of 1
// prevents a division by zero.
void Gun_Circle_Attack::Created() { stepAngle = float(360 / std::max(number, 1)); }

void Gun_Circle_Attack::Shoot(Ref<Node> barrel) {
    if (barrel) FireFrom(*barrel, bltId, startAngle + stepAngle * float(countOfBlts), Prey());
}

void Gun_RandomAngle_Attack::Shoot(Ref<Node> barrel) {
    if (!barrel) return;
    // Barrels beyond the end of the list share its last entry: with two ids, barrel 4 takes index
    // 1.
    const int bullet = listBltIds.empty() ? bltId : listBltIds[size_t(std::min(barrel->Index(), int(listBltIds.size()) - 1))];
    FireFrom(*barrel, bullet, barrel->Angle() + Random::Float(leftAngle, rightAngle), nullptr);
}

void Gun_RndTime_Attack::Shown() {
    Gun_Attack::Shown();
    // Must follow the base call, so that this random start is the one that stays.
    timeToStart = Time::Now() + Random::Float(timeRndMin, timeRndMax);
}

void Gun_RndTime_Attack::Shoot(Ref<Node> barrel) {
    if (barrel) FireFrom(*barrel, bltId, barrel->Angle() + Random::Float(leftAngle, rightAngle), nullptr);
}

}  // namespace orbitfall
