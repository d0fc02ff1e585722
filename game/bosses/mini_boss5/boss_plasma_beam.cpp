#include "game/bosses/mini_boss5/boss_plasma_beam.h"

#include "engine/contact/contacts.h"
#include "engine/motion/glide.h"
#include "engine/time/time.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/enemies/hazards.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"

namespace orbitfall {

void Boss_PlasmaBeam::Shown() {
    PutOut();
    damager = {Enemy_Get_Datas::GetDamage(damage), {}};
    if (isStart) attackCoroutine = Start(LaserAttack());
}

void Boss_PlasmaBeam::StartAttack() {
    attackCoroutine.Stop();
    attackCoroutine = Start(Attack());
}

void Boss_PlasmaBeam::StopAttack() {
    attackCoroutine.Stop();
    attackCoroutine = Start(EndAttack());
}

void Boss_PlasmaBeam::PutOut() {
    laserActived = false;
    laser->widthFactor = 0;
    for (const Own<Node>* part : {&line1, &line2, &lightRenderer}) (*part)->Hide();
}

Routine Boss_PlasmaBeam::Attack() {
    PutOut();
    co_await Warn();
    line1->Hide();
    line2->Hide();
    laserActived = true;
    lightRenderer->Show();
    co_await ScaleLaser(fxScale);
    co_await ScaleLaser(maxScale);
}

Routine Boss_PlasmaBeam::EndAttack() {
    line1->Hide();
    line2->Hide();
    co_await ScaleLaser(0);
    PutOut();
}

Routine Boss_PlasmaBeam::LaserAttack() {
    co_await Seconds(timedelay);
    for (;;) {
        co_await Attack();
        co_await Seconds(4);
        co_await EndAttack();
        co_await Seconds(2);
    }
}

Routine Boss_PlasmaBeam::Warn() {
    line1->Show();
    line2->Show();
    if (isStart) {
        co_await Seconds(0.5f);
        co_return;
    }
    for (float apart = 1; apart > 0; apart = Toward(apart, 0.f, spdLine * Time::Delta())) {
        PutLines(apart);
        co_await NextFrame();
    }
}

void Boss_PlasmaBeam::PutLines(float apart) {
    line1->SetLocalPosition(Vec2{-apart, line1->LocalPosition().y});
    line2->SetLocalPosition(Vec2{apart, line1->LocalPosition().y});
}

Routine Boss_PlasmaBeam::ScaleLaser(float width) {
    constexpr float speed = 20;
    while (laser->widthFactor != width) {
        laser->widthFactor = Toward(laser->widthFactor, width, speed * Time::Delta());
        co_await NextFrame();
    }
}

void Boss_PlasmaBeam::Step() {
    constexpr float harmless = 0.2f;
    const Vec2 boxSize{size.x * laser->widthFactor / maxScale, size.y};
    if (!laserActived || boxSize.x <= harmless) return;
    const Vec2 way = node.Up() * std::copysign(size.y / 2, node.Scale().y);
    if (Shape* struck = Contacts::InBox(Vec2(node.Position()) + way, boxSize, node.Angle(), targetLayer).First())
        Hurt(&struck->node, damager);
}

Boss_PlasmaBeam& AddPlasmaBeam(Node& under, At at, float angle) {
    constexpr Colour hot{0xff3d8bu};
    Node& node = Holder(under, at);
    node.SetLocalAngle(angle);
    Boss_PlasmaBeam& beam = node.Add<Boss_PlasmaBeam>();
    beam.targetLayer = MaskOf(PlayerLayer);
    Line& laser = node.Add<Line>("beam", 1.1f / beam.maxScale);
    laser.isInWorld = false;
    laser.points = {{0, 0}, {0, beam.size.y}};
    laser.repeat = 2;
    laser.look.tint = hot;
    laser.look.isLight = true;
    beam.laser = laser;
    Sprite& glow = Picture(node, "fx_flare", {0, 0, -0.1}, {2, 2});
    glow.look.tint = Colour(0xffb0d0u);
    glow.look.isLight = true;
    beam.lightRenderer = glow.node;
    glow.node.Add<DangerZone>(beam.size, Vec2{0, beam.size.y / 2});
    for (Own<Node>* line : {&beam.line1, &beam.line2}) {
        Sprite& thin = Picture(node, "white", {0, beam.size.y / 2}, {0.05, beam.size.y});
        thin.look.tint = hot.Faded(0.8f);
        thin.look.isLight = true;
        thin.node.Add<DangerZone>(beam.size);
        *line = thin.node;
    }
    return beam;
}

}  // namespace orbitfall
