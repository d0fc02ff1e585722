// Which boss waits in which wave, and what it looks like. One list for pool, waves, map and boards.
#pragma once

#include <span>
#include <string>
#include <string_view>

namespace orbitfall {

struct BossWave {
    int wave, enemy;
    std::string_view figure;
    int name = -1;          // its number among the names; -1: it has none
    bool hasCoats = false;  // it wears other colours in other lands

    std::string NameKey() const;
    constexpr bool IsGreat() const { return wave >= FirstGreat; }

    static constexpr int First = 7001, FirstGreat = 9001;  // numbers of waves: mini-bosses, bosses
    static std::span<const BossWave> All();
    static const BossWave* OfEnemy(int enemy);  // none: it is no boss
    static const BossWave& Of(int wave);
};

}  // namespace orbitfall
