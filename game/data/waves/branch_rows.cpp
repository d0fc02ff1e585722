#include "game/data/waves/branch_rows.h"

#include <algorithm>
#include <map>

#include "game/data/enemies/enemy_ids.h"
#include "game/data/waves/chase_rows.h"

namespace orbitfall {

// Draws groups out of a table, one after the other; always the same for a wave.
template <size_t N>
static void AddDrawn(std::vector<Release>& releases, const Release (&table)[N], uint32_t seed, float pause, float until) {
    const auto below = [&seed](uint32_t count) {
        seed = seed * 1664525 + 1013904223;
        return (seed >> 16) % count;
    };
    for (float at = 0.5f; at < until; at += pause) {
        Release release = table[below(N)];
        release.at = at;
        release.side = Side(below(2));
        release.shift = 0.6f * (float(below(5)) - 2);
        releases.push_back(release);
    }
}

namespace BranchTables {
using enum Figure;
using enum Side;
using E = Enemy;
static constexpr Release raiders[] = {    // want to ram the escorted ship
    {0, Wedge, E::Ram, 5, Left, 1.2f, 0, true}, {0, Column, E::Ram, 6, Left, 0.6f}, {0, Snake, E::Ram, 7, Left, 0.6f}, {0, Slant, E::Ram, 5, Left, 1.2f},
    {0, Stairs, E::Ram, 6, Left, 0.6f},         {0, Line, E::Ram, 5, Left, 1.5f, 0, true}};
// Ordinary waves, the easy ones first.
static constexpr int models[] = {2, 4, 6, 8, 11, 13, 15, 25, 94, 113};
}  // namespace BranchTables

WaveRow BranchRows::Get(Kind kind, int id) {
    using namespace BranchTables;
    constexpr float length = 31;
    if (kind == Evade) return {id, ChaseRows::Get(id).length, {}};  // nobody to fight
    static std::map<std::pair<int, int>, std::vector<Release>> known;
    const auto [found, isNew] = known.try_emplace({kind, id});
    std::vector<Release>& releases = found->second;
    if (!isNew) return {id, length, releases};

    const auto add = [&releases](float at, Figure figure, int what, float shift = 0) { releases.push_back({at, figure, what, 1, Left, 1, shift, true}); };
    if (kind == Protect) {
        AddDrawn(releases, raiders, uint32_t(id), 3.6f - 0.06f * float(id), length - 3);
    } else {
        const std::span<const Release> model = WaveRows::Get(models[std::clamp(id - 1, 0, 9)]).releases;
        for (size_t i = 0; i < model.size(); ++i)  // a hunt leaves time for its prey
            if (kind == Help || (i % 2 == 0 && model[i].figure != Guard)) releases.push_back(model[i]);
        if (kind == SpecialEnemies)
            for (const float at : {2.f, 15.f}) add(at, Prowl, E::Marshal);
        else
            for (const float at : {4.f, 13.f, 22.f}) add(at, Ground, E::SupplyCarrier, at < 10 ? -2.6f : at < 20 ? 2.6f : 0);
    }
    return {id, length, releases};
}

}  // namespace orbitfall
