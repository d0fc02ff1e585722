/*
 * Builds the windmill boss, its clips and its one scripted attack, Grind. Sails and wheels carry
 * guns, so the clips that turn those bones also turn the fire, while Grind adds an aimed fan
 * whenever the jaw shuts. BuildMiniBoss21 sets up guns, health parts and the mill muzzle before it
 * adds the clips.
 */
#include "game/bosses/boss_parts.h"
#include "game/bosses/mini_boss21/mini_boss2_attack.h"
#include "game/bullets/bullet.h"
#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/ui/make.h"

namespace orbitfall {

using Grist = MiniBoss2_Attack;
constexpr std::string_view gristSails[] = {"mini_grist_sail", "mini_grist_sail_2", "mini_grist_sail_3", "mini_grist_sail_4"},
    gristWheels[] = {"mini_grist_wheel", "mini_grist_wheel_2"};

void Grist::Grind() {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot12);
    // One aim is taken for the whole fan of 14 shots. The slow ones lie from -39 to 39 degrees off
    // it in steps of 13, and the fast ones 6.5 further, so they pass between the slow ones.
    const float aim = WayToShip(mill->Position());
    for (int i = -3; i <= 3; ++i)
        for (const float speed : {4.5f, 5.5f})
            Fire({.bullet = EnemyBullet::Piece, .from = mill->Position(), .angle = aim + 13 * float(i) + (speed > 5 ? 6.5f : 0),
                  .speed = speed, .damage = Enemy_Get_Datas::GetDamage(300)});
}

static void AddGristClips(Skeleton& s) {
    Node &jaw = s.Bone("mini_grist_jaw"), &cap = s.Bone("mini_grist_cap");
    s.Add("Breathe", 1.6f).MoveBy(jaw, {{0, {-0.03f, 0}}, {0.8f, {0.03f, 0}, Ease::InOutSine}, {1.6f, {-0.03f, 0}, Ease::InOutSine}})
        .Loop();
    const auto sails = [&](Clip& clip, std::initializer_list<ClipKey<float>> keys) {
        for (const std::string_view sail : gristSails) clip.TurnBy(s.Bone(sail), keys);
    };
    const auto wheels = [&](Clip& clip, ClipKeys<Vec2> out) {  // they come from behind the house
        for (const int side : {0, 1}) {
            // The x of each key is mirrored, so a positive one means outwards for both wheels: 0.5
            // becomes -0.5 for the first and stays 0.5 for the second.
            const float way = side ? 1.f : -1.f;
            for (const auto& key : out) clip.MoveBy(s.Bone(gristWheels[side]), {{key.time, {way * key.value.x, key.value.y}, key.ease}});
        }
    };
    // The jaw starts to open 0.7 seconds before the given time, which must leave room for that,
    // and shuts just as Grind fires.
    const auto grind = [&](Clip& clip, float at) {
        clip.MoveBy(jaw, {{at - 0.7f, {0, 0}}, {at - 0.2f, {0, -0.14f}, Ease::OutQuad}, {at, {0, 0}, Ease::InQuad}})
            .Call(at, &Grist::Grind);
    };

    Clip& appear = s.Add("Appear", 2.8f).MoveBy(s.node, {{0, {0, 9}}, {2, {0, -0.4f}, Ease::OutQuad}, {2.6f, {0, 0}, Ease::InOutSine}});
    sails(appear, {{0, -300}, {2.8f, 0, Ease::OutQuad}});
    wheels(appear, {{0, {-0.9f, 0}}});

    // A calm round, and one in anger.
    Clip& turning = s.Add("Attack1", 18).Loop();
    // One full turn takes 12 seconds and the next 6, so the sail guns sweep at 30 and then 60
    // degrees a second. The clip ends on whole turns, so the loop starts again without a jump.
    sails(turning, {{0, 0}, {12, -360}, {18, -720}});
    for (const float at : {4.f, 8.f, 13.f, 16.f}) grind(turning, at);

    Clip& change = s.Add("PreAttack2", 1.8f);
    sails(change, {{0.1f, 0}, {0.2f, 14}, {0.5f, 0, Ease::OutBack}});  // they stop with a jerk
    wheels(change, {{0.6f, {-0.9f, 0}}, {1.4f, {0.5f, 0}, Ease::OutBack}});
    Shiver(change, cap, 0.2f, 0.8f);

    Clip& rolling = s.Add("Attack2", 8).Loop();
    rolling.MoveBy(s.node, {{0, {0, 0}}, {2, {-1.2f, 0}, Ease::InOutSine}, {6, {1.2f, 0}, Ease::InOutSine}, {8, {0, 0}, Ease::InOutSine}});
    // 480 degrees is a turn and a third. The three guns on a wheel point 120 degrees apart, so
    // their directions match again when the loop restarts.
    for (const int side : {0, 1}) rolling.TurnBy(s.Bone(gristWheels[side]), {{0, 0}, {8, side ? -480.f : 480.f}});
    for (const float at : {2.f, 4.5f, 7.f}) grind(rolling, at);

    // The sails whirl until they fly off; then the house falls forward.
    Clip& die = s.Add("Die", 2.3f);
    Shiver(die, s.node, 0, 0.5f);
    for (int i = 0; i < 4; ++i) {
        // The sails come off one after another, at 0.7, 0.82, 0.94 and 1.06, each to its own
        // corner: the first goes to -9, 7 and the last to 9, -5.
        const float off = 0.7f + 0.12f * float(i), way = i % 2 ? 1.f : -1.f;
        die.TurnBy(s.Bone(gristSails[i]), {{0, 0}, {off, -420, Ease::InQuad}, {2.1f, -900}})
            .MoveBy(s.Bone(gristSails[i]), {{off, {0, 0}}, {2.1f, {way * 9, i < 2 ? 7.f : -5.f}}});
    }
    die.TurnBy(cap, {{0.8f, 0}, {1.5f, 40, Ease::InQuad}}).TurnBy(s.node, {{1, 0}, {2.2f, 10, Ease::InQuad}})
        .Stretch(s.node, {{1.4f, {1, 1}}, {2.2f, {1.1f, 0.5f}, Ease::InQuad}}).Show(2.2f, s.node, false);
}

void BuildMiniBoss21(Node& node) {
    Grist& boss = node.Add<Grist>();
    Skeleton& s = AddBossBody(boss, "grist");
    const BossGun breeze{EnemyBullet::Needle, 4, 300, {.timeReload = 0.5f, .countMags = 0}, AllClipName::Sfx_EnemyShoot3, 0.6f};
    for (const std::string_view sail : gristSails) {
        Gun_Attack& gun = AddBossGun(s.Bone(sail), {0, 2.23}, {0}, breeze);
        AddHpPart(boss, {.turn = 0, .health = 72000, .pieces = {sail}, .core = {0, 1.6f}, .guns = {gun.node}, .box = {0.9f, 2},
                         .boxAt = {0, 1.3f}, .glow = 1.6f});
    }
    const BossGun spokes{EnemyBullet::Star, 5, 300, {.timeReload = 0.24f, .countMags = 0}, AllClipName::Sfx_EnemyShoot5, 0.6f};
    for (const std::string_view wheel : gristWheels) {
        Gun_Attack& gun = AddBossGun(s.Bone(wheel), {0, 0}, {180, 300, 60}, spokes);
        AddHpPart(boss, {.turn = 1, .health = 155000, .pieces = {wheel}, .guns = {gun.node}, .box = {1.4f, 1.4f}});
    }
    // The muzzle hangs from the jaw, so Grind's shots start where the jaw is at that moment.
    boss.mill = AddMuzzle(s.Bone("mini_grist_jaw"), {0, -0.2});
    AddHitBox(boss, "mini_grist_house", {1.9f, 2.6f});
    AddGristClips(s);
}

}  // namespace orbitfall
