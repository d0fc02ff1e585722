/*
 * Burns the nearest enemy with two lightning threads and, for the main cannon, lays out beams that
 * stay with the ship. Tune sets the ring's range, and Burn searches for its target within that
 * same range, so the ring shows the reach. Beams come from a pool: FireMainCannon sets their
 * damage and shows them, a Follow routine holds each at its place beside the ship, and allLasers
 * lets Hidden return them when the weapon goes.
 */
#include <algorithm>

#include "engine/time/random.h"
#include "game/weapons/contact_parts.h"
#include "game/weapons/lightning.h"
#include "game/weapons/player_attack.h"
#include "game/weapons/range_ring.h"
#include "game/weapons/ship.h"

namespace orbitfall {

// Two threads to the nearest enemy within its halo, and wide beams that follow the ship for a second.
class Player_Attack_15 : public Player_Attack {
public:
    Own<RangeRing> rangeObject;
    std::array<Own<Node>, 2> allGuns;
    std::array<Own<Lightning>, 2> allLines;

    void Hidden() override {
        Player_Attack::Hidden();
        allLasers.CallBack([](Node& laser) { PoolingManager::PoolObject(&laser); });
    }

protected:
    void Tune() override {
        const float own = 1 + addRangeByDevice;
        // The level part grows from 6 by 0.4 a level and stops at 8, reached at level 5. A device
        // bonus of 0.1 at level 3 gives 1.1 * 7.2 = 7.92. The demo's 20 ignores both.
        rangeObject->range = demo ? 20 : IsSuperPower() ? 11 * own : own * std::min(6 + 0.4f * float(Player_Ingame::Level()), 8.f);
    }
    void Cease() override {
        for (const Own<Lightning>& line : allLines) line->SetLightning();
    }

    void FireWings() override {
        for (size_t gun : {0u, 1u}) Burn(gun);
    }

    void FireMainCannon() override {
        static constexpr Vec2 points[] = {{0, 0.9f}, {-0.9f, 0.5f}, {0.9f, 0.5f}, {-1.7f, 0}, {1.7f, 0}};
        static constexpr std::span<const Vec2> ofRank[] = {{points, 1}, {points, 3}, {points, 5}};
        const Ref<Node> target = FindTarget(node.Position(), 20);
        for (const Vec2 point : ofRank[RankStep()]) {
            Node* laser = PoolingManager::GetObject(90053, node.Position() + Vec3(point, 0));
            if (!laser) continue;
            laser->GetBelow<Physics_Laser>()->SetDamage(MainDamage());
            laser->Show();
            allLasers.Add(*laser);
            // The target's place is passed by value, so the beam keeps pointing at the spot where
            // the enemy stood at launch.
            Start(Follow(*laser, point, target ? Vec2(target->Position()) : Vec2{}, !target));
        }
    }

private:
    // Aims a little beside the middle, and elsewhere every moment.
    void Burn(size_t gun) {
        Node& nozzle = *allGuns[gun];
        const Ref<Node> target = FindTarget(node.Position(), rangeObject->range);
        if (!target) {
            nozzle.SetLocalAngle(0);
            return allLines[gun]->SetLightning();
        }
        const Vec2 from = nozzle.Position();
        Obj_Collider& hit = *Obj_Collider::Of(*target);
        if (timeRds[gun] < Clock() || aimedAt[gun] != target) {
            const int id = hit.GetId();
            // Ids below 36000 and those from 38001 to 38999 are scattered by up to 0.5 on each
            // axis, the rest, 38000 included, by up to 1.
            const float most = id < 36000 || (id > 38000 && id < 39000) ? 0.5f : 1;
            eRds[gun] = {Random::Float(-most, most), Random::Float(-most, most)};
            timeRds[gun] = Clock() + 0.04;
            aimedAt[gun] = target;
        }
        const Vec2 aim = Vec2(target->Position()) + eRds[gun];
        nozzle.SetAngle(AngleOf(Vec2(target->Position()) - from) - 90);
        const float damage = WingDamage();
        // Relies on the hits coming from near to far: a shield met before the target stops the
        // thread there, while one behind it is not reached. The target then takes a tenth of the
        // damage if the shield was met within 0.5 of the aim, otherwise none.
        for (const LineHit& met : Contacts::OnLine(from, aim, targetLayer)) {
            if (&met.shape->node == target.Get()) break;
            if (met.shape->node.tag != ShieldTag) continue;
            allLines[gun]->SetLightning(Toward(from, met.place, 0.3f), met.place);
            if (Distance(met.place, aim) < 0.5f) Hurt(target.Get(), 0.1f * damage);
            return;
        }
        Hurt(target.Get(), Finished(damage, hit));
        allLines[gun]->SetLightning(Toward(from, aim, 0.42f), aim);
    }

    Routine Follow(Live<Node> laser, Vec2 point, Vec2 aim, bool holds) {
        // The laser is tested in each frame because it can go back to the pool before its second
        // is over, as when the weapon is hidden.
        for (const double end = Time::Now() + 1; Time::Now() < end && laser;) {
            const Vec2 from = Vec2(node.Position()) + point;
            laser->SetPosition(from);
            if (!holds) laser->SetAngle(AngleOf(aim - from) - 90);
            co_await NextFrame();
        }
    }

    std::array<Vec2, 2> eRds{};
    std::array<double, 2> timeRds{};
    std::array<Ref<Node>, 2> aimedAt;
    SentOut allLasers;
};

static void BuildLaser(Node& node) {
    node.layer = PlayerBulletLayer;
    // Matches the length of the Burn clip, so the beam has closed just as its life ends; change
    // both together.
    node.Add<Sub_Effect>().life = 1.1f;
    Node& beam = Holder(node);
    beam.Add<Physics_Laser>();
    AddBeam(beam, "beam_halo_main", 1, 22, 12);
    beam.Add<Shape>().SetBox({0.8, 22}, {0, 11}).mask = MaskOf(EnemyLayer, EnemyBulletLayer);
    Light(node, "fx_ring", {0, 0, -0.1}, {1.4, 1.4}, ShipLight::Blue);
    Clips& clips = node.Add<Clips>();
    clips.first = "Burn";
    clips.Add("Burn", 1.1f).Stretch(beam, {{0, {0, 1}}, {0.1f, {1, 1}, Ease::OutQuad}, {0.9f, {1, 1}}, {1.1f, {0, 1}}});
}

void AddShip15() {
    AddShip(ShipId::Halo, [](Node& node) {
        Player_Attack_15& weapon = BuildShip<Player_Attack_15>(node, ShipId::Halo);
        weapon.rangeObject = AddRangeRing(node, "beam_halo_rim", 0.42f, 1.5f);
        for (size_t gun : {0u, 1u}) {
            weapon.allGuns[gun] = Holder(node, {gun ? 0.45 : -0.45, 0.3});
            weapon.allLines[gun] = AddLightning(node, "beam_halo", 0.55f, 8);
        }
    });
    AddPooled(90053, BuildLaser);
}

}  // namespace orbitfall
