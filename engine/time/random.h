#pragma once

#include <cstddef>
#include <cstdint>
#include <iterator>
#include <utility>

namespace orbitfall {

// The one source of chance in the game; the same seed gives the same game on every machine.
class Random {
public:
    static void Seed(uint64_t seed);
    static int Int(int from, int before);       // the upper end excluded; `from` if there is nothing between
    static float Float(float from, float to);   // both ends included
    template <class List>
    static auto& Pick(List&& list) { return list[size_t(Int(0, int(std::size(list))))]; }
    template <class List>
    static void Shuffle(List& list) {
        for (size_t left = std::size(list); left > 1; --left) std::swap(list[left - 1], list[size_t(Int(0, int(left)))]);
    }

private:
    static uint32_t Next();
    static uint64_t state;
};

}  // namespace orbitfall
