#include "game/home/stage/panel_over_drive.h"

#include "engine/draw/text_language.h"
#include "engine/store/store.h"
#include "game/battle/start_items/panel_items.h"
#include "game/data/data_tutorials.h"
#include "game/data/game_datas.h"
#include "game/data/grant.h"
#include "game/data/price.h"
#include "game/data/stages/stage_datas.h"
#include "game/data/tech/tech_datas.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/ways.h"

namespace orbitfall {

static constexpr SavedAmount hasHadOverDrive{"FocusBuyItem"};

bool Panel_OverDrive::IsIntroduced() { return DataTutorials::IndexTutorial() >= 4; }

void Panel_OverDrive::Shown() {
    content->Show(IsIntroduced());
    if (!content->IsShown()) return;
    Listen<EventID::GRUpdate>(*this, &Panel_OverDrive::OnResourceChanged);
    const bool isKnown = Tech_Datas::GetTechStatPoints(TechStat::Overdrive) > 0;
    parentBuyItems->Show(isKnown);
    parentUnlock->Show(!isKnown);
    const std::string stat = Format("<color=green>{0}</color>", UpperCase(Say("txt_techstat_label_4")));
    textUnlock->SetText(Say("txt_unlocklaser", stat));
    Refresh();
}

void Panel_OverDrive::OnResourceChanged(TypeResource changed) {
    if (changed == TypeResource::Gems) Refresh();
}

void Panel_OverDrive::Refresh() {
    const int most = Stage_Datas::GetMaxCountOverDrive(), stock = GameDatas::OverDrive;
    textOverDrive->SetText(Format("{0} {1}/{2}", Say("txt_overdrive"), std::min(stock, most), most));
    Item_Slot::ShowNumber(*boxNumberRenderer, *textPowerCount, stock);
    price->SetPrice({.Gems = hasHadOverDrive ? Stage_Datas::CostOverDrive : 0});
    efxFocusButton.Show(!hasHadOverDrive && Store::Get("TUT_MAIN_SKILL", 0) == 1, price->node, {0, 0, -0.1});
}

void Panel_OverDrive::OnPressedButtonBuyPowerUp() {
    if (!Pay(price->price)) return;
    Grant({.Overdrive = 1});
    hasHadOverDrive = 1;
    Refresh();
}

void Panel_OverDrive::OnPressedButtonUpgrade() {
    Store::Set("TECH_STATBASIC_CURRENT", TechStat::Overdrive);
    LabWay::Open();
}

}  // namespace orbitfall
