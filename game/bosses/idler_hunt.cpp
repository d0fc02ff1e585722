#include "game/bosses/idler_hunt.h"

#include "engine/time/time.h"
#include "game/battle/field/gp_datas.h"

namespace orbitfall {

const Node* IdlerHunt::WhoIsStruck(bool hunts) {
    constexpr float pause = 1, room = 0.8f;
    const GP_Datas* battle = GP_Datas::Instance();
    if (!battle || !battle->player) return nullptr;
    const Vec2 ship = battle->player->Position();
    if (!hunts || Distance(ship, idlesAt) > room) {
        idlesAt = ship;
        strikesAt = Time::Now() + patience;
    }
    if (Time::Now() < strikesAt) return nullptr;
    strikesAt = Time::Now() + pause;
    return battle->player.Get();
}

}  // namespace orbitfall
