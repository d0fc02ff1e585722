/*
 * Fires a ring of prepared rockets one after another, on real time, for as long as the node is
 * shown. AddFireworks builds them once, each with its particles and a flash clip; Fire then only
 * replays what hangs below the next one.
 */
#include "game/meta/hangar/feast/fireworks.h"

#include "engine/motion/clips.h"
#include "engine/time/time.h"
#include "game/framework/audio_manager.h"
#include "game/ui/make.h"

namespace orbitfall {

void Fireworks::Shown() {
    // The first two rockets go off together. The second call sets the time again, so the third
    // follows 0.7 s later.
    turn = 0;
    Fire();
    Fire();
}

void Fireworks::Frame() {
    if (Time::Real() >= next) Fire();
}

void Fireworks::Fire() {
    constexpr double pause = 0.7;
    next = Time::Real() + pause;
    // turn only grows and the remainder wraps it: with six rockets, turn 7 is rocket 1. The list
    // must not be empty.
    const Rocket& rocket = rockets[turn++ % rockets.size()];
    for (Particles* sparks : rocket.node->AllBelow<Particles>()) sparks->Play();
    rocket.node->Get<Clips>()->Play("Flash");
    AudioManager::PlayOneShot(AllClipName::Sfx_Destroy1, 0.16f * rocket.size);
}

static Fireworks::Rocket BuildRocket(Node& under, At at, float size, Colour colour) {
    Node& node = Holder(under, at);
    Spray sparks{.picture = "fx_spark", .life = {1, 1.6f}, .size = {1.1f * size, 1.7f * size}, .gravity = 0.9f, .drag = 1.9f};
    sparks.endSize = 0.4f;
    sparks.isLight = sparks.isAlong = true;
    for (const float ring : {1.f, 0.66f, 0.34f}) {
        // The three shells get 34, 26 and 19 sparks, and the smaller ones fly slower, so they stay
        // inside.
        sparks.burst = int(12 + 22 * ring);
        sparks.speed = {4.4f * size * ring, 5 * size * ring};
        sparks.colour = {Mix(White, colour, ring), colour, colour.Faded(0)};
        Particles& shell = node.AddChild().Add<Particles>(sparks);
        shell.isRealTime = true;
        // The sparks wait for Fire instead of bursting as soon as the node appears.
        shell.playsWhenShown = false;
    }
    Sprite &glow = Picture(node, "fx_glow", {0, 0, 0.01}, Vec2{5 * size}), &flare = Picture(node, "fx_flare", {0, 0, -0.01}, Vec2{2.6f * size});
    glow.look.isLight = flare.look.isLight = true;
    glow.look.tint = colour;
    glow.node.opacity = flare.node.opacity = 0;
    Clips& clips = node.Add<Clips>();
    clips.isRealTime = true;
    // With six rockets a turn takes 4.2 s, so this clip has ended before its rocket comes round
    // again.
    clips.Add("Flash", 0.9f)
        .Fade(glow.node, {{0, 0.9f}, {0.9f, 0, Ease::OutQuad}})
        .Fade(flare.node, {{0, 1}, {0.7f, 0, Ease::InQuad}})
        .Scale(flare.node, {{0, 0.4f}, {0.1f, 1.2f, Ease::OutQuad}, {0.7f, 0.6f}});
    return {node, size};
}

Fireworks& AddFireworks(Node& under, float depth) {
    Fireworks& fireworks = Holder(under, {0, 0, depth}).Add<Fireworks>();
    const struct {
        Vec2 at;
        float size;
        unsigned colour;
    } rockets[] = {{{-3.9f, 6.3f}, 1, 0x8fe8f4u}, {{4.1f, 6.7f}, 1.15f, 0xff9ad0u}, {{-4.6f, 2.9f}, 0.7f, 0xffe07au},
                   {{4.7f, 3.1f}, 0.8f, 0x9dffc0u}, {{0.4f, 8.1f}, 0.9f, 0xffc06au}, {{-4.4f, -0.6f}, 0.6f, 0xc8a0ffu}};
    for (const auto& [at, size, colour] : rockets) fireworks.rockets.push_back(BuildRocket(fireworks.node, {at.x, at.y}, size, Colour(colour)));
    return fireworks;
}

}  // namespace orbitfall
