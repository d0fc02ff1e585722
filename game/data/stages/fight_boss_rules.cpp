#include "game/data/stages/fight_boss_rules.h"

#include <algorithm>

#include "game/data/stages/stage_datas.h"
#include "game/data/waves/map_get_datas.h"

namespace orbitfall {

// By place in the list.
static constexpr int bossPowers[] = {500'000,    1'200'000,  2'000'000,  3'000'000,  5'000'000,  8'000'000,  10'000'000, 15'000'000,
                                     2'000'000,  25'000'000, 3'000'000,  35'000'000, 40'000'000, 45'000'000, 50'000'000, 55'000'000,
                                     60'000'000, 65'000'000, 70'000'000, 75'000'000, 80'000'000, 85'000'000};

bool FightBossRules::HasFight(int boss) {
    const auto& fights = Map_Get_Datas::listMapFightBossDatas;
    return boss >= 0 && boss < int(fights.size()) && !fights[size_t(boss)].empty();
}

const std::vector<int>& FightBossRules::Bosses() {
    static const std::vector<int> bosses = [] {
        std::vector<int> found;
        for (int boss = 0; boss < int(Map_Get_Datas::listMapFightBossDatas.size()); ++boss)
            if (HasFight(boss)) found.push_back(boss);
        return found;
    }();
    return bosses;
}

bool FightBossRules::IsUnlocked(int boss) { return HasFight(boss) && Stage_Datas::GetStarStageMaster(StageOf(boss), 0) > 0; }

int FightBossRules::LastUnlocked() {
    const auto last = std::find_if(Bosses().rbegin(), Bosses().rend(), &IsUnlocked);
    return last == Bosses().rend() ? 0 : *last;
}

int FightBossRules::GetPower(int boss) { return bossPowers[std::ranges::find(Bosses(), boss) - Bosses().begin()]; }

}  // namespace orbitfall
