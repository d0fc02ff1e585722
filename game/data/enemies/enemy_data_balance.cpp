#include "game/data/enemies/enemy_data_balance.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "engine/time/random.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/data/game_mode.h"
#include "game/data/stages/stage_datas.h"
#include "game/data/waves/endless_waves.h"

namespace orbitfall {

struct ScoreStep {
    int last;
    float value;
};
static float ScoreAt(std::span<const ScoreStep> steps, int number) {
    for (const ScoreStep& step : steps)
        if (number <= step.last) return step.value;
    return 0;
}

static int ScoreOf(float score) { return int(std::nearbyint(double(score))); }

int Enemy_Data_Balance::GetBonusCoin(int id) {
    if (id == 0) return Random::Int(2, 6);
    if (id > 90000) return 0;
    if (const int coins = EnemyKind::Of(id).coins) return coins;
    const int rank = id / 1000 * 1000;
    if (rank == EnemyRank::Guard && id > rank) return 120;
    if (rank == EnemyRank::MiniBoss && id > rank) return 250;
    if (rank == EnemyRank::Boss && id > rank) return 450;
    const int before = int(11 * (1 + 0.1f * float(Stage_Datas::ModeCurrent)));
    return Random::Float(0, 100) <= 20 ? Random::Int(1, before) : 0;
}

int Enemy_Data_Balance::GetSurvivalScore(int id) {
    static constexpr ScoreStep waves[] = {{5, 6}, {14, 3}, {22, 1.1f}, {28, 0.5f}, {1 << 30, 0.2f}};
    static constexpr ScoreStep kinds[] = {{30999, 15}, {35999, 23}, {36999, 85}, {37999, 230}, {39000, 0}, {39999, 500}};
    const float worth = EnemyKind::Of(id).Is(EnemyKind::Precious) ? 40 : ScoreAt(kinds, id);
    return worth == 0 ? 1 : ScoreOf(ScoreAt(waves, EndlessWaves::indexWaveSurvival) * worth);
}

static float ArenaWaveFactor() {
    static constexpr ScoreStep waves[] = {{5, 5}, {14, 2}, {22, 1}, {28, 0.5f}, {1 << 30, 0.2f}};
    return ScoreAt(waves, EndlessWaves::IndexWaveArena);
}

int Enemy_Data_Balance::GetArenaScore(int id, float timeLife) {
    return GameMode::playMode == PlayMode::PVP ? GetPVPPlayScore(id, timeLife) : GetArenaPlayScore(id, timeLife);
}

int Enemy_Data_Balance::GetArenaPlayScore(int id, float) {
    static constexpr ScoreStep kinds[] = {{30999, 9}, {35999, 25}, {36999, 65}, {37999, 180}, {38999, 6}, {39000, 0}, {39999, 300}};
    const float worth = ScoreAt(kinds, id);
    return worth == 0 ? 1 : ScoreOf(ArenaWaveFactor() * worth);
}

// In a match the wave factor stays that of the arena's start: recorded opponents count on it.
int Enemy_Data_Balance::GetPVPPlayScore(int id, float timeLife) {
    static constexpr ScoreStep kinds[] = {{30999, 9}, {35999, 25}, {36999, 65}, {37999, 350}, {38999, 6}, {39000, 0}, {39999, 350}};
    struct Haste {
        float below, factor;
    };
    static constexpr Haste hastes[] = {{0.01f, 2.3f}, {0.1f, 2}, {0.56f, 1.8f}, {1.6f, 1.7f}, {2.8f, 1.6f},
                                       {4.2f, 1.5f},  {6, 1.4f}, {11, 1.3f},    {30, 1.2f},   {56, 1.1f}};
    const float worth = ScoreAt(kinds, id);
    if (worth == 0) return 1;
    const Haste* haste = std::find_if(std::begin(hastes), std::end(hastes), [&](const Haste& h) { return timeLife < h.below; });
    return ScoreOf(ArenaWaveFactor() * worth * (haste == std::end(hastes) ? 1 : haste->factor));
}

}  // namespace orbitfall
