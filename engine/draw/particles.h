// Many small pictures thrown about by one component.
#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "engine/draw/painter.h"
#include "engine/draw/picture.h"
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
    Colour colour, endColour{1, 1, 1, 0};
    bool isLight = false;
    bool isAlong = false;        // turned the way it flies
    bool staysWithNode = false;
    unsigned hits = 0;           // layers whose shapes it strikes
    int order = 0;
};

class Particles : public Component {
public:
    explicit Particles(const Spray& spray) : spray(spray), picture(&Pictures::Get(spray.picture)) {}
    Spray spray;
    bool isRealTime = false;
    bool playsWhenShown = true;
    Signal<Shape&, Vec2> onHit;  // each particle strikes once

    void Play();
    void Stop() { isSpraying = false; }  // those in the air go on
    void Clear() { dots.clear(), Stop(); }
    bool IsPlaying() const { return isSpraying || !dots.empty(); }
    int Count() const { return int(dots.size()); }

    void Shown() override;
    void Hidden() override { Clear(); }
    void Drift() override;
    void Paint(Painter& painter) override;

private:
    struct Dot {
        Vec2 at, way;
        float age, life, size, turn, spin;
        bool hasHit;
    };
    void Throw(int count);
    void Strike();

    const PackedPicture* picture;
    std::vector<Dot> dots;
    bool isSpraying = false;
    float time = 0, due = 0;
};

}  // namespace orbitfall
