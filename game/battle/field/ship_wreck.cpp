#include "game/battle/field/ship_wreck.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/effects.h"
#include "game/data/game_mode.h"
#include "game/framework/audio_manager.h"
#include "game/framework/pooling_manager.h"
#include "game/ui/screen/vibrate_camera.h"

namespace orbitfall {

constexpr float wreckLife = 1.7f, wreckStill = 0.04f;

void ShipWreck::Show(const Node& ship, Colour core, bool isShaded) {
    Node& wreck = *PoolingManager::GetObject(Effect::ShipBlast, {Vec2(ship.Position()), GameLayer::layerPlayer});
    ShipWreck& parts = *wreck.Get<ShipWreck>();
    parts.Take(ship, core);
    parts.shade->Show(isShaded);
    wreck.Show();
    AudioManager::PlayOneShot(AllClipName::Sfx_PlayerDestroy);
}

void ShipWreck::Take(const Node& ship, Colour core) {
    parts.clear();
    for (const Sprite* sprite : ship.AllBelow<Sprite>(false))
        if (sprite->picture && !sprite->look.isLight) Cut(*sprite, node.Position());
    for (const Ref<Sprite>& light : lights) light->look.tint = core.Faded(light->look.tint.a);
    for (const Ref<Particles>& spray : sparks) spray->spray.colour = {White, core, core.Faded(0)};
}

// Two wings of two parts each, and a body of three. What is small stays whole.
void ShipWreck::Cut(const Sprite& sprite, Vec2 middle) {
    static constexpr Box cuts[] = {{{0, 0}, {0.36f, 0.44f}}, {{0, 0.44f}, {0.36f, 1}}, {{0.64f, 0}, {1, 0.52f}}, {{0.64f, 0.52f}, {1, 1}},
                                   {{0.36f, 0}, {0.64f, 0.3f}}, {{0.36f, 0.3f}, {0.64f, 0.66f}}, {{0.36f, 0.66f}, {0.64f, 1}}};
    static constexpr Box whole[] = {{{0, 0}, {1, 1}}};
    const Box bounds = sprite.Bounds();
    const Vec2 size = bounds.Size() * Vec2(sprite.node.Scale());
    const bool isSmall = size.x * size.y < 0.6f;
    for (const Box& cut : isSmall ? std::span<const Box>(whole) : cuts) {
        const Vec2 at = Vec2(sprite.node.ToWorld(bounds.min + bounds.Size() * cut.Centre())) - middle;
        const Vec2 away = Turned({1, 0}, AngleOf(at + Vec2{0.01f, 0.02f}) + Random::Float(-25, 25));
        parts.push_back({sprite.picture, cut, size * cut.Size(), at, away * Random::Float(1.6f, 3.2f), sprite.node.Angle(),
                         Random::Float(120, 420) * (at.x > 0 ? -1.f : 1.f)});
    }
}

void ShipWreck::Shown() {
    time = 0;
    Start(Burn());
}

Vec2 ShipWreck::PlaceOf(const Part& part) const {
    const float since = std::max(0.f, time - wreckStill), fall = 1.3f * since * since;
    return part.at + part.way * (1 - std::exp(-2.4f * since)) - Vec2{0, fall};
}

Routine ShipWreck::Burn() {
    const auto blast = [this](int effect, Vec2 at) {
        if (Node* next = PoolingManager::GetObject(effect, node.Position() + Vec3(at, -0.1f))) next->Show();
    };
    VibrateCamera::ActionVibrateStatic(12, 0.06f);
    co_await Seconds(wreckStill);
    VibrateCamera::ActionVibrateStatic(40, 0.16f);
    fire->Show();
    for (const size_t which : {0, 3, 5}) {
        co_await Seconds(0.17f);
        if (which < parts.size()) blast(which ? Effect::SmallBlast : Effect::MiddleBlast, PlaceOf(parts[which]));
    }
}

void ShipWreck::Frame() {
    time += Time::Delta();
    if (time >= wreckLife) PoolingManager::PoolObject(&node);
}

void ShipWreck::Paint(Painter& painter) {
    const Vec2 middle = node.Position();
    const float since = std::max(0.f, time - wreckStill), cool = std::clamp(since / 0.5f, 0.f, 1.f);
    for (const Part& part : parts) {
        const float turn = part.angle + part.spin * since;
        Quad quad(*part.picture);
        quad.xSide = Turned({part.size.x, 0}, turn);
        quad.ySide = Turned({0, part.size.y}, turn);
        quad.corner = middle + PlaceOf(part) - (quad.xSide + quad.ySide) * 0.5f;
        const Box all = quad.area;
        quad.area = {all.min + (all.max - all.min) * part.cut.min, all.min + (all.max - all.min) * part.cut.max};
        quad.look.tint = Mix(White, Colour(0x8f88c4u), cool);
        quad.look.flash = std::max(0.f, 0.9f - since * 5);
        quad.look.dissolve = std::clamp((time - 0.8f) / 0.8f, 0.f, 1.f);
        painter.Add(quad);
    }
}

}  // namespace orbitfall
