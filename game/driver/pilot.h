#pragma once

#include <deque>
#include <unordered_map>
#include <vector>

#include "engine/scene/ref.h"
#include "engine/vectors.h"

namespace orbitfall {

class ButtonEvents;
class DangerZone;
class Fence;
class GesturesManager;
class Player_Controller;

// Steers the ship with a finger as a player would, and as late as one: keeps out of the way of what flies at it, hunts, collects.
class Pilot {
public:
    void SetOn(bool on);
    bool IsOn() const { return isOn; }
    void Frame();  // before each frame

private:
    struct Threat {
        Vec2 place, velocity;
        Vec2 core;     // half of a box in it; none in a round one
        float radius;  // around that
    };
    struct Zone {
        Vec2 pivot, middle, half;
        float angle, turning;  // degrees a second
    };
    struct Sight {
        std::vector<Threat> threats;
        std::vector<Vec2> prey, gifts;
        std::vector<Vec2> quarry;  // what the stage is about
        std::vector<Box> walls;  // what cannot be shot
        std::vector<Zone> zones;
        std::vector<Vec2> supplies;
    };
    void Look();
    float Danger(Vec2 place) const;
    float GapNear(Vec2 ship) const;
    Vec2 Choose(Vec2 ship) const;
    void Lift();
    void UseThumb();         // for an ability and the start, then for skills
    void Press(const ButtonEvents* button);
    void TapAt(Vec2 pixel);
    void Learn();            // what a lesson asks for

    Ref<GesturesManager> gestures;  // of the battle that runs
    Ref<Player_Controller> controller;
    bool isOn = false, isDown = false;
    Vec2 finger{}, thumb{};
    int thumbFrames = 0;  // until it lifts
    Sight seen;               // as it was a quarter of a second ago
    std::deque<Sight> coming;
    std::vector<Ref<DangerZone>> zones;
    std::vector<Ref<Fence>> fences;
    std::vector<Vec2> supplies;
    std::unordered_map<const void*, Vec2> before;      // where each threat was a frame ago
    std::unordered_map<const void*, float> turned;     // and how each zone lay
};

}  // namespace orbitfall
