#include "game/meta/hangar/items/board_items.h"

#include "engine/draw/text_language.h"
#include "game/data/game_datas.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/ui/language_text.h"
#include "game/ui/rewards/bonus_effect.h"
#include "game/ui/ways.h"

namespace orbitfall {

void Tab_Item::UpdateStatInfo() {
    for (int stat = 0; stat < 5; ++stat) {
        const StatCell& step = steps[size_t(stat)];
        const int points = ItemRules::GetStatPoints(index, stat);
        const bool isNext = stat == 0 || ItemRules::GetStatPoints(index, stat - 1) > 0;
        step.slot->picture = &Pictures::Get(points ? "ui_slot_a" : isNext ? "ui_slot_c" : "ui_slot_none");
        step.icon->look.grey = !points && !isNext;
        step.icon->look.tint.a = points ? 1 : isNext ? 0.92f : 0.5f;
        if (step.link) step.link->look.tint = points ? Colour(0x398bf3u) : isNext ? Colour(0x5c57b8u) : Colour(0x2e2a74u);
        const int grade = ItemRules::GetGrade(index, stat);
        if (step.points) step.points->count = float(ItemRules::GetPips(index, stat));
        step.level->node.Parent()->Show(grade > 0);
        step.level->SetText(LevelText(grade + 1));
    }
}

void Board_Items::Created() { Listen<EventID::CloseBoard>(*this, &Board_Items::OnDisplayStatInfo); }  // the VIP level may be a new one

void Board_Items::Shown() {
    for (const Own<Tab_Item>& tab : allTabs) tab->UpdateStatInfo();
    if (!std::exchange(isNew, false)) return OnSelectStat(currentTab * 5 + currentStatIndex);
    const int steps = int(items.size()) * 5;
    int first = 0;
    while (first < steps && NextOfStep(first) != Next::Point) ++first;
    OnSelectStat(first % steps);
}

void Board_Items::OnPressedButtonBack() {
    isNew = true;
    Post<EventID::OpenBoard>({BoardID::BoardHome, LoadBoardMode::Single});
}

void Board_Items::OnPressedButtonWingCoins() {
    popupNotice->SetPopup(Say("txt_header_morewingcoins"), Say("txt_info_morewingcoins"));
}

void Board_Items::OnPressedButtonDroid(int id) {
    DroidsWay::idDroid = id;
    Post<EventID::OpenBoard>({BoardID::BoardDroids, LoadBoardMode::Single});
}

void Board_Items::OnSelectStat(int tabAndStat) {
    currentTab = tabAndStat / 5;
    currentStatIndex = tabAndStat % 5;
    const Sprite& slot = *allTabs[size_t(currentTab)]->steps[size_t(currentStatIndex)].slot;
    selectObject->PutUnder(slot.node, {0, 0, 0.04f});
    OnDisplayStatInfo();
}

void Board_Items::OnPressedButtonWhy() {
    const Next next = NextOfStep(currentTab * 5 + currentStatIndex);
    if (next == Next::Vip) return VipWay::Open();
    for (int before = currentStatIndex - 1; next == Next::Order && before >= 0; --before)
        if (NextOfStep(currentTab * 5 + before) != Next::Order) return OnSelectStat(currentTab * 5 + before);
}

void Board_Items::OnDisplayStatInfo() {
    const int item = items[size_t(currentTab)], stat = currentStatIndex, had = GetStatPoints(item, stat);
    CountNumber(*textWingCoins, GameDatas::WingCoins);
    iconStatRenderer->picture = &Pictures::Get("icon_item_" + std::to_string(item) + "_" + std::to_string(stat));
    textStatName->SetText(UpperCase(GetItemName(item)));
    textStatLevel->SetText(Format("{0} {1}", Say("txt_level"), MyLibrary::ToRoman(stat + 1)));
    textStatInfo->SetText(GetItemInfo(item, stat));
    points->node.Show(IsGraded(item, stat));
    points->count = float(GetPips(item, stat));
    textPoints->SetText(IsGraded(item, stat) ? Format("{0}/5", GetPips(item, stat)) : "");

    const Next next = NextOf(item, stat);
    btnUpgrade->Show(next == Next::Point);
    textComplete->node.Parent()->Show(next != Next::Point);
    textComplete->look.tint = next == Next::Nothing ? Colour(0x92d62fu) : White;
    textComplete->SetText(next == Next::Nothing ? Say("txt_completed")
                          : next == Next::Order ? Say("txt_unlocklevelsinorder")
                                                : Format("<sprite=icon_lock> {0} {1}", Say("txt_unlockatvip"),
                                                         MyLibrary::ToRoman(GetVipUnlock(currentTab, stat))));
    price->SetPrice({.WingCoins = GetCostUpgrade(item, stat, had)}, UpperCase(Say("txt_upgrade")));
}

void Board_Items::OnPressedButtonStatUpgrade() {
    if (!Buy(items[size_t(currentTab)], currentStatIndex)) return;
    AudioManager::PlayOneShot(AllClipName::Sfx_CollectPower);
    Tab_Item& tab = *allTabs[size_t(currentTab)];
    tab.UpdateStatInfo();
    Node& step = tab.steps[size_t(currentStatIndex)].slot->node;
    step.Get<Clips>()->Play("Grow");
    Sub_EfxGcoinExp::Spend(TypeEfxGcoinExp::EventCoin1, step, &textWingCoins->node);
    OnDisplayStatInfo();
}

}  // namespace orbitfall
