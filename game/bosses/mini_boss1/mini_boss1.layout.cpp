#include "game/bosses/mini_boss1/mini_boss1_director.h"
#include "game/bullets/bullets.h"
#include "game/ui/make.h"

namespace orbitfall {

using MB1 = MiniBoss1_Director;

static constexpr std::string_view wickLamps[] = {"mini_wick_lamp", "mini_wick_lamp_2", "mini_wick_lamp_3", "mini_wick_lamp_4"};

struct WickBody {
    explicit WickBody(Skeleton& s) : s(s) {}
    Skeleton& s;
    Node &head = s.Bone("mini_wick_head"), &jaw = s.Bone("mini_wick_jaw"), &lid = s.Bone("mini_wick_lid"),
        &candle = s.Bone("mini_wick_candle");
    std::array<Node*, 2> stalks{&s.Bone("mini_wick_stalk_l"), &s.Bone("mini_wick_stalk_r")},
        hands{&s.Bone("mini_wick_tongs_l"), &s.Bone("mini_wick_tongs_r")};
    std::array<Node*, 4> hooks{};  // in the leaves; the lamps hang there
    std::array<Node*, 2> plasma{};

    void Laugh(Clip& clip, float at, float seconds) const {
        clip.MoveBy(jaw, {{at, {0, 0}}, {at + 0.15f, {0, -0.16f}, Ease::OutQuad}, {at + seconds, {0, -0.16f}},
                          {at + seconds + 0.3f, {0, 0}, Ease::InOutSine}});
    }
    void Rattle(Clip& clip, float at, float seconds) const {
        clip.MoveBy(lid, {{at, {0, 0}}});
        for (int i = 1; float(i) * 0.08f < seconds; ++i) clip.MoveBy(lid, {{at + 0.08f * float(i), {0, i % 2 ? 0.12f : 0.02f}}});
        clip.MoveBy(lid, {{at + seconds + 0.1f, {0, 0}}});
    }
    // Light gathers between the prongs until the hand lets go.
    void Charge(Clip& clip, size_t hand, float at) const {
        clip.Show(at - 0.75f, *plasma[hand]).Scale(*plasma[hand], {{at - 0.75f, 0.1f}, {at - 0.05f, 1, Ease::OutQuad}})
            .Show(at, *plasma[hand], false);
    }
};

static void AddBurningClips(const WickBody& wick, const std::vector<BossLaserGun>& eyes) {
    // Both beams swing the same way: there is room between them, and beside them.
    const auto burn = [&](Clip& clip, float at, float seconds, float swing) {
        for (size_t i = 0; i < 2; ++i) {
            const float middle = i ? 190.f : 170.f;
            eyes[i].Burn(clip, at, seconds);
            for (Node* line : {eyes[i].aim.Get(), eyes[i].gun.Get()})
                clip.Turn(*line, {{at - 0.9f, middle - swing}, {at + 0.2f, middle - swing},
                                  {at + seconds, middle + swing, Ease::InOutSine}});
        }
        wick.Rattle(clip, at - 0.6f, 0.6f);
        wick.Laugh(clip, at - 0.6f, seconds + 0.6f);
    };
    Clip& attack = wick.s.Add("Attack1", 9);
    burn(attack, 1.6f, 2.4f, 22), burn(attack, 6.1f, 2.4f, -22);
    attack.MoveBy(wick.s.node, {{2.25f, {0.6f, 0.1f}, Ease::InOutSine}, {4.5f, {0, 0}, Ease::InOutSine},
                                {6.75f, {-0.6f, 0.1f}, Ease::InOutSine}, {9, {0, 0}, Ease::InOutSine}}).Loop();
    Clip& angry = wick.s.Add("Attack1.2", 3.4f);
    Shiver(angry, wick.head, 0, 0.6f);
    burn(angry, 1.2f, 1.8f, 34);
    angry.MoveBy(wick.s.node, {{0.6f, {0, 0}, Ease::InOutSine}}).Then("Attack1");
    for (size_t i = 0; i < 2; ++i)
        wick.s.Add(i ? "WhipRight" : "WhipLeft", 0.9f).TurnBy(*wick.stalks[i],
                                                              {{0.12f, i ? 16.f : -16.f, Ease::OutQuad},
                                                               {0.4f, i ? -6.f : 6.f, Ease::InOutSine}, {0.9f, 0, Ease::InOutSine}});
}

static void AddPlasmaClips(const WickBody& wick) {
    Clip& flare = wick.s.Add("Attack2", 2);
    wick.Rattle(flare, 0.1f, 0.5f);
    flare.MoveBy(wick.s.node, {{0.5f, {0, 0}, Ease::InOutSine}})
        .MoveBy(wick.lid, {{0.8f, {0, 0}}, {1, {0, 0.62f}, Ease::OutQuad}, {1.6f, {0, 0.62f}}, {1.75f, {0, 0}, Ease::InQuad}})
        .MoveBy(wick.candle, {{0.8f, {0, 0}}, {1, {0, 0.15f}}, {1.6f, {0, 0.15f}}, {1.75f, {0, 0}}})
        .Scale(wick.candle, {{0.8f, 1}, {1.1f, 1.3f, Ease::OutBack}, {1.6f, 1}});
    const auto lash = [&](Clip& clip, size_t hand, float at) {  // raised, and snapped down
        const float up = hand ? 35.f : -35.f;
        wick.Charge(clip, hand, at);
        clip.TurnBy(*wick.hands[hand], {{at - 0.8f, 0}, {at - 0.2f, up, Ease::OutQuad}, {at - 0.1f, up}, {at, -0.3f * up, Ease::InQuad},
                                        {at + 0.5f, 0, Ease::InOutSine}}).Call(at, &MB1::Lash, hand == 1);
    };
    const auto sway = [&](Clip& clip, float seconds, float way) { clip.MoveBy(wick.s.node,
                                                                              {{0, {0, 0}}, {seconds / 2, {way, 0}, Ease::InOutSine},
                                                                               {seconds, {0, 0}, Ease::InOutSine}}); };
    for (size_t hand = 0; hand < 2; ++hand) {
        Clip& clip = wick.s.Add(hand ? "Attack2.1" : "Attack2.0", 2.9f);
        for (const float at : {0.9f, 2.2f}) lash(clip, hand, at);
        wick.Laugh(clip, 0.2f, 2);
        sway(clip, 2.9f, hand ? -1.2f : 1.2f);
    }
    for (const bool inTurns : {false, true}) {
        Clip& clip = wick.s.Add(inTurns ? "Attack2.3" : "Attack2.2", 3.6f);
        for (size_t hand = 0; hand < 2; ++hand) {
            const float in = hand ? -16.f : 16.f, late = inTurns && hand ? 0.6f : 0;
            clip.TurnBy(*wick.hands[hand], {{0, 0}, {0.7f, in, Ease::InOutSine}, {3, in}, {3.5f, 0, Ease::InOutSine}});
            for (const float at : {0.9f, 2.1f}) {
                wick.Charge(clip, hand, at + late);
                clip.Call(at + late, &MB1::Cross, hand == 1);
            }
        }
        wick.Laugh(clip, 0.3f, 2.6f);
    }
}

static void AddWickClips(MB1& boss, const WickBody& wick) {
    Skeleton& s = wick.s;
    Clip& breathe = s.Add("Breathe", 2.4f);
    breathe.Loop();
    for (size_t i = 0; i < 4; ++i) {
        const float side = i < 2 ? 1.f : -1.f;
        breathe.TurnBy(*wick.hooks[i], {{0, -4 * side}, {0.4f, -6 * side, Ease::InOutSine}, {1.6f, 6 * side, Ease::InOutSine},
                                        {2.4f, -4 * side, Ease::InOutSine}});
    }
    for (size_t i = 0; i < 2; ++i)
        breathe.TurnBy(*wick.stalks[i], {{0, 0}, {1.2f, i ? -2.f : 2.f, Ease::InOutSine}, {2.4f, 0, Ease::InOutSine}});

    // It comes in dark; then its lamps are lit, one by one.
    constexpr Colour dark{0.22f, 0.2f, 0.36f};
    Clip& appear = s.Add("Appear", 4.2f);
    appear.MoveBy(s.node, {{0, {0, 9}}, {1.6f, {0, -0.5f}, Ease::OutQuad}, {2.2f, {0, 0}, Ease::InOutSine}});
    for (size_t i = 0; i < 4; ++i)
        appear.Tint(*s.Piece(wickLamps[i]), {{0, dark}, {2.2f + 0.35f * float(i), dark}, {2.3f + 0.35f * float(i), White}});
    for (const std::string_view piece : {"mini_wick_head", "mini_wick_jaw", "mini_wick_lid", "mini_wick_candle", "mini_wick_stalk_l",
                                         "mini_wick_stalk_r", "mini_wick_tongs_l", "mini_wick_tongs_r"})
        appear.Tint(*s.Piece(piece), {{0, dark}, {3.3f, dark}, {3.6f, White}});
    wick.Laugh(appear, 3.4f, 0.5f);

    AddBurningClips(wick, boss.laserGuns);
    AddPlasmaClips(wick);

    Clip& die = s.Add("Die", 2.2f);
    Shiver(die, wick.head, 0, 0.5f);
    for (Node* part : {&wick.lid, wick.stalks[0], wick.stalks[1]})
        die.MoveBy(*part, {{0.5f, {0, 0}}, {1.6f, {part == &wick.lid ? 0 : part == wick.stalks[1] ? 3.f : -3.f, 9}, Ease::OutQuad}})
            .TurnBy(*part, {{0.5f, 0}, {1.6f, part == wick.stalks[1] ? -200.f : 200.f}});
    die.Scale(wick.candle, {{0.5f, 1}, {0.8f, 0.3f}})
        .MoveBy(wick.jaw, {{0.4f, {0, 0}}, {0.7f, {0, -0.4f}, Ease::OutBounce}})
        .MoveBy(s.node, {{0.8f, {0, 0}}, {2.1f, {0, -1.4f}, Ease::InQuad}})
        .TurnBy(s.node, {{0.8f, 0}, {2.1f, 24, Ease::InQuad}});
}

void BuildMiniBoss1(Node& node) {
    MB1& boss = node.Add<MB1>();
    WickBody wick(AddBossBody(boss, "wick"));
    constexpr Vec2 hooks[] = {{-1.54f, 0.28f}, {-0.76f, 0.82f}, {0.76f, 0.82f}, {1.54f, 0.28f}};
    // Lights that sink into the marsh and hang there for a while, each pair at a height of its own.
    const BossGun drip{EnemyBullet::Slow, 11, 300, {.timeReload = 1.7f, .countMags = 0}, AllClipName::Sfx_EnemyShoot3};
    for (size_t i = 0; i < 4; ++i) {
        Node& lamp = wick.s.Bone(wickLamps[i]);
        wick.hooks[i] = &Holder(*wick.stalks[i / 2], hooks[i]);
        lamp.Add<BoneFollower>().bone = *wick.hooks[i];
        BossGun own = drip;
        own.start = 0.5f + 0.4f * float(i);
        own.speed += i == 1 || i == 2 ? 2.5f : 0;
        const Ref<Node> gun = AddBossGun(lamp, {0, -0.95}, {164, 180, 196}, own).node;
        AddHpPart(boss, {.turn = 0, .health = 110000, .pieces = {wickLamps[i]}, .core = {0, -0.5f}, .guns = {gun}, .box = {0.7f, 0.7f},
                         .boxAt = {0, -0.5f}});
    }
    for (size_t i = 0; i < 2; ++i) {
        const float side = i ? 1.f : -1.f;
        boss.tongs[i] = AddMuzzle(*wick.hands[i], {side * 0.66, -1.12});
        Node& gun = Holder(*wick.hands[i], {side * 0.66, -1.12, -0.2});
        wick.plasma[i] = &Holder(gun);
        Picture(*wick.plasma[i], "bullet_orb_l", {0, 0});
        Sprite& glow = Picture(*wick.plasma[i], "fx_glow", {0, 0, 0.05}, {1.6, 1.6});
        glow.look.tint = Gold;
        glow.look.isLight = true;
        wick.plasma[i]->Hide();
        AddHpPart(boss, {.turn = 1, .health = 255000, .pieces = {i ? "mini_wick_tongs_r" : "mini_wick_tongs_l"}, .core = {0.66f, -0.46f},
                         .guns = {gun}, .box = {0.9f, 1}, .boxAt = {side * 0.66f, -0.5f}});
        boss.laserGuns.push_back(AddBossLaser(wick.head, {side * 0.58, 0.02, -0.25}, 180));
    }
    boss.grin = Holder(wick.jaw, {0, 0.2});
    AddHitBox(boss, "mini_wick_head", {2.2f, 2});
    AddWickClips(boss, wick);
}

}  // namespace orbitfall
