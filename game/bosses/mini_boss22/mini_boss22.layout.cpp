/*
 * Builds the bull boss: bells, hoofs, flames, a wheel of guns at the furnace door, and the clips
 * for three turns and the end. BrazenBody carries bones and glows from BuildMiniBoss22 to
 * AddBrazenClips and holds the moves that are built for either side. The clips then drive the
 * fight by calling Chime, Gore, Stamp, Blow and Quench at keyed times.
 */
#include "game/bosses/boss_parts.h"
#include "game/bosses/mini_boss22/boss_attack2.h"
#include "game/bullets/bullets.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"

namespace orbitfall {

using Brazen = Boss_Attack2;
constexpr std::string_view bells[] = {"boss_brazen_gun", "boss_brazen_gun_2", "boss_brazen_gun_3", "boss_brazen_gun_4",
                                      "boss_brazen_gun_5", "boss_brazen_gun_6"};

struct BrazenBody {
    explicit BrazenBody(Skeleton& s) : s(s) {}
    // Must stay ahead of the members below, which are initialised from it in the order they are
    // declared.
    Skeleton& s;
    Node &head = s.Bone("boss_brazen_head"), &muzzle = s.Bone("boss_brazen_muzzle"), &ring = s.Bone("boss_brazen_ring");
    std::array<Node*, 2> horns{&s.Bone("boss_brazen_horn_l"), &s.Bone("boss_brazen_horn_r")},
        hoofs{&s.Bone("boss_brazen_hoof_l"), &s.Bone("boss_brazen_hoof_r")};
    // Null until BuildMiniBoss22 fills them. AddBrazenClips dereferences these and the door, so
    // the glows must be made before the clips.
    std::array<Node*, 2> embers{};  // in the nostrils
    Node* door = nullptr;           // of the furnace: its glow

    // The horns turn 10 degrees one way and then 14 the other, and Gore fires at the lowest point.
    // Its last needles leave 0.84 seconds later, while the body is still on its 1.2 second way up,
    // so the tips they start from are moving.
    void Lower(Clip& clip, float at) const {  // the horns, and then they throw
        clip.MoveBy(s.node, {{at - 0.8f, {0, 0}}, {at - 0.3f, {0, 0.3f}, Ease::OutQuad}, {at, {0, -0.35f}, Ease::InQuad},
                             {at + 1.2f, {0, 0}, Ease::InOutSine}});
        for (const float side : {-1.f, 1.f})
            clip.TurnBy(*horns[side > 0], {{at - 0.8f, 0}, {at - 0.3f, side * 10, Ease::OutQuad}, {at, side * -14, Ease::InQuad},
                                           {at + 1.2f, 0, Ease::InOutSine}});
        clip.Call(at, &Brazen::Gore);
    }
    void Scrape(Clip& clip, size_t hoof) const {  // between two turns
        const float turn = hoof ? -20.f : 20.f;
        for (const float at : {0.2f, 0.8f})
            clip.MoveBy(*hoofs[hoof], {{at, {0, 0}}, {at + 0.2f, {0, 0.4f}, Ease::OutQuad}, {at + 0.45f, {0, 0}, Ease::InQuad}})
                .TurnBy(*hoofs[hoof], {{at, 0}, {at + 0.2f, turn}, {at + 0.45f, 0}});
        Shiver(clip, head, 0.2f, 0.8f);
        clip.MoveBy(s.node, {{1.2f, {0, 0}}, {1.5f, {0, -0.4f}, Ease::OutBack}, {2, {0, 0}, Ease::InOutSine}});
    }
};

static void AddBrazenClips(const BrazenBody& body) {
    Skeleton& s = body.s;
    s.Add("Breathe", 2.4f)
        .MoveBy(body.muzzle, {{0, {0, 0}}, {1.2f, {0, -0.05f}, Ease::InOutSine}, {2.4f, {0, 0}, Ease::InOutSine}})
        .TurnBy(body.ring, {{0, 0}, {0.6f, 8, Ease::InOutSine}, {1.8f, -8, Ease::InOutSine}, {2.4f, 0, Ease::InOutSine}})
        .Loop();
    AddEntrance(s, 2.6f);

    // One side rings its bells; each swings a little later than its neighbour.
    for (const int side : {0, 1}) {
        Clip& ring = s.Add(side ? "Attack2" : "Attack1", 6).Loop();
        for (int i = 0; i < 3; ++i) {
            // Side 0 swings bells 0 to 2 and side 1 bells 3 to 5, the same indices as their health
            // parts.
            Node& bell = s.Bone(bells[3 * side + i]);
            const float late = 0.15f * float(i);
            ring.TurnBy(bell, {{late, 0}, {0.7f + late, -20, Ease::InOutSine}, {1.4f + late, 20, Ease::InOutSine},
                               {2.1f + late, -20, Ease::InOutSine}, {2.8f + late, 20, Ease::InOutSine}, {3.3f + late, 0, Ease::InOutSine}});
            // At these moments the bell is furthest out, so its volleys go in turn to -20 and 20
            // degrees from its rest angle. The third bell chimes last at 3.1, well before Lower
            // starts to move at 3.8.
            for (const float at : {0.7f, 1.4f, 2.1f, 2.8f}) ring.Call(at + late, &Brazen::Chime, 3 * side + i);
        }
        body.Lower(ring, 4.6f);
        body.Scrape(s.Add(side ? "PreAttack3" : "PreAttack2", 2), size_t(side));
    }
    Clip& stamp = s.Add("Attack3", 3.2f).Loop();
    for (const size_t side : {0u, 1u}) {
        // The left hoof lands at 1 and the right at 2.6. Each hangs raised for 0.2 seconds and
        // then drops in 0.1, with Stamp at the moment of landing.
        const float at = 1 + 1.6f * float(side);
        stamp.MoveBy(*body.hoofs[side], {{at - 0.7f, {0, 0}}, {at - 0.3f, {0, 0.45f}, Ease::OutQuad}, {at - 0.1f, {0, 0.45f}},
                                         {at, {0, -0.1f}, Ease::InQuad}, {at + 0.3f, {0, 0}}}).Call(at, &Brazen::Stamp, side == 1);
    }

    // It smoulders in the nostril for two seconds, and burns for six.
    for (const int nostrils : {1, 2, 3}) {
        const float lean = nostrils == 1 ? -6.f : nostrils == 2 ? 6.f : 0;
        // The names must match the list in FireAttack, and nostrils is the bit mask that Blow
        // reads. Three seconds without fire follow the call to Quench at 8.
        Clip& flame = s.Add("Flame" + std::to_string(nostrils), 11).Call(2, &Brazen::Blow, nostrils).Call(8, &Brazen::Quench);
        // With one nostril the body leans to one side, over to the other by 5 and back by 8, so
        // the flame swings across and returns. With both, lean is 0 and the body stays upright.
        flame.TurnBy(s.node, {{0, 0}, {1.9f, lean, Ease::InOutSine}, {5, -lean, Ease::InOutSine}, {8, lean, Ease::InOutSine},
                              {9, 0, Ease::InOutSine}})
            .MoveBy(body.muzzle, {{0, {0, 0}}, {1.6f, {0, 0.06f}}, {2, {0, -0.16f}, Ease::OutBack}, {8, {0, -0.16f}}, {8.5f, {0, 0}}});
        for (const int i : {0, 1})
            if (nostrils >> i & 1) flame.Scale(*body.embers[size_t(i)], {{0, 0}, {0.2f, 0.4f}, {2, 1.3f, Ease::InQuad}, {8, 1}, {8.4f, 0}});
    }

    Clip& flee = s.Add("RunAway", 1.8f);
    Shiver(flee, body.head, 0, 0.5f);
    flee.MoveBy(s.node, {{0.5f, {0, -0.5f}, Ease::OutQuad}, {1.7f, {0, 11}, Ease::InQuad}});

    // The fire breaks through its door; horns fall, then the head.
    Clip& die = s.Add("Die", 4.7f).Call(0.7f, &Brazen::CallSoundDie).Call(2.74f, &Brazen::BossDefeatEffect);
    Shiver(die, body.head, 0, 2.6f);
    die.Scale(*body.door, {{0, 0}, {2.6f, 1, Ease::InQuad}});
    for (const float side : {-1.f, 1.f})
        die.MoveBy(*body.horns[side > 0], {{0.7f, {0, 0}}, {2.1f, {side * 0.6f, -17}, Ease::InQuad}})
            .TurnBy(*body.horns[side > 0], {{0.7f, 0}, {2.1f, side * -130, Ease::InQuad}});
    die.TurnBy(s.node, {{0.5f, 0}, {2.4f, 0}, {4.4f, 14, Ease::InQuad}})
        .MoveBy(s.node, {{0.5f, {0, 0}}, {2.4f, {0, 0}}, {4.5f, {0, -0.8f}, Ease::InQuad}}).Show(4.6f, s.node, false);
}

static Sprite& AddGlow(Node& under, At at, float size, Colour tint) {
    Sprite& glow = Picture(under, "fx_glow", at, {size, size});
    glow.look.tint = tint;
    glow.look.isLight = true;
    // At scale 0 the glow stays out of sight until a clip scales it up.
    glow.node.SetLocalScale(0);
    return glow;
}

// Turns before the furnace door, and fires from its four arms.
static Node& AddWheel(Node& head) {
    Node& wheel = Holder(head, {0, 0.92, -0.1});
    Picture(wheel, "boss_brazen_wheel", {0, 0});
    // The gun's own node is shown here and the wheel hidden below, so showing the wheel is enough
    // to bring out both.
    AddBossGun(wheel, {0, 0}, {0, 90, 180, 270}, {EnemyBullet::Star, 4, 300, {.timeReload = 0.3f, .countMags = 0},
                                                  AllClipName::Sfx_EnemyShoot3, 1}).node.Show();
    Clips& clips = wheel.Add<Clips>();
    clips.first = "Out";
    clips.Add("Out", 0.4f).Scale(wheel, {{0, 0}, {0.4f, 1, Ease::OutBack}}).Then("Turn");
    clips.Add("Turn", 7).Turn(wheel, {{0, 0}, {7, 360}}).Loop();
    wheel.Hide();
    return wheel;
}

void BuildMiniBoss22(Node& node) {
    Brazen& boss = node.Add<Brazen>();
    Skeleton& s = AddBossBody(boss, "brazen");
    BrazenBody body(s);
    // Bells must be added before hoofs, because Chime and Stamp look their parts up by index. i /
    // 3 puts bells 0 to 2 in turn 0 and bells 3 to 5 in turn 1.
    for (int i = 0; i < 6; ++i)
        AddHpPart(boss, {.turn = i / 3, .health = 95000, .pieces = {bells[i]}, .core = {0, -0.32f},
                         .guns = {AddMuzzle(s.Bone(bells[i]), {0, -0.72})}, .box = {0.6f, 0.9f}, .boxAt = {0, -0.35f}});
    for (const size_t side : {0u, 1u}) {
        const float outwards = side ? 1.f : -1.f;
        AddHpPart(boss, {.turn = 2, .health = 190000, .pieces = {side ? "boss_brazen_hoof_r" : "boss_brazen_hoof_l"},
                         .core = {0.04f, -0.34f}, .guns = {AddMuzzle(*body.hoofs[side], {0, -1.42})},
                         .box = {0.9f, 1.9f}, .boxAt = {0, -0.5f}});
        boss.horns[side] = Holder(*body.horns[side], {outwards * 2.62, 2.1});
        boss.fireParticles[side] = AddBossFlame(body.muzzle, {outwards * 0.52, -0.15, -0.3}, 180 + outwards * 9);
        boss.fireParticles[side]->spray.life = {1, 1.4f};  // down to the lower edge
        body.embers[side] = &AddGlow(body.muzzle, {outwards * 0.52, -0.15, -0.2}, 1.3f, Colour(0xff8a1cu)).node;
    }
    body.door = &AddGlow(body.head, {0, 0.92, -0.2}, 4, Colour(0xffb040u)).node;
    const Ref<Node> wheel = AddWheel(body.head);
    for (auto& guns : boss.turnGuns) guns = {wheel};

    AddHitBox(boss, "boss_brazen_head", {2.2f, 2.6f});
    AddHitBox(boss, "boss_brazen_muzzle", {2, 1});
    AddBrazenClips(body);
}

}  // namespace orbitfall
