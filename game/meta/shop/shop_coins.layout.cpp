#include "game/meta/shop/shop_coins.h"
#include "game/meta/shop/shop_goods.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

void BuildShopCoins(const BoardFrame& page) {
    constexpr float shortest = 5;  // a row with its share of the headings
    const float more = GoodsGrid::Taller(page.room.Size().y, shortest, 3), half = more / 2, height = 4.24f + more, pitch = 4.42f + more;
    Board_ShopCoins& board = page.board.Add<Board_ShopCoins>();
    board.scrollView = page.List(page.room.max.y);
    Node& goods = *board.scrollView->parentView;
    const GoodsGrid grid{page.room.Size().x};
    board.textTimeBonus = SectionHeading(goods, "txt_coins", {0, -0.54}, grid.width);
    for (int i = 0; i < int(board.allShopcells.size()); ++i)
        board.allShopcells[size_t(i)] = AddGoodsCell(goods, grid.Place(i % 3, -3.14f - half - pitch * float(i / 3)), grid.Size(height),
                                                     "btn_coins_" + std::to_string(i), &Board_ShopCoins::OnClickBuy, i);
    board.textVipPoints = SectionHeading(goods, "txt_coinoffer", {0, -10.16f - 2 * more}, grid.width);
    for (int i = 0; i < int(board.allShopIAPCells.size()); ++i)
        board.allShopIAPCells[size_t(i)] = AddGoodsCell(goods, grid.Place(i, -12.78f - 2 * more - half), grid.Size(height),
                                                        "btn_coin_pack_" + std::to_string(i), &Board_ShopCoins::OnClickPurchaseIAPPacks, i);
    board.scrollView->SetContent(3 * (shortest + more));
}

}  // namespace orbitfall
