#include "game/bosses/boss_parts.h"
#include "game/bosses/mini_boss19/mb19_director.h"
#include "game/ui/make.h"

namespace orbitfall {

static void AddMB19Clips(Skeleton& s) {
    Node &head = s.Bone("mini_pounce_head"), &jaw = s.Bone("mini_pounce_jaw"), &mane = s.Bone("mini_pounce_mane"),
        &tail = s.Bone("mini_pounce_tail");
    Node &ball = s.Bone("mini_pounce_ball"), &pawLeft = s.Bone("mini_pounce_paw_l"), &pawRight = s.Bone("mini_pounce_paw_r");
    s.Add("Breathe", 2.4f)
        .TurnBy(mane, {{0, -3}, {1.2f, 3, Ease::InOutSine}, {2.4f, -3, Ease::InOutSine}})
        .TurnBy(tail, {{0, 8}, {1.2f, -8, Ease::InOutSine}, {2.4f, 8, Ease::InOutSine}})
        .Loop();

    s.Add("Appear", 2.6f)  // it leaps in, lands on its ball and roars
        .MoveBy(s.node, {{0, {0, 9}}, {1, {0, -0.9f}, Ease::InQuad}, {1.3f, {0, 0.3f}, Ease::OutQuad}, {1.6f, {0, 0}, Ease::InOutSine}})
        .TurnBy(pawLeft, {{0, -40}, {0.9f, -40}, {1.05f, 0, Ease::OutBack}})
        .TurnBy(pawRight, {{0, 40}, {0.9f, 40}, {1.05f, 0, Ease::OutBack}})
        .MoveBy(jaw, {{0, {0, 0}}, {1.6f, {0, 0}}, {1.8f, {0, -0.25f}, Ease::OutBack}, {2.4f, {0, -0.25f}}, {2.6f, {0, 0}}});
    s.Add("Idle", 1.2f)  // it kneads the ball
        .MoveBy(pawLeft, {{0.3f, {0, 0.05f}}, {0.6f, {0, -0.05f}}, {0.9f, {0, 0.05f}}, {1.2f, {0, 0}}})
        .MoveBy(pawRight, {{0.3f, {0, -0.05f}}, {0.6f, {0, 0.05f}}, {0.9f, {0, -0.05f}}, {1.2f, {0, 0}}})
        .TurnBy(ball, {{0.6f, 20, Ease::InOutSine}, {1.2f, 0, Ease::InOutSine}});

    constexpr float beats[] = {0.8f, 1.4f, 2};
    for (const bool isRight : {false, true}) {
        const float side = isRight ? 1.f : -1.f;  // sparks fly to the other side
        Node& paw = isRight ? pawRight : pawLeft;
        Clip& clip = s.Add(isRight ? "Attack2" : "Attack1", 2.5f);
        for (const float at : beats)
            clip.TurnBy(paw, {{at - 0.5f, 0}, {at - 0.1f, side * 45, Ease::OutQuad}, {at, side * -12, Ease::InQuad}, {at + 0.1f, 0}})
                .TurnBy(ball, {{at, 0}, {at + 0.1f, side * -40, Ease::OutQuad}, {at + 0.3f, 0, Ease::InOutSine}})
                .Call(at, &MB19_Director::StrikeBall, 180 - side * (58 - 22 * at));
    }
    Clip& both = s.Add("Attack3", 2.3f);
    for (const float at : {0.7f, 1.6f})
        both.TurnBy(pawLeft, {{at - 0.7f, 0}, {at - 0.1f, -50, Ease::OutQuad}, {at, 12, Ease::InQuad}, {at + 0.15f, 0}})
            .TurnBy(pawRight, {{at - 0.7f, 0}, {at - 0.1f, 50, Ease::OutQuad}, {at, -12, Ease::InQuad}, {at + 0.15f, 0}})
            .Stretch(ball, {{at, {1, 1}}, {at + 0.06f, {0.75f, 1.25f}}, {at + 0.2f, {1, 1}}})
            .Call(at, &MB19_Director::StrikeBall, 130)
            .Call(at, &MB19_Director::StrikeBall, 230);

    Clip& push = s.Add("Attack4", 1.1f)  // ready to throw
        .MoveBy(head, {{0.5f, {0, 0.15f}, Ease::OutQuad}, {0.95f, {0, 0.15f}}, {1.1f, {0, -0.05f}, Ease::InQuad}})
        .TurnBy(pawLeft, {{0.5f, -24, Ease::OutQuad}, {0.95f, -24}, {1.1f, 10, Ease::InQuad}})
        .TurnBy(pawRight, {{0.5f, 24, Ease::OutQuad}, {0.95f, 24}, {1.1f, -10, Ease::InQuad}});
    Shiver(push, ball, 0.2f, 0.7f);
    s.Add("Idle2", 0.6f)  // ready to catch
        .MoveBy(head, {{0.4f, {0, 0}, Ease::InOutSine}})
        .TurnBy(pawLeft, {{0.4f, -22, Ease::OutBack}})
        .TurnBy(pawRight, {{0.4f, 22, Ease::OutBack}});
    s.Add("Mix4", 0.9f)
        .TurnBy(head, {{0.15f, 0}})
        .TurnBy(pawLeft, {{0.1f, 8, Ease::InQuad}, {0.3f, 0}})
        .TurnBy(pawRight, {{0.1f, -8, Ease::InQuad}, {0.3f, 0}})
        .MoveBy(jaw, {{0.2f, {0, 0}}, {0.4f, {0, -0.25f}, Ease::OutBack}, {0.7f, {0, -0.25f}}, {0.85f, {0, 0}, Ease::InQuad}});

    s.Add("Roll", 0.5f).TurnBy(ball, {{0, 0}, {0.5f, -360}}).Loop();
    for (const bool isSide : {true, false}) {
        const Vec2 flat = isSide ? Vec2{0.8f, 1.2f} : Vec2{1.2f, 0.8f};
        s.Add(isSide ? "Bounce side" : "Bounce end", 0.14f).TurnBy(ball, {{0, 0}})
            .Stretch(ball, {{0, flat}, {0.06f, flat}, {0.14f, {1, 1}}}).Then("Roll");
    }

    Clip& die = s.Add("Die", 2.4f)  // it cracks, the mane breaks off, and the ball rolls away
        .TurnBy(mane, {{0.6f, 0}, {1.6f, 70, Ease::InQuad}})
        .MoveBy(mane, {{0.6f, {0, 0}}, {1.6f, {-1.4f, -5}, Ease::InQuad}})
        .Fade(mane, {{1.2f, 1}, {1.6f, 0}})
        .MoveBy(jaw, {{0.3f, {0, -0.3f}}})
        .TurnBy(pawLeft, {{0.5f, 0}, {1, -60, Ease::InQuad}})
        .TurnBy(pawRight, {{0.5f, 0}, {1, 60, Ease::InQuad}})
        .TurnBy(head, {{1, 0}, {1.8f, -16, Ease::InOutSine}})
        .MoveBy(ball, {{1.9f, {1.6f, -15}, Ease::InQuad}})
        .TurnBy(ball, {{1.9f, -900, Ease::InQuad}})
        .Show(2.1f, s.node, false);
    Shiver(die, head, 0, 0.6f);
}

void BuildMB19(Node& node) {
    MB19_Director& boss = node.Add<MB19_Director>();
    Skeleton& s = AddBossBody(boss, "pounce");
    const Vec2 places[] = {{0, 5}, {1.8f, 5.5f}, {0, 6}, {-1.8f, 5.5f}};
    AddBossPath(boss, places, 1.2f, 8);
    boss.maxReflexCount = 6;
    boss.ball = s.Bone("mini_pounce_ball"), boss.head = s.Bone("mini_pounce_head");
    Line& way = Holder(node, {0, 0, 1}).Add<Line>("white", 0.07f);
    way.look.tint = Colour(0xff8a70u, 0.5f);
    boss.way = way;

    AddHitBox(boss, "mini_pounce_head", {2.2f, 2.2f});
    AddHitBox(boss, "mini_pounce_ball", {0.9f, 0.9f});
    AddHpPart(boss, {.turn = 0, .health = 1200000, .pieces = {"mini_pounce_head"}, .core = {0, 0.85f}, .glow = 1.3f});
    AddMB19Clips(s);
}

}  // namespace orbitfall
