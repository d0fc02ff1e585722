#include "game/data/stages/stage_boss.h"

#include <algorithm>

#include "game/data/waves/boss_waves.h"
#include "game/data/waves/map_get_datas.h"

namespace orbitfall {

std::string FigureInStage(std::string_view figure, int stage) {
    const auto boss = std::ranges::find(BossWave::All(), figure, &BossWave::figure);
    const int coat = boss != BossWave::All().end() && boss->hasCoats ? stage / 10 % 3 : 0;
    return std::string(figure) + (coat ? "_" + std::to_string(coat) : "");
}

std::optional<StageBoss> StageBoss::Of(int stage) {
    if (stage >= int(Map_Get_Datas::listMapDatas.size())) return {};
    const int wave = Map_Get_Datas::listMapDatas[size_t(stage)].back();
    if (wave < BossWave::First) return {};
    const std::string figure = FigureInStage(BossWave::Of(wave).figure, stage);
    return StageBoss{figure, "map_boss_" + figure};
}

}  // namespace orbitfall
