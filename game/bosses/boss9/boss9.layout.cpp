#include "engine/motion/rigs.h"
#include "engine/scene/templates.h"
#include "game/bosses/boss9/boss9_director.h"
#include "game/bosses/boss_parts.h"
#include "game/enemies/enemy_look_at_player.h"
#include "game/enemies/hazards.h"
#include "game/ui/make.h"

namespace orbitfall {

using Boss9 = Boss9_Director;

// A fist goes up, comes down, and throws.
static void AddThrow(Clip& clip, Node& fist, float at, Vec2 up, float turn, bool isRight) {
    const float side = isRight ? 1.f : -1.f;
    clip.MoveBy(fist, {{at - 0.9f, {0, 0}}, {at - 0.35f, {side * up.x, up.y}, Ease::OutQuad}, {at - 0.15f, {side * up.x, up.y}},
                       {at, {-side * 0.2f, -0.5f}, Ease::InQuad}, {at + 0.6f, {0, 0}, Ease::InOutSine}})
        .TurnBy(fist, {{at - 0.9f, 0}, {at - 0.35f, side * turn, Ease::OutQuad}, {at, 0, Ease::InQuad}})
        .Call(at, &Boss9::AttackHand, isRight);
}

static void AddMountainClips(Skeleton& s) {
    const auto bone = [&](const std::string& name) -> Node& { return s.Bone("boss_caldera_" + name); };
    Node &jaw = bone("jaw"), &plume = bone("plume"), &heart = bone("heart"), &body = bone("mountain");
    Node* fists[] = {&bone("fist_l"), &bone("fist_r")};
    s.Add("Breathe", 2.8f)
        .Stretch(plume, {{0, {1, 1}}, {1.4f, {1.05f, 1.08f}, Ease::InOutSine}, {2.8f, {1, 1}, Ease::InOutSine}})
        .Scale(heart, {{0, 1}, {1.4f, 1.08f, Ease::InOutSine}, {2.8f, 1, Ease::InOutSine}})
        .Loop();
    AddEntrance(s, 3);
    const auto frown = [&](Clip& clip, float from, float to) {
        for (const bool isRight : {false, true}) {
            Node& brow = bone(isRight ? "brow_r" : "brow_l");
            clip.MoveBy(brow, {{from, {0, 0}}, {from + 0.2f, {0, -0.08f}}, {to, {0, -0.08f}}, {to + 0.2f, {0, 0}}})
                .TurnBy(brow, {{from, 0}, {from + 0.2f, isRight ? 8.f : -8.f}, {to, isRight ? 8.f : -8.f}, {to + 0.2f, 0}});
        }
    };
    for (const bool isRight : {false, true}) {
        Clip& hand = s.Add(isRight ? "Attack5" : "Attack4", 3.4f);
        for (const float at : {1.f, 2.6f}) AddThrow(hand, *fists[isRight], at, {0, 1.6f}, 150, isRight);
        frown(hand, 0.1f, 2.6f);
    }
    Clip& rain = s.Add("Attack2", 3.6f).Call(1, &Boss9::AttackDropDown);
    Shiver(rain, body, 0.2f, 1);
    rain.MoveBy(plume, {{0.2f, {0, 0}}, {0.9f, {0, 0.5f}, Ease::OutQuad}, {2.4f, {0, 0.5f}}, {3.2f, {0, 0}, Ease::InOutSine}});
    Clip& flames = s.Add("Attack6", 4.6f).Call(1, &Boss9::Burn, true).Call(3.9f, &Boss9::Burn, false);
    frown(flames, 0.1f, 3.9f);
    flames.MoveBy(jaw, {{0.2f, {0, 0}}, {0.9f, {0, -0.48f}, Ease::OutBack}, {4, {0, -0.48f}}, {4.4f, {0, 0}}})
        .MoveBy(s.node, {{0.9f, {0, 0}}, {1.6f, {-1.3f, 0}, Ease::InOutSine}, {3, {1.3f, 0}, Ease::InOutSine},
                         {4.4f, {0, 0}, Ease::InOutSine}});
    Clip& circle = s.Add("Attack1", 3).Call(0.9f, &Boss9::AttackCircle);
    Shiver(circle, s.node, 0.2f, 1.8f);
    circle.TurnBy(heart, {{0.2f, 0}, {2.4f, 360, Ease::InOutSine}});
    Clip& core = s.Add("Attack3", 3.4f);
    for (const float at : {0.8f, 1.5f, 2.2f})
        core.MoveBy(heart, {{at - 0.3f, {0, 0.15f}, Ease::OutQuad}, {at, {0, -0.1f}, Ease::InQuad}, {at + 0.2f, {0, 0}}})
            .Call(at, &Boss9::AttackCore);
    AddThrow(core, *fists[0], 2.8f, {0, 1.6f}, 150, false);

    Clip& first = s.Add("Die1", 2);  // the cold flanks slide off
    Shiver(first, s.node, 0.1f, 0.8f);
    for (const bool isRight : {false, true}) {
        Node& crust = bone(isRight ? "crust_r" : "crust_l");
        first.MoveBy(crust, {{0.5f, {0, 0}}, {1.7f, {isRight ? 0.8f : -0.8f, -5}, Ease::InQuad}})
            .TurnBy(crust, {{0.5f, 0}, {1.7f, isRight ? -40.f : 40.f}}).Fade(crust, {{1.2f, 1}, {1.7f, 0}});
    }
    Clip& second = s.Add("Die2", 2);
    Shiver(second, body, 0, 1.4f);
    second.MoveBy(s.node, {{0.6f, {0, 0}}, {2, {0, -1.6f}, Ease::InQuad}}).Fade(s.node, {{0, 1}, {1.3f, 1}, {2, 0}});
    s.Add("Die", 1);
}

static Skeleton& AddSmallOne(Node& boss, std::string_view figure) {
    Skeleton& s = Holder(Holder(boss)).Add<Skeleton>();
    s.Build(RigOf(figure));
    s.Add("Appear", 1).Scale(s.node, {{0, 0.2f}, {0.6f, 1.1f, Ease::OutQuad}, {0.8f, 1}})
        .MoveBy(s.node, {{0, {0, -1}}, {0.5f, {0, 0.5f}, Ease::OutQuad}, {0.8f, {0, 0}, Ease::InQuad}});
    return s;
}

static Skeleton& AddTuff(Boss9& boss) {
    Skeleton& s = AddSmallOne(boss.node, "tuff");
    Node &jaw = s.Bone("mini_tuff_jaw"), &puff = s.Bone("mini_tuff_puff");
    Node* fists[] = {&s.Bone("mini_tuff_fist_l"), &s.Bone("mini_tuff_fist_r")};
    boss.tuff = {{*fists[0], *fists[1]}, Holder(s.node, {0, 1.3}), Holder(jaw, {0, -0.3})};
    for (const bool isRight : {false, true}) AddThrow(s.Add(isRight ? "AttackR" : "AttackL", 1.9f), *fists[isRight], 1, {0, 0.9f}, 40, isRight);
    const auto hop = [&](std::string_view name, void (Boss9::*attack)()) {
        s.Add(name, 2.2f)
            .MoveBy(s.node, {{0.3f, {0, -0.1f}}, {0.6f, {0, 0.4f}, Ease::OutQuad}, {0.8f, {0, 0}, Ease::InQuad}})
            .MoveBy(jaw, {{0.5f, {0, 0}}, {0.8f, {0, -0.25f}}, {1.6f, {0, -0.25f}}, {1.9f, {0, 0}}})
            .Scale(puff, {{0.3f, 1}, {0.8f, 1.3f}, {1.8f, 1}})
            .Call(0.8f, attack);
    };
    hop("Circle", &Boss9::AttackCircle), hop("Core", &Boss9::AttackCore), hop("Rain", &Boss9::AttackDropDown);
    Clip& die = s.Add("Die", 2).Fade(puff, {{0, 1}, {0.3f, 0}});
    Shiver(die, s.node, 0, 1);
    die.Stretch(s.node, {{1, {1, 1}}, {1.8f, {1.2f, 0.3f}, Ease::InQuad}}).Fade(s.node, {{0, 1}, {1.5f, 1}, {2, 0}});
    AddHitBox(boss, s.Bone("mini_tuff_cone"), {2, 2}, {}, 300);
    return s;
}

static Skeleton& AddSinge(Boss9& boss) {
    Skeleton& s = AddSmallOne(boss.node, "singe");
    const auto bone = [&](const std::string& name) -> Node& { return s.Bone("mini_singe_" + name); };
    Node &head = bone("head"), &tail = bone("tail"), &flame = bone("flame");
    Enemy_LookAtPlayer& look = s.node.Parent()->Add<Enemy_LookAtPlayer>();
    look.lerpAngleSpeed = 5;
    const float legs[] = {-60, 50, -80, 60};
    Node* feet[] = {&bone("leg_l"), &bone("leg_r"), &bone("leg_l_2"), &bone("leg_r_2")};
    Clip& attack = s.Add("Attack", 2.6f);  // it gathers, and is a straight line
    attack.MoveBy(head, {{0.5f, {0, 0.2f}, Ease::OutQuad}, {0.8f, {0, 0.2f}}, {0.9f, {0, 0}}})
        .TurnBy(tail, {{0.8f, 0}, {0.95f, -55}, {1.8f, -55}, {2.3f, 0}})
        .MoveBy(flame, {{0.8f, {0, 0}}, {0.95f, {0.8f, 0.45f}}, {1.8f, {0.8f, 0.45f}}, {2.3f, {0, 0}}});
    for (size_t i = 0; i < 4; ++i) attack.TurnBy(*feet[i], {{0.8f, 0}, {0.95f, legs[i]}, {1.8f, legs[i]}, {2.3f, 0}});
    s.Add("Die", 2).TurnBy(s.node, {{0, 0}, {0.8f, 180, Ease::OutQuad}}).Fade(flame, {{0, 1}, {0.5f, 0}})
        .Fade(s.node, {{0, 1}, {1.4f, 1}, {2, 0}});
    AddHitBox(boss, bone("chest"), {1.1f, 2}, {}, 300);
    return s;
}

void BuildBoss9(Node& node) {
    Boss9& boss = node.Add<Boss9>();
    Skeleton& s = AddBossBody(boss, "caldera");
    const auto bone = [&](const std::string& name) -> Node& { return s.Bone("boss_caldera_" + name); };
    boss.mountain = {{bone("fist_l"), bone("fist_r")}, Holder(s.node, {0, 1.35}), Holder(s.node, {0, 1.35})};
    boss.fireParticle = AddBossFlame(bone("jaw"), {0, 0.1}, 180, 35);
    AddHpPart(boss, {.turn = 0, .health = 600000, .pieces = {"boss_caldera_mountain", "boss_caldera_crust_l", "boss_caldera_crust_r"}});
    AddHpPart(boss, {.turn = 1, .health = 600000, .pieces = {"boss_caldera_heart"}});
    AddHpPart(boss, {.turn = 2, .health = 600000, .pieces = {}});
    AddHitBox(boss, bone("mountain"), {3.4f, 2.8f});
    AddMountainClips(s);
    boss.tuffAnimator = AddTuff(boss);
    boss.singeAnimator = AddSinge(boss);
    Enemy_Display& display = *boss.allHpParents[2].node->Get<Enemy_Display>();
    for (const Ref<Skeleton> small : {Ref<Skeleton>(boss.tuffAnimator), Ref<Skeleton>(boss.singeAnimator)})
        for (Sprite* piece : small->node.AllBelow<Sprite>()) display.hitableRenderers.push_back(*piece);
}

void AddBoss9Pieces() {
    Templates::Add(PoolingManager::PathOf(Boss9::Stone), [](Node& node) { BossStone::Build(node, "enemy_firestone", 0.4f, 5000, 230); });
}

}  // namespace orbitfall
