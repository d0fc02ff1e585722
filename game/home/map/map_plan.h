// Where everything stands on a chapter's part of the map. Drawn by lot, and the same for everybody.
#pragma once

#include <string_view>
#include <vector>

#include "engine/colour.h"
#include "engine/motion/flight_path.h"

namespace orbitfall {

// The country that a zone leads through.
struct MapCountry {
    std::string_view name;
    std::string_view ground;
    std::string_view scenery[3];
    std::string_view patrol;
    unsigned glow;     // of what stands there
    unsigned weather;  // of what drifts through the air
    float wind;        // and where to, in degrees
    unsigned light = 0xffffff;  // that falls on it
};

struct MapPlan {
    explicit MapPlan(int chapter);

    struct Scenery {
        Vec2 place;
        std::string_view picture;
        unsigned glow;
        float size;
    };
    struct Ground {
        float from, to;  // heights
        int zone;
    };
    std::vector<Vec2> stages, branches, gates;
    std::vector<FlightPath> roads;  // from each stage to the next
    std::vector<Ground> grounds;
    std::vector<Scenery> sceneries;
    struct Patrol {
        Vec2 place;
        int zone;
        int ahead;  // the first stage beyond it, counted in the chapter
    };
    std::vector<Patrol> patrols;

    static const MapCountry& CountryOf(int zone);

private:
    void AddRoads();
    void AddSceneries(const Ground& ground);
    bool IsFree(Vec2 place) const;
};

}  // namespace orbitfall
