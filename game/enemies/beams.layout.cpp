#include "game/battle/field/rotate.h"
#include "game/enemies/beams.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"

namespace orbitfall {

BossLaser& AddBossLaser(Node& node, float length) {
    constexpr float pictureSize = 0.64f;
    BossLaser& laser = node.Add<BossLaser>();
    laser.MaxBeamLength = length;
    laser.layerMask = laser.targetLayer = MaskOf(PlayerLayer);
    laser.AnimateUV = true;
    laser.UVTime = 8;
    Line& line = node.Add<Line>("beam_hot", pictureSize / laser.beamSize);
    line.repeat = pictureSize;
    laser.lineRenderer = line;

    Sprite& muzzle = Picture(node, "beam_muzzle", {0, 0, -0.1});
    muzzle.node.Add<Rotate>().speedRotate = 200;
    laser.rayMuzzle = muzzle.node;
    Sprite& impact = Picture(node, "beam_impact", {0, 0, -0.1});
    Clips& clips = impact.node.Add<Clips>();
    clips.first = "Flicker";
    clips.Add("Flicker", 0.1f).Turn(impact.node, {{0, 0}, {0.05f, 0}, {0.0501f, 26}, {0.1f, 26}}).Loop();
    laser.rayImpact = impact.node;
    return laser;
}

void AddBeam(Beam_Attack& gun, Vec2 muzzle) {
    constexpr float length = 24;
    Node& burning = Holder(gun.node, {muzzle.x, muzzle.y, 0.2f});
    burning.SetLocalAngle(-90);
    gun.beam = AddBossLaser(burning, length);
    gun.beam->dmg = gun.bltDamage;
    burning.Hide();
    Line& aim = Holder(gun.node, {muzzle.x, muzzle.y, 0.2f}).Add<Line>("beam_aim", 0.3f);
    aim.isInWorld = false;
    aim.points = {{0, 0}, {0, -length}};
    aim.repeat = 0.64f;
    aim.look.tint = Colour(0xff4f9au);
    gun.aim = aim;
    aim.node.Hide();
    Clips& clips = aim.node.Add<Clips>();
    clips.first = "Blink";
    clips.Add("Blink", 0.15f).Fade(aim.node, {{0, 1}, {0.1f, 0.6f}, {0.15f, 1}})
        .Change(aim, &Line::shift, {{0, 0.f}, {0.15f, aim.repeat}}).Loop();
}

}  // namespace orbitfall
