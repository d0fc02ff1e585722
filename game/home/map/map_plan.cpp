/*
 * Works out where everything in a chapter stands, without making any nodes. The constructor climbs
 * from stage to stage and sets down stages, branches, gates and lands; then it draws the roads,
 * and last it scatters scenery and patrols where room is left. That order is needed, since the
 * scattering keeps clear of the finished roads. All chance comes from generators with fixed seeds,
 * so a chapter looks the same at every visit.
 */
#include "game/home/map/map_plan.h"

#include <algorithm>
#include <random>

#include "game/data/stages/stage_datas.h"

namespace orbitfall {

// The place of a row is its zone, so rows cannot be moved without giving the zones another look.
// Where a ground picture comes a second time, the row ends with one more colour.
static constexpr MapCountry mapCountries[] = {
    {"txt_land_0", "map_mesa", {"map_crystals", "map_rocks", "map_crystals"}, "enemy_shard_kite", 0x2fe0d0, 0x9ff4ff, 90},
    {"txt_land_1", "map_fen", {"map_pods", "map_pods", "map_rocks"}, "enemy_hive_moth", 0x4dffb0, 0xc8ffb0, 60},
    {"txt_land_2", "map_dune", {"map_horn", "map_sandstone", "map_horn"}, "enemy_rust_nipper", 0xffc060, 0xffdc9c, 10},
    {"txt_land_3", "map_city", {"map_house", "map_house", "map_mast"}, "enemy_iron_dart", 0xffc05a, 0xffe0a0, 0},
    {"txt_land_4", "map_canopy", {"map_palm", "map_palm", "map_rocks"}, "enemy_hive_beetle", 0x6dff8a, 0xd8ffb0, 80},
    {"txt_land_5", "map_foundry", {"map_crucible", "map_mast", "map_crucible"}, "enemy_rust_drill", 0xff7a1c, 0xffb04a, 90},
    {"txt_land_6", "map_reef", {"map_rocks", "map_crystals", "map_mast"}, "enemy_iron_dart", 0x9458ff, 0xd8c8ff, -90},
    {"txt_land_7", "map_cinder", {"map_vent", "map_thorns", "map_vent"}, "enemy_rust_crab", 0xff7a1c, 0xffb04a, 80},
    {"txt_land_8", "map_shoal", {"map_coral", "map_anemones", "map_coral"}, "enemy_hive_jelly", 0xff7ab0, 0xbff4ff, 90},
    {"txt_land_9", "map_temple", {"map_pyramid", "map_pyramid", "map_crystals"}, "enemy_shard_prism", 0xffe08a, 0xfff0c0, 0},
    {"txt_land_10", "map_frost", {"map_ice", "map_ice", "map_rocks"}, "enemy_shard_prism", 0x8fe8ff, 0xffffff, -100},
    {"txt_land_11", "map_keep", {"map_turret", "map_turret", "map_rocks"}, "enemy_shard_kite", 0xd0b0ff, 0xffffff, 10},
    {"txt_land_12", "map_clock", {"map_gear", "map_gear", "map_mast"}, "enemy_rust_saw", 0xffc060, 0xffe0b0, 0},
    {"txt_land_13", "map_floe", {"map_iceberg", "map_ice", "map_iceberg"}, "enemy_shard_comet", 0x8fe8ff, 0xffffff, -80},
    {"txt_land_14", "map_comb", {"map_nest", "map_thorns", "map_nest"}, "enemy_hive_wasp", 0xff5ae0, 0xffa8f4, 90},
    {"txt_land_15", "map_geode", {"map_needles", "map_crystals", "map_needles"}, "enemy_shard_cluster", 0xb07aff, 0xe8d0ff, -90},
    {"txt_land_16", "map_fleet", {"map_wreck", "map_wreck", "map_horn"}, "enemy_iron_magpie", 0x8fd0c8, 0xc8e8e0, 0},
    {"txt_land_17", "map_deck", {"map_mast", "map_mast", "map_crystals"}, "enemy_iron_warden", 0x2fe0ff, 0x8ff4ff, 0},
    {"txt_land_18", "map_storm", {"map_basalt", "map_basalt", "map_rocks"}, "enemy_hive_jelly", 0x6fd0ff, 0xd0f4ff, -110},
    {"txt_land_19", "map_city", {"map_house", "map_mast", "map_house"}, "enemy_iron_lancer", 0x5fa0ff, 0xb0d0ff, 0, 0xa8c0ff},
    {"txt_land_20", "map_serpent", {"map_thorns", "map_rocks", "map_palm"}, "enemy_hive_spitter", 0xff9a8a, 0xffd8c8, 40},
    {"txt_land_21", "map_temple", {"map_pyramid", "map_turret", "map_pyramid"}, "enemy_shard_kite", 0xc07aff, 0xf0d0ff, 0, 0xd8b4ff},
    {"txt_land_22", "map_shoal", {"map_anemones", "map_coral", "map_wreck"}, "enemy_hive_queen", 0x4dc8ff, 0x9fd8ff, 90, 0x90a4e0},
    {"txt_land_23", "map_keep", {"map_turret", "map_gear", "map_turret"}, "enemy_iron_gunship", 0xffd06a, 0xfff0c8, 10, 0xffe0b0},
    {"txt_land_24", "map_clock", {"map_gear", "map_coral", "map_house"}, "enemy_rust_marshal", 0xff7ae0, 0xffd0f8, 60, 0xe8a8ff},
};
static constexpr int countryCount = int(std::size(mapCountries));

// Zones past the table get its last row, which the land beyond the final gate relies on. The zone
// must not be negative.
const MapCountry& MapPlan::CountryOf(int zone) { return mapCountries[std::min(zone, countryCount - 1)]; }

// Draws numbers from a seed. The sequence of minstd_rand is fixed by the C++ standard, and the
// scaling is done by hand because the library's distributions may differ between platforms. Each
// call moves the sequence on, so an added or dropped call shifts whatever is drawn after it.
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
    // One past the last stage to be placed. If the campaign ends at stage 249, end is 251 and
    // stage 250 is placed too; a chapter that ends at 99 stops there.
    const int end = last + (last == Stage_Datas::MAX_STAGE_INDEX ? 2 : 1);  // one more hints at what is still to come
    MapLot lot(7 + chapter);
    float height = 0, ground = -beyondEnds;
    for (int stage = first; stage < end; ++stage) {
        const int place = stage % 10;
        if (stage > first) height += lot.Between(2.4f, 2.62f);
        if (place == 5) height += 0.5f;  // whom one has just met there is tall
        // Even stages stand right, odd ones left. What is drawn above 2.5 is cut to 2.5, so about
        // a quarter of them stand at the very edge.
        const float aside = std::min(lot.Between(1.5f, 2.85f), 2.5f), side = stage % 2 ? -1 : 1;
        stages.push_back({side * aside, height});
        // Further out on the same side: 2.5 becomes 4.45, still inside the half width of 5.4.
        // Branches are numbered by their order in this list, so they must be added as the stages
        // rise.
        if (Stage_Datas::GetIndexBranchFromStageIndex(stage) >= 0) branches.push_back(stages.back() + Vec2{side * 1.95f, lot.Between(-0.2f, 0.4f)});
        if (place != 9) continue;
        gates.push_back({0, height + belowGate});
        const float wall = gates.back().y - 1.2f;
        grounds.push_back({ground, wall, stage / 10});
        ground = wall;
        // 6.5 here and the usual step of 2.4 to 2.62 in the next round put the next stage 8.9 to
        // 9.12 above this one. The 2.5 taken off makes up for that step.
        height += belowGate + aboveGate - 2.5f;
    }
    // The land behind the last gate, so there is always one more land than gates. Its zone is the
    // next chapter's first, or one past the table at the end of the campaign.
    grounds.push_back({ground, ground + beyondEnds, end / 10});
    AddRoads();
    for (const Ground& each : grounds) AddSceneries(each);
}

// It swings round the stages and leads straight through the gates.
void MapPlan::AddRoads() {
    constexpr float swing = 0.16f;
    // Each curve looks one corner back and one ahead. An extra corner below the first stage and
    // the last one doubled give the outermost curves something to look at.
    std::vector<Vec2> corners = {stages[0] - Vec2{0, 3}};
    std::vector<size_t> stageCorners;
    for (size_t i = 0; i < stages.size(); ++i) {
        stageCorners.push_back(corners.size());
        corners.push_back(stages[i]);
        // Two corners at the middle, below and above the gate, pull the road between the towers.
        // The index counts from the chapter's start, so this fits the gates only if chapters begin
        // at a multiple of ten.
        if (i % 10 == 9) corners.insert(corners.end(), {gates[i / 10] - Vec2{0, 2.3f}, gates[i / 10] + Vec2{0, 1.6f}});
    }
    corners.push_back(corners.back());
    for (size_t i = 0; i + 1 < stages.size(); ++i) {
        std::vector<Vec2> curve = {stages[i]};
        for (size_t from = stageCorners[i], to = from + 1; from < stageCorners[i + 1]; from = to++) {
            // The road leaves a corner in the direction from the one before to the one after, so
            // neighbouring pieces join smoothly. With corners (2, 0), (-2, 2.5) and (2, 5) it
            // leaves the second straight up, towards (-2, 3.3).
            const Vec2 leaving = corners[to] - corners[from - 1], arriving = corners[to + 1] - corners[from];
            // A curve is its start and three points for each piece: 4 points between plain stages,
            // 10 across a gate. Road i leads from stage i to i + 1.
            curve.insert(curve.end(), {corners[from] + leaving * swing, corners[to] - arriving * swing, corners[to]});
        }
        roads.push_back(FlightPath::Bezier(curve));
    }
}

static float DistanceTo(const FlightPath& road, Vec2 place) {
    float nearest = 1e9f;
    // Looks every half unit only, so the result can be slightly more than the true distance, never
    // less.
    for (float walked = 0; walked < road.Length(); walked += 0.5f) nearest = std::min(nearest, Distance(road.At(walked), place));
    return nearest;
}

void MapPlan::AddSceneries(const Ground& ground) {
    MapLot lot(100 + ground.zone);
    const MapCountry& country = CountryOf(ground.zone);
    for (int attempt = 0; attempt < 90; ++attempt) {
        // Place and size are drawn before the test, so a refused attempt uses up as many numbers
        // as an accepted one and the later attempts keep theirs.
        const Vec2 place{lot.Between(-7, 7), lot.Between(ground.from + 3, ground.to - 3)};
        const std::string_view picture = country.scenery[size_t(attempt) % std::size(country.scenery)];
        const float size = lot.Between(0.55f, 1);
        if (!IsFree(place)) continue;
        sceneries.push_back({place, picture, country.glow, size});
        if (sceneries.size() % 5) continue;
        // Finds the first stage at or above this height, which needs the stages to be sorted
        // upwards. With stages at 0, 2.5 and 5, a place at 3 gives 2. Above the last stage it
        // gives the number of stages.
        const auto ahead = std::ranges::lower_bound(stages, place.y, {}, &Vec2::y);
        patrols.push_back({place + Vec2{0, 1}, ground.zone, int(ahead - stages.begin())});
    }
}

bool MapPlan::IsFree(Vec2 place) const {
    const auto isFar = [&](float distance) { return [=](Vec2 other) { return Distance(other, place) > distance; }; };
    // The cheap tests come first. A road climbs at most 9.12, so one that begins more than 10
    // above or below is passed over without walking along it.
    return std::ranges::all_of(stages, isFar(2)) && std::ranges::all_of(branches, isFar(1.4f)) &&
           std::ranges::all_of(sceneries, isFar(2.5f), &Scenery::place) &&
           std::ranges::all_of(roads, [&](const FlightPath& road) { return std::fabs(road.At(0).y - place.y) > 10 || DistanceTo(road, place) > 1.25f; });
}

}  // namespace orbitfall
