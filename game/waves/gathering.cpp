#include "game/waves/gathering.h"

#include "game/enemies/enemy_sub.h"

namespace orbitfall {

constexpr float gatherSpeed = 13, borderSpeed = 7;

static Vec2 WayOut(Vec2 place, Leave leave) {
    constexpr float side = 8.2f, above = 12, below = -17;
    const float out = place.x < 0 ? -side : side;
    switch (leave) {
        case Leave::Cross: return {-out, place.y - 2};
        case Leave::Fall: return {place.x, below};
        case Leave::Dive: return {place.x * 0.3f, below};
        case Leave::Rise: return {place.x, above};
        default: return {out, place.y + 1.5f};
    }
}

static void MakeImage(Node& enemy) {
    enemy.opacity = 0.5f;
    for (IStunnedGun* gun : enemy.AllBelow<IStunnedGun>(false)) gun->isStunned = true;
}

void Gather_Spawner::OnSpawn() {
    for (int i = 0; i < dataScript->number; ++i)
        if (Enemy_Sub* enemy = Take(i)) {
            Send(*enemy, i);
            if (isMirrored && places[size_t(i) % places.size()].x > 0) MakeImage(enemy->node);
        }
    End();
}

void Gather_Spawner::Send(Enemy_Sub& enemy, int index) const {
    const Vec2 place = places[size_t(index) % places.size()], aside = {sway, 0};
    const float stays = Stays + delay * float(index);
    const bool isLow = place.y < 2;  // such ones come down along the border, in plain sight
    const Vec2 entrance = isLow ? Vec2{place.x < 0 ? -5 : 5, 12} : Vec2{place.x * 1.3f, 12}, corner = isLow ? Vec2{entrance.x, place.y}
        : Mix(entrance, place, 0.5f);
    const float leaves = leave == Leave::Fall || leave == Leave::Dive ? 7.f : 5.5f, drifts = sway > 0 ? 4 * sway / stays : 0.1f;
    const std::vector<Vec2> way = {entrance, corner, place, place + aside, place - aside, place, WayOut(place, leave)};
    const std::vector<float> speeds = {isLow ? borderSpeed : gatherSpeed, gatherSpeed, drifts, drifts, drifts, leaves};
    enemy.GatherAt(way, speeds, 2);
}

}  // namespace orbitfall
