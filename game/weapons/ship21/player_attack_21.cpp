#include <algorithm>
#include <cmath>

#include "engine/draw/line.h"
#include "game/weapons/contact_parts.h"
#include "game/weapons/gun.h"
#include "game/weapons/ship.h"

namespace orbitfall {

// A palisade: whoever stands inside is hurt and stunned, and bullets end in it.
class Player21AttackZone : public Component {
public:
    Own<Node> visual;  // its radius is 8 at scale 1

    void SetZone(float radius, float duration, const Call<Ref<Node>>& onHit) {
        actived = true;
        timeToHide = Time::Now() + duration;
        radiusAttack = radius;
        onHitEnemy = onHit;
        visual->SetLocalScale(radius * 0.125f);
        node.SetLocalScale(1);
        frames.Clear();
        node.Show();
    }
    void Hide() {
        if (std::exchange(actived, false)) Start(Shrink());
    }
    void Frame() override {
        if (actived && Time::Now() > timeToHide) Hide();
        for (int hits = frames.Take(); hits-- > 0;) Hurt();
    }

private:
    void Hurt() {
        for (Shape& shape : Contacts::InCircle(node.Position(), radiusAttack, MaskOf(EnemyLayer, EnemyBulletLayer))) {
            const Ref<Node> found = shape.node;
            if (found->layer == EnemyBulletLayer) {
                RecallBullet(*found);
                continue;
            }
            Obj_Collider* hit = Obj_Collider::Of(*found);
            if (!hit) continue;
            if (IStun* stunned = hit->GetIStun()) stunned->Stun(2);
            onHitEnemy(found);
        }
    }
    Routine Shrink() {
        while (node.LocalScale().x > 0) {
            node.SetLocalScale(Toward(node.LocalScale().x, 0.f, 10 * Time::Delta()));
            co_await NextFrame();
        }
        PoolingManager::PoolObject(&node);
    }
    Call<Ref<Node>> onHitEnemy;
    GameFrames frames;
    float radiusAttack = 0;
    double timeToHide = 0;
    bool actived = false;
};

// Slow heavy fans, and a bolt that drives a palisade into the field.
class Player_Attack_21 : public Player_Gun {
public:
    std::array<Own<Node>, 2> barrel;

protected:
    void Cease() override {
        listZones.CallBack([](Node& zone) { zone.Get<Player21AttackZone>()->Hide(); });
    }
    void Volley(int count) override {
        if (!demo && !IsEnemyOnScreen()) timeToShot = Clock() + 1;
        for (const int side : {0, 1})
            for (int i = 0; i < count; ++i)
                FireBullet(barrel[size_t(side)]->Position(), barrel[size_t(side)]->Angle() + (side ? -6.f : 6.f) * float(i), 8);
    }
    void FireMainCannon() override {
        const BulletCall drive{*this, &Player_Attack_21::OnBoltEnded};
        Shoot({.bullet = 88044, .from = Vec2(node.Position()) + Vec2{0, 1}, .angle = 0, .speed = 15, .lifetime = 0.45f,
               .onCollision = drive, .onDestroy = drive, .throughShield = true});
    }

private:
    bool IsEnemyOnScreen() const {
        for (Shape& shape : Contacts::InCircle(node.Position(), 20, targetLayer))
            if (const Vec2 at = shape.node.Position(); std::fabs(at.x) <= 5.4f && std::fabs(at.y) <= 9.6f) return true;
        return false;
    }
    void OnBoltEnded(Ref<Node>, Vec3 at) {
        constexpr float radii[] = {3.2f, 3.8f, 4.3f}, factors[] = {4, 4.5f, 5};
        Node* zone = node.IsActive() ? PoolingManager::GetObject(91021, {at.x, at.y, GameLayer::layerBullet + 0.2f}) : nullptr;
        if (!zone) return;
        zone->Get<Player21AttackZone>()->SetZone(radii[RankStep()],
                                                 std::min(Player_Get_Datas::p21_zoneDuration * factors[RankStep()], 5.f),
                                                 {*this, &Player_Attack_21::OnZoneHit});
        listZones.Add(*zone);
    }
    void OnZoneHit(Ref<Node> struck) { MainHit(struck.Get()); }
    SentOut listZones;
};

static void BuildZone(Node& node) {
    Player21AttackZone& zone = node.Add<Player21AttackZone>();
    Node& visual = Holder(node);
    constexpr float radius = 8;
    Node& palisade = Holder(visual);
    palisade.Add<Rotate>().speedRotate = 20;
    Line& stakes = palisade.Add<Line>("beam_arbalest", 1.1f);
    for (int i = 0; i <= 48; ++i) stakes.points.push_back(Turned({0, radius}, -360.f * float(i) / 48));
    stakes.isInWorld = false;
    stakes.repeat = 2 * Pi * radius / 24;
    stakes.look.isLight = true;
    Light(visual, "fx_glow", {0, 0, 0.1}, {2.2f * radius, 2.2f * radius}, ShipLight::Green.Faded(0.4f));
    zone.visual = visual;
    Clips& clips = node.Add<Clips>();
    clips.first = "Rise";
    clips.Add("Rise", 0.2f).Scale(palisade, {{0, 0.6f}, {0.14f, 1.08f, Ease::OutQuad}, {0.2f, 1}});
}

void AddShip21() {
    AddShip(ShipId::Arbalest, [](Node& node) {
        Player_Attack_21& weapon = BuildShip<Player_Attack_21>(node, ShipId::Arbalest);
        for (const int side : {0, 1}) weapon.barrel[size_t(side)] = Holder(node, {side ? 0.35 : -0.35, 0.5});
    });
    AddPooled(91021, BuildZone);
}

}  // namespace orbitfall
