#include "game/data/daily/battle_pass_rules.h"

#include "engine/store/store.h"
#include "game/framework/base/my_library.h"

namespace orbitfall {

bool BattlePassRules::IsTimeSpecExpired() {
    static constexpr const char* start = "TIME_RESET_BATTLEPASS";
    if (Store::Get(start, std::string()).empty()) MyLibrary::UpdateSystemTimeSaved(start);
    return MyLibrary::GetTotalSecondsTravelTime(start) >= timeToReset;
}

}  // namespace orbitfall
