#include "game/bosses/boss_attack_types.h"

#include "engine/time/random.h"
#include "game/battle/field/gp_datas.h"
#include "game/bullets/bullet.h"
#include "game/data/game_mode.h"
#include "game/ui/screen/vibrate_camera.h"

namespace orbitfall {

void BossAnimationEvents::Vibrate() { VibrateCamera::ActionVibrateStatic(30, 0.15f); }

void BossAnimationEvents::Tell(Actions& actions, std::string_view name) {
    if (const auto known = actions.find(name); known != actions.end()) known->second();
}

// --- names

template <class Data>
void Boss_AttackTypes::Bind(const std::vector<Data>& all, void (Boss_AttackTypes::*start)(std::string_view)) {
    for (const Data& data : all) {
        if (data.keyData.empty()) continue;
        const std::string event(data.key);
        animationEvents->allStartAttackActions[event].Add(*this, start, data.keyData);
        if (data.isManually) animationEvents->allStopAttackActions[event].Add(*this, &Boss_AttackTypes::OnStopAttackByName, data.keyData);
    }
}

void Boss_AttackTypes::RegisterEvents() {
    animationEvents->allStartAttackActions.clear();
    animationEvents->allStopAttackActions.clear();
    Bind(allDataFixedAttack, &Boss_AttackTypes::StartAttackFixed);
    Bind(allDataAttackAuto, &Boss_AttackTypes::StartAttackCheck);
    Bind(allDataAttackAutoCircle, &Boss_AttackTypes::StartAttackCircle);
    Bind(allDataAttackArrangePosition, &Boss_AttackTypes::StartAttackArrangeX);
    Bind(allDataAttackRandomPositionX, &Boss_AttackTypes::StartAttackRandomPositionX);
}

template <class Data>
void Boss_AttackTypes::StartAttack(Kind kind, const std::vector<Data>& all, std::string_view key) {
    for (size_t i = 0; i < all.size(); ++i) {
        if ((all[i].keyData.empty() || all[i].keyData != key) && all[i].key != key) continue;
        const bool isSpawner = kind == Circle && allDataAttackAutoCircle[i].autoCount >= 1;
        return CheckStartCoroutine(key, isSpawner ? Start(IEGunAttackAutoCircle(int(i))) : Start(IEAttack(kind, int(i), 0)));
    }
}

// The new run has fired its first bullets already when the old one ends.
void Boss_AttackTypes::CheckStartCoroutine(std::string_view attack, const Running& run) {
    OnStopAttackByName(attack);
    allAttackCoroutines[std::string(attack)] = run;
}

void Boss_AttackTypes::OnStopAttackByName(std::string_view attack) {
    if (const auto known = allAttackCoroutines.find(attack); known != allAttackCoroutines.end()) known->second.Stop();
}

// --- patterns

const DataAttack& Boss_AttackTypes::DataOf(Kind kind, int index) const {
    const size_t i = size_t(index);
    switch (kind) {
        case Fixed: return allDataFixedAttack[i];
        case Aimed: return allDataAttackAuto[i];
        case Circle: return allDataAttackAutoCircle[i];
        case Row: return allDataAttackArrangePosition[i];
        default: return allDataAttackRandomPositionX[i];
    }
}

int Boss_AttackTypes::CountOf(Kind kind, int index) const {
    const size_t i = size_t(index);
    switch (kind) {
        case Fixed: return int(allDataFixedAttack[i].barrels.size());
        case Aimed: return allDataAttackAuto[i].numberOnShot;
        case Circle: return allDataAttackAutoCircle[i].numberOnShot;
        case Row: return allDataAttackArrangePosition[i].numberOnShot;
        default: return allDataAttackRandomPositionX[i].numberOnShot;
    }
}

Routine Boss_AttackTypes::IEAttack(Kind kind, int index, float turn) {
    const bool repeats = (kind == Fixed || kind == RandomX) && DataOf(kind, index).isManually;
    do {
        for (int t = 0; t < DataOf(kind, index).tNumber; ++t) {
            for (int b = 0; b < DataOf(kind, index).bNumber; ++b) {
                const Vec2 centre = kind == Circle ? allDataAttackAutoCircle[size_t(index)].point->Position() : Vec3(0);
                for (int shot = 0; shot < CountOf(kind, index); ++shot) {
                    Shoot(kind, index, shot, centre, turn);
                    if (DataOf(kind, index).dRate > 0) co_await Seconds(DataOf(kind, index).dRate);
                }
                if (DataOf(kind, index).bRate > 0) co_await Seconds(DataOf(kind, index).bRate);
            }
            if (DataOf(kind, index).tRate > 0) co_await Seconds(DataOf(kind, index).tRate);
        }
        if (repeats) co_await NextFrame();  // a pattern without pauses must not repeat for ever in one frame
    } while (repeats);
}

Routine Boss_AttackTypes::IEGunAttackAutoCircle(int index) {
    for (int i = 0; i < allDataAttackAutoCircle[size_t(index)].autoCount; ++i) {
        Start(IEAttack(Circle, index, allDataAttackAutoCircle[size_t(index)].deltaAngle * float(i)));
        co_await Seconds(allDataAttackAutoCircle[size_t(index)].delay);
    }
}

void Boss_AttackTypes::Shoot(Kind kind, int index, int shot, Vec2 centre, float turn) {
    const DataAttack& data = DataOf(kind, index);
    const size_t i = size_t(index);
    Shot bullet{.bullet = data.idBullet, .speed = data.spdBullet, .damage = data.damageBullet, .lifetime = data.lifetimeBullet};
    if (GP_Datas* battle = GP_Datas::Instance()) bullet.target = battle->player;
    if (kind == Fixed || kind == RandomX) {
        bullet.speed += Random::Float(-data.spdRandom, data.spdRandom);
        bullet.angle = 180 + Random::Float(-data.angleRandom, data.angleRandom);
    }
    if (kind == Fixed) {
        const Node& barrel = *allDataFixedAttack[i].barrels[size_t(shot)];
        bullet.from = barrel.Position();
        bullet.angle += barrel.Angle() - 180;
    } else if (kind == Aimed) {
        bullet.from = allDataAttackAuto[i].point->Position();
        const Vec2 goal = bullet.target ? Vec2(bullet.target->Position()) : Vec2{0, -6};
        bullet.angle = AngleOf(goal - Vec2(bullet.from)) - 90;
    } else if (kind == Circle) {
        const DataAttackAutoCircle& ring = allDataAttackAutoCircle[i];
        bullet.angle = ring.rotation + turn + ring.arcRange / float(ring.numberOnShot) * float(shot);
        bullet.from = centre + Turned({0, ring.radius}, bullet.angle);
    } else if (kind == Row) {
        const DataAttackArrangePosition& row = allDataAttackArrangePosition[i];
        bullet.from = {row.step * (float(shot) - float(row.numberOnShot - 1) / 2), 5};
    } else {
        const DataAttackRandomPositionX& line = allDataAttackRandomPositionX[i];
        bullet.from = {Random::Float(line.xMin, line.xMax), line.ySpawn};
    }
    if (data.onDestroy) {
        const Call<Vec3> ended = data.onDestroy;
        const float damage = data.damageBullet;
        bullet.onDestroy = {*this, [ended](Ref<Node>, Vec3 at) { ended(at); }};
        bullet.onCollision = {*this, [ended, damage](Ref<Node> struck, Vec3 at) {
            ended(at);
            Hurt(struck.Get(), damage);
        }};
    }
    Bullet_Object* fired = Fire(bullet);
    if (fired && kind == Circle) fired->force = BulletForceType::Ally;  // what clears enemy fire leaves rings alone
}

}  // namespace orbitfall
