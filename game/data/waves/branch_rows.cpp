#include "game/data/waves/branch_rows.h"

#include <algorithm>
#include <map>

#include "game/data/enemies/enemy_ids.h"
#include "game/data/waves/chase_rows.h"

namespace orbitfall {

// Each table tells half a wave. The other half is the same one mirrored, or another one.
namespace BranchTables {
using enum Figure;
using enum Side;
using E = Enemy;

static constexpr Release Shape(float at, int count, int who, Figure shape, Leave leave = Leave::AsUsual) {
    return {.at = at, .figure = shape, .enemy = who, .count = count, .leave = leave};
}
static constexpr Release Chain(float at, int count, int who, Figure way, Side side = Both, float gap = 0.45f) {
    return {.at = at, .figure = way, .enemy = who, .count = count, .side = side, .gap = gap};
}
static constexpr Release Carrier(float at, float x) {
    return {.at = at, .figure = Ground, .enemy = E::SupplyCarrier, .count = 1, .shift = x};
}
static constexpr Release Standing(float at, int count, int who) {
    const float gap = 9 / float(count);
    return {.at = at, .figure = Ground, .enemy = who, .count = count, .gap = gap, .shift = 0.5f * gap - 4.5f};
}

// --- escorts: nobody shoots, all want to ram the ship below

static constexpr Release pincers[] = {
    Shape(0, 12, E::Raider, Jaws, Leave::Fall), Chain(2, 6, E::Raider, Visit), Shape(4, 15, E::Dagger, Roof, Leave::Dive),
    Chain(7, 7, E::Raider, Lash), Shape(9, 14, E::Raider, Arrow, Leave::Dive), Chain(11, 7, E::Raider, Visit)};
static constexpr Release wake[] = {
    Chain(0, 6, E::Raider, Undertow), Shape(2, 12, E::Raider, Wings, Leave::Dive), Chain(5, 8, E::Dagger, Undertow, Left),
    Chain(7, 8, E::Dagger, Undertow, Right), Shape(9, 13, E::Raider, Crown, Leave::Fall), Chain(12, 7, E::Raider, Undertow)};
static constexpr Release shield[] = {
    Shape(0, 12, E::Raider, Hourglass, Leave::Dive), Chain(2, 7, E::Dagger, Switch), Chain(5, 5, E::Dagger, Wedge, Left, 1.1f),
    Shape(6, 12, E::Raider, Steps, Leave::Dive), Chain(9, 7, E::Dagger, Wedge, Left, 1), Chain(11, 8, E::Raider, Waist),
    Chain(13, 7, E::Dagger, Wedge, Left, 0.8f)};
static constexpr Release feint[] = {
    Chain(0, 10, E::Raider, Visit, Left), Chain(2.5f, 10, E::Raider, Lash, Left), Shape(5, 12, E::Raider, Sash, Leave::Dive),
    Chain(7, 10, E::Dagger, Visit, Left), Chain(10, 12, E::Dagger, Lash, Right, 0.3f), Chain(11.5f, 10, E::Raider, Visit, Right, 0.35f),
    Shape(13, 12, E::Raider, Arrow, Leave::Dive)};
static constexpr Release rings[] = {
    Shape(0, 14, E::Raider, Halo, Leave::Dive), Chain(2, 8, E::Husk, Moat), Shape(5, 14, E::Dagger, Halo, Leave::Dive),
    Chain(7.5f, 8, E::Raider, Clover, Left), Shape(10, 14, E::Raider, Cage, Leave::Dive), Chain(12, 8, E::Husk, Moat)};
static constexpr Release crossing[] = {
    Chain(0, 10, E::Raider, Gallery, Left), Chain(1.5f, 10, E::Raider, Gallery, Right), Shape(4, 13, E::Dagger, Teeth, Leave::Fall),
    Chain(7, 10, E::Raider, Bounce), Shape(9, 10, E::Raider, Keys, Leave::Fall), Chain(12, 10, E::Raider, Gallery)};
static constexpr Release seeds[] = {
    Chain(0, 12, E::Husk, Leaf), Chain(2.5f, 9, E::Husk, Wedge, Left, 1), Shape(4, 14, E::Raider, Brick, Leave::Fall),
    Chain(6, 12, E::Husk, Leaf), Chain(8, 9, E::Husk, Line, Left, 1), Chain(10, 12, E::Husk, Braid), Chain(13, 9, E::Husk, Wedge, Left, 1)};
static constexpr Release buoys[] = {
    Standing(0, 7, E::Buoy), Chain(1, 6, E::Raider, Visit), Standing(2.5f, 6, E::Buoy), Shape(4, 12, E::Raider, Lanes, Leave::Fall),
    Standing(6, 7, E::Buoy), Chain(7, 7, E::Dagger, Lash), Standing(8.5f, 6, E::Buoy), Shape(10, 13, E::Raider, Anchor, Leave::Dive),
    Standing(12, 7, E::Buoy)};

// --- hunts: one marshal each

static constexpr Release bodyguard[] = {
    Chain(0.5f, 1, E::Marshal, Prowl, Left), Shape(1, 14, E::Nipper, Halo), Chain(4, 6, E::Splinter, Moat), Shape(7, 12, E::Nipper, Halo),
    Chain(10, 6, E::Splinter, Visit)};
static constexpr Release runner[] = {
    Shape(0, 12, E::Nipper, Gate), Chain(2, 1, E::Marshal, Gallery, Left), Chain(3, 6, E::Splinter, Gallery, Left),
    Chain(5, 8, E::Nipper, Gallery, Right), Shape(9, 8, E::Crab, Wings), Chain(12, 7, E::Splinter, Lash)};
static constexpr Release impostor[] = {
    Chain(0, 1, E::Hauler, Watch, Right), Chain(1, 1, E::Marshal, Prowl, Left), Shape(2, 14, E::Nipper, Arrow),
    Chain(5, 7, E::Splinter, Braid), Chain(8, 1, E::Hauler, Watch), Shape(10, 12, E::Nipper, Brick, Leave::Part)};
static constexpr Release coward[] = {
    Chain(0, 1, E::Marshal, Prowl, Left), Chain(0.5f, 2, E::Bulwark, Guard, Left, 3), Chain(3, 7, E::Splinter, Leaf),
    Shape(5, 11, E::Nipper, Roof), Chain(10, 7, E::Splinter, Lash)};
static constexpr Release hunter[] = {
    Chain(0, 7, E::Splinter, Undertow), Chain(1, 1, E::Marshal, Prowl, Left), Shape(3, 12, E::Nipper, Lanes, Leave::Part),
    Chain(6, 7, E::Splinter, Swoop), Shape(10, 8, E::Crab, Jaws, Leave::Part)};
static constexpr Release duel[] = {
    Chain(1, 1, E::Marshal, Prowl, Left), Chain(1, 1, E::Marshal, Prowl, Right), Chain(4, 7, E::Splinter, Waist),
    Shape(8, 10, E::Nipper, Hourglass, Leave::Part), Chain(12, 7, E::Splinter, Moat)};

// --- supply runs

static constexpr Release openSky[] = {
    Shape(0, 14, E::Nipper, Arrow), Carrier(2, -2.6f), Chain(4, 7, E::Splinter, Braid), Shape(6, 13, E::Wasp, Teeth), Carrier(9, 2.6f),
    Chain(11, 7, E::Nipper, Leaf)};
static constexpr Release halves[] = {
    Shape(0, 12, E::Crab, Jaws), Carrier(1, 0), Chain(3, 7, E::Splinter, Lash), Shape(6, 12, E::Nipper, Wings), Carrier(8, 0),
    Chain(11, 6, E::Wasp, Visit)};
static constexpr Release ringed[] = {
    Carrier(0, 0), Shape(1, 14, E::Beetle, Halo), Chain(4, 7, E::Splinter, Moat), Carrier(7, -2), Shape(8, 14, E::Wasp, Halo),
    Chain(12, 7, E::Nipper, Clover, Left)};
static constexpr Release softly[] = {
    Standing(0, 5, E::Sleeper), Carrier(1.2f, -3), Standing(2.5f, 4, E::Sleeper), Chain(4, 7, E::Splinter, Lash),
    Standing(6, 5, E::Sleeper), Carrier(8, 3), Shape(9, 12, E::Nipper, Roof), Standing(12, 4, E::Sleeper)};
static constexpr Release rain[] = {
    Carrier(0.5f, -3.4f), Shape(1, 12, E::Nipper, Crown), Chain(4, 6, E::Comet, Column), Chain(7, 5, E::Comet, Wedge, Left, 1.5f),
    Carrier(8, 3.4f), Shape(9, 12, E::Wasp, Hourglass), Chain(12, 6, E::Comet, Column)};
static constexpr Release tide[] = {
    Carrier(0, -4.2f), Chain(1, 7, E::Splinter, Undertow), Shape(4, 12, E::Nipper, Anchor), Carrier(7, 4.2f),
    Chain(8, 7, E::Splinter, Undertow), Shape(11, 12, E::Crab, Steps)};

// --- which two halves make a wave

struct Halves {
    std::span<const Release> first, second;
};
static constexpr Halves escorts[] = {{pincers, pincers}, {wake, wake},         {shield, shield}, {feint, feint},   {rings, rings},
                                     {crossing, crossing}, {seeds, seeds},     {buoys, buoys},   {pincers, rings}, {feint, buoys}};
static constexpr Halves hunts[] = {{bodyguard, bodyguard}, {runner, runner}, {impostor, impostor}, {coward, coward},   {hunter, hunter},
                                   {duel, hunter},         {bodyguard, impostor}, {runner, hunter}, {coward, duel}, {hunter, bodyguard}};
static constexpr Halves supplyRuns[] = {{openSky, openSky}, {halves, halves}, {ringed, ringed}, {softly, softly}, {rain, rain},
                                        {tide, tide},       {openSky, softly}, {halves, rain},  {ringed, tide},   {ringed, rain}};
}  // namespace BranchTables

static void AddHalf(std::vector<Release>& releases, std::span<const Release> half, float from, bool isMirrored) {
    for (Release release : half) {
        release.at += from;
        if (isMirrored && release.side != Side::Both) release.side = release.side == Side::Left ? Side::Right : Side::Left;
        releases.push_back(release);
    }
}

WaveRow BranchRows::Get(Kind kind, int id) {
    using namespace BranchTables;
    if (kind == Evade) return {id, ChaseRows::Get(id).length, {}};  // nobody to fight
    constexpr float length = 31, half = 15.5f;
    static std::map<std::pair<int, int>, std::vector<Release>> known;
    const auto [found, isNew] = known.try_emplace({kind, id});
    std::vector<Release>& releases = found->second;
    if (isNew) {
        const std::span<const Halves> waves = kind == Protect ? escorts : kind == Help ? supplyRuns : hunts;
        const Halves& wave = waves[size_t(std::clamp(id, 1, int(waves.size())) - 1)];
        AddHalf(releases, wave.first, 0.3f, false);
        AddHalf(releases, wave.second, half, true);
        const auto isBearer = [](const Release& one) { return one.at > half && WaveRows::Of(one.figure).order == FigureRow::Gather; };
        if (const auto bearer = std::ranges::find_if(releases, isBearer); bearer != releases.end()) bearer->bringsItem = true;
    }
    return {id, length, releases};
}

}  // namespace orbitfall
