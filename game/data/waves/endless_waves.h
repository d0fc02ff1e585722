#pragma once

namespace orbitfall {

// How far the endless battle is: the strength and the worth of enemies hang on it.
struct EndlessWaves {
    static inline int indexWaveSurvival = 0;                 // placed so far
    static inline int IndexWaveArena = 0, IndexWavePvP = 0;  // begun so far
    static int IndexWaveEndLess() { return indexWaveSurvival; }
    static void ForgetBattle() { indexWaveSurvival = IndexWaveArena = IndexWavePvP = 0; }
};

}  // namespace orbitfall
