#include "game/weapons/ship.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/line.h"
#include "engine/time/time.h"

namespace orbitfall {

Colour ShipLight::Of(int ship) {
    static constexpr Colour lights[] = {Blue, Mint, Blue, Ice, Teal, Green, Cobalt, Mint, Ice, Teal, Cobalt, Iris, Blue, Green, Blue, Mint,
                                        Cobalt, Iris, Ice, Teal, Green, Ice, Mint, Iris};
    static_assert(std::size(lights) == Player_Get_Datas::Count);
    return lights[std::clamp(ship - int(ShipId::Kestrel), 0, Player_Get_Datas::Count - 1)];
}

Clips& AddMuzzle(Node& ship, Colour colour) {
    Node& muzzle = Holder(ship, {0, 0.75, -0.1});
    Sprite& flash = Light(muzzle, "fx_muzzle", {0, 0}, {}, colour);
    flash.node.opacity = 0;
    Clips& clips = muzzle.Add<Clips>();
    clips.Add("Flash", 0.06f).Scale(flash.node, {{0, 0.5f}, {0.03f, 0.7f}}).Fade(flash.node, {{0, 0.9f}, {0.06f, 0}});
    return clips;
}

// The pictures of a beam run along it.
class Sliding : public Component {
public:
    explicit Sliding(float speed) : speed(speed) {}
    void Frame() override {
        Line& line = *node.Get<Line>();
        line.shift = std::fmod(line.shift + speed * Time::Delta(), 100.f);
    }

private:
    float speed;
};

Line& AddBeam(Node& under, std::string_view picture, float width, float length, float slide) {
    Node& node = under.AddChild("beam");
    Line& line = node.Add<Line>(picture, width);
    line.points = {{0, 0}, {0, length}};
    line.isInWorld = false;
    line.repeat = line.picture->size.y * width / line.picture->size.x;
    line.look.isLight = true;
    node.Add<Sliding>(slide);
    return line;
}

}  // namespace orbitfall
