// Many small pictures thrown about by one component.
#pragma once

#include <string_view>
#include <vector>

#include "engine/draw/painter.h"
#include "engine/draw/picture.h"
#include "engine/scene/component.h"
#include "engine/scene/signal.h"

namespace orbitfall {

class Shape;

struct Range {
    float from = 0, to = 0;
    constexpr Range() = default;
    constexpr Range(float value) : from(value), to(value) {}
    constexpr Range(float from, float to) : from(from), to(to) {}
    float Pick() const;
};

// A colour over a life: {Gold}, {Gold, Gold.Faded(0)} or {White, Gold, Red.Faded(0)}.
struct Gradient {
    Colour start, middle, end;
    constexpr Gradient(Colour all = {}) : Gradient(all, all, all) {}
    constexpr Gradient(Colour start, Colour end) : Gradient(start, Mix(start, end, 0.5f), end) {}
    constexpr Gradient(Colour start, Colour middle, Colour end) : start(start), middle(middle), end(end) {}
    constexpr Colour At(float t) const { return t < 0.5f ? Mix(start, middle, t * 2) : Mix(middle, end, t * 2 - 1); }
};

struct Spray {
    std::string_view picture = "fx_glow";
    float rate = 0;              // a second
    int burst = 0;               // at once, at the start
    float duration = 0;          // of the rate; 0: until it is stopped
    Range life = 0.5f, speed = 1, size = 1, turn{0, 360}, spin = 0;
    float angle = 90, spread = 180;  // flies that way, give or take; with the node's own angle added
    float radius = 0;            // starts within, around the node
    float gravity = 0, drag = 0; // units a second squared; share of the speed lost in a second
    float endSize = 0;           // share of the first size
    Gradient colour;
    bool isLight = false;
    bool isAlong = false;        // turned the way it flies, instead of `turn` and `spin`
    bool staysWithNode = false;
    unsigned hits = 0;           // layers whose shapes it strikes
    int order = 0;
};

class Particles : public Component {
public:
    explicit Particles(const Spray& spray) : spray(spray), picture(&Pictures::Get(spray.picture)) {}
    Spray spray;                 // may be changed at any time, but for the picture
    bool isRealTime = false;
    bool playsWhenShown = true;
    Signal<Shape&, Vec2> onHit;  // each particle strikes once

    void Play();
    void Stop() { isSpraying = false; }  // those in the air go on
    void Clear() { dots.clear(), Stop(); }
    bool IsPlaying() const { return isSpraying || !dots.empty(); }
    int Count() const { return int(dots.size()); }
    static void RestartChance();  // flames hit: a battle must go the same way again

    void Shown() override;
    void Hidden() override { Clear(); }
    void Drift() override;
    void Paint(Painter& painter) override;

private:
    struct Dot {
        Vec2 at, way;
        float age, life, size, turn, spin;
        bool hasHit;
        float Extent(const Spray& spray) const { return size * Mix(1.f, spray.endSize, age / life); }
    };
    void Throw(int count);
    void Strike();

    const PackedPicture* picture;
    std::vector<Dot> dots;
    bool isSpraying = false;
    float time = 0, due = 0;
};

}  // namespace orbitfall
