#include "game/bosses/boss_parts.h"
#include "game/bosses/mini_boss16/mb16_director.h"
#include "game/enemies/enemy_look_at_player.h"
#include "game/ui/make.h"

namespace orbitfall {

static void AddMB16Clips(Skeleton& s, const BossLaserGun& laser) {
    Node &head = s.Bone("mini_caliper_head"), &comb = s.Bone("mini_caliper_comb");
    Node &breast = s.Bone("mini_caliper_hinge"), &rod = s.Bone("mini_caliper_rod");
    Node &wingLeft = s.Bone("mini_caliper_wing_l"), &wingRight = s.Bone("mini_caliper_wing_r");
    Node &legLeft = s.Bone("mini_caliper_leg_l"), &legRight = s.Bone("mini_caliper_leg_r");
    s.Add("Breathe", 2.2f)
        .MoveBy(comb, {{0, {0, 0}}, {1.1f, {0, 0.05f}, Ease::InOutSine}, {2.2f, {0, 0}, Ease::InOutSine}})
        .TurnBy(comb, {{0, 0}, {0.55f, 3, Ease::InOutSine}, {1.65f, -3, Ease::InOutSine}, {2.2f, 0, Ease::InOutSine}})
        .Loop();

    s.Add("Appear", 2.6f)  // it lands with folded wings
        .MoveBy(s.node, {{0, {0, 9}}, {1.4f, {0, 0}, Ease::InQuad}, {1.55f, {0, -0.4f}, Ease::OutQuad}, {2, {0, 0}, Ease::InOutSine}})
        .TurnBy(legLeft, {{0, 20}, {1.4f, 20}, {1.55f, -14}, {2, 0, Ease::InOutSine}})
        .TurnBy(legRight, {{0, -20}, {1.4f, -20}, {1.55f, 14}, {2, 0, Ease::InOutSine}})
        .TurnBy(wingLeft, {{0, 40}, {1.6f, 40}, {2.2f, 0, Ease::OutBack}})
        .TurnBy(wingRight, {{0, -40}, {1.6f, -40}, {2.2f, 0, Ease::OutBack}});

    s.Add("Move", 0.8f)
        .TurnBy(legLeft, {{0.2f, 14, Ease::InOutSine}, {0.6f, -14, Ease::InOutSine}, {0.8f, 0, Ease::InOutSine}})
        .TurnBy(legRight, {{0.2f, 14, Ease::InOutSine}, {0.6f, -14, Ease::InOutSine}, {0.8f, 0, Ease::InOutSine}})
        .MoveBy(s.node, {{0.2f, {0, 0.12f}, Ease::OutQuad}, {0.4f, {0, 0}, Ease::InQuad}, {0.6f, {0, 0.12f}, Ease::OutQuad},
                         {0.8f, {0, 0}, Ease::InQuad}})
        .TurnBy(head, {{0.2f, 0}})
        .TurnBy(wingLeft, {{0.2f, 0}})
        .TurnBy(wingRight, {{0.2f, 0}})
        .Loop();

    Clip& guns = s.Add("Attack1", 3)
        .MoveBy(head, {{0.5f, {0, 0.3f}, Ease::OutQuad}, {2.5f, {0, 0.3f}}, {2.9f, {0, 0}, Ease::InOutSine}})  // the beak makes way
        .TurnBy(wingLeft, {{0.5f, -12, Ease::OutBack}, {2.5f, -12}, {2.9f, 0}})
        .TurnBy(wingRight, {{0.5f, 12, Ease::OutBack}, {2.5f, 12}, {2.9f, 0}})
        .Call(0.8f, &MB16_Director::OnStartAutoGun)
        .Call(2.4f, &MB16_Director::OnStopAutoGun);
    Shiver(guns, breast, 0.2f, 2.2f);

    // The beam starts straight down and draws an arc to either side.
    Clip& beam = s.Add("Attack2", 5.3f)
        .MoveBy(head, {{0.4f, {0, -0.2f}, Ease::OutQuad}, {4.9f, {0, -0.2f}}, {5.3f, {0, 0}, Ease::InOutSine}})
        .TurnBy(head, {{0.3f, 0}, {1.5f, 0}, {2.5f, 26, Ease::InOutSine}, {4.2f, -26, Ease::InOutSine}, {4.8f, -26},
                       {5.2f, 0, Ease::InOutSine}});
    laser.Burn(beam, 1.1f, 3.8f);

    s.Add("Attack3", 1.7f)
        .TurnBy(legRight, {{0.5f, -30, Ease::OutQuad}, {0.65f, 70, Ease::InQuad}, {1, 70}, {1.15f, -30, Ease::InQuad},
                           {1.5f, 0, Ease::InOutSine}})
        .TurnBy(legLeft, {{0.5f, 20, Ease::OutQuad}, {1, 20}, {1.3f, 0, Ease::InOutSine}})
        .TurnBy(s.node, {{0.5f, -8, Ease::OutQuad}, {0.65f, 10, Ease::InQuad}, {1, 10}, {1.15f, -8, Ease::InQuad},
                         {1.5f, 0, Ease::InOutSine}})
        .Call(0.6f, &MB16_Director::OnAttackBigShoot)
        .Call(1.1f, &MB16_Director::OnAttackBigShoot);

    s.Add("Idle", 1.8f)
        .TurnBy(wingLeft, {{0.5f, -20, Ease::OutBack}, {1.3f, -20}, {1.7f, 0, Ease::InOutSine}})
        .TurnBy(wingRight, {{0.5f, 20, Ease::OutBack}, {1.3f, 20}, {1.7f, 0, Ease::InOutSine}})
        .TurnBy(legLeft, {{0.2f, 0}})
        .TurnBy(legRight, {{0.2f, 0}})
        .MoveBy(s.node, {{0.5f, {0, -0.15f}, Ease::OutQuad}, {0.7f, {0, 0.1f}, Ease::OutQuad}, {1.2f, {0, 0}, Ease::InOutSine}})
        .Call(0.6f, &MB16_Director::OnStartRocketAttack)
        .Call(1.2f, &MB16_Director::OnStopRocketAttack);

    Clip& die = s.Add("Die", 2.2f)  // its legs slide apart, and it sits down hard
        .TurnBy(legLeft, {{0.5f, 0}, {1.1f, -50, Ease::InQuad}})
        .TurnBy(legRight, {{0.5f, 0}, {1.1f, 50, Ease::InQuad}})
        .MoveBy(s.node, {{0.5f, {0, 0}}, {1.1f, {0, -1.4f}, Ease::InQuad}, {1.25f, {0, -1.2f}}, {1.4f, {0, -1.4f}}})
        .MoveBy(rod, {{0.5f, {0, 0}}, {1.1f, {0, 0.5f}}})
        .TurnBy(wingLeft, {{1, 0}, {1.5f, 45, Ease::InQuad}})
        .TurnBy(wingRight, {{1, 0}, {1.5f, -45, Ease::InQuad}})
        .TurnBy(head, {{1.1f, 0}, {1.6f, 30, Ease::OutQuad}})
        .Fade(*laser.aim, {{0, 0}})
        .Show(2, s.node, false);
    Shiver(die, breast, 0, 0.5f);
}

void BuildMB16(Node& node) {
    MB16_Director& boss = node.Add<MB16_Director>();
    Skeleton& s = AddBossBody(boss, "caliper");
    const Vec2 places[] = {{0, 5}, {2, 5.4f}, {0, 5.8f}, {-2, 5.4f}};
    AddBossPath(boss, places, 1);
    Node& breast = s.Bone("mini_caliper_hinge");

    for (const float side : {-1.f, 1.f}) {
        boss.allAutoGunPoints.push_back(AddMuzzle(breast, {side * 0.24, -0.67}));
        Node& wing = s.Bone(side < 0 ? "mini_caliper_wing_l" : "mini_caliper_wing_r");
        for (const Vec2 pencil : {Vec2{0.36f, -1.1f}, Vec2{0.7f, -0.88f}, Vec2{1.04f, -0.66f}})
            boss.allRocketBarrels.push_back(AddMuzzle(wing, {side * pencil.x, pencil.y}));
    }
    Node& aim = Holder(breast, {0.9, -1.9});
    aim.Add<Enemy_LookAtPlayer>();
    boss.pointBigShoot = AddMuzzle(aim, {0, -0.4});
    const BossLaserGun laser = AddBossLaser(s.Bone("mini_caliper_head"), {0, -1.58}, 180);
    boss.laser = laser.gun;

    AddHitBox(boss, "mini_caliper_hinge", {1.4, 1.9}, {0, 0.2f});
    AddHitBox(boss, "mini_caliper_wing_l", {1.3, 0.9}, {-0.6f, -0.1f});
    AddHitBox(boss, "mini_caliper_wing_r", {1.3, 0.9}, {0.6f, -0.1f});
    AddHpPart(boss, {.turn = 0, .health = 1400000, .pieces = {"mini_caliper_hinge"}, .glow = 1.5f});
    AddMB16Clips(s, laser);
}

}  // namespace orbitfall
