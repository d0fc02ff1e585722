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

struct RankWorth {
    int before;                     // the next rank's first id
    int exp;
    float survival, arena, match;   // points before a wave's factor; 0: a single one
    int coins = 0;                  // 0: with luck
};
static constexpr RankWorth rankWorths[] = {
    {EnemyRank::Heavy, 6, 15, 9, 9},
    {EnemyRank::Guard, 10, 23, 25, 25},
    {EnemyRank::MiniBoss, 30, 85, 65, 65, 120},
    {EnemyRank::Carrier, 30, 230, 180, 350, 250},
    {EnemyRank::Boss, 30, 0, 6, 6},
    {EnemyRank::Boss + 1, 30, 0, 0, 0},
    {EnemyRank::End, 30, 500, 300, 350, 450},
};
static const RankWorth& WorthOf(int id) {
    static constexpr RankWorth none{0, 30, 0, 0, 0};
    const auto rank = std::ranges::find_if(rankWorths, [id](const RankWorth& row) { return id < row.before; });
    return rank == std::end(rankWorths) ? none : *rank;
}

struct WaveFactor {
    int last;
    float factor;
};
static float FactorAt(std::span<const WaveFactor> factors, int wave) {
    return std::ranges::find_if(factors, [wave](const WaveFactor& row) { return wave <= row.last; })->factor;
}

static int ScoreOf(float worth, float factor) { return worth == 0 ? 1 : int(std::nearbyint(double(factor * worth))); }

int Enemy_Data_Balance::GetBonusExp(int id) { return WorthOf(id).exp; }

int Enemy_Data_Balance::GetBonusCoin(int id) {
    if (id == 0) return Random::Int(2, 6);
    if (id > 90000) return 0;
    if (const int coins = EnemyKind::Of(id).coins) return coins;
    if (const int coins = WorthOf(id).coins; coins && id % 1000) return coins;
    const int before = int(11 * (1 + 0.1f * float(Stage_Datas::ModeCurrent)));
    return Random::Float(0, 100) <= 20 ? Random::Int(1, before) : 0;
}

int Enemy_Data_Balance::GetSurvivalScore(int id) {
    static constexpr WaveFactor waves[] = {{5, 6}, {14, 3}, {22, 1.1f}, {28, 0.5f}, {1 << 30, 0.2f}};
    const float worth = EnemyKind::Of(id).Is(EnemyKind::Precious) ? 40 : WorthOf(id).survival;
    return ScoreOf(worth, FactorAt(waves, EndlessWaves::indexWaveSurvival));
}

static float ArenaWaveFactor() {
    static constexpr WaveFactor waves[] = {{5, 5}, {14, 2}, {22, 1}, {28, 0.5f}, {1 << 30, 0.2f}};
    return FactorAt(waves, EndlessWaves::IndexWaveArena);
}

int Enemy_Data_Balance::GetArenaScore(int id, float timeLife) {
    return GameMode::playMode == PlayMode::PVP ? GetPVPPlayScore(id, timeLife) : GetArenaPlayScore(id, timeLife);
}

int Enemy_Data_Balance::GetArenaPlayScore(int id, float) { return ScoreOf(WorthOf(id).arena, ArenaWaveFactor()); }

// In a match the wave factor stays that of the arena's start: recorded opponents count on it.
int Enemy_Data_Balance::GetPVPPlayScore(int id, float timeLife) {
    struct Haste {
        float below, factor;
    };
    static constexpr Haste hastes[] = {{0.01f, 2.3f}, {0.1f, 2}, {0.56f, 1.8f}, {1.6f, 1.7f}, {2.8f, 1.6f},
                                       {4.2f, 1.5f},  {6, 1.4f}, {11, 1.3f},    {30, 1.2f},   {56, 1.1f}};
    const auto haste = std::ranges::find_if(hastes, [timeLife](const Haste& row) { return timeLife < row.below; });
    return ScoreOf(ArenaWaveFactor() * WorthOf(id).match, haste == std::end(hastes) ? 1 : haste->factor);
}

}  // namespace orbitfall
