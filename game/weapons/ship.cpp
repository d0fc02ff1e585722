#include "game/weapons/ship.h"

#include <cmath>

#include "engine/draw/line.h"
#include "engine/time/time.h"

namespace orbitfall {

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
