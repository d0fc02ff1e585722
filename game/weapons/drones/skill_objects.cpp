#include "game/weapons/drones/skill_objects.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/line.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "engine/contact/contacts.h"
#include "game/battle/field/game_frames.h"
#include "game/bullets/aim.h"
#include "game/bullets/bullet.h"
#include "game/data/ships/drone_get_datas.h"
#include "game/ui/screen/camera_scaler.h"
#include "game/weapons/contact_parts.h"
#include "game/weapons/drones/drone_attack.h"
#include "game/weapons/ship.h"

namespace orbitfall {

Beam& AddPrismBeam(Node& under, At at) {
    Node& root = Holder(under, at);
    Beam& beam = root.Add<Beam>();
    beam.layerMask = MaskOf(EnemyLayer);
    Line& line = root.Add<Line>("beam_prism", 0.4f);
    line.repeat = line.picture->size.y * line.width / line.picture->size.x;
    line.look.isLight = true;
    beam.lineRenderer = line;
    beam.rayImpact = Light(root, "fx_flare", {0, 0, -0.1}, {0.9, 0.9}, ShipLight::Teal).node;
    return beam;
}

// --- four shields that circle the ship

class Drone_Skill2_Lv1 : public Component {
public:
    void Touched(Shape& other) override { Touching(other); }
    void Touching(Shape& other) override {
        const Ref<Node> struck = other.node;
        RecallBullet(*struck);
        Obj_Collider* hit = struck ? Obj_Collider::Of(*struck) : nullptr;
        if (const IHealth* health = hit ? hit->GetIHealth() : nullptr)
            Hurt(struck.Get(), std::min(health->GetStartHealth(), Drone_Get_Datas::GetDroneSkillDamage(DroneId::Orbit) / 25));
    }
};

static void BuildOrbitShields(Node& node) {
    node.Add<Sub_Effect>();
    Node& ring = Holder(node);
    ring.Add<Rotate>().speedRotate = 120;
    for (int i = 0; i < 4; ++i) {
        const Vec2 at = Turned({0, 1.9f}, 90 * float(i));
        Node& shield = Holder(ring, {at.x, at.y});
        shield.layer = PlayerBulletLayer;
        shield.SetLocalAngle(90 * float(i));
        Picture(shield, "tool_orbit", {0, 0});
        shield.Add<Drone_Skill2_Lv1>();
        shield.Add<Shape>().SetCircle(0.6f).mask = MaskOf(EnemyLayer, EnemyBulletLayer);
    }
    Clips& clips = node.Add<Clips>();
    clips.first = "Show";
    clips.Add("Show", 0.3f).Scale(ring, {{0, 0.1f}, {0.3f, 1, Ease::OutQuad}});
    clips.Add("Hide", 0.3f).Scale(ring, {{0, 1}, {0.3f, 0.1f, Ease::InQuad}}).Call(0.3f, &Sub_Effect::Pool);
}

// --- a row of prisms

void Drone_Childs::SetAttack(int count, float width) {
    damage = Drone_Get_Datas::GetDroneSkillDamage(DroneId::Prism);
    for (int i = 0; i < int(shooters.size()); ++i) {
        Shooter& shooter = shooters[size_t(i)];
        shooter.node->Show(i < count);
        shooter.node->SetLocalPosition(Vec2{(float(i) - float(count - 1) / 2) * width / float(count), 0});
        shooter.parentRotate->SetAngle(0);
        shooter.leftAngle = Random::Int(0, 100) < 50 ? 20 : -20;
        shooter.restsUntil = Time::Now() + 0.2 + Random::Float(0, 0.5f);
        shooter.beam->impactCallback = {*this, &Drone_Childs::OnImpact};
    }
    node.Show();
    node.Get<Clips>()->Play("Show");
}

void Drone_Childs::Frame() {
    constexpr float speed = 18, delay = 0.1f;
    for (Shooter& shooter : shooters) {
        if (Time::Now() < shooter.restsUntil) continue;
        const float next = Toward(shooter.parentRotate->LocalAngle(), shooter.leftAngle, speed * Time::Delta());
        shooter.parentRotate->SetLocalAngle(next);
        if (next == shooter.leftAngle) shooter.leftAngle = -shooter.leftAngle, shooter.restsUntil = Time::Now() + delay;
    }
}

void Drone_Childs::OnImpact(Ref<Node> struck) { Hurt(struck.Get(), damage); }
void Drone_Childs::StopAttack() { Start(SinkAway()); }

Routine Drone_Childs::SinkAway() {
    node.Get<Clips>()->Play("Hide");
    co_await Seconds(0.4f);
    PoolingManager::PoolObject(&node);
}

static void BuildPrismRow(Node& node) {
    Drone_Childs& row = node.Add<Drone_Childs>();
    Node& all = Holder(node);
    for (int i = 0; i < 8; ++i) {
        Node& place = Holder(all);
        Node& turret = Holder(place);
        Picture(turret, "tool_prism", {0, 0});
        row.shooters.push_back({place, turret, AddPrismBeam(turret, {0, 0.4}), 0, 0});
    }
    Clips& clips = node.Add<Clips>();
    clips.Add("Show", 0.2f).Move(all, {{0, {0, -0.6f}}, {0.2f, {0, 0}, Ease::OutQuad}}).Fade(all, {{0, 0}, {0.2f, 1}});
    clips.Add("Hide", 0.4f).Move(all, {{0, {0, 0}}, {0.4f, {0, -1.2f}, Ease::InQuad}}).Fade(all, {{0, 1}, {0.4f, 0}});
}

// --- a carousel of beams around the ship

class Drone_Laser : public Component {
public:
    void Shown() override {
        damage = Drone_Get_Datas::GetDroneSkillDamage(DroneId::Tower);
        frames.Clear();
    }
    void Frame() override {
        constexpr Vec2 size{0.3f, 20};
        for (int hits = frames.Take(); hits-- > 0;)
            for (Shape& shape : Contacts::InBox(Vec2(node.Position()) + node.Up() * (size.y / 2), size, node.Angle(),
                                                MaskOf(EnemyLayer, EnemyBulletLayer))) {
                const Ref<Node> struck = shape.node;
                RecallBullet(*struck);
                Hurt(struck.Get(), damage);
            }
    }

private:
    GameFrames frames;
    float damage = 0;
};

static void BuildCarousel(Node& node, int beams) {
    Node& ring = Holder(node);
    ring.Add<Rotate>().speedRotate = 45;
    for (int i = 0; i < beams; ++i) {
        const float angle = 360 * float(i) / float(beams);
        const Vec2 at = Turned({0, 0.9f}, angle);
        Node& beam = Holder(ring, {at.x, at.y});
        beam.SetLocalAngle(angle);
        beam.Add<Drone_Laser>();
        AddBeam(beam, "beam_tower", 0.5f, 20, 0);
    }
}

// --- walls from both sides

void Drone10_Lasers::SetLaser(Vec2 start, float endX, float direction) {
    node.SetPosition(start);
    dicrection = direction;
    end = endX;
    speed = 3;
}

void Drone10_Lasers::Frame() {
    node.Translate({dicrection * speed * Time::Delta(), 0});
    speed += 3 * Time::Delta();
    if ((end - node.Position().x) * dicrection < 0.2f) PoolingManager::PoolObject(&node);
}

void Drone10_Lasers::Touching(Shape& other) {
    if (other.node.tag == ShieldTag) return;
    const Ref<Node> struck = other.node;
    RecallBullet(*struck);
    DroneHit(struck.Get(), Drone_Get_Datas::GetDroneSkillDamage(DroneId::Claw));
}

static void BuildWall(Node& node) {
    const float height = 2 * CameraScaler::Size();  // up to the upper edge
    node.layer = PlayerBulletLayer;
    node.Add<Drone10_Lasers>();
    AddBeam(node, "beam_claw", 0.64f, height, 6);
    node.Add<Shape>().SetBox({0.64, height}, {0, height / 2}).mask = MaskOf(EnemyLayer, EnemyBulletLayer);
}

// --- a flower that stays where it was left; each of its buds throws clovers at whoever is nearest

class Triplet_Sentinel : public Component {
public:
    explicit Triplet_Sentinel(float interval) : interval(interval) {}
    void Shown() override { next = Time::Now() + 0.3; }
    void Frame() override {
        for (; Time::Now() >= next; next += interval) {
            for (const float bud : {0.f, 120.f, 240.f}) {
                const float out = node.Angle() + bud;
                const Vec2 from = Vec2(node.Position()) + Turned({0, 0.6f}, out);
                const Ref<Node> enemy = Nearest(Contacts::InBox({0, 0}, field, 0, MaskOf(EnemyLayer)), from, Length(field), CanBeAimedAt);
                Fire({.bullet = 86023, .from = from, .angle = enemy ? AngleOf(Vec2(enemy->Position()) - from) - 90 : out, .speed = 16,
                      .lifetime = 2, .force = BulletForceType::Ally, .onCollision = {*this, &Triplet_Sentinel::OnHit}});
            }
        }
    }

private:
    static constexpr Vec2 field{10.8f, 19.2f};
    void OnHit(Ref<Node> struck, Vec3) { DroneHit(struck.Get(), Drone_Get_Datas::GetDroneSkillDamage(DroneId::Triplet)); }
    float interval;
    double next = 0;
};

static void BuildSentinel(Node& node, int tier) {
    constexpr float sizes[] = {1, 1.12f, 1.25f}, intervals[] = {0.12f, 0.11f, 0.1f};
    node.Add<Triplet_Sentinel>(intervals[tier]);
    node.Add<Rotate>().speedRotate = 60;
    Picture(node, "tool_triplet", {0, 0}).node.SetLocalScale(sizes[tier]);
}

// --- effects

static void BuildSweep(Node& node, int tier) {
    constexpr float sizes[] = {1, 1.15f, 1.3f};
    node.Add<Sub_Effect>().life = 0.4f;
    Node& sweep = Holder(node);
    Light(sweep, "fx_glow", {0, 0}, {1.7, 1.7}, ShipLight::Teal.Faded(0.5f));
    Light(sweep, "fx_sweep", {0, 0}, {1.6, 1.6}, Mix(ShipLight::Teal, White, 0.4f));
    Clips& clips = node.Add<Clips>();
    clips.first = "Sweep";
    clips.Add("Sweep", 0.4f).Scale(sweep, {{0, 0.3f}, {0.3f, 2.5f * sizes[tier], Ease::OutQuad}})
        .Turn(sweep, {{0, 0}, {0.3f, 180}}).Fade(sweep, {{0, 1}, {0.2f, 1}, {0.4f, 0}});
}

static void BuildKegRing(Node& node) {
    node.Add<Sub_Effect>().life = 0.35f;
    Sprite& ring = Light(node, "fx_ring", {0, 0}, {2, 2}, ShipLight::Green);
    Clips& clips = node.Add<Clips>();
    clips.first = "Grow";
    clips.Add("Grow", 0.35f).Scale(ring.node, {{0, 0.3f}, {0.3f, 4, Ease::OutQuad}}).Fade(ring.node, {{0.1f, 1}, {0.35f, 0}});
}

void AddSkillObjects() {
    AddPooled(99001, BuildOrbitShields);
    AddPooled(99004, BuildPrismRow);
    AddPooled(99012, BuildWall);
    AddPooled(91024, BuildKegRing);
    for (int tier = 0; tier < 3; ++tier) {
        AddPooled(99006 + tier, Builder(BuildCarousel, 3 + tier));
        AddPooled(99013 + tier, Builder(BuildSentinel, tier));
        if (tier > 0) AddPooled(91015 + tier, Builder(BuildSweep, tier));
    }
}

}  // namespace orbitfall
