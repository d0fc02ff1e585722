#include "game/bosses/boss14/boss_1_attack.h"

#include <algorithm>

#include "engine/motion/glide.h"
#include "game/battle/field/gp_datas.h"
#include "game/bullets/bullet.h"
#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

void Boss_1_Attack::PartLost(BossPart& part) {
    constexpr std::string_view wings[] = {"boss_chafer_fin_l", "boss_chafer_wing_l", "boss_chafer_wing_r", "boss_chafer_fin_r"};
    if (part.turn == 0) Wreck({wings[&part - allHpParents.data()]});
    if (part.turn == 1) Start(FallOff(part.pieces.front()));
    Flap();
}

// The middle flies ahead: all of them together are an arrow's head.
void Boss_1_Attack::Lance(Vec2 from, float way, int rows, float speed) const {
    constexpr float spread = 3.2f, lag = 0.06f;
    for (int i = -rows; i <= rows; ++i)
        Fire({.bullet = EnemyBullet::Needle, .from = from, .angle = way + spread * float(i),
              .speed = speed * (1 - lag * float(std::abs(i))), .damage = Enemy_Get_Datas::GetDamage(350)});
}

void Boss_1_Attack::Tilt(int gun) {
    const BossPart& part = allHpParents[size_t(gun)];
    if (!part.IsOpen()) return;
    const Vec2 from = part.guns.front()->Position();
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot5);
    Lance(from, WayToShip(from), 3, 7.5f);
}

// Half of the field. Once a shield is lost, what it covered stings.
void Boss_1_Attack::Wall(bool isRight) {
    const Vec2 from = shields[isRight]->Position();
    if (!allHpParents[isRight ? 5 : 4].IsOpen()) {
        AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot5);
        return Lance(from, WayToShip(from), 4, 8);
    }
    constexpr int half = 6;
    constexpr float step = 0.48f, bend = 0.025f;
    const float side = isRight ? 1.f : -1.f;
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot12);
    for (int i = -half; i <= half; ++i)
        Fire({.bullet = EnemyBullet::Crescent, .from = from + Vec2(side * 1.4f + step * float(i), -bend * float(half * half - i * i)),
              .speed = 4.6f, .damage = Enemy_Get_Datas::GetDamage(350)});
}

void Boss_1_Attack::Thrust() {
    const Vec2 from = tip->Position();
    const float way = WayToShip(from);
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot16);
    Lance(from, way, 5, 10);
    for (int i = 0; i < 6; ++i)
        Fire({.bullet = EnemyBullet::OrbLarge, .from = from, .angle = way, .speed = 9.4f - 0.6f * float(i),
              .damage = Enemy_Get_Datas::GetDamage(450)});
}

// Above the ship, before it charges.
Routine Boss_1_Attack::Ride() {
    constexpr float reach = 3.4f;
    const GP_Datas* battle = GP_Datas::Instance();
    const float lane = battle && battle->player ? std::clamp(battle->player->Position().x - node.Position().x, -reach, reach) : 0;
    co_await GlideTo(*animatorParent->node.Parent(), {lane, 0}, 0.7f);
}

}  // namespace orbitfall
