#include "game/meta/packs/supplies/unboxing_box_device.h"
#include "game/meta/shop/shop_goods.h"
#include "game/meta/shop/shop_market.h"
#include "game/ui/offers/goods_cell.h"

namespace orbitfall {

static void BuildNewDraw(Node& bar, Board_BigShop& shop) {
    ButtonEvents& button =
        Button(bar, "btn_new_draw", "ui_button_blue", {2.6, 0, -0.1}, {4.7, 1.04}, &Board_BigShop::OnPressedButtonResetShop);
    Fit(Picture(button.node, "white", {-1.9, 0.05, -0.1}), "icon_again", 0.7f);
    shop.costReset = AddPrice(button, 0.42f);
    shop.costReset->text->node.SetLocalPosition(Vec2{0.3f, 0.05f});
    shop.costReset->text->box.x = 3.5f;
    shop.btnResetAnim = button.node.Add<Clips>();
    shop.btnResetAnim->isRealTime = true;
    shop.btnResetAnim->Add("Pop", 0.4f).Scale(button.node, {{0, 1}, {0.1f, 1.16f, Ease::OutQuad}, {0.4f, 1, Ease::OutBack}});
}

static void BuildQuestion(Node& node, Board_BigShop& shop) {
    shop.popupConfirmBuy = AddNotice(node);
    Label& info = *shop.popupConfirmBuy->textInfo;
    Node& panel = *info.node.Parent();
    info.node.SetLocalPosition(Vec2{1.35f, 0.85f});
    info.box.x = 4.9f;
    shop.iconPopupDevice = Picture(panel, "icon_chest_c", {-2.5, 0.85, -0.1});
    shop.textPopupCost = *panel.Find("btn_confirm")->GetBelow<Label>();
}

void BuildShopMarket(const BoardFrame& page) {
    constexpr float awning = 0.64f, bar = 1.24f, heading = 0.34f, pitch = 3.52f, shortest = 4.4f;
    constexpr std::string_view names[] = {"", "txt_devices", "txt_shoptabcards"};
    Node& node = page.board;
    Board_BigShop& shop = node.Add<Board_BigShop>();
    const float top = page.room.max.y - awning, room = top - bar - 0.2f - page.room.min.y;
    const float more = GoodsGrid::Taller(room, shortest, BigShopRules::Groups);
    const float section = shortest + more, middle = 2.56f + more / 2;
    Picture(node, "ui_awning", {0, top + awning / 2, -0.6}, {14.6f, awning});
    Node& times = Picture(node, "ui_panel", {0, top - bar / 2 - 0.08f, -0.5}, {10.36, bar}).node;
    Picture(times, "icon_time", {-4.36, 0, -0.1}, {0.86, 0.86});
    shop.textTimer = Text(times, "", {-3.7, 0, -0.1}, 0.62f);
    shop.textTimer->side = Label::Side::Left;
    shop.textTimer->look.tint = Colour(0xffdf6cu);
    BuildNewDraw(times, shop);

    shop.scrollView = page.List(top - bar - 0.2f);
    Node& list = *shop.scrollView->parentView;
    for (int group = 0; group < BigShopRules::Groups; ++group) {
        const float from = -section * float(group);
        shop.headers[size_t(group)] = *SectionHeading(list, names[group], {0, from - heading}, 10.36f).node.Parent();
        for (int place = 0; place < BigShopRules::Places; ++place) {
            const int cell = group * BigShopRules::Places + place;
            shop.cells[size_t(cell)] = AddGoodsCell(list, {pitch * float(place - 1), from - middle}, {3.28f, 3.5f + more},
                                                    "btn_buy_" + std::to_string(cell), &Board_BigShop::OnClickBuy, cell);
        }
    }
    shop.textGroup1 = *shop.headers[0]->GetBelow<Label>();
    shop.scrollView->SetContent(section * float(BigShopRules::Groups) + 0.1f);
    Node& board = BoardOf(node);
    BuildQuestion(board, shop);
    shop.unboxing = AddPopup<UnboxingBoxDevice>(board, BuildUnboxing);
}

}  // namespace orbitfall
