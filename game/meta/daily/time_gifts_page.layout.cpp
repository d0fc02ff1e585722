#include <algorithm>

#include "game/meta/daily/time_gifts_page.h"
#include "game/ui/offers/offer_card.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

// What gathers how fast.
static void BuildRate(Node& panel, TimeGiftsPage& page, std::string_view icon, int vipLevel, At at, float width) {
    Node& row = Holder(panel, at);
    Picture(row, "ui_row", {0, 0}, {width, 0.86});
    const float left = -width / 2;
    Fit(Picture(row, icon, {left + 0.6, 0.02, -0.1}), icon, 0.66f);
    Label& text = Text(row, "", {left + 1.16 + (width - 2.2) / 2, 0.02, -0.1}, 0.38f);
    text.side = Label::Side::Left;
    text.box = {width - 2.2f, 0.6};
    page.rates.push_back({text, Picture(row, "icon_lock", {-left - 0.5, 0, -0.1}, {0.46, 0.5}).node, vipLevel});
}

TimeGiftsPage& BuildTimeGifts(Node& under, const Box& room) {
    Node& node = Holder(under);
    TimeGiftsPage& page = node.Add<TimeGiftsPage>();
    constexpr float clock = 2.2f, rate = 0.94f, speed = 1.5f, buttons = 1.44f, usualGap = 0.5f;
    const float width = room.Size().x, rest = room.Size().y - clock - 3 * rate - speed - buttons;
    const float gifts = std::clamp(rest - 5 * usualGap, 3.f, 5.f), gap = (rest - gifts) / 5;
    float y = room.max.y - clock / 2;

    Node& panel = Holder(node, {0, y});
    Picture(panel, "ui_panel", {0, 0}, {width, clock});
    Fit(Picture(panel, "icon_time", {1.1 - width / 2, 0, -0.1}), "icon_time", 1.5f);
    const float middle = 0.95f, words = width - 2.6f;
    page.textTimer = Text(panel, "", {middle, 0.56, -0.1}, 0.42f);
    page.textTimer->box = {words, 0.6};
    page.bar = AddBar(panel, {middle, 0, -0.1}, {words, 0.42}, "ui_fill_gold");
    page.textTimeMax = Text(panel, "", {middle, -0.58, -0.1}, 0.34f);
    page.textTimeMax->look.tint = Colour(0xaab6eau);

    y -= clock / 2 + gap + gifts / 2;
    OfferCard& card = AddOfferCard(node, {0, y}, {width, gifts}, 2, "");
    page.gifts = AddRewardRow(card.node, {0, 0, -0.1}, width - 1, 0.7f * gifts, true);
    page.textNothing = Paragraph(card.node, "txt_timegifts_desc", {0, 0, -0.1}, {width - 1.6f, 1.6}, 0.38f);

    y -= gifts / 2 + gap + rate / 2;
    const struct {
        std::string_view icon;
        int vipLevel;
    } rates[] = {{"icon_coin", 0}, {"icon_drone_exp", 3}, {"icon_gift", 2}};
    for (const auto& [icon, vipLevel] : rates) {
        BuildRate(node, page, icon, vipLevel, {0, y}, width);
        y -= rate;
    }

    y += rate / 2 - gap - speed / 2;
    OfferCard& triple = AddOfferCard(node, {0, y}, {width, speed}, 3, "", {1 - width / 2, 0});
    Fit(Picture(triple.node, "icon_coins_3", {1.1 - width / 2, 0, -0.1}), "icon_coins_3", 1.3f);
    page.textPriceXSpeed = Heading(triple.node, "", {-0.3, 0, -0.1}, {width - 5.6f, 0.9}, 0.5f);
    page.btnXSpeed = TextButton(triple.node, "btn_speed", "txt_go", "blue", {width / 2 - 1.5f, 0, -0.1}, {2.4, 1.1},
                                &TimeGiftsPage::OnPressedButtonXSpeed);

    y -= speed / 2 + gap + buttons / 2;
    const float side = width * 0.38f, large = width - side - 0.2f;
    page.besideDouble = (side - width) / 2;
    page.btnCollect = TextButton(node, "btn_collect_time", "txt_collect", "green", {page.besideDouble, y, -0.1}, {side, 1.34},
                                 &TimeGiftsPage::OnPressedButtonCollectGifts);
    ButtonEvents& twice = Button(node, "btn_collect_twice", "ui_button_gold", {(width - large) / 2, y, -0.1}, {large, buttons},
                                 &TimeGiftsPage::OnPressedButtonCollectGiftsX2);
    page.btnCollectX2 = twice.node;
    Caption(twice, "txt_collect", 0.56f).node.SetLocalPosition(Vec2{-0.5f, 0.05f});
    Text(twice.node, "X2", {large / 2 - 1, 0.06, -0.1}, 0.66f).look.tint = Colour(0xfff3b0u);
    return page;
}

}  // namespace orbitfall
