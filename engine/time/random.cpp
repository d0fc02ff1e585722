#include "engine/time/random.h"

namespace orbitfall {

uint64_t Random::state = 0x853c49e6748fea9b;

void Random::Seed(uint64_t seed) {
    state = 0;
    Next();
    state += seed;
    Next();
}

// A 64-bit linear congruence, its upper bits folded and turned by the topmost ones.
uint32_t Random::Next() {
    const uint64_t old = state;
    state = old * 6364136223846793005u + 1442695040888963407u;
    const uint32_t folded = uint32_t(((old >> 18) ^ old) >> 27), turn = uint32_t(old >> 59);
    return folded >> turn | folded << (-turn & 31);
}

int Random::Int(int from, int before) {
    if (before <= from) return from;
    return int(from + int64_t(uint64_t(Next()) * uint64_t(int64_t(before) - from) >> 32));
}

float Random::Float(float from, float to) { return from + (to - from) * (float(Next() >> 8) / float(0xffffff)); }

}  // namespace orbitfall
