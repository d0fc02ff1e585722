#include <algorithm>

#include "engine/draw/text_language.h"
#include "engine/scene/templates.h"
#include "game/data/offers/free_item.h"
#include "game/meta/daily/board_gift_login.h"
#include "game/ui/offers/offer_card.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/screen/safe_area.h"

namespace orbitfall {

static constexpr Vec2 rowOfDay{10.16f, 2.42f};

static void BuildDay(Node& node) {
    constexpr float width = rowOfDay.x;
    Tab_LogIn& tab = node.Add<Tab_LogIn>();
    const float left = 0.3f - width / 2, right = width / 2 - 0.3f;
    Sprite& ground = Picture(node, "ui_row", {0, 0}, rowOfDay);
    tab.ground = ground;
    tab.textHeader = Text(ground.node, "", {left + 3, 0.8, -0.1}, 0.36f);
    tab.textHeader->side = Label::Side::Left;
    tab.textHeader->box = {6, 0.5};
    tab.textCount = Text(ground.node, "", {right - 1.3, 0.8, -0.1}, 0.34f);
    tab.textCount->side = Label::Side::Right;
    tab.textCount->box = {2.6, 0.5};
    tab.rewards = AddRewardRow(ground.node, {left, -0.28, -0.1}, width - 3.4f, 1.4f);
    tab.btnReward = Button(ground.node, "btn_collect", "ui_button_gold", {right - 1.2, -0.3, -0.1}, {2.44, 1.2}).node;
    Caption(*tab.btnReward->Get<ButtonEvents>(), "txt_collect", 0.4f);
}

static void BuildDoubleGifts(Node& under, Board_GiftLogin& board, At at, float width) {
    OfferCard& card = AddOfferCard(under, at, {width, 1.76}, 3, "txt_doublegifts", {0.9f - width / 2, 0});
    const float left = 2 - width / 2, room = width - 5;
    Fit(Picture(card.node, "icon_gift", {left - 1.32, 0.04, -0.1}), "icon_gift", 0.96f);
    Fit(Picture(card.node, "icon_gift", {left - 0.78, -0.02, -0.15}), "icon_gift", 0.96f);
    card.name->box.x = room;
    card.name->node.SetLocalPosition(Vec2{left + room / 2, 0.44f});
    board.textDouble = Paragraph(card.node, "txt_doublegifts_desc", {left + room / 2, -0.26, -0.1}, {room, 0.78}, 0.29f);
    board.textDouble->smallest = 0.22f;
    board.textDouble->side = Label::Side::Left;
    ButtonEvents& buy = Button(card.node, "btn_double", "ui_button_green", {width / 2 - 1.52f, 0, -0.1}, {2.5, 1.22},
                               &Board_GiftLogin::OnPressedButtonDouble);
    board.priceOfDouble = AddPrice(buy, 0.5f);
    board.priceOfDouble->SetMoney(Board_GiftLogin::priceOfDoubleGifts);
    Clips& clips = buy.node.Add<Clips>();
    clips.isRealTime = true;
    clips.Add("Point", 0.6f).Scale(buy.node, {{0, 1}, {0.15f, 1.16f}, {0.3f, 1}, {0.45f, 1.16f}, {0.6f, 1}});
}

// What the gifts with a question mark hold: one of each in the calendar, any of them among time gifts.
static void BuildChances(Node& node) {
    node.Add<PopupPanel>();
    Node& panel = BuildPopup(node, {9.6, 7.5}, "txt_items");
    constexpr float calendar = 1.84f, timeGifts = 3.6f, row = 1.28f;
    const auto column = [&panel](std::string_view heading, const std::string& share, float x) {
        Paragraph(panel, heading, {x, 2.3, -0.1}, {1.7, 0.8}, 0.3f).look.tint = Colour(0xaab6eau);
        for (int item = 0; item < FreeItem::ItemCount; ++item) Text(panel, share, {x, 1.2 - row * item, -0.2}, 0.44f).look.tint = Gold;
    };
    for (int item = 0; item < FreeItem::ItemCount; ++item) {
        const float y = 1.2f - row * float(item);
        Picture(panel, "ui_row", {0, y}, {9, row - 0.1f});
        Fit(Picture(panel, DataShopPack::allSpriteRewards[size_t(Reward::Item0 + item)], {-3.8, y, -0.1}),
            DataShopPack::allSpriteRewards[size_t(Reward::Item0 + item)], 0.96f);
        Paragraph(panel, "txt_item_desc_" + std::to_string(item), {-1.1, y, -0.1}, {4, 1}, 0.34f).side = Label::Side::Left;
    }
    column("txt_header_login1", "x1", calendar);
    column("txt_header_login2", PercentText(100 / FreeItem::ItemCount), timeGifts);
}

static void BuildBoardGiftLogin(Node& node) {
    Board_GiftLogin& board = node.Add<Board_GiftLogin>();
    BoardFrame frame = BuildFrame(node, "txt_header_login1", "violet", 0.62f);
    constexpr float menu = 2.4f, tabs = 0.84f, gap = 0.14f;  // the home menu lies over the foot
    const float width = std::min(frame.room.Size().x, 10.48f), top = frame.room.max.y - tabs - gap, low = SafeArea::bot() + menu + gap;
    board.textHeader = frame.title.text;
    board.tabs = TabBar(node, {0, top + tabs / 2}, {width, tabs}, {"txt_header_login1", "txt_header_login2"});
    Button(node, "btn_close", "ui_close", {frame.room.max.x - 0.4f, SafeArea::top() - 1.96f, -0.3}, {}, &Board::OnPressedButtonBack);

    Node& calendar = Holder(node);
    board.calendar = calendar;
    constexpr float tip = 1, offer = 1.76f;
    Label& rule = Paragraph(calendar, "txt_tip_giftreset", {-0.6, top - gap - tip / 2, -0.1}, {width - 1.8f, tip}, 0.34f);
    rule.look.tint = Colour(0xdfe4ffu);
    IconButton(calendar, "btn_info", "icon_info", "slate", {width / 2 - 0.6f, top - gap - tip / 2, -0.1}, {1, 0.96},
               &Board_GiftLogin::OnPressedButtonInfo);
    const float listTop = top - 2 * gap - tip, listLow = low + offer + gap;
    ScrollView& list = ScrollList(calendar, {0, (listTop + listLow) / 2}, {frame.room.Size().x, listTop - listLow});
    board.days = FillList(list, BuildDay, {rowOfDay.x, rowOfDay.y + 0.12f});
    board.days->fill = {board, &Board_GiftLogin::ShowDay};
    board.days->onPressed = {board, &Board_GiftLogin::OnPressedDay};
    BuildDoubleGifts(calendar, board, {0, low + offer / 2, -0.2}, width);

    board.timeGifts = BuildTimeGifts(node, {{-width / 2, low}, {width / 2, top - gap}});
    board.popupInfo = AddPopup<PopupPanel>(node, BuildChances);
}

void AddLoginBoard() { Templates::Add("Boards/Board_GiftLogin", BuildBoardGiftLogin); }

}  // namespace orbitfall
