#include "game/data/waves/boss_waves.h"

#include <algorithm>
#include <cassert>

#include "game/data/enemies/enemy_ids.h"

namespace orbitfall {

static constexpr BossWave bossWaves[] = {
    {7001, Enemy::MiniBoss1, "wick"},
    {7002, Enemy::MiniBoss2, "chatter"},
    {7003, Enemy::MiniBoss3, "gimlet"},
    {7004, Enemy::MiniBoss4, "vermin"},
    {7005, Enemy::MiniBoss5, "canter"},
    {7006, Enemy::MiniBoss6, "clutch"},
    {7007, Enemy::MiniBoss7, "gravelmaw_1"},
    {7008, Enemy::MiniBoss8, "gravelmaw", -1, true},
    {7009, Enemy::MiniBoss9, "clinker"},
    {7010, Enemy::MiniBoss10, "squall"},
    {7011, Enemy::MiniBoss11, "motley"},
    {7012, Enemy::MiniBoss17, "kitling"},
    {7013, Enemy::MiniBoss13, "wane"},
    {7014, Enemy::MiniBoss14, "matron", 14},
    {7015, Enemy::MiniBoss15, "deluge"},
    {7016, Enemy::MiniBoss16, "caliper"},
    {7017, Enemy::MiniBoss12, "toll"},
    {7018, Enemy::MiniBoss18, "sibilant_young"},
    {7019, Enemy::MiniBoss19, "pounce"},
    {7020, Enemy::MiniBoss20, "croak"},
    {7021, Enemy::MiniBoss21, "grist"},
    {7022, Enemy::MiniBoss22, "brazen"},
    {9002, Enemy::Boss1, "thresher", 0, true},
    {9003, Enemy::Boss3, "yawn", 1},
    {9004, Enemy::Boss4, "sibilant", 2},
    {9005, Enemy::Boss5, "ambush", 3},
    {9006, Enemy::Boss6, "mouser", 5},
    {9007, Enemy::Boss7, "roost", 4},
    {9008, Enemy::Boss8, "orrery", 6},
    {9009, Enemy::Boss9, "caldera", 7},
    {9010, Enemy::Boss10, "ossuary", 12, true},
    {9011, Enemy::Boss11, "gullet", 8},
    {9012, Enemy::Boss12, "solstice", 9},
    {9013, Enemy::Boss13, "sleet", 10},
    {9014, Enemy::Boss14, "chafer", 11},
    {9017, Enemy::Boss17, "vesper", 15},
    {9018, Enemy::Boss18, "scald", 16},
    {9019, Enemy::Boss19, "curfew", 19},
    {9020, Enemy::Boss20, "bodkin", 20},
    {9021, Enemy::Boss21, "pavane", 18},
    {9022, Enemy::Boss22, "fathom", 13},
    {9023, Enemy::Boss23, "dirge", 17},
    {9024, Enemy::Boss15, "sleight", 21},
};
static_assert(std::ranges::is_sorted(bossWaves, {}, &BossWave::wave));
static_assert(std::ranges::all_of(bossWaves, [](const BossWave& boss) { return !boss.IsGreat() || boss.name >= 0; }));

std::string BossWave::NameKey() const {
    return name < 0 ? "txt_miniboss" : "txt_boss_name_" + std::to_string(name);
}

std::span<const BossWave> BossWave::All() { return bossWaves; }

const BossWave* BossWave::OfEnemy(int enemy) {
    const auto found = std::ranges::find(bossWaves, enemy, &BossWave::enemy);
    return found == std::end(bossWaves) ? nullptr : found;
}

const BossWave& BossWave::Of(int wave) {
    const auto found = std::ranges::find(bossWaves, wave, &BossWave::wave);
    assert(found != std::end(bossWaves) && "no boss waits in this wave");
    return *found;
}

}  // namespace orbitfall
