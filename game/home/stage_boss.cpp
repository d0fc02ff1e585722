#include "game/home/stage_boss.h"

#include <algorithm>

#include "game/waves/map_get_datas.h"
#include "game/waves/wave_rows.h"

namespace orbitfall {

static constexpr StageBoss stageBosses[] = {
    {7008, "gravelmaw", "map_boss_gravelmaw"}, {9002, "thresher", "map_boss_thresher"}, {9010, "ossuary", "map_boss_ossuary"}};

const StageBoss* StageBoss::Of(int stage) {
    if (stage >= int(Map_Get_Datas::listMapDatas.size())) return nullptr;
    const int wave = WaveRows::PlayedAs(Map_Get_Datas::listMapDatas[size_t(stage)].back());
    const auto boss = std::ranges::find(stageBosses, wave, &StageBoss::wave);
    return boss == std::end(stageBosses) ? nullptr : boss;
}

}  // namespace orbitfall
