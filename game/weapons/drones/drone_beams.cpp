#include <algorithm>

#include "engine/time/time.h"
#include "game/bullets/aim.h"
#include "game/data/ships/drone_get_datas.h"
#include "game/battle/field/game_frames.h"
#include "game/weapons/beam.h"
#include "game/weapons/drones/drone_attack.h"
#include "game/weapons/lightning.h"
#include "game/weapons/drones/skill_objects.h"
#include "game/weapons/ship.h"

namespace orbitfall {

// Follows its target for a while, then sweeps a beam from side to side.
class Drone_Attack4 : public Drone_Attack {
public:
    Own<Beam> beam;

    void Started() override {
        Drone_Attack::Started();
        beam->impactCallback = {*this, &Drone_Attack4::OnImpact};
    }
    void Shown() override {
        beam->node.Hide();
        countScan = -1;
    }
    void StopAttack() override {
        Drone_Attack::StopAttack();
        beam->node.Hide();
    }
    void Frame() override {
        if (!isAttack) return;
        if (countScan < 0 && Time::Now() < timeToShot) return Drone_Attack::Frame();
        static constexpr float goals[] = {0, -16, 16, 0};
        countScan = std::max(countScan, 0);
        const float now = parentRotate->Angle(), left = TurnBetween(now, goals[countScan]), reach = 20 * Time::Delta();
        parentRotate->SetAngle(std::fabs(left) <= reach ? goals[countScan] : now + (left > 0 ? reach : -reach));
        if (std::fabs(left) > reach) return;
        if (countScan == 0) beam->node.Show();
        if (++countScan < int(std::size(goals))) return;
        beam->node.Hide();
        countScan = -1;
        timeToShot = Time::Now() + Sooner(Drone_Get_Datas::d4_shotRate);
    }

private:
    void OnImpact(Ref<Node> struck) { Hit(struck.Get()); }
    double timeToShot = 0;
    int countScan = -1;  // where it turns to; -1: it follows its target
};

class Drone_Bolt : public Drone_Attack {
public:
    Own<Lightning> laser;
    void Hidden() override { laser->SetLightning(); }
    void StopAttack() override {
        Drone_Attack::StopAttack();
        laser->SetLightning();
    }

protected:
    bool actived = false;
    double timeToActive = 0, timeToDeactive = 0;
};

// Holds on to one enemy in short bursts. Losing it costs a pause.
class Drone_Attack7 : public Drone_Bolt {
public:
    void Step() override {
        constexpr float timeAttack = 0.2f, timeCharge = 1;
        if (!isAttack) return;
        const double now = Time::Now();
        if (!actived) {
            if (now > timeToActive) actived = true, timeToDeactive = now + timeAttack;
            return;
        }
        const auto rest = [&] { actived = false, timeToActive = now + timeCharge; };
        if (now > timeToDeactive) rest();
        if (actived && !target) FindTarget();
        if (target && (!target->IsActive() || !IsTarget(*target))) rest(), target = {};
        if (!actived || !target) return laser->SetLightning();
        laser->SetLightning(parentRotate->Position(), target->Position());
        Hit(target.Get());
    }
};

// Straight up to the first enemy on its way; then it thins out.
class Drone_Attack9 : public Drone_Bolt {
public:
    void Step() override {}
    void Frame() override {
        constexpr float timeAttack = 1.5f, timeCharge = 1.5f;
        if (!isAttack) return;
        const double now = Time::Now();
        if (actived && now > timeToDeactive) actived = false, timeToActive = now + timeCharge;
        else if (!actived && now > timeToActive) actived = true, timeToDeactive = now + timeAttack, frames.Clear();
        for (int hits = frames.Take(); actived && hits-- > 0;) BurnFirst();
        if (!actived && laser->IsActived()) ThinOut();
    }

private:
    Vec2 Muzzle() const { return Vec2(node.Position()) + Vec2{0, 0.3f}; }
    void SetWidth(float width) { laser->lineRenderer->widthFactor = laser->node.opacity = width; }
    void ThinOut() {
        const float width = laser->lineRenderer->widthFactor * (1 - std::min(12 * Time::Delta(), 1.f));
        if (width < 0.001f) return laser->SetLightning();
        laser->SetLightning(Muzzle(), Muzzle() + Vec2{0, length});
        laser->rayImpact->Hide();
        SetWidth(width);
    }
    void BurnFirst() {
        const Vec2 from = Muzzle();
        Vec2 end{from.x, 9.6f};
        for (const LineHit& hit : Contacts::OnLine(from, end, targetLayer)) {
            if (hit.shape->node.tag == ShieldTag) continue;
            end = hit.place;
            Hit(&hit.shape->node);
            break;
        }
        laser->SetLightning(from, end);
        length = end.y - from.y;
        SetWidth(1);
    }
    GameFrames frames;
    float length = 0;
};

Drone_Attack& AddDroneBeam(Node& node, Node& turret, int drone) {
    if (drone == DroneId::Tower || drone == DroneId::Claw) {
        Lightning& laser = AddLightning(node, drone == DroneId::Tower ? "beam_tower" : "beam_claw", drone == DroneId::Tower ? 0.34f : 0.5f,
                                        drone == DroneId::Tower ? 0 : 6);
        if (drone == DroneId::Claw) {
            Drone_Attack9& weapon = node.Add<Drone_Attack9>();
            weapon.laser = laser;
            laser.rayMuzzle = Light(laser.node, "fx_flare", {0, 0, -0.1}, {0.8, 0.8}, ShipLight::Iris).node;
            return weapon;
        }
        Drone_Attack7& weapon = node.Add<Drone_Attack7>();
        weapon.laser = laser;
        weapon.parentRotate = turret;
        return weapon;
    }
    Drone_Attack4& weapon = node.Add<Drone_Attack4>();
    weapon.parentRotate = turret;
    weapon.beam = AddPrismBeam(turret, {0, 0.35});
    return weapon;
}

}  // namespace orbitfall
