/*
 * Makes and fills the card of a pack, and the box that keeps an offer away for today. Both ways to
 * fill a card end in the longer SetInfo, which also stores the pack, and a press on the button
 * hands that stored pack to the callback. The box holds nothing but its offer number and reads the
 * tick from GiftPackRules whenever it is drawn.
 */
#include "game/meta/packs/pack_button.h"

#include "engine/draw/text_language.h"
#include "game/framework/base/language_manager.h"
#include "game/meta/packs/gift_pack.h"
#include "game/meta/packs/popup_first_purchase.h"
#include "game/meta/packs/popup_week_sales.h"
#include "game/ui/rewards/iap_manager.h"

namespace orbitfall {

// The dearer, the higher.
static int RankOf(int idPack) {
    // Ids below 200 get rank 5. From 200 the rank counts up from 1, so 203 gives 4; from 300 it
    // starts again, where 300 and 301 both give 1 and 304 gives 4.
    constexpr int specials = 5;
    return idPack < 200 ? specials : idPack < 300 ? idPack - 199 : std::max(1, idPack - 300);
}

void Pack_Button::SetInfo(const GiftPackRules::Pack& newPack) { SetInfo(newPack, IAP_Manager::GetPriceText(newPack.idProduct), "green"); }

void Pack_Button::SetInfo(const GiftPackRules::Pack& newPack, std::string_view price, std::string_view colour) {
    // The colour decides more than the look: green means a sale for money, which brings VIP points
    // and lifts the price to leave room below it. With another colour the points are 0. The colour
    // must also complete the name of a button picture.
    const bool isSold = colour == "green";
    pack = newPack;
    card->SetRank(RankOf(pack.idPack));
    card->name->SetText(UpperCase(Say(pack.name)));
    rewards->Show(pack.content);
    burst->Show(pack.content.multipleBonus * 100);
    button->picture = &Pictures::Get("ui_button_" + std::string(colour));
    textPrice->SetText(price);
    textPrice->node.SetLocalPosition(Vec2{0, isSold ? 0.17f : 0.05f});
    ShowVipPoints(button->node, isSold ? IAP_Manager::GetVipPoint(pack.idProduct) : 0);
    // Needed for cells that were hidden while they had no pack, as the week's popup does.
    node.Show();
}

Pack_Button& AddPackButton(Node& under, At at, Vec2 size) {
    constexpr float margin = 0.28f;
    const bool isLarge = size.y > 3;
    const Vec2 price{isLarge ? 3.3f : 2.9f, isLarge ? 1.46f : 1.32f};
    // The button sits in the lower right corner. A card of 10.36 by 3.72 counts as large and puts
    // it at x 3.25, y -0.89.
    const float right = size.x / 2 - margin - price.x / 2, foot = -size.y / 2 + price.y / 2 + (isLarge ? 0.24f : 0.18f);
    Node& node = Holder(under, at);
    Pack_Button& cell = node.Add<Pack_Button>();
    cell.card = AddOfferCard(node, {0, 0}, size, 3, "", {right, foot + price.y});
    if (isLarge) cell.card->name->size = 0.56f;
    // Three margins go off: one at each end and one between the rewards and the button. The card
    // above keeps 6.22 for its rewards.
    const float tile = isLarge ? 1.8f : 1.24f, room = size.x - 3 * margin - price.x;
    cell.rewards = AddRewardRow(node, {margin - size.x / 2, -size.y / 2 + tile / 2 + 0.24f, -0.1}, room, tile);
    cell.burst = isLarge ? AddValueBurst(node, {right, foot + 1.68f, -0.2}, 1.86f) : AddValueBurst(node, {right - 2.1f, size.y / 2 - 0.46f, -0.2}, 1.5f);
    ButtonEvents& buy = Button(node, "btn_buy", "ui_button_green", {right, foot, -0.15}, price, &Pack_Button::OnPressedButtonBuy);
    cell.button = *buy.node.Get<Sprite>();
    cell.textPrice = Caption(buy, "", 0.56f);
    return cell;
}

// --- the box that hides an offer

void HideForToday::Shown() { tick->picture = &Pictures::Get(GiftPackRules::IsDontShowToDay(offer) ? "ui_tick_on" : "ui_tick"); }

// The rules are changed first, then Shown reads them back, so the tick can't differ from what is
// stored.
void HideForToday::OnPressed() {
    GiftPackRules::SetDontShowToDay(offer, !GiftPackRules::IsDontShowToDay(offer));
    Shown();
}

HideForToday& AddHideForToday(Node& under, At at, int offer) {
    constexpr Vec2 size{5.2f, 1.1f};
    Node& node = Holder(under, at);
    HideForToday& box = node.Add<HideForToday>();
    box.offer = offer;
    Node& row = Button(node, "btn_hide_today", "ui_row", {0, 0}, size, &HideForToday::OnPressed).node;
    box.tick = Picture(row, "ui_tick", {0.66f - size.x / 2, 0, -0.1});
    Label& text = Text(row, "txt_dontshowtoday", {0.5, 0, -0.1}, 0.36f);
    text.box = {size.x - 1.6f, 0.8f};
    text.smallest = 0.22f;
    return box;
}

void AddPackPopups() {
    AddGiftPacks();
    AddWeekSales();
    AddFirstPurchase();
}

}  // namespace orbitfall
