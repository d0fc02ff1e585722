/*
 * Assembles the nodes of the stone and the strike. Both get a shape that looks for the player's
 * layer and a BossTouch that carries the damage. The strike's band, beam and hurting box are all
 * derived from the same two end points, and BossStrike keeps the parts that its routine later
 * switches.
 */
#include "game/enemies/hazards.h"

#include "game/enemies/enemy_sub.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"

namespace orbitfall {

Sprite& BossStone::Build(Node& node, std::string_view picture, float radius, float health, float damage) {
    const EnemyParts parts = AddEnemyParts(node, false);
    node.tag = BossTag;  // its touch alone hurts
    node.Get<Enemy_Datas>()->StartHealthPoint = health;
    Sprite& stone = Picture(parts.body, picture, {0, 0});
    node.Get<Enemy_Display>()->hitableRenderers = {stone};
    node.Add<Shape>().SetCircle(radius).mask = MaskOf(PlayerLayer);
    node.Add<BossTouch>(damage);
    node.Add<BossStone>();
    node.Add<Obj_Collider>(node);
    Clips& clips = node.Add<Clips>();
    clips.first = "Spin";
    // A full turn ends where it began, so the loop shows no jump.
    clips.Add("Spin", 5).Turn(stone.node, {{0, 0}, {5, 360}}).Loop();
    return stone;
}

void BossStrike::Build(Node& node, Vec2 from, Vec2 to, std::array<Vec2, 2> signs) {
    // The hurting box is narrower than the beam: 0.25 on either side of it can be grazed unharmed.
    constexpr float width = 1.2f, hurtingWidth = 0.7f, warnedWidth = width / 4;
    const Vec2 middle = (from + to) / 2.f;
    // Gives the length along the line and the width across it: from (-4, 3) to (4, 3) with 0.7 it
    // is 8 by 0.7. A slanting line would yield a box around its whole span.
    const auto strip = [&](float across) { return Vec2(std::max(std::fabs(to.x - from.x), across),
                                                       std::max(std::fabs(to.y - from.y), across)); };
    BossStrike& strike = node.Add<BossStrike>();

    // A bright line in a red band.
    Node& warning = Holder(node, {middle.x, middle.y, -0.1f});
    strike.warning = warning;
    Picture(warning, "white", {0, 0}, strip(warnedWidth)).look.tint = Colour(0xff2d4au);
    Picture(warning, "white", {0, 0, -0.05}, strip(warnedWidth / 4)).look.tint = Colour(0xfff0c8u);
    // The signs are given in the same space as the end points, but hang on a holder in the middle,
    // which is therefore subtracted.
    for (const Vec2 sign : signs) Picture(warning, "boss_warning", Vec3(sign - middle, -0.1f)).node.SetLocalScale(0.7f);
    Clips& clips = warning.Add<Clips>();
    clips.first = "Warn";
    clips.Add("Warn", 0.3f).Fade(warning, {{0, 1}, {0.15f, 0.65f}, {0.3f, 1}}).Loop();

    Line& line = node.Add<Line>("beam", width);
    line.points = {from, to};
    line.isInWorld = false;
    line.repeat = 2;
    line.look.isLight = true;
    line.look.tint = Colour(0xff5a1cu);
    strike.line = line;
    Shape& area = node.Add<Shape>().SetBox(strip(hurtingWidth), middle);
    area.mask = MaskOf(PlayerLayer);
    strike.area = area;
    node.Add<BossTouch>(1000);
    // The same box as the hurting area, but there from the warning on, so that those who steer by
    // themselves can leave in time.
    node.Add<DangerZone>(strip(hurtingWidth), middle);
}

}  // namespace orbitfall
