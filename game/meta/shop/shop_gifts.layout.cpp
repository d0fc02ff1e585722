#include "game/meta/shop/shop_gifts.h"
#include "game/meta/shop/shop_goods.h"
#include "game/ui/screen/home_figures.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

// What members have, line by line.
static void BuildBenefits(Node& card, Shop_Gifts& gifts, Vec2 first, float width) {
    constexpr std::string_view icons[] = {"icon_energy", "icon_video", "icon_gem", "icon_coin"};
    constexpr float step = 0.5f;
    for (size_t i = 0; i < std::size(icons); ++i) {
        const float y = first.y - step * float(i);
        Fit(Picture(card, icons[i], {first.x + 0.24f, y, -0.1f}), icons[i], 0.44f);
        Label& line = Paragraph(card, "", {first.x + 0.3f + width / 2, y, -0.1f}, {width - 0.6f, 0.46f}, 0.31f);
        line.side = Label::Side::Left;
        line.smallest = 0.2f;
        gifts.textInfos[i] = line;
    }
}

static void BuildPremium(Node& list, Shop_Gifts& gifts, float width) {
    constexpr int gold = 4;
    constexpr float height = Shop_Gifts::premiumHeight;
    const float left = -width / 2, linesLeft = left + 3.5f;
    OfferCard& card = AddOfferCard(list, {0, 0}, {width, height}, gold, "", {left + 1.8f, 0.3f});
    gifts.premium = card.node;
    AddFocus(card.node);
    gifts.textPremiumName = *card.name;
    gifts.textPremiumTimer = *card.time;
    Fit(Picture(card.node, "white", {left + 1.8f, -0.15f, -0.1}), "premium_crest", 3.1f);
    BuildBenefits(card.node, gifts, {linesLeft, height / 2 - 1.06f}, width - 3.8f);
    AddRewardRow(card.node, {linesLeft, 0.74f - height / 2, -0.1}, 3.4f, 1).Show(Shop_Pack::PremiumDailyRewards);
    TextButton(card.node, "btn_premium", "txt_open", "green", {width / 2 - 1.73f, 0.84f - height / 2, -0.15}, {2.9, 1.24},
               &Shop_Gifts::OnPressedButtonPremium);
}

static Pack_Button& BuildCell(Node& list, Shop_Gifts& gifts, float width) {
    Pack_Button& cell = AddPackButton(list, {0, 0}, {width, Shop_Gifts::cellHeight});
    cell.callback = {gifts, &Shop_Gifts::OnBuy};
    AddFocus(cell.node);
    return cell;
}

static void BuildSection(Node& list, Shop_Gifts& gifts, Shop_Gifts::Section& section, std::string_view name, int cells, float width) {
    section.time = SectionHeading(list, name, {0, 0}, width);
    section.heading = *section.time->node.Parent();
    for (int i = 0; i < cells; ++i) section.cells.push_back(BuildCell(list, gifts, width));
}

void BuildShopGifts(const BoardFrame& page) {
    Shop_Gifts& gifts = page.board.Add<Shop_Gifts>();
    gifts.scrollView = page.List(page.room.max.y);
    Node& list = *gifts.scrollView->parentView;
    const float width = page.room.Size().x;
    BuildPremium(list, gifts, width);
    BuildSection(list, gifts, gifts.events, "txt_shop_special", GiftPackRules::NumberSpecials, width);
    BuildSection(list, gifts, gifts.weekly, "txt_shop_weekly", GiftPackRules::NumberSlots, width);
    BuildSection(list, gifts, gifts.daily, "txt_shop_daily", GiftPackRules::NumberDaily, width);
    AddHomeShip(gifts.events.cells[GiftPackRules::Beginner]->node, GiftPackRules::shipOfBeginner, {0.3f, -0.2f, -0.1f}, 1.05f, 1).node.SetLocalAngle(14);
    Node& video = gifts.daily.cells[0]->node;
    gifts.textVideo = Paragraph(video, "", {-1.6f, -0.3f, -0.1}, {width - 4, 1.3}, 0.38f);
}

}  // namespace orbitfall
