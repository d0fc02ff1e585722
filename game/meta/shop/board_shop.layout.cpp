#include "engine/scene/templates.h"
#include "game/meta/hangar/parts/hangar_parts.h"
#include "game/meta/shop/board_shop.h"
#include "game/meta/shop/popup_buy_more.h"
#include "game/meta/shop/shop_coins.h"
#include "game/meta/shop/shop_gems.h"
#include "game/meta/shop/shop_gifts.h"
#include "game/meta/shop/shop_market.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

static void BuildVip(Board_Shop& board, BoardFoot& foot) {
    constexpr float button = 2.96f, crown = 1.1f;
    TextButton(foot.node, "btn_vip", "VIP", "violet", {foot.right - button / 2, 0, -0.1}, {button, 1.34},
               &Board_Shop::OnPressedButtonOpenBoardVip);
    Fit(Picture(foot.node, "white", {foot.left + crown / 2, 0.08, -0.1}), "icon_vip", 0.88f);
    const float left = foot.left + crown + 0.12f, room = foot.right - button - 0.36f - left;
    board.textVipLevel = Text(foot.node, "", {left, 0.26, -0.1}, 0.4f);
    board.textVipLevel->side = Label::Side::Left;
    board.textVipLevel->look.tint = Colour(0xffdf6cu);
    board.vipProgress = AddBar(foot.node, {left + room / 2, -0.26, -0.1}, {room, 0.42}, "ui_fill_gold");
}

static void BuildBoardShop(Node& node) {
    Board_Shop& board = node.Add<Board_Shop>();
    BoardFrame frame = BuildEdges(node, "");
    frame.title.node.Hide();
    const float row = frame.room.max.y + 0.7f, line = row - 0.42f;
    BuildBay(node, "market", row - 3.24f);
    Picture(node, "white", {0, row - 0.6f - 5, 5}, {40, 11.2f + 20}).look.tint = Colour(0x0d0b2cu, 0.5f);
    Picture(node, "white", {0, line + 0.7f, 0.2}, {40, 1.4}).look.tint = Colour(0x0d0b2cu);
    Picture(node, "white", {0, line, 0.1}, {40, 0.06}).look.tint = Colour(0x9455ffu);

    const Box room{frame.room.min, {frame.room.max.x, line - 0.03f}};
    board.low = room.min.y;
    const auto page = [&](auto build) {
        Node& holder = Holder(node, {0, 0, 1});
        build(BoardFrame{holder, frame.title, frame.foot, room});
        return Ref<Node>(holder);
    };
    const Ref<Node> coins = page(BuildShopCoins), gems = page(BuildShopGems), gifts = page(BuildShopGifts), market = page(BuildShopMarket);
    board.tabManager = TabBar(node, {0, row}, {room.Size().x, 0.84f}, {"txt_coins", "txt_gems", "txt_tab_gifts", "txt_shoptab_sale"});
    board.tabManager->SetPages({coins, gems, gifts, market});
    BuildVip(board, frame.foot);
}

void AddShopBoard() {
    Templates::Add("Boards/Board_Shop", BuildBoardShop);
    AddBuyMorePopups();
}

}  // namespace orbitfall
