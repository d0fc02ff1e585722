#include "engine/draw/line.h"
#include "engine/scene/templates.h"
#include "game/battle/field/sub_effect.h"
#include "game/bosses/boss8/boss8_director.h"
#include "game/bosses/boss_parts.h"
#include "game/bullets/bullets.h"
#include "game/enemies/enemy_look_at_player.h"
#include "game/enemies/hazards.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"

namespace orbitfall {

using Boss8 = Boss8_Director;

static void AddBoss8Clips(Skeleton& s) {
    const auto bone = [&](const std::string& name) -> Node& { return s.Bone("boss_orrery_" + name); };
    Node &globe = bone("globe"), &rays = bone("rays"), &sun = bone("sun");
    Node* ring[] = {&bone("ring_b"), &bone("ring_f")};
    const auto tiltRing = [&](Clip& clip, float at, float turn, float by, Ease ease = Ease::InOutSine) {
        for (Node* half : ring) clip.TurnBy(*half, {{at, turn, ease}}).MoveBy(*half, {{at, {0, by}, ease}});
    };
    Clip& breathe = s.Add("Breathe", 3).TurnBy(rays, {{0, 0}, {3, 30}});
    breathe.MoveBy(globe, {{0, {0, 0}}, {1.5f, {0, 0.06f}, Ease::InOutSine}, {3, {0, 0}, Ease::InOutSine}}).Loop();
    AddEntrance(s, 3);

    for (const bool isRight : {true, false}) {
        Node& scope = bone(isRight ? "scope_2" : "scope");
        s.Add(isRight ? "FireR" : "FireL", 0.3f).MoveBy(scope, {{0, {0, 0}}, {0.05f, {0, 0.15f}}, {0.3f, {0, 0}, Ease::OutQuad}});
    }
    Clip& mix = s.Add("Mix", 2);  // the ring sinks over the mouth, and snaps back
    tiltRing(mix, 0.5f, -9, -0.45f);
    tiltRing(mix, 1.3f, -9, -0.45f);
    tiltRing(mix, 1.5f, 0, 0, Ease::OutBack);
    Shiver(mix, globe, 0.5f, 0.8f);

    const auto addMoons = [&](std::string_view name, float seconds, float from, float to, float sway) {
        Clip& clip = s.Add(name, seconds).Call(from, &Boss8::SetDroidAttack, true).Call(to, &Boss8::SetDroidAttack, false);
        clip.MoveBy(s.node, {{seconds * 0.25f, {sway, 0.1f}, Ease::InOutSine}, {seconds * 0.75f, {-sway, 0.1f}, Ease::InOutSine},
                             {seconds, {0, 0}, Ease::InOutSine}});
        tiltRing(clip, seconds * 0.3f, 6 * sway, 0);
        tiltRing(clip, seconds, 0, 0);
    };
    addMoons("Attack2", 6, 1.6f, 3.4f, 0);
    addMoons("Attack2.1", 4, 0.4f, 3.2f, 0.9f);
    addMoons("Attack2.2", 4, 0.4f, 3.2f, -0.9f);

    s.Add("Attack3", 2.6f)
        .MoveBy(sun, {{0.5f, {0, 0.3f}, Ease::OutQuad}, {0.9f, {0, 0.3f}}, {1.1f, {0, -0.1f}, Ease::InQuad}, {1.6f, {0, 0}}})
        .Scale(sun, {{0, 1}, {0.9f, 1.25f, Ease::OutQuad}, {1.5f, 1}})
        .Call(1, &Boss8::OnFlashAttack);
    const std::pair<std::string_view, Vec2> looks[] = {{"Attack4.2", {-0.25f, 0}}, {"Attack4.3", {0.25f, 0}}, {"Attack4.4", {0, -0.25f}}};
    for (const auto& [name, way] : looks) {
        Clip& look = s.Add(name, 5.2f).MoveBy(globe, {{0.6f, way, Ease::OutBack}, {4.4f, way}, {5, {0, 0}, Ease::InOutSine}});
        tiltRing(look, 0.6f, 48 * way.x, way.y);
        tiltRing(look, 4.4f, 48 * way.x, way.y);
        tiltRing(look, 5, 0, 0);
    }

    Clip& die = s.Add("Die", 2.3f);  // the moons fall first, then the ring, and what is left
    Shiver(die, globe, 0, 0.6f);
    for (const char* moon : {"moon", "moon_2"}) die.MoveBy(bone(moon), {{0.2f, {0, 0}}, {1.2f, {0, -9}, Ease::InQuad}});
    for (Node* half : ring)
        die.MoveBy(*half, {{0.6f, {0, 0}}, {1.9f, {-6, -4}, Ease::InQuad}}).TurnBy(*half, {{0.6f, 0}, {1.9f, 80, Ease::InQuad}});
    die.MoveBy(s.node, {{1, {0, 0}}, {2.2f, {0, -1.2f}, Ease::InQuad}}).Show(2.2f, s.node, false);
}

static Enemy_LookAtPlayer& AddAim(Node& bone, float reach) {
    Enemy_LookAtPlayer& aim = bone.Add<Enemy_LookAtPlayer>();
    aim.onCheck = false;
    aim.dfAngle = bone.LocalAngle();
    aim.minAngle = 270 - reach, aim.maxAngle = 270 + reach;
    aim.lerpAngleSpeed = 4;
    return aim;
}

void BuildBoss8(Node& node) {
    Boss8& boss = node.Add<Boss8>();
    Skeleton& s = AddBossBody(boss, "orrery");
    const std::string_view scopes[] = {"boss_orrery_scope_2", "boss_orrery_scope"}, moons[] = {"boss_orrery_moon_2", "boss_orrery_moon"};
    for (size_t i = 0; i < 2; ++i) {
        Node& scope = s.Bone(scopes[i]);
        boss.hands[i] = {AddMuzzle(scope, {0, -1.25}), AddAim(scope, 60)};
        AddHpPart(boss, {.turn = 0, .health = 230000, .pieces = {scopes[i]}, .box = {1, 1.9f}, .boxAt = {0, -0.4f}});
    }
    const BossGun rays{EnemyBullet::Orb, 5.5f, 250, {.timeReload = 0.3f, .timeRounds = 0.8f, .countMags = 3},
                       AllClipName::Sfx_EnemyShoot3, 0.3f};
    for (size_t i = 0; i < 2; ++i) {
        Node& moon = s.Bone(moons[i]);
        boss.droidLookAt[i] = AddAim(moon, 70);
        const Ref<Node> gun = AddBossGun(moon, {0, -0.66}, {164, 180, 196}, rays).node;
        AddHpPart(boss, {.turn = 1, .health = 230000, .pieces = {moons[i]}, .guns = {gun}, .box = {1.3f, 1.3f}});
    }
    AddHpPart(boss, {.turn = 2, .health = 450000, .pieces = {"boss_orrery_sun"}});
    AddHitBox(boss, "boss_orrery_globe", {2.8f, 2.8f});
    AddHitBox(boss, "boss_orrery_sun", {1.2f, 1.2f});
    boss.sun = s.Bone("boss_orrery_sun");
    boss.meteors = Holder(s.node).Add<Boss8_Spawner>();
    boss.routes = {{{-3.8f, 3}, {3.8f, 0}, {-3.8f, -3}, {3.8f, -6}, {0, 5.4f}}, {{3.8f, 3}, {-3.8f, 0}, {3.8f, -3}, {-3.8f, -6}, {0, 5.4f}},
                   {{-2.4f, 4}, {-2.4f, -7}, {2.4f, -7}, {2.4f, 4}, {0, 5.4f}}, {{0, 2}, {-3.6f, -4}, {3.6f, -4}, {0, 5.4f}}};
    AddBoss8Clips(s);
}

static void BuildMeteor(Node& node) { BossStone::Build(node, "enemy_meteor", 0.42f, 9000, 260); }

static void BuildWaymark(Node& node) {
    node.Add<Sub_Effect>().life = 1.8f;
    Sprite& mark = Picture(node, "enemy_waymark", {0, 0, 1});
    Clips& clips = node.Add<Clips>();
    clips.first = "Blink";
    clips.Add("Blink", 1.8f)
        .Scale(mark.node, {{0, 1.8f}, {0.3f, 1, Ease::OutQuad}, {0.6f, 1.15f}, {0.9f, 1}, {1.2f, 1.15f}})
        .Fade(mark.node, {{0, 0}, {0.2f, 1}, {1.4f, 1}, {1.8f, 0}});
}

static void BuildDasher(Node& node) {
    Picture(node, "enemy_dasher", {0, 0});
    node.layer = EnemyBulletLayer;
    node.Add<Shape>().SetCircle(0.4f).mask = MaskOf(PlayerLayer);
    node.Add<BossTouch>(370.f);
    Trail& trail = node.Add<Trail>("fx_spark", 0.5f, 0.3f);
    trail.look.tint = Colour(0xff9a3cu, 0.7f);
    trail.look.isLight = true;
}

void AddBoss8Pieces() {
    Templates::Add(PoolingManager::PathOf(Boss8_Spawner::Meteor), BuildMeteor);
    Templates::Add(PoolingManager::PathOf(Boss8::Waymark), BuildWaymark);
    Templates::Add(PoolingManager::PathOf(Boss8::Dasher), BuildDasher);
}

}  // namespace orbitfall
