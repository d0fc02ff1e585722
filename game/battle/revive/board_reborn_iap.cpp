#include "game/battle/revive/board_reborn_iap.h"

#include <cmath>

#include "game/data/game_datas.h"
#include "game/data/grant.h"
#include "game/data/offers/gem_shop_rules.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/ui/rewards/bonus_effect.h"
#include "game/ui/rewards/iap_manager.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

void Board_Reborn_IAP::Shown() {
    textGems->SetText(std::to_string(int(GameDatas::Gems)));
    SetCells();
    ShowGroup(GemShopRules::IsCheckFirstSpecialPacks() ? 0 : GemShopRules::IsCheckSaleSpecialPacks() ? 1 : 2);
}

void Board_Reborn_IAP::SetCells() {
    const bool hasBonus = GemShopRules::IsFirstPurchase();
    const std::string bonus = hasBonus ? LanguageManager::GetText(GemShopRules::IsPaid ? "txt_bonus" : "txt_firstpurchase") : "";
    for (int i = 0; i < Packs; ++i) {
        Shop_Cell& cell = *allShopcells[size_t(i)];
        const int gems = allValues[size_t(i)], product = allIdProducts[size_t(i)];
        const std::string cost = Format("${0}", IAP_Manager::allCostProducts[size_t(product)]);
        cell.SetInfomations(i, std::to_string(gems), cost, bonus, {*this, &Board_Reborn_IAP::OnClickBuy});
        cell.SetVipPoint(IAP_Manager::GetVipPoint(product));
        cell.SetFirstPurchaseValue(hasBonus ? int(float(gems) * (GemShopRules::FirstPurchaseAmount() - 1)) : 0);
    }
}

void Board_Reborn_IAP::ShowGroup(int group) {
    shownGroup = group;
    for (int i = 0; i < int(allGroups.size()); ++i) allGroups[size_t(i)]->Show(i == group);
    header->Show(group < 2);
    if (group == 2) return;
    const GemShopRules::Special& special = GemShopRules::specials[size_t(group)];
    textCountSpecialQuantity->SetText(Format("{0}: {1}", LanguageManager::GetText("txt_specialpack_quantity"), special.Left()));
    CountDown(*textTimePurchaseLimit, [&special] { return special.SecondsLeft(); }, {*this, &Board_Reborn_IAP::Shown}).format =
        &MyLibrary::GetFullTimeStringNoChar;
}

void Board_Reborn_IAP::OnClickBuy(int cell) {
    indexPurchase = cell;
    IAP_Manager::Purchase(node, allIdProducts[size_t(cell)], {*this, &Board_Reborn_IAP::OnPurchased});
}

void Board_Reborn_IAP::OnPurchased(int idProduct, bool successed) {
    if (!successed) return;
    float gems = float(allValues[size_t(indexPurchase)]);
    const bool hasBonus = GemShopRules::IsFirstPurchase();
    if (hasBonus) gems *= GemShopRules::FirstPurchaseAmount();  // as promised: paying changes the factor
    GemShopRules::IsPaid = 1;
    if (hasBonus) GemShopRules::EndFirstPurchase();
    const int level = Grant({.Gems = int(gems), .VipPoint = IAP_Manager::GetVipPoint(idProduct)}).vipLevel;
    GemShopRules::specials[GemShopRules::IsHasFirstSpecialPacks() ? 0 : 1].CountPurchase();
    Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp::Gem, allShopcells[size_t(indexPurchase)]->textValues->node, &textGems->node);
    textGems->SetText(std::to_string(int(GameDatas::Gems)));
    SetCells();
    ShowGroup(shownGroup);
    if (level < 0) return OnPressedButtonExit();
    popupReachVip->ReachedVip(level, {*this, &Board_Reborn_IAP::CloseIfUsedUp});
}

void Board_Reborn_IAP::CloseIfUsedUp() {
    if (shownGroup == 2 || GemShopRules::specials[size_t(shownGroup)].Left() == 0) OnPressedButtonExit();
}

}  // namespace orbitfall
