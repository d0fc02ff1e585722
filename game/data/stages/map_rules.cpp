#include "game/data/stages/map_rules.h"

#include <algorithm>

#include "engine/store/store.h"
#include "engine/time/random.h"
#include "game/data/game_datas.h"
#include "game/data/game_mode.h"
#include "game/data/offers/gift_pack_rules.h"
#include "game/data/stages/bonus_get_datas.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/my_library.h"
#include "game/online/line/ads_caller.h"

namespace orbitfall {

static constexpr const char *timeOfStart = "TIME_SPEC_INREREST", *timeOfEnd = "TIME_TO_READY_SPEC_INREREST";

// --- the gates

bool MapRules::IsGateSold(int gate) {
    return gate == Stage_Datas::ZoneUnlocked && gate >= 5 && gate <= 9 && GameDatas::StarCount < Stage_Datas::GetStarFotificationUnlock(gate);
}

Purchase MapRules::GatePack(int gate) {
    const auto& [coins, gems] = Bonus_Get_Datas::GetFortificationBonus(gate);
    return {.product = productOfGate, .pack = {.Gcoins = coins.number, .Gems = gems.number}, .deed = "Gate", .id = gate};
}

// The player stands in the new zone then, wherever he was in the old one.
void MapRules::OpenGate(int gate) {
    if (gate != Stage_Datas::ZoneUnlocked) return;
    const int target = std::max(Stage_Datas::StageTarget(), 10 * (gate + 1));
    Stage_Datas::ZoneUnlocked += 1;
    Stage_Datas::SetStageTarget(target);
    if (Stage_Datas::ZoneUnlocked >= GiftPackRules::zoneOfOffers) GiftPackRules::ActiveSpecPack(GiftPackRules::UnlockZone);
}

// --- the special offer

bool MapRules::IsSpecInrerestOver() { return ActivedSpecInrerest && SecondsLeft() < 0; }
double MapRules::SecondsLeft() { return timeToReset - MyLibrary::SecondsSince(timeOfStart); }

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
