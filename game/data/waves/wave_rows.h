// What the waves are made of: who comes, how many, when, and in which figure.
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/vectors.h"

namespace orbitfall {

// A way through the field, drawn for the left side.
enum class Figure {
    Loop, Snake, Arch, Column, Hook, Ring, Slash, Crossing, Fountain, Eight, Stairs, Spiral, Perch,  // one after the other
    Wedge, Line, Slant, Guard,                                                                       // side by side
    Watch, Prowl,                                                                                    // slowly, near the top
    Ground,                                                                                          // fixed to the terrain
    Boss,                                                                                            // comes in by itself
    Count
};
enum class Side { Left, Right, Both };

struct Release {
    float at;                  // seconds after the wave's beginning
    Figure figure;
    int enemy, count;          // by pool number; on each side
    Side side = Side::Left;
    float gap = 0.45f;         // seconds between two of them; side by side: their distance in units
    float shift = 0;           // sideways
    bool bringsItem = false;   // the last one does
};

struct WaveRow {
    int id;
    float length;  // in seconds, until the next one begins
    std::span<const Release> releases;
};

struct FigureRow {
    std::span<const Vec2> places;  // in the field
    enum Order { Chain, Abreast, Pinned, Placed } order;
    float delay = 0;  // side by side: how much later the outer ones come
};

class WaveRows {
public:
    static const FigureRow& Of(Figure figure);
    // By number. Those that nobody has composed yet are drawn by lot, always the same: the higher the number, the harder.
    static WaveRow Get(int id);
    // Another wave's number where a boss is still to come and one that exists fights in its place.
    static int PlayedAs(int id);

private:
    static const std::vector<Release>& Draw(int id);
};

}  // namespace orbitfall
