#include "game/bosses/boss14/boss_1_attack.h"
#include "game/bosses/boss_parts.h"
#include "game/bullets/bullets.h"
#include "game/enemies/hazards.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"

namespace orbitfall {

using Chafer = Boss_1_Attack;

struct ChaferBody {
    explicit ChaferBody(Skeleton& s) : s(s) {}
    Skeleton& s;
    Node &head = s.Bone("boss_chafer_head"), &lance = s.Bone("boss_chafer_lance");
    std::array<Node*, 2> shields{&s.Bone("boss_chafer_shield_l"), &s.Bone("boss_chafer_shield_r")};
    std::array<Node*, 4> wings{&s.Bone("boss_chafer_fin_l"), &s.Bone("boss_chafer_wing_l"), &s.Bone("boss_chafer_wing_r"),
                               &s.Bone("boss_chafer_fin_r")};
    std::array<Node*, 4> seats{}, lights{};  // of the guns, in the wings
    Node* lane = nullptr;                    // where it is going to charge

    void Beat(Clip& clip, float turn, float beat, int times) const {
        for (size_t i = 0; i < 4; ++i)
            for (int n = 0; n < times; ++n) {
                const float from = beat * float(n), side = i < 2 ? -turn : turn;
                clip.TurnBy(*wings[i], {{from, 0}, {from + beat * 0.25f, side}, {from + beat * 0.75f, -side}, {from + beat, 0}});
            }
    }
    void Rear(Clip& clip) const {  // between two turns
        clip.Call(0.2f, &Chafer::Flap).Call(0.9f, &Chafer::Flap)
            .MoveBy(s.node, {{0.5f, {0, 0.5f}, Ease::OutBack}, {1.3f, {0, 0.5f}}, {1.7f, {0, 0}, Ease::InQuad}});
        Shiver(clip, head, 0.4f, 0.9f);
    }
    void Open(Clip& clip, size_t side, float at, float seconds) const {
        const float turn = side ? 34.f : -34.f;
        clip.TurnBy(*shields[side], {{at, 0}, {at + 0.5f, turn, Ease::OutBack}, {at + seconds, turn},
                                     {at + seconds + 0.3f, 0, Ease::InQuad}});
    }
};

static void AddChaferClips(const ChaferBody& body) {
    Skeleton& s = body.s;
    Clip &breathe = s.Add("Breathe", 0.3f).Loop(), &beat = s.Add("Beat", 0.6f).Then("Breathe");
    body.Beat(breathe, 3, 0.3f, 1), body.Beat(beat, 14, 0.2f, 3);
    AddEntrance(s, 2.6f);

    // From each wing in turn, while the others fence off the lanes.
    Clip& tilt = s.Add("Attack1", 7.2f).Loop();
    tilt.MoveBy(s.node, {{0, {0, 0}}, {1.8f, {0.7f, 0.1f}, Ease::InOutSine}, {5.4f, {-0.7f, 0.1f}, Ease::InOutSine},
                         {7.2f, {0, 0}, Ease::InOutSine}});
    float at = 1.5f;
    for (const int gun : {0, 2, 1, 3}) {
        tilt.Scale(*body.lights[size_t(gun)], {{at - 0.7f, 0}, {at, 1, Ease::InQuad}, {at + 0.15f, 0}}).Call(at, &Chafer::Tilt, gun);
        at += 1.7f;
    }

    body.Rear(s.Add("PreAttack2", 1.9f));
    Clip& walls = s.Add("Attack2", 6.4f).Loop();
    walls.MoveBy(s.node, {{0, {0, 0}}, {1.6f, {-0.5f, 0}, Ease::InOutSine}, {4.8f, {0.5f, 0}, Ease::InOutSine},
                          {6.4f, {0, 0}, Ease::InOutSine}});
    for (const size_t side : {0u, 1u}) {
        const float at = 3.2f * float(side);
        body.Open(walls, side, at + 0.2f, 2);
        for (const float shot : {1.1f, 1.8f}) walls.Call(at + shot, &Chafer::Wall, side == 1);
    }

    body.Rear(s.Add("PreAttack3", 1.9f));
    Clip& joust = s.Add("Attack3", 8.6f).Loop();
    for (const float at : {1.2f, 2.8f})
        for (Node* part : {&body.head, &body.lance})
            joust.MoveBy(*part, {{at - 0.9f, {0, 0}}, {at - 0.3f, {0, 0.35f}, Ease::OutQuad}, {at - 0.08f, {0, 0.35f}},
                                 {at, {0, -0.4f}, Ease::InQuad}, {at + 0.4f, {0, 0}, Ease::InOutSine}});
    for (const float at : {1.2f, 2.8f}) joust.Call(at, &Chafer::Thrust);
    joust.Call(4, &Chafer::TakeAim)
        .Call(4.8f, &Chafer::Flap)
        .Call(7.3f, &Chafer::Wall, false)
        .Call(7.8f, &Chafer::Wall, true)
        .Fade(*body.lane, {{0, 0}, {4.6f, 0}, {4.8f, 0.5f}, {5.1f, 0.25f}, {5.5f, 0.6f}, {5.7f, 0}})
        .MoveBy(s.node, {{0, {0, 0}}, {4.6f, {0, 0}}, {5.3f, {0, 1}, Ease::OutQuad}, {5.5f, {0, 1}}, {6.3f, {0, -8}, Ease::InQuad},
                         {8, {0, 0}, Ease::InOutSine}});

    Clip& flee = s.Add("RunAway", 1.8f).Call(0, &Chafer::Flap).Call(0.6f, &Chafer::Flap).Call(1.2f, &Chafer::Flap);
    flee.MoveBy(s.node, {{0.5f, {0, -0.5f}, Ease::OutQuad}, {1.7f, {0, 11}, Ease::InQuad}});
    Clip& die = s.Add("Die", 2.3f).Fade(*body.lane, {{0, 0}});  // on its back
    Shiver(die, body.head, 0, 0.6f);
    die.TurnBy(s.node, {{0.5f, 0}, {1.5f, 180, Ease::InOutSine}}).Scale(s.node, {{0.5f, 1}, {2.2f, 0.75f}});
    for (size_t i = 0; i < 4; ++i) die.TurnBy(*body.wings[i], {{0.8f, 0}, {1.8f, i < 2 ? 50.f : -50.f, Ease::InOutSine}});
    die.Show(2.2f, s.node, false);
}

void BuildBoss14(Node& node) {
    Chafer& boss = node.Add<Chafer>();
    Skeleton& s = AddBossBody(boss, "chafer");
    ChaferBody body(s);
    boss.tip = Holder(body.lance, {0, -1.9});
    boss.shields = {Holder(s.node, {-0.8, -0.6}), Holder(s.node, {0.8, -0.6})};

    // Their columns are the fences between the lanes.
    constexpr std::string_view guns[] = {"boss_chafer_gun_2", "boss_chafer_gun", "boss_chafer_gun_4", "boss_chafer_gun_3"};
    constexpr Vec2 seats[] = {{-1.6f, -0.66f}, {-2.2f, 0.42f}, {2.2f, 0.42f}, {1.6f, -0.66f}};
    for (size_t i = 0; i < 4; ++i) {
        Node& bone = s.Bone(guns[i]);
        body.seats[i] = &Holder(*body.wings[i], seats[i]);
        BoneFollower& follower = bone.Add<BoneFollower>();
        follower.bone = *body.seats[i], follower.turns = false;
        BossGun fence{EnemyBullet::OrbSmall, 5, 200, {.countShots = 9, .timeShot = 0.1f, .timeReload = 2.6f, .countMags = 0},
                      AllClipName::Sfx_EnemyShoot3};
        fence.start = 0.6f + (i % 3 ? 1.75f : 0);
        const Ref<Node> gun = AddBossGun(bone, {0, -0.65}, {180}, fence).node;
        Node& charge = Holder(bone, {0, -0.65, -0.1});
        Sprite& light = Picture(charge, "fx_flare", {0, 0}, {2, 2});
        light.look.tint = Colour(0xffb080u);
        light.look.isLight = true;
        light.node.SetLocalScale(0);
        body.lights[i] = &light.node;
        AddHpPart(boss, {.turn = 0, .health = 70000, .pieces = {guns[i]}, .guns = {gun, charge}, .box = {1.5f, 1.5f}});
    }

    Gun_Attack& eyes = AddBossGun(body.head, {0, 0.1}, {165, 180, 195},
                                  {EnemyBullet::Fang, 5, 250, {.timeReload = 1.6f, .countMags = 0}, AllClipName::Sfx_EnemyShoot9, 1});
    AddCharge(eyes);
    boss.turnGuns[1] = {eyes.node};
    for (const bool isRight : {false, true})
        AddHpPart(boss, {.turn = 1, .health = 200000, .pieces = {isRight ? "boss_chafer_shield_r" : "boss_chafer_shield_l"},
                         .core = {0.84f, 0.36f}, .box = {1.6f, 2.4f}, .boxAt = {isRight ? 0.8f : -0.8f, 1.2f}, .glow = 1.6f});
    AddHpPart(boss, {.turn = 2, .health = 400000, .pieces = {"boss_chafer_lance"}, .box = {1.3f, 1.9f}, .boxAt = {0, -0.7f}});

    // Shots pass over it to what can be hurt; touching it hurts all the same.
    AddHitBox(boss, "boss_chafer_thorax", {2.6f, 1.4f});
    AddHitBox(boss, "boss_chafer_head", {1.6f, 1.8f});
    for (const Ref<Obj_Collider>& box : boss.allObjColliders) box->node.layer = SensorLayer;

    Sprite& lane = Picture(s.node, "white", {0, -9, 0.9}, {2.6, 18});
    lane.look.tint = Colour(0xff5a1cu);
    lane.look.isLight = true;
    lane.node.Add<DangerZone>(lane.size);
    body.lane = &lane.node;
    lane.node.opacity = 0;
    AddChaferClips(body);
}

}  // namespace orbitfall
