#include "game/ui/screen/loading_tip_text.h"

#include "engine/store/store.h"
#include "engine/time/random.h"
#include "game/data/stages/stage_boss.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/language_manager.h"

namespace orbitfall {

// Later ones are of use only after the last lesson.
static int DrawTip(int count, int countForBeginners) { return Random::Int(0, Store::Get("TutSettings", 0) == 1 ? count : countForBeginners); }

int LoadingTipText::PickTip() {
    static Pref<int> firstWasShown{"FIRST_TIP_LOADING"}, known{"TIPS_KNOWN"};  // a bit for each
    const bool isFirst = firstWasShown == 0;
    const int drawn = DrawTip(6, 4), tip = isFirst ? 0 : drawn, bit = 1 << tip;
    imageTip->Show(isFirst);
    firstWasShown = 1;
    isNew = (known & bit) == 0;
    known = known | bit;
    return tip;
}

void LoadingTipText::Shown() {
    textTip->SetText(Say(Key("txt_tiploading_", PickTip())));
    const std::optional<StageBoss> waiting = isBossTheme ? StageBoss::Of(Stage_Datas::StageCurrent) : std::nullopt;
    if (waiting) boss->picture = &Pictures::Get(waiting->portrait);
    isNew = isNew || waiting;
    fxBoss->Show(waiting.has_value());
    allFriends->Show(!waiting);
}

void TipText::Shown() { node.Get<Label>()->SetText(Say(Key("txt_tip_", DrawTip(5, 2)))); }

}  // namespace orbitfall
