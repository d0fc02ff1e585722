#include "engine/scene/templates.h"
#include "game/bosses/boss_parts.h"
#include "game/bosses/boss_weapons.h"
#include "game/bosses/mini_boss11/mb11_director.h"
#include "game/bullets/bullet_linearly.h"
#include "game/ui/make.h"

namespace orbitfall {

// What it has on both sides.
struct MotleySide {
    float side;
    Node &horn, &cape, &hand, &ball;
};

static void AddMB11Clips(Skeleton& s, std::span<const MotleySide> sides, std::span<const Ref<Node>> guns,
                         std::span<const Ref<Node>> lines) {
    Node& face = s.Bone("mini_motley_face");
    Clip& breathe = s.Add("Breathe", 2.8f).Loop().TurnBy(face,
                                                         {{0.7f, 4, Ease::InOutSine}, {2.1f, -4, Ease::InOutSine},
                                                          {2.8f, 0, Ease::InOutSine}});
    Clip& appear = s.Add("Appear", 3);
    // It skips in.
    appear.MoveBy(s.node, {{0, {0, 9}}, {1.1f, {0, -0.4f}, Ease::OutQuad}, {1.4f, {0, 0.9f}, Ease::OutQuad},
                           {1.7f, {0, -0.2f}, Ease::InQuad}, {2, {0, 0.4f}, Ease::OutQuad}, {2.3f, {0, 0}, Ease::InQuad}});
    // Hands and balls wait behind the cape while the guns have their turn.
    Clip &out = s.Add("Transform1", 2.5f), &back = s.Add("Transform2", 1.5f), &throws = s.Add("Throw", 0.4f), &nod = s.Add("Nod", 0.3f);
    Shiver(out, face, 0, 0.5f);
    for (const auto& [side, horn, cape, hand, ball] : sides) {
        const Vec2 behind{-side * 0.7f, 1};
        breathe.TurnBy(horn, {{0.9f, 5, Ease::InOutSine}, {2.3f, -5, Ease::InOutSine}, {2.8f, 0, Ease::InOutSine}});
        appear.TurnBy(cape, {{0, side * 30}, {1.4f, side * 30}, {1.7f, 0, Ease::OutBack}});
        for (Node* piece : {&hand, &ball}) {
            appear.Show(0, *piece, false);
            out.Show(0.5f, *piece).MoveBy(*piece, {{0.5f, behind}, {1.2f, {0, 0}, Ease::OutBack}})
                .Scale(*piece, {{0.5f, 0.2f}, {1.1f, 1, Ease::OutQuad}});
            back.MoveBy(*piece, {{0.2f, {0, 0}}, {0.9f, behind, Ease::InQuad}}).Scale(*piece, {{0.3f, 1}, {0.9f, 0.2f, Ease::InQuad}})
                .Show(0.9f, *piece, false);
            throws.MoveBy(*piece, {{0, {0, -0.15f}}, {0.1f, {0, 0.2f}, Ease::OutQuad}, {0.4f, {0, 0}, Ease::InOutSine}});
        }
        throws.Scale(ball, {{0, 1}, {0.1f, 0}, {0.15f, 0}, {0.4f, 1, Ease::OutBack}});
        out.TurnBy(horn, {{0.8f, 0}, {1.5f, side * 22, Ease::OutBack}}).TurnBy(cape, {{0.4f, 0}, {1, side * 14, Ease::OutBack}});
        back.TurnBy(horn, {{0.6f, 0, Ease::InOutSine}}).TurnBy(cape, {{1, 0, Ease::InOutSine}});
        nod.TurnBy(horn, {{0, side * 22}, {0.1f, side * 12, Ease::OutQuad}, {0.3f, side * 22, Ease::InOutSine}});
    }
    // Thin lines show where the guns of the ruff are going to fire.
    Clip& aim = s.Add("Aim", 0.6f);
    Clip& die = s.Add("Die", 2.2f);
    Shiver(die, face, 0, 1.5f);  // it laughs to the last
    for (size_t i = 0; i < guns.size(); ++i) {
        Node& gun = *guns[i];
        const Vec2 outwards = Turned({0, -1}, gun.LocalAngle());
        aim.Fade(*lines[i], {{0, 0}, {0.15f, 1}, {0.45f, 1}, {0.6f, 0}});
        s.Add("Action" + std::to_string(i), 0.2f).MoveBy(gun, {{0, {0, 0}}, {0.04f, outwards * -0.12f}, {0.2f, {0, 0}, Ease::OutQuad}});
        die.MoveBy(gun, {{0.4f, {0, 0}}, {1.6f, outwards * 7.f, Ease::OutQuad}}).TurnBy(gun, {{0.4f, 0}, {1.6f, 500}});
    }
    die.MoveBy(s.node, {{1.4f, {0, 0}}, {2.2f, {0, -3}, Ease::InQuad}}).Show(2.2f, s.node, false);
}

void BuildMB11(Node& node) {
    MB11_Director& boss = node.Add<MB11_Director>();
    Skeleton& s = AddBossBody(boss, "motley");
    const Vec2 places[] = {{0, 5.2f}, {1.7f, 5.9f}, {2.2f, 4.9f}, {0.6f, 4.4f}, {-0.6f, 5.9f}, {-2.2f, 5.6f}, {-1.7f, 4.5f}};
    AddBossPath(boss, places, 1.4f, 12);

    std::vector<Ref<Node>> guns, lines;
    for (const std::string_view name : {"mini_motley_gun", "mini_motley_gun_2", "mini_motley_gun_3", "mini_motley_gun_4",
                                        "mini_motley_gun_5", "mini_motley_gun_6"}) {
        Node& gun = s.Bone(name);
        guns.push_back(gun);
        boss.allAutoGunPoints.push_back(AddMuzzle(gun, {0, -0.65}));
        Sprite& line = Picture(gun, "white", {0, -9.7, 0.1}, {0.05, 18});
        line.look.tint = Colour(0xff5a1cu, 0.7f);
        line.look.isLight = true;
        line.node.opacity = 0;
        lines.push_back(line.node);
    }
    const MotleySide sides[] = {
        {-1, s.Bone("mini_motley_horn_l"), s.Bone("mini_motley_cape_l"), s.Bone("mini_motley_hand_l"), s.Bone("enemy_motley_ball")},
        {1, s.Bone("mini_motley_horn_r"), s.Bone("mini_motley_cape_r"), s.Bone("mini_motley_hand_r"), s.Bone("enemy_motley_ball_2")}};
    for (const MotleySide& one : sides) {
        boss.allHandPoints.push_back(AddMuzzle(one.hand, {0, 0.66}, 180 + one.side * 8));
        boss.allWingPoints.push_back(AddMuzzle(one.cape, {one.side * 1.45, 0}, 180 + one.side * 4));
        for (const auto& [x, turn] : {std::pair{0.93f, -40.f}, {1.12f, -22.f}, {1.31f, -4.f}})  // a fan, once the horns are up
            boss.allRocketPoints.push_back(AddMuzzle(one.horn, {one.side * x, -0.5}, 180 + one.side * turn));
    }
    AddHitBox(boss, "mini_motley_face", {1.8f, 2.4f});
    AddHitBox(boss, "mini_motley_cape_l", {1.6f, 1}, {-0.9f, -0.2f});
    AddHitBox(boss, "mini_motley_cape_r", {1.6f, 1}, {0.9f, -0.2f});
    AddHpPart(boss, {.turn = 0, .health = 800000, .pieces = {"mini_motley_face"}, .core = {0, 0.66f}});
    AddMB11Clips(s, sides, guns, lines);
}

static void BuildThrown(Node& node, int id) {
    const bool isClub = id == MB11_Director::Club;
    node.layer = EnemyBulletLayer;
    Sprite& thrown = Picture(node, isClub ? "enemy_motley_club" : "enemy_motley_ball", {0, 0});
    thrown.order = 5;
    node.Add<Shape>().SetCircle(0.2f);
    Bullet_Linearly& bullet = node.Add<Bullet_Linearly>();
    bullet.pointRadius = 0.2f;
    bullet.idDestroyEfx = 0;
    if (isClub) node.Add<AutoDropBullets>().damage = 400;
    Clips& clips = node.Add<Clips>();
    clips.first = "Spin";
    clips.Add("Spin", 0.6f).Turn(thrown.node, {{0, 0}, {0.6f, 360}}).Loop();
}

void AddMB11Pieces() {
    for (const int id : {MB11_Director::Ball, MB11_Director::Club}) Templates::Add(PoolingManager::PathOf(id), Builder(BuildThrown, id));
}

}  // namespace orbitfall
