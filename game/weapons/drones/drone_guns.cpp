#include <algorithm>

#include "engine/contact/contacts.h"
#include "engine/time/time.h"
#include "game/bullets/bullet.h"
#include "game/data/ships/drone_get_datas.h"
#include "game/weapons/contact_parts.h"
#include "game/weapons/drones/drone_attack.h"
#include "game/weapons/ship.h"

namespace orbitfall {

using Data = Drone_Get_Datas;

struct DroneGun {
    int drone, bullet;
    float shotRate, speed, lifetime;
    int turnNumber = 0;      // of shots, before a pause; 0: none
    float turnRate = 0;      // the pause
    std::vector<Vec3> barrels;  // places, and the angle as their depth
};

static const DroneGun& GunOf(int drone) {
    static const DroneGun guns[] = {
        {DroneId::Spike, Data::d1_idBlt, Data::d1_shotRate, Data::d1_shotSpeed, 2, 0, 0, {{-0.14f, 0.3f, 0}, {0.14f, 0.3f, 0}}},
        {DroneId::Orbit, Data::d2_idBlt, Data::d2_shotRate, Data::d2_shotSpeed, 2, Data::d2_turnNumber, Data::d2_turnRate, {{0, 0.35f, 0}}},
        {DroneId::Pair, Data::d3_idBlt, Data::d3_shotRate, Data::d3_shotSpeed, 2, 0, 0, {{-0.22f, 0.25f, 0}, {0.22f, 0.25f, 0}}},
        {DroneId::Fan, Data::d5_idBlt, Data::d5_shotRate, Data::d5_shotSpeed, 8, Data::d5_turnNumber, Data::d5_turnRate,
         {{0, 0.32f, 0}, {-0.1f, 0.3f, 14}, {0.1f, 0.3f, -14}, {-0.2f, 0.25f, 28}, {0.2f, 0.25f, -28}}},
        {DroneId::Keg, Data::d6_idBlt, Data::d6_shotRate, Data::d6_shotSpeed, 2, Data::d6_turnNumber, Data::d6_turnRate, {{0, 0.3f, 0}}},
        {DroneId::Broom, Data::d8_idBlt, Data::d8_shotRate, Data::d8_shotSpeed, 5, Data::d8_turnNumber, Data::d8_turnRate, {{0, 0.35f, 0}}},
        {DroneId::Trident, Data::d10_idBlt, Data::d10_shotRate, Data::d10_shotSpeed, 2, Data::d10_turnNumber, Data::d10_turnRate,
         {{0, 0.4f, 0}, {-0.2f, 0.25f, 0}, {0.2f, 0.25f, 0}}},
        {DroneId::Bloom, Data::d11_idBlt, Data::d11_shotRate, Data::d11_shotSpeed, 8, Data::d11_turnNumber, Data::d11_turnRate,
         {{0, 0.3f, 0}, {-0.2f, 0.2f, 40}, {0.2f, 0.2f, -40}}},
        {DroneId::Triplet, Data::d12_idBlt, Data::d12_shotRate, Data::d12_shotSpeed, 0.25f, Data::d12_turnNumber, Data::d12_turnRate,
         {{0, 0.35f, 0}}},
    };
    return *std::ranges::find(guns, drone, &DroneGun::drone);
}

// Fires in bursts; what its bullets do at their end is each drone's own.
class Drone_Gun : public Drone_Attack {
public:
    std::vector<Ref<Node>> barrels;

    void Step() override {
        if (!isAttack) return;
        Drone_Attack::Step();
        const DroneGun& gun = GunOf(id);
        const double due = std::max(timeToShot, timeToTurn), late = Time::Now() - due;
        if (late < 0) return;
        const double beat = late < 0.05 ? due : Time::Now();  // what a step comes too late is made up for
        timeToShot = beat + Sooner(gun.shotRate);
        for (const Ref<Node>& barrel : barrels) {
            const float way = AimsAhead() ? angle : barrel->Angle();
            Fire({.bullet = gun.bullet, .from = barrel->Position(), .angle = way, .speed = gun.speed, .lifetime = gun.lifetime,
                  .force = BulletForceType::Ally,
                  .onCollision = {*this, &Drone_Gun::OnHit}, .onDestroy = {*this, &Drone_Gun::OnEnd}});
            if (gun.turnNumber && ++countTurn >= gun.turnNumber) countTurn = 0, timeToTurn = beat + Sooner(gun.turnRate);
        }
    }

protected:
    virtual bool AimsAhead() const { return false; }  // straight to its target, though the turret still turns
    virtual void OnHit(Ref<Node> struck, Vec3) { Hit(struck.Get()); }
    virtual void OnEnd(Ref<Node>, Vec3) {}

private:
    double timeToShot = 0, timeToTurn = 0;
    int countTurn = 0;
};

class Drone_Attack3 : public Drone_Gun {
    bool AimsAhead() const override { return true; }
};

// Bursts, and sweeps enemy bullets away.
class Drone_Attack8 : public Drone_Gun {
    void OnHit(Ref<Node>, Vec3 at) override {
        Explode(at);
        RecallBullets(at, 4);
    }
    void OnEnd(Ref<Node>, Vec3 at) override { Explode(at); }
    void Explode(Vec2 at) {
        if (Node* blast = PoolingManager::GetObject(Effect::Burst, {at, GameLayer::layerItem})) blast->Show();
        for (Shape& shape : Contacts::InCircle(at, 2.5f, targetLayer)) Hit(&shape.node);
    }
};

// Splits into three.
class Drone_Attack12 : public Drone_Gun {
    void OnEnd(Ref<Node> bullet, Vec3 at) override {
        const DroneGun& gun = GunOf(id);
        for (const float turn : {-15.f, 0.f, 15.f})
            Fire({.bullet = gun.bullet, .from = at, .angle = bullet->Angle() + turn, .speed = gun.speed, .lifetime = 5,
                  .force = BulletForceType::Ally,
                  .onCollision = {*this, &Drone_Attack12::OnHit}, .scale = 0.75f});
    }
    void OnHit(Ref<Node> struck, Vec3) override { Hit(struck.Get()); }
};

Drone_Attack& AddDroneGun(Node& node, Node& turret, int drone) {
    Drone_Gun& weapon = drone == DroneId::Pair    ? static_cast<Drone_Gun&>(node.Add<Drone_Attack3>())
                      : drone == DroneId::Broom   ? static_cast<Drone_Gun&>(node.Add<Drone_Attack8>())
                      : drone == DroneId::Triplet ? static_cast<Drone_Gun&>(node.Add<Drone_Attack12>())
                                                  : node.Add<Drone_Gun>();
    for (const Vec3 barrel : GunOf(drone).barrels) {
        Node& muzzle = Holder(turret, {barrel.x, barrel.y});
        muzzle.SetLocalAngle(barrel.z);
        weapon.barrels.push_back(muzzle);
    }
    if (drone != DroneId::Trident) weapon.parentRotate = turret;
    return weapon;
}

}  // namespace orbitfall
