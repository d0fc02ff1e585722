#include "game/data/stages/stage_boss.h"

#include <algorithm>

#include "game/data/stages/fight_boss_rules.h"
#include "game/data/waves/boss_waves.h"
#include "game/data/waves/map_get_datas.h"

namespace orbitfall {

std::string FigureInStage(std::string_view figure, int stage) {
    const auto boss = std::ranges::find(BossWave::All(), figure, &BossWave::figure);
    const int coat = boss != BossWave::All().end() && boss->hasCoats ? stage / 10 % 3 : 0;
    return std::string(figure) + (coat ? "_" + std::to_string(coat) : "");
}

static StageBoss BossOfWave(int wave, int stage) {
    const BossWave& boss = BossWave::Of(wave);
    const std::string figure = FigureInStage(boss.figure, stage);
    return {figure, "map_boss_" + figure, boss.NameKey()};
}

std::optional<StageBoss> StageBoss::Of(int stage) {
    if (stage >= int(Map_Get_Datas::listMapDatas.size())) return {};
    const int wave = Map_Get_Datas::listMapDatas[size_t(stage)].back();
    if (wave < BossWave::First) return {};
    return BossOfWave(wave, stage);
}

StageBoss StageBoss::OfFight(int boss) { return BossOfWave(Map_Get_Datas::listIdBosses[size_t(boss)], FightBossRules::StageOf(boss)); }

}  // namespace orbitfall
