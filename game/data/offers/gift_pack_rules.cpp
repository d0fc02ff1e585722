#include "game/data/offers/gift_pack_rules.h"

#include "game/data/game_mode.h"
#include "game/data/result/battle_result.h"
#include "game/data/stages/stage_datas.h"

namespace orbitfall {

GiftPackRules::Offer GiftPackRules::AfterBattle() {
    if (GameMode::playMode != PlayMode::Normal || Stage_Datas::IsBranch || !BattleResult::victory) return {};
    const int stage = BattleResult::stageIndex;
    const Offer boss{"Boards/Popup_Common/Pack_Spec (0)", std::string(Key("FirstKillBoss", stage))};
    if (stage >= indexUnlockDefeatBossPack && Stage_Datas::IsBossStage() && Store::Get(boss.key, 0) == 0) return boss;
    if (stage == 5 && !FirstShowBeginnerEndgame()) return {"Boards/Popup_Common/Pack_Spec (2)", "FirstShowBeginnerEndgame"};
    return {};
}

}  // namespace orbitfall
