#include "game/data/stages/stage_boss.h"

#include "game/data/waves/map_get_datas.h"
#include "game/data/waves/wave_rows.h"

namespace orbitfall {

std::string FigureInStage(std::string_view figure, int stage) {
    const int coat = stage / 10 % 3;
    return std::string(figure) + (coat ? "_" + std::to_string(coat) : "");
}

std::optional<StageBoss> StageBoss::Of(int stage) {
    if (stage >= int(Map_Get_Datas::listMapDatas.size())) return {};
    const int wave = WaveRows::PlayedAs(Map_Get_Datas::listMapDatas[size_t(stage)].back());
    const std::string_view name = wave == 7008 ? "gravelmaw" : wave == 9002 ? "thresher" : wave == 9010 ? "ossuary" : "";
    if (name.empty()) return {};
    const std::string figure = FigureInStage(name, stage);
    return StageBoss{figure, "map_boss_" + figure};
}

}  // namespace orbitfall
