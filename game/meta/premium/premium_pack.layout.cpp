/*
 * Builds the membership popup under its template name: crest, header and benefits above, a row of
 * offer cards below. The parts are stored in Premium_Pack, whose Refresh later fills in prices,
 * header and video count and decides which cards are seen. Positions start from the safe area and
 * spread out on long screens.
 */
#include "engine/draw/text_language.h"
#include "game/framework/base/language_manager.h"
#include "game/meta/premium/premium_pack.h"
#include "game/meta/premium/premium_parts.h"
#include "game/ui/offers/offer_card.h"
#include "game/ui/offers/reward_row.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/screen/safe_area.h"
#include "game/ui/screen/title.h"

namespace orbitfall {

static constexpr Vec2 cardSize{3.28f, 6};

// Rank picks the colour at the foot of the number: 1 green, 3 violet, others gold. Short amounts
// such as "30" are set at 0.84, longer ones at 0.56. The length is that of the string passed in,
// so for "txt_forever" it is the key that counts and not its translation.
static Node& BuildCard(Node& under, float x, int rank, std::string_view amount, std::string_view unit) {
    Node& card = AddOfferCard(under, {x, 0}, cardSize, rank, "", {0, 0.9f}).node;
    Label& number = Heading(card, amount, {0, 2.32, -0.2}, {2.9, 0.9}, amount.size() < 4 ? 0.84f : 0.56f);
    number.foot = rank == 1 ? Colour(0x7fe9a4u) : rank == 3 ? Colour(0xc8a0ffu) : Colour(0xffdf6cu);
    number.isLeaning = false;
    if (!unit.empty()) Heading(card, unit, {0, 1.66, -0.2}, {2.8, 0.5}, 0.42f).isLeaning = false;
    return card;
}

static PriceTag& BuildPrice(Node& card, PremiumRules::Pack pack) {
    // Indexed by pack, so the names must stay in the order of the enum. The same number goes to
    // OnPressedButtonBuy, which casts it back.
    constexpr std::string_view names[] = {"btn_week", "btn_month", "btn_forever"};
    ButtonEvents& button = Button(card, names[pack], "ui_button_green", {0, -2.06, -0.2}, {2.92, 1.32}, &Premium_Pack::OnPressedButtonBuy, int(pack));
    PriceTag& price = AddPrice(button, 0.5f);
    // The price is raised and its box kept low because Refresh also puts the VIP points on this
    // button.
    price.text->node.SetLocalPosition(Vec2{0, 0.2f});
    price.text->box.y = 0.7f;
    return price;
}

static void BuildVideoCard(Node& under, Premium_Pack& offer, float x) {
    Node& card = BuildCard(under, x, 1, "+1", "txt_day");
    offer.packVideo = card;
    Paragraph(card, "txt_premium_videos", {0, 0.42, -0.2}, {2.9, 1.7}, 0.31f).look.tint = Colour(0xdfffe9u);
    offer.videos = AddBar(card, {0, -0.86, -0.2}, {2.7, 0.56});
    offer.btnFree = TextButton(card, "btn_free", "txt_free", "gold", {0, -2.06, -0.2}, {2.92, 1.36}, &Premium_Pack::OnPressedButtonFreePremium);
}

static void BuildCards(Node& node, Premium_Pack& offer, float y) {
    // Cards are 3.28 wide, so this leaves 0.24 between them.
    constexpr float pitch = 3.52f;
    Node& cards = Holder(node, {0, y});
    offer.parentButtons = cards;
    // Gets the same x as the week card below; Premium_Pack::Refresh shows one of the two.
    BuildVideoCard(cards, offer, -pitch);
    const auto days = [](int number) { return UpperCase(LanguageManager::GetCounted("txt_loginfordays", number)); };
    Node& week = BuildCard(cards, -pitch, 1, "3", days(3));
    offer.packWeek = week;
    offer.firstWeek = Holder(week, {0.14f, cardSize.y / 2, -0.2f});
    Node& month = BuildCard(cards, 0, 3, "30", days(30));
    Node& forever = BuildCard(cards, pitch, 4, "txt_forever", "");
    for (Node* card : {&week, &month}) Fit(Picture(*card, "icon_time", {0, 0.14, -0.2}), "icon_time", 1.6f);
    Fit(Picture(forever, "icon_premium", {0, 0.34, -0.2}), "icon_premium", 2.1f);
    // Refresh looks prices up by pack, so this order has to match the enum.
    offer.prices = {BuildPrice(week, PremiumRules::Week), BuildPrice(month, PremiumRules::Month), BuildPrice(forever, PremiumRules::Forever)};
}

static void BuildPremiumPack(Node& node) {
    Premium_Pack& offer = node.Add<Premium_Pack>();
    node.layer = InterfaceLayer;
    Cover(node, Ink, 1.1f);
    BuildVista(node, 0.9f);
    // Only height beyond 19.2 counts, and a shorter screen gives 0 rather than pushing the parts
    // into each other. At a height of 21.2 `more` is 2: the crest rises by 0.56, the header by
    // 0.28 and the cards by 0.56, while the benefits sink by 0.16.
    const float top = SafeArea::top(), more = std::max(0.f, top - SafeArea::bot() - 19.2f);  // a long screen has more room
    Node& panel = Holder(node);
    // Holds crest, header and benefits but not the cards, which hang on the panel. Refresh can
    // thus lower this part and hide the cards independently.
    offer.parent = Holder(panel);
    offer.crest = AddCrest(*offer.parent, {0, 5.9f + more * 0.28f}, 0.94f);
    offer.textHeader = Heading(*offer.parent, "", {0, 3.74f + more * 0.14f, -0.1f}, {9.6, 1.1}, 0.9f);
    offer.textHeader->foot = Colour(0xffc94au);

    Node& brings = Picture(*offer.parent, "ui_panel", {0, 0.16f - more * 0.08f}, {10.36, 5.6}).node;
    AddBenefits(brings, {0, 2.2, -0.1}, 9.8f, 0.88f);
    Label& daily = Heading(brings, "txt_vip_free", {-3.4, -1.86, -0.1}, {2.9, 1}, 0.4f);
    daily.look.tint = Colour(0x7fe9a4u);
    AddRewardRow(brings, {-1.5, -1.92, -0.1}, 5.8f, 1.36f).Show(Shop_Pack::PremiumDailyRewards);

    BuildCards(panel, offer, SafeArea::bot() + 3.5f + more * 0.28f);
    offer.btnExit = Button(node, "btn_exit", "ui_close", {4.66f, top - 2, -0.3f}, {}, &PopupPanel::OnPressedButtonExit).node;
    BuildResourceBar(node);
    AddPopupClips(node, panel);
}

void AddPremiumPack() { Templates::Add("Boards/Popup_Common/Pack_Premium", BuildPremiumPack); }

}  // namespace orbitfall
