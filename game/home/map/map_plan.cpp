#include "game/home/map/map_plan.h"

#include <algorithm>
#include <random>

#include "game/data/stages/stage_datas.h"

namespace orbitfall {

static constexpr MapCountry mapCountries[] = {
    {"txt_land_0", "map_mesa", {"map_crystals", "map_rocks", "map_crystals"}, "enemy_shard_kite", 0x2fe0d0, 0x9ff4ff, 90},
    {"txt_land_1", "map_fen", {"map_pods", "map_pods", "map_rocks"}, "enemy_hive_moth", 0x4dffb0, 0xc8ffb0, 60},
    {"txt_land_2", "map_cinder", {"map_vent", "map_thorns", "map_vent"}, "enemy_rust_crab", 0xff7a1c, 0xffb04a, 80},
    {"txt_land_3", "map_frost", {"map_ice", "map_ice", "map_rocks"}, "enemy_shard_prism", 0x8fe8ff, 0xffffff, -100},
    {"txt_land_4", "map_comb", {"map_nest", "map_thorns", "map_nest"}, "enemy_hive_wasp", 0xff5ae0, 0xffa8f4, 90},
    {"txt_land_5", "map_deck", {"map_mast", "map_mast", "map_crystals"}, "enemy_iron_magpie", 0x2fe0ff, 0x8ff4ff, 0},
    {"txt_land_6", "map_dune", {"map_horn", "map_sandstone", "map_horn"}, "enemy_rust_nipper", 0xffc060, 0xffdc9c, 10},
    {"txt_land_7", "map_reef", {"map_rocks", "map_crystals", "map_mast"}, "enemy_iron_dart", 0x9458ff, 0xd8c8ff, -90},
};
static constexpr int countryCount = int(std::size(mapCountries));

const MapCountry& MapPlan::CountryOf(int zone) { return mapCountries[zone % countryCount]; }

Colour MapPlan::LightOf(int zone) {
    constexpr unsigned lights[] = {0xffffff, 0xffd4e4, 0xd4f0ff, 0xffe4b4};
    return Colour(lights[size_t(zone / countryCount) % std::size(lights)]);
}

class MapLot {
public:
    explicit MapLot(int seed) : engine(unsigned(seed)) {}
    float Between(float from, float to) { return from + (to - from) * float(engine() - engine.min()) / float(engine.max() - engine.min()); }

private:
    std::minstd_rand engine;
};

static constexpr float belowGate = 4.7f, aboveGate = 4.3f, beyondEnds = 30;

MapPlan::MapPlan(int chapter) {
    const int first = Stage_Datas::GetStartStageOfChapter(chapter), last = Stage_Datas::GetTotalStageOfChapter(chapter) - 1;
    const int end = last + (last == Stage_Datas::MAX_STAGE_INDEX ? 2 : 1);  // one more hints at what is still to come
    MapLot lot(7 + chapter);
    float height = 0, ground = -beyondEnds;
    for (int stage = first; stage < end; ++stage) {
        const int place = stage % 10;
        if (stage > first) height += lot.Between(2.4f, 2.62f);
        if (place == 5) height += 0.5f;  // whom one has just met there is tall
        const float aside = std::min(lot.Between(1.5f, 2.85f), 2.5f), side = stage % 2 ? -1 : 1;
        stages.push_back({side * aside, height});
        if (Stage_Datas::GetIndexBranchFromStageIndex(stage) >= 0) branches.push_back(stages.back() + Vec2{side * 1.95f, lot.Between(-0.2f, 0.4f)});
        if (place != 9) continue;
        gates.push_back({0, height + belowGate});
        const float wall = gates.back().y - 1.2f;
        grounds.push_back({ground, wall, stage / 10});
        ground = wall;
        height += belowGate + aboveGate - 2.5f;
    }
    grounds.push_back({ground, ground + beyondEnds, end / 10});
    AddRoads();
    for (const Ground& each : grounds) AddSceneries(each);
}

// It swings round the stages and leads straight through the gates.
void MapPlan::AddRoads() {
    constexpr float swing = 0.16f;
    std::vector<Vec2> corners = {stages[0] - Vec2{0, 3}};
    std::vector<size_t> stageCorners;
    for (size_t i = 0; i < stages.size(); ++i) {
        stageCorners.push_back(corners.size());
        corners.push_back(stages[i]);
        if (i % 10 == 9) corners.insert(corners.end(), {gates[i / 10] - Vec2{0, 2.3f}, gates[i / 10] + Vec2{0, 1.6f}});
    }
    corners.push_back(corners.back());
    for (size_t i = 0; i + 1 < stages.size(); ++i) {
        std::vector<Vec2> curve = {stages[i]};
        for (size_t from = stageCorners[i], to = from + 1; from < stageCorners[i + 1]; from = to++) {
            const Vec2 leaving = corners[to] - corners[from - 1], arriving = corners[to + 1] - corners[from];
            curve.insert(curve.end(), {corners[from] + leaving * swing, corners[to] - arriving * swing, corners[to]});
        }
        roads.push_back(FlightPath::Bezier(curve));
    }
}

static float DistanceTo(const FlightPath& road, Vec2 place) {
    float nearest = 1e9f;
    for (float walked = 0; walked < road.Length(); walked += 0.5f) nearest = std::min(nearest, Distance(road.At(walked), place));
    return nearest;
}

void MapPlan::AddSceneries(const Ground& ground) {
    MapLot lot(100 + ground.zone);
    const MapCountry& country = CountryOf(ground.zone);
    for (int attempt = 0; attempt < 90; ++attempt) {
        const Vec2 place{lot.Between(-7, 7), lot.Between(ground.from + 3, ground.to - 3)};
        const std::string_view picture = country.scenery[size_t(attempt) % std::size(country.scenery)];
        const float size = lot.Between(0.55f, 1);
        if (!IsFree(place)) continue;
        sceneries.push_back({place, picture, country.glow, size});
        if (sceneries.size() % 5) continue;
        const auto ahead = std::ranges::lower_bound(stages, place.y, {}, &Vec2::y);
        patrols.push_back({place + Vec2{0, 1}, ground.zone, int(ahead - stages.begin())});
    }
}

bool MapPlan::IsFree(Vec2 place) const {
    const auto isFar = [&](float distance) { return [=](Vec2 other) { return Distance(other, place) > distance; }; };
    return std::ranges::all_of(stages, isFar(2)) && std::ranges::all_of(branches, isFar(1.4f)) &&
           std::ranges::all_of(sceneries, isFar(2.5f), &Scenery::place) &&
           std::ranges::all_of(roads, [&](const FlightPath& road) { return std::fabs(road.At(0).y - place.y) > 10 || DistanceTo(road, place) > 1.25f; });
}

}  // namespace orbitfall
