/*
 * Shoots eggs that hatch into bullets and sets up a six-cornered field that acts on what crosses
 * its rim. FireMainCannon takes a field from the pool and hands it two callbacks, one for enemies
 * on the rim and one that replaces the hit callback of own bullets. In each frame the field first
 * rebuilds its outline from the corner nodes, and the checks for enemies and bullets both read
 * that outline. A field ends by its timer or by Cease, in both cases through the Hide clip, which
 * returns it to the pool.
 */
#include <algorithm>

#include "engine/draw/line.h"
#include "engine/time/random.h"
#include "game/bullets/bullet_parts.h"
#include "game/weapons/contact_parts.h"
#include "game/weapons/gun.h"
#include "game/weapons/ship.h"

namespace orbitfall {

// A pool of water between buoys. Enemy bullets end at its rim, enemies are hurt there, and own bullets come out stronger.
class Player16TransformField : public Component {
public:
    Own<Node> parentScale, parentPoints;
    Own<Line> outline;

    void SetField(int rankStep, float duration, const Call<Ref<Node>>& hitEnemy, const BulletCall& boostedCollided) {
        constexpr float sizes[] = {1, 1.2f, 1.35f};
        parentScale->SetLocalScale(sizes[rankStep]);
        onHitEnemy = hitEnemy;
        onBoostedCollided = boostedCollided;
        timeToHide = Time::Now() + duration;
        actived = true;
        frames.Clear();
        node.Show();
        node.Get<Clips>()->Play("Show");
    }
    void HideField() {
        // The exchange lets the Hide clip start once, so a Cease during the fading doesn't begin
        // it anew and put off the return to the pool.
        if (std::exchange(actived, false)) node.Get<Clips>()->Play("Hide");
    }
    void Off() { PoolingManager::PoolObject(&node); }

    void Frame() override {
        if (actived && Time::Now() > timeToHide) HideField();
        // Rebuilt in each frame because the Show clip is turning the corners. It must come before
        // the checks below, which would otherwise test an old outline, or an empty one in the
        // first frame.
        outline->points.clear();
        for (const Ref<Node>& point : parentPoints->Children()) outline->points.push_back(point->Position());
        for (int checks = frames.Take(); checks-- > 0;) CheckObjects();
        CatchBullets();
    }

private:
    void CheckObjects() {
        const std::vector<Vec2> corners = outline->points;
        // A large enemy can cross several sides; listed once, it is hurt once per check. The hits
        // come after all sides are read, and the Ref is tested again because an earlier hit may
        // have removed a later enemy.
        std::vector<Ref<Node>> enemies;
        for (size_t i = 1; i < corners.size(); ++i)
            for (const LineHit& hit : Contacts::OnLine(corners[i - 1], corners[i], MaskOf(EnemyLayer, EnemyBulletLayer))) {
                Node& found = hit.shape->node;
                if (found.layer == EnemyBulletLayer) RecallBullet(found);
                else if (std::find(enemies.begin(), enemies.end(), &found) == enemies.end()) enemies.push_back(found);
            }
        for (const Ref<Node>& enemy : enemies)
            if (enemy) onHitEnemy(enemy);
    }
    // Those that crossed the rim in this frame, however fast they are.
    void CatchBullets() {
        const Vec2 centre = node.Position();
        for (Shape& shape : Contacts::InCircle(centre, Distance(centre, outline->points[0]) + 3,
                                               MaskOf(PlayerBulletLayer, EnemyBulletLayer))) {
            Bullet_Object* bullet = shape.node.Get<Bullet_Object>();
            const Vec2 now = shape.node.Position();
            // Compares whether the bullet is inside now and whether it was one frame ago, stepping
            // back along its heading: speed 18 at 0.02 s gives 0.36. Equal answers mean that it
            // didn't cross the rim.
            if (!bullet || Holds(now) == Holds(now - shape.node.Up() * (bullet->bulletInfo.startSpeed * Time::Delta()))) continue;
            // IsChanged keeps a bullet that has been changed on its way in from being changed
            // again on its way out.
            if (Bullet_Transforms* looks = shape.node.Get<Bullet_Transforms>(); looks && !looks->IsChanged()) {
                looks->Change(true);
                bullet->onCollision = onBoostedCollided;
            }
            RecallBullet(shape.node);
        }
    }
    bool Holds(Vec2 at) const {
        const std::vector<Vec2>& corners = outline->points;
        for (size_t i = 1; i < corners.size(); ++i) {
            const Vec2 side = corners[i] - corners[i - 1], to = at - corners[i - 1];
            // A negative cross product puts the point to the right of this side, thus outside.
            // That holds only for a convex outline whose corners run counterclockwise; a point
            // exactly on a side counts as inside.
            if (side.x * to.y < side.y * to.x) return false;
        }
        return true;
    }

    Call<Ref<Node>> onHitEnemy;
    BulletCall onBoostedCollided;
    GameFrames frames;
    double timeToHide = 0;
    bool actived = false;
};

// Eggs that hatch into mantas on their way, and a field that makes them stronger.
class Player_Attack_16 : public Player_Gun {
protected:
    void Cease() override {
        listZones.CallBack([](Node& field) { field.Get<Player16TransformField>()->HideField(); });
    }

    void Volley(int) override {
        const bool isSuper = IsSuperPower();
        // Integer division widens the angle once per ten levels: level 25 gives 30 + 6 * 2 = 42,
        // and level 50 reaches the cap of 60.
        const float widest = isSuper ? 30 : float(std::min(30 + 6 * (Player_Ingame::Level() / 10), 60));
        for (int i = 0; i < (isSuper ? 2 : 1); ++i) {
            const float turn = Random::Float(-widest, widest);
            const Vec2 aside = isSuper ? Vec2{Random::Float(0, 0.2f) * (turn > 0 ? 1.f : -1.f), 0} : Vec2{0, 0.5f};
            Bullet_Object* egg = Shoot({.bullet = 88041, .from = Vec2(node.Position()) + aside, .angle = turn + HeadingAngle(), .speed = 4,
                                        .lifetime = Random::Float(0.35f, 0.6f),
                                        .onDestroy = {*this, &Player_Attack_16::OnHatched}});
            if (egg) egg->bulletInfo.targetLayer = egg->node.Get<Shape>()->mask = 0;  // it hits nothing
        }
    }

    void FireMainCannon() override {
        constexpr float longer[] = {1, 1.15f, 1.25f};
        Node* field = PoolingManager::GetObject(91022, {node.Position().x, node.Position().y, GameLayer::layerBullet + 0.1f});
        if (!field) return;
        field->Get<Player16TransformField>()->SetField(RankStep(), Player_Get_Datas::forceFieldDuration * longer[RankStep()],
                                                       {*this, &Player_Attack_16::OnForceFieldHitEnemy},
                                                       {*this, &Player_Attack_16::OnBulletNormalBoostedCollided});
        listZones.Add(*field);
    }

private:
    void OnHatched(Ref<Node> egg, Vec3 at) {
        // Flipped for each egg, so outside super power the two bullets alternate, beginning with
        // 88042; super power gives 88043 throughout.
        isRaised = !isRaised;
        FireBullet(at, egg->Angle(), 8, !IsSuperPower() && isRaised ? 88042 : 88043);
    }
    void OnForceFieldHitEnemy(Ref<Node> enemy) { Hurt(enemy.Get(), 100); }
    void OnBulletNormalBoostedCollided(Ref<Node> struck, Vec3 at) {
        WingHit(struck.Get(), 1.8f);
        Blast(at, 2.5f, Effect::Burst, [this](Node& near) { Hurt(&near, 0.5f * PlainWingDamage()); });
    }

    bool isRaised = false;
    SentOut listZones;
};

static void BuildField(Node& node) {
    Player16TransformField& field = node.Add<Player16TransformField>();
    Node& scaled = Holder(node);
    Node& points = Holder(scaled);
    constexpr int corners = 6;
    constexpr float radius = 2.6f;
    // Seven points for six corners: the last, at 360 degrees, falls on the first and closes the
    // outline. The checks go from point to point and add no closing side themselves.
    for (int i = 0; i <= corners; ++i) {
        const Vec2 at = Turned({0, radius}, 360.f * float(i) / corners);
        Node& point = Holder(points, {at.x, at.y});
        if (i < corners) Picture(point, "tool_manta", {0, 0, -0.1});
    }
    Light(scaled, "fx_glow", {0, 0, 0.2}, {2.6f * radius, 2.6f * radius}, ShipLight::Mint.Faded(0.22f));
    Node& drawn = Holder(node);
    Line& outline = drawn.Add<Line>("beam_manta", 0.48f);
    outline.repeat = outline.picture->size.y * outline.width / outline.picture->size.x;
    outline.look.isLight = true;
    field.parentScale = scaled;
    field.parentPoints = points;
    field.outline = outline;
    Clips& clips = node.Add<Clips>();
    clips.Add("Show", 0.3f).Fade(node, {{0, 0}, {0.2f, 1}}).TurnBy(points, {{0, -40}, {0.3f, 0, Ease::OutQuad}});
    clips.Add("Hide", 0.3f).Fade(node, {{0, 1}, {0.3f, 0}}).Call(0.3f, &Player16TransformField::Off);
}

void AddShip16() {
    AddShip(ShipId::Manta, [](Node& node) { BuildShip<Player_Attack_16>(node, ShipId::Manta); });
    AddPooled(91022, BuildField);
}

}  // namespace orbitfall
