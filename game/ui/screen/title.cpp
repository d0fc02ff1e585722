#include "game/ui/screen/title.h"

#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/line.h"
#include "engine/draw/particles.h"
#include "engine/time/time.h"
#include "game/ui/make.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

constexpr Vec2 orbitRadius{3.72f, 0.66f};

// A small ship circles the name, before it and behind it.
class TitleShip : public Component {
public:
    void Frame() override {
        const float angle = float(std::fmod(0.2 + Time::Real() * 0.45, 2 * double(Pi)));
        const Vec2 place{std::cos(angle), std::sin(angle)}, way{-place.y, place.x};
        node.SetLocalPosition(Vec3(place * orbitRadius, place.y > 0 ? 0.05f : -0.2f));
        node.SetLocalAngle(AngleOf(way * orbitRadius) - 90);
        node.SetLocalScale(1 - 0.25f * place.y);
    }
};

static void AddOrbitArc(Node& under, float from, float to, float depth) {
    for (const bool isRim : {true, false}) {
        Line& arc = under.AddChild("orbit", {0, 0, depth - (isRim ? 0 : 0.01f)}).Add<Line>("white", isRim ? 0.16f : 0.06f);
        arc.isInWorld = false;
        arc.look.tint = isRim ? Ink : Gold;
        for (float angle = from; angle <= to + 0.1f; angle += 5) arc.points.push_back(Turned({1, 0}, angle) * orbitRadius);
    }
}

void BuildTitle(Node& under, At at) {
    Node& title = Holder(under, at);
    Node& orbit = Holder(title);
    orbit.SetLocalAngle(9);
    AddOrbitArc(orbit, 0, 360, 0.1f);
    Label& name = Text(title, "ORBITFALL", {0, 0}, 1.12f);
    name.isLeaning = true;
    name.foot = Colour(0xffc94au);
    AddOrbitArc(orbit, 180, 250, -0.1f);
    Node& ship = Picture(orbit, "ship_kestrel_1", {}, {0.55, 0.62}).node;
    ship.Add<TitleShip>();
    Spray trail{.picture = "fx_glow", .rate = 40, .life = 0.9f, .speed = 0, .size = {0.16f, 0.24f}, .endSize = 0.1f};
    trail.colour = {Colour(0x8ff4ffu, 0.8f), Colour(0x2fe0ffu, 0)};
    trail.isLight = true;
    ship.AddChild("trail", {0, -0.3, 0.01}).Add<Particles>(trail).isRealTime = true;
}

// The low sun's light, in widening beams.
class TitleRays : public Component {
public:
    void Paint(Painter& painter) override {
        const PackedPicture& white = Pictures::Get("white");
        Look look;
        look.tint = Colour(0xffd9a0u, 0.07f);
        look.isLight = true;
        const Vec2 sun = node.Position();
        for (int i = -4; i <= 4; ++i) {
            const float angle = Radians(90.f + 17.f * float(i) + 2 * std::sin(float(Time::Real()) * 0.1f));
            const Vec2 way{std::cos(angle), std::sin(angle)};
            const float horizon = 0.75f / way.y;  // above the planet
            strip.knots = {{sun + way * horizon, horizon * 0.11f}, {sun + way * 16.f, 1.8f}};
            strip.Paint(painter, white, look);
        }
    }

private:
    Strip strip;
};

static Vec2 SizeOfVista() {
    const float wide = std::max(1.f, CameraScaler::Size() * Camera::Aspect() / 5.4f);
    return {10.8f * wide, std::max(2 * CameraScaler::Size(), 19.2f * wide)};
}

class VistaSkySize : public Component {
public:
    void Shown() override { Frame(); }
    void Frame() override { node.Get<Sprite>()->size = SizeOfVista(); }
};

// The planet turns below.
class VistaLand : public Component {
public:
    void Shown() override { Frame(); }
    void Frame() override {
        constexpr float foreshortening = 0.62f;
        const Vec2 vista = SizeOfVista(), scale = Vec2{1, foreshortening} * (vista.x / 10.8f);
        Sprite& land = *node.Get<Sprite>();
        land.size = Vec2{vista.x, vista.y / 2} / scale;
        land.shift.y = -float(std::fmod(Time::Real() * 0.25, land.picture->size.y));
        node.SetLocalScale(scale);
    }
};

Sprite& VistaSky(Node& under, float depth) {
    Sprite& sky = Picture(under, "world_vista", {0, 0, depth});
    sky.anchor = {0.5f, 0.5f};
    sky.node.Add<VistaSkySize>();
    return sky;
}

void BuildVista(Node& under, float depth) {
    VistaSky(under, depth);
    Sprite& land = Picture(under, "world_vista_land", {0, 0, depth + 0.1f});
    land.anchor = {0.5f, 1};
    land.fit = Sprite::Tile;
    land.node.Add<VistaLand>();
    under.AddChild("rays", {0.2, -1.2, depth - 0.1f}).Add<TitleRays>();
    Spray dust{.picture = "fx_glow", .rate = 5, .life = {4, 7}, .speed = {0.1f, 0.5f}, .size = {0.05f, 0.14f}, .angle = 90, .spread = 40, .radius = 9};
    dust.colour = {White.Faded(0), White.Faded(0.6f), White.Faded(0)};
    dust.isLight = true;
    under.AddChild("dust", {0, -2, depth - 0.2f}).Add<Particles>(dust).isRealTime = true;
}

}  // namespace orbitfall
