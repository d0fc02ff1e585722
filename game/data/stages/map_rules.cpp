#include "engine/store/store.h"
#include "engine/time/random.h"
#include "game/data/game_datas.h"
#include "game/data/game_mode.h"
#include "game/data/stages/map_rules.h"
#include "game/framework/base/my_library.h"
#include "game/online/line/ads_caller.h"

namespace orbitfall {

static constexpr const char *timeOfStart = "TIME_SPEC_INREREST", *timeOfEnd = "TIME_TO_READY_SPEC_INREREST";

bool MapRules::IsSpecInrerestOver() { return ActivedSpecInrerest && SecondsLeft() < 0; }
double MapRules::SecondsLeft() { return timeToReset - MyLibrary::GetTotalSecondsTravelTime(timeOfStart); }

Shop_Pack MapRules::BonusOf(int inrerest) {
    switch (inrerest) {
        case MoreCoins: return {.Gcoins = 1000};
        case MoreWingCoins: return {.WingCoins = 6};
        case MoreGems: return {.Gems = 10};
        case MoreDroneExp: return {.DroneExp = 3000};
        case MoreDroneCards: return {.DroneCards = 5};
        case MoreShipCards: return {.PlayerCards = 5};
        default: return {};
    }
}

void MapRules::ActiveSpecInrerest() {
    ActivedSpecInrerest = 1;
    MyLibrary::UpdateSystemTimeSaved(timeOfStart);
}

void MapRules::ResetSpecInrerest() {
    ReadySpecInrerest = ActivedSpecInrerest = IndexSpecInrerest = 0;
    MyLibrary::UpdateSystemTimeSaved(timeOfEnd);
}

bool MapRules::IsCanActiveSpecInrerest() { return ReadySpecInrerest && AdsCaller::IsRewardedVideoReady(); }

int MapRules::GetSpecIndexRandom() {
    static constexpr SavedAmount count{"CountGetSpecIndexRandom"};
    if (count > 2) return Random::Int(GameDatas::IsProVersion() ? MoreCoins : FreeReborn, MoreShipCards + 1);
    count += 1;
    return MoreGems;
}

bool MapRules::IsModeOfEvent() {
    return GameMode::playMode == PlayMode::Normal || GameMode::playMode == PlayMode::Challange || GameMode::playMode == PlayMode::PVP;
}

bool MapRules::IsUnlockedEventAbility() { return Store::Get("UNLOCK_EVENT_ABILITY", 0) == 1; }
bool MapRules::IsBattlePassProUnlocked() { return Store::Get("Unlock_BattlePass2", 0) == 1; }

}  // namespace orbitfall
