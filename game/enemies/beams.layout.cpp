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

}  // namespace orbitfall
