#include <algorithm>

#include "engine/scene/templates.h"
#include "game/meta/daily/events/board_event_season_pass.h"
#include "game/ui/offers/offer_card.h"
#include "game/ui/rewards/iap_manager.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/screen/safe_area.h"

namespace orbitfall {

static constexpr Vec2 rowOfExchange{10.32f, 1.5f};

static void BuildExchangeRow(Node& node) {
    TabEventPass& tab = node.Add<TabEventPass>();
    constexpr float left = -rowOfExchange.x / 2, right = rowOfExchange.x / 2;
    Picture(node, "ui_row", {0, 0}, rowOfExchange);
    tab.boxEventReward = RewardBox(node, {left + 0.84, 0, -0.1});
    tab.boxEventReward->node.SetLocalScale(0.78f);
    tab.textNumber = Text(node, "", {left + 1.72, 0.26, -0.1}, 0.5f);
    tab.textNumber->side = Label::Side::Left;
    tab.stars = AddStars(node, {left + 3, 0.3, -0.1}, 0.4f, Label::Side::Left);
    tab.textStock = Text(node, "", {left + 1.72, -0.36, -0.1}, 0.32f);
    tab.textStock->side = Label::Side::Left;
    ButtonEvents& button = Button(node, "btn_exchange", "ui_button_green", {right - 1.68, 0, -0.1}, {3.16, 1.18});
    button.btnStatic = false;
    tab.btnExchange = button.node;
    tab.textPrice = Caption(button, "", 0.46f);
    tab.textPrice->box = {2.9, 1.04};
    Sprite& cover = Picture(node, "ui_row", {0, 0, -0.4}, rowOfExchange);
    cover.look.fill = 1;
    cover.look.tint = Colour(0x141236u, 0.6f);
    tab.cover = cover.node;
}

static void BuildCoinPacks(Node& node) {
    node.Add<PopupPanel>();
    Node& panel = BuildPopup(node, {9.6, 8.4}, "txt_event_morecoins");
    for (int pack = 0; pack < int(Board_EventSeasonPass::packs.size()); ++pack) {
        const auto& [product, coins] = Board_EventSeasonPass::packs[size_t(pack)];
        OfferCard& card = AddOfferCard(panel, {0, 2.3 - 2.3 * pack, -0.1}, {8.9, 2.14}, pack + 2, "", {-3.2, 0});
        const std::string picture = "icon_event_coins_" + std::to_string(pack + 1);
        Fit(Picture(card.node, picture, {-3.1, 0, -0.1}), picture, 1.9f);
        Text(card.node, "x" + Resource_Bar::GetLongNumber(coins), {-0.5, 0, -0.1}, 0.64f);
        ButtonEvents& buy = Button(card.node, "btn_pack_" + std::to_string(pack), "ui_button_green", {2.7, 0, -0.1}, {3, 1.4},
                                   &Board_EventSeasonPass::OnPressedButtonPack, pack);
        AddPrice(buy, 0.5f).SetMoney(IAP_Manager::GetPriceText(product));
        ShowVipPoints(buy.node, VipPrices::GetVipPoint(product));
    }
}

// The comet drifts through the head of the board.
static void BuildComet(Node& node, Board_EventSeasonPass& board, float top) {
    Node& sky = Holder(node, {1.5, top - 1.7f, 1});
    Sprite& glow = Picture(sky, "fx_glow", {0, 0, 0.1}, {7, 6});
    glow.look.tint = Colour(0x9af2ffu, 0.5f);
    glow.look.isLight = true;
    Node& comet = Picture(sky, "event_comet", {0, 0}).node;
    Fit(*comet.Get<Sprite>(), "event_comet", 5.4f);
    Clips& clips = sky.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Drift";
    clips.Add("Drift", 6).MoveBy(comet, {{0, {0, 0}}, {3, {0.2f, 0.12f}, Ease::InOutSine}, {6, {0, 0}, Ease::InOutSine}}).Loop();

    Node& times = Picture(node, "ui_burst_red", {3.96, top - 2.06f, -0.1}).node;
    Fit(*times.Get<Sprite>(), "ui_burst_red", 2.1f);
    board.objectDouble = times;
    board.textXEvent = Text(times, "", {0, 0.12, -0.1}, 0.68f);
    board.textXEvent->look.tint = Colour(0xffdf6cu);
    board.textTimeDouble = Text(times, "", {0, -0.44, -0.1}, 0.26f);
    board.textTimeDouble->box = {1.6, 0.4};
}

static void BuildBoardEvent(Node& node) {
    Board_EventSeasonPass& board = node.Add<Board_EventSeasonPass>();
    BoardFrame frame = BuildFrame(node, "txt_event_name", "violet", 0.3f);
    const float top = frame.room.max.y, low = frame.room.min.y, width = std::min(frame.room.Size().x, rowOfExchange.x), left = -width / 2;
    frame.title.node.SetLocalPosition(Vec2{left + 2.9f, frame.title.node.LocalPosition().y});
    IconButton(node, "btn_info", "icon_info", "slate", {-left - 0.54f, frame.title.node.LocalPosition().y, -0.2}, {1.04, 0.96},
               &Board_EventSeasonPass::OnPressedButtonInfo);
    BuildComet(node, board, top + 0.7f);
    board.textTimeEvent = Text(node, "", {left + 0.1f, top - 0.3f, -0.1}, 0.42f);
    board.textTimeEvent->side = Label::Side::Left;
    board.textTimeEvent->look.tint = Colour(0xffdf6cu);
    Node& wallet = Picture(node, "ui_pill", {left + 1.9f, top - 1.16f, -0.1}, {3.3, 0.76}).node;
    Fit(Picture(wallet, "icon_event_coin", {-1.4, 0, -0.1}), "icon_event_coin", 1);
    board.textCoinEvent = Text(wallet, "", {0.1, 0, -0.1}, 0.5f);
    Button(wallet, "btn_more_coins", "ui_plus", {1.6, 0, -0.1}, {0.64, 0.64}, &Board_EventSeasonPass::OnPressedButtonBuyMoreEventCoins);

    constexpr float head = 1.84f, offer = 1.66f;
    const float listTop = top - head;
    Picture(node, "white", {0, (listTop + low) / 2, 0.5}, {15, listTop - low}).look.tint = Colour(0x141236u, 0.72f);
    board.tabs = FillList(frame.List(listTop), BuildExchangeRow, {rowOfExchange.x, rowOfExchange.y + 0.12f}, 1, {0, -0.1f});
    board.tabs->fill = {board, &Board_EventSeasonPass::ShowTab};
    board.tabs->onPressed = {board, &Board_EventSeasonPass::OnClick};

    Node& combo = Holder(node, {0, low + offer / 2, -0.6});
    board.panelIAP = combo;
    Picture(combo, "white", {0, 0}, {15, offer}).look.tint = Colour(0x241250u);
    Picture(combo, "white", {0, offer / 2, -0.05}, {15, 0.05}).look.tint = Colour(0x9458ffu);
    Paragraph(combo, "txt_event_combo_desc", {0, 0, -0.1}, {width - 0.6f, offer - 0.2f}, 0.31f);

    constexpr float price = 2.9f;
    BoardFoot& foot = frame.foot;
    Node& sale = Holder(foot.node);
    board.buttonBuyCombo = sale;
    const float room = foot.Rest() - price - 1.5f;
    Fit(Picture(sale, "icon_event_coins_1", {foot.left + 0.66f, 0, -0.1}), "icon_event_coins_1", 1.2f);
    Heading(sale, "txt_event_combo", {foot.left + 1.4f + room / 2, 0, -0.1}, {room, 0.8}, 0.5f).look.tint = Colour(0xffdf6cu);
    ButtonEvents& buy = Button(sale, "btn_combo", "ui_button_green", {foot.right - price / 2, 0, -0.1}, {price, 1.4},
                               &Board_EventSeasonPass::OnPressedButtonCombo);
    AddPrice(buy, 0.46f).SetMoney(IAP_Manager::GetPriceText(Board_EventSeasonPass::productOfCombo));
    ShowVipPoints(buy.node, VipPrices::GetVipPoint(Board_EventSeasonPass::productOfCombo));

    board.popupExchange = AddExchange(node);
    board.popupBuyEventCoins = AddPopup<PopupPanel>(node, BuildCoinPacks);
    board.popupInfo = AddNotice(node);
}

void AddEventBoard() { Templates::Add("Boards/Board_Event1", BuildBoardEvent); }

}  // namespace orbitfall
