#include "game/meta/shop/shop_goods.h"

#include "game/data/offers/coin_shop_rules.h"
#include "game/data/offers/gem_shop_rules.h"
#include "game/data/offers/vip_rules.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/ui/rewards/bonus_effect.h"
#include "game/ui/rewards/iap_manager.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/widgets/living_text.h"
#include "game/ui/widgets/toast.h"

namespace orbitfall {

std::string CoinText(int coins) { return "<sprite=icon_coin> " + Resource_Bar::GetLongNumber(coins); }
std::string GemText(int gems) { return "<sprite=icon_gem> " + Resource_Bar::GetLongNumber(gems); }

void ShowGemPack(GoodsCell& cell, int product) {
    const GemShopRules::Pack& pack = GemShopRules::PackOf(product);
    const int bonus = GemShopRules::BonusOf(pack.gems);
    Goods goods{.picture = "icon_pack_combo", .size = 0.9f, .rank = 3, .amount = GemText(pack.gems)};
    const std::string heap = "icon_gems_" + std::to_string(pack.heap);
    if (pack.heap) {
        constexpr float sizes[] = {0.7f, 0.8f, 0.86f, 0.94f, 0.86f, 0.96f, 1.06f};
        goods.picture = heap;
        goods.size = sizes[pack.heap - 1];
        goods.rank = pack.heap < 4 ? 2 : 4;
    }
    if (pack.coins) goods.amount += "  " + CoinText(pack.coins);
    if (bonus) goods.more = "+" + Resource_Bar::GetLongNumber(bonus);
    goods.tag = GemShopRules::TagOf(product);
    goods.note = VipPrices::TextOf(IAP_Manager::GetVipPoint(product));
    cell.Show(goods);
    cell.price->SetMoney(IAP_Manager::GetPriceText(product));
}

void ShowCoinPack(GoodsCell& cell, int pack) {
    constexpr float sizes[] = {0.86f, 0.96f, 1};
    const int product = CoinShopRules::startIndexIAP + pack, bonus = CoinShopRules::BonusOfPack(pack);
    const std::string picture = "icon_coins_" + std::to_string(pack + 7);
    Goods goods{.picture = picture, .size = sizes[pack], .rank = pack < 2 ? 4 : 5};
    goods.amount = CoinText(int(CoinShopRules::allIAPValues[size_t(pack)]));
    if (bonus) goods.more = "+" + Resource_Bar::GetLongNumber(bonus);
    goods.note = VipPrices::TextOf(IAP_Manager::GetVipPoint(product));
    cell.Show(goods);
    cell.price->SetMoney(IAP_Manager::GetPriceText(product));
}

void CountSpecials(Label& label, int series, const Call<>& onEnded) {
    const GemShopRules::Special& special = GemShopRules::specials[size_t(series)];
    CountDown(label, [&special] { return special.SecondsLeft(); }, onEnded).format = [&special](TimeLeft left) {
        return Format("{0}: {1}  <sprite=icon_time>\u00a0{2}", Say("txt_specialpack_quantity"), special.Left(),
                      MyLibrary::GetFullTimeStringNoChar(left));
    };
}

void AddFocus(Node& part) {
    Clips& clips = part.Add<Clips>();
    clips.isRealTime = true;
    clips.Add("Focus", 0.9f).Scale(part, {{0, 1}, {0.3f, 1}, {0.45f, 1.04f, Ease::OutQuad}, {0.6f, 1}, {0.75f, 1.03f, Ease::OutQuad}, {0.9f, 1}});
}

class VipNotice : public Popup_Notices {};

void ShowBought(GoodsCell& cell, const Granted& granted, const Call<>& onClose) {
    const Vec2 place = cell.node.Position();
    for (const Granted::Item& item : granted.items) {
        if (item.kind == Reward::VipPoint && granted.vipLevel < 0) Toast(VipPrices::TextOf(item.amount), Colour(0xffdf6cu));
        if (item.kind != Reward::Coins && item.kind != Reward::Gems) continue;
        const TypeEfxGcoinExp effect = item.kind == Reward::Gems ? TypeEfxGcoinExp::Gem : TypeEfxGcoinExp::Gcoin;
        if (granted.vipLevel < 0) Sub_EfxGcoinExp::CallEffectStatic(effect, place);  // it would hide the notice
        cell.Jump(item.amount);
    }
    Post<EventID::GRUpdate>(TypeResource::Energy);  // points count, too
    if (granted.vipLevel < 0) return onClose();
    PopupOver(BoardOf(cell.node), &AddNotice<VipNotice>).ReachedVip(granted.vipLevel, onClose);
}

}  // namespace orbitfall
