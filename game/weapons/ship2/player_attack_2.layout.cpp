#include "game/framework/base/layers.h"
#include "game/ui/make.h"
#include "game/weapons/flame_particles.h"
#include "game/weapons/ship2/player_attack_2.h"
#include "game/weapons/ship_skin.h"

namespace orbitfall {

void BuildShip2(Node& node) {
    Player_Attack_2& weapon = node.Add<Player_Attack_2>();
    weapon.id = 10002;
    weapon.heading = BuildHull(node, weapon.id);
    Node& nozzle = Holder(node, {0, 0.45, 0.05});
    weapon.parentRotate = nozzle;
    Spray flame{.picture = "fx_glow", .rate = 80, .life = 0.8f, .speed = {7, 8}, .size = 1.5f, .spin = {-200, 200}, .angle = 90, .spread = 5};
    flame.isLight = true;
    flame.hits = MaskOf(EnemyLayer);
    Particles& particles = nozzle.Add<Particles>(flame);
    particles.playsWhenShown = false;
    weapon.flameParticles = particles;
    nozzle.Add<FlameParticles>();
}

}  // namespace orbitfall
