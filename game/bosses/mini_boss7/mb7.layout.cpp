#include "game/bosses/mini_boss7/mb7_director.h"
#include "game/bullets/bullets.h"
#include "game/ui/make.h"

namespace orbitfall {

Skeleton& BuildCrab(MB7_Director& boss, const Crab& crab) {
    Skeleton& s = AddBossBody(boss, crab.figure);
    AddBossPath(boss, crab.path, 1.3f);
    Node &body = s.node, &mouth = s.Bone("mini_gravelmaw_jaw"), &left = s.Bone("mini_gravelmaw_claw_l"),
        &right = s.Bone("mini_gravelmaw_claw_r");
    boss.allGunAttacks1 = {AddBossGun(left, {-0.85, -1.1}, crab.clawShots, crab.claw).node,
                           AddBossGun(right, {0.85, -1.1}, crab.clawShots, crab.claw).node};
    Gun_Attack& big = AddBossGun(mouth, {0, -0.2}, {180}, crab.jaw);
    big.gunType = Gun_Attack::GunType::Passive;
    big.node.Show();
    boss.gunBigCenter = big;

    AddHitBox(boss, "mini_gravelmaw_body", {2, 1.9}, {0, 0.2f});
    AddHitBox(boss, "mini_gravelmaw_claw_l", {1, 1.3}, {-0.7f, -0.4f});
    AddHitBox(boss, "mini_gravelmaw_claw_r", {1, 1.3}, {0.7f, -0.4f});
    AddHpPart(boss, {0, crab.health, {"mini_gravelmaw_claw_l", "mini_gravelmaw_claw_r"}});

    AddBreathing(s, mouth, {0, -0.07f}, 2);
    s.Add("Appear", 2.4f)
        .MoveBy(body, {{0, {0, 8}}, {1.6f, {0, -0.5f}, Ease::OutQuad}, {2.4f, {0, 0}, Ease::InOutSine}})
        .TurnBy(left, {{0, 40}, {1.5f, 40}, {2.1f, 0, Ease::OutBack}})
        .TurnBy(right, {{0, -40}, {1.5f, -40}, {2.1f, 0, Ease::OutBack}});
    // The claws carry the guns: what they fire swings with them.
    s.Add("Idle", 3)
        .TurnBy(left, {{0.75f, -16, Ease::InOutSine}, {2.25f, 18, Ease::InOutSine}, {3, 0, Ease::InOutSine}})
        .TurnBy(right, {{0.75f, 16, Ease::InOutSine}, {2.25f, -18, Ease::InOutSine}, {3, 0, Ease::InOutSine}})
        .Loop();
    s.Add("Fire", 0.4f).MoveBy(body, {{0.06f, {0, 0.16f}}, {0.4f, {0, 0}, Ease::OutQuad}})
        .MoveBy(mouth, {{0, {0, -0.2f}}, {0.15f, {0, -0.2f}}, {0.4f, {0, 0}}});
    s.Add("Die", 2.2f)
        .MoveBy(body, {{0.2f, {0.1f, 0}}, {0.3f, {-0.1f, 0}}, {0.4f, {0.1f, 0}}, {0.5f, {-0.1f, 0}}, {2, {0, -0.8f}, Ease::InQuad}})
        .TurnBy(body, {{2, -12, Ease::InQuad}})
        .Show(1.9f, body, false);
    return s;
}

// Its claws are scissors: two streams that close and open, and a shell between them that bursts.
void BuildMB7(Node& node) {
    MB7_Director& boss = node.Add<MB7_Director>();
    const Vec2 places[] = {{0, 5}, {-2.6f, 5.8f}, {-1.4f, 6.6f}, {1.4f, 6.6f}, {2.6f, 5.8f}};
    const BossGun claw{EnemyBullet::Needle, 7, 300, {.timeReload = 0.3f, .countMags = 0}, AllClipName::Sfx_EnemyShoot5, 0.8f};
    const BossGun jaw{EnemyBullet::Burster, 6, 450, {}, AllClipName::Sfx_EnemyShoot16};
    Skeleton& s = BuildCrab(boss, {"gravelmaw_1", places, {180}, claw, jaw});
    boss.gunBigCenter->bltLifetime = 1.3f;
    boss.gunBigCenter->onBulletDestroyed.Add(boss, &MB7_Director::Burst);
    boss.burst = 300;

    Node &body = s.node, &jawBone = s.Bone("mini_gravelmaw_jaw");
    Clip& scissors = s.Add("Attack1", 4);
    for (const bool isRight : {false, true}) {
        const float side = isRight ? 1.f : -1.f;
        scissors.TurnBy(s.Bone(isRight ? "mini_gravelmaw_claw_r" : "mini_gravelmaw_claw_l"),
                        {{0, 0}, {0.8f, side * 42, Ease::InOutSine}, {2.4f, side * -14, Ease::InOutSine},
                         {3.2f, side * 42, Ease::InOutSine}, {4, 0, Ease::InOutSine}});
    }
    scissors.Call(2.6f, &MB7_Director::Bite);
    Clip& rear = s.Add("Attack2", 4.2f);  // it rears up and bites left, right and down
    rear.MoveBy(jawBone, {{0, {0, 0}}, {0.7f, {0, -0.25f}, Ease::OutQuad}, {3, {0, -0.25f}}, {3.3f, {0, 0}}})
        .MoveBy(body, {{0, {0, 0}}, {0.7f, {0, 0.5f}, Ease::OutQuad}, {3.2f, {0, 0.5f}}, {3.8f, {0, 0}, Ease::InOutSine}})
        .TurnBy(body, {{0.3f, 0}, {0.8f, -24, Ease::OutBack}, {1.3f, -24}, {1.7f, 24, Ease::OutBack}, {2.2f, 24},
                       {2.6f, 0, Ease::OutBack}});
    for (const float at : {1.1f, 2.f, 2.9f}) rear.Call(at, &MB7_Director::Bite);
}

}  // namespace orbitfall
