#include "game/battle/field/explosion.h"

#include <algorithm>

#include "engine/draw/painter.h"
#include "engine/draw/picture.h"
#include "engine/time/time.h"
#include "game/framework/pooling_manager.h"

namespace orbitfall {

void Explosion::Shown() {
    time = 0;
    static int count = 0;
    seed = ++count;
}

void Explosion::Frame() {
    time += Time::Delta() / 0.45f;
    if (time >= 1) PoolingManager::PoolObject(&node);
}

void Explosion::Paint(Painter& painter) {
    // The same chances in every frame of one explosion.
    unsigned chance = unsigned(seed);
    const auto pick = [&](float from, float to) {
        chance = chance * 1664525u + 1013904223u;
        return from + (to - from) * float(chance >> 8) / float(1 << 24);
    };
    const Vec2 centre = node.Position();
    const auto put = [&](const char* name, Vec2 at, float scale, float turn, Look look) {
        static std::vector<std::pair<const char*, const PackedPicture*>> known;  // looked up once
        auto found = std::find_if(known.begin(), known.end(), [&](const auto& k) { return k.first == name; });
        if (found == known.end()) found = known.insert(known.end(), {name, &Pictures::Get(name)});
        Quad quad(*found->second, centre + at, scale, turn);
        quad.look = look;
        painter.Add(quad);
    };
    const float t = time, out = 1 - (1 - t) * (1 - t) * (1 - t);
    put("fx_glow", {}, 2.9f * size * (1 - t), 0, {.tint = Colour(0xff9d2au, 1 - t), .isLight = true});
    for (int i = 0; i < 11; ++i) {  // four of smoke, the rest of fire; they shrink, they never fade
        const float angle = float(i) * 137.5f + pick(-23, 23), way = pick(0.14f, 0.66f), bulk = pick(0.8f, 1.5f), turn = pick(0, 360);
        const bool isFire = i >= 4;
        const float scale = bulk * std::min(1.f, t * 8 + 0.2f) * std::pow(std::max(0.f, 1 - t * (isFire ? 1.25f : 1)), 0.8f);
        static constexpr const char* stones[] = {"fx_smoke_a", "fx_smoke_b", "fx_fire_a", "fx_fire_b"};
        if (scale > 0.05f) put(stones[isFire * 2 + i % 2], Turned({way * out * size, 0}, angle), scale * size, turn + 90 * t, {});
    }
    for (int i = 0; i < 9; ++i) {
        const float angle = float(i) * 40 + pick(-17, 17), way = pick(0.7f, 1.3f);
        if (t > 0.04f && t < 0.85f)
            put("fx_spark", Turned({way * out * size, 0}, angle), (1.5f - t * 1.3f) * size, angle - 90, {.tint = Colour(0xffe78au), .isLight = true});
    }
    if (t < 0.7f) put("fx_ring", {}, (0.3f + 1.4f * out) * size, 0, {.tint = Colour(0xffc95eu, 1 - t / 0.7f), .isLight = true});
    if (t < 0.16f) put("fx_flare", {}, (2.2f - t * 4) * size, 0, {.tint = Colour(0xfff3c8u, 1 - t / 0.2f), .isLight = true});
}

}  // namespace orbitfall
