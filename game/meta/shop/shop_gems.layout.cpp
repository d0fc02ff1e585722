#include "game/meta/shop/shop_gems.h"
#include "game/meta/shop/shop_goods.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

constexpr float headOfGems = 0.93f;  // of a section, above its first row

static void BuildGemBonus(Node& list, Board_ShopGems& board, float width) {
    Node& header = Holder(list);
    board.headerFirstPurchase = header;
    Node& plate = Picture(header, "ui_offer_x", {0, -0.82}, {width, 1.5}).node;
    const float left = -width / 2;
    Fit(Picture(plate, "white", {left + 1.2, 0.04, -0.1}), "icon_gems_4", 1.9f);
    board.textFirstPurchase = Heading(plate, "", {0.1, 0.14, -0.1}, {4.9, 0.8}, 0.66f);
    board.textBonusKind = Text(plate, "", {0.1, -0.46, -0.1}, 0.3f);
    board.textBonusKind->box = {4.9, 0.4};
    board.textTimeFirstPurchase = Text(plate, "", {-left - 0.3, 0.02, -0.1}, 0.4f);
    board.textTimeFirstPurchase->side = Label::Side::Right;
    board.textTimeFirstPurchase->look.tint = Colour(0xffdf6cu);
}

static void BuildSpecialGems(Node& list, Board_ShopGems& board, const GoodsGrid& grid, float height) {
    Node& section = Holder(list);
    board.parentSpecialPacks = section;
    board.lengthOfSpecial = headOfGems + height + 0.09f;
    AddFocus(section);
    board.textTimePurchaseLimit = SectionHeading(section, "txt_shop_special", {0, -0.42}, grid.width);
    for (int i = 0; i < int(board.specialCells.size()); ++i)
        board.specialCells[size_t(i)] = AddGoodsCell(section, grid.Place(i, -headOfGems - height / 2), grid.Size(height),
                                                     "btn_special_" + std::to_string(i), &Board_ShopGems::OnClickBuySpecial, i);
}

static void BuildUsualGems(Node& list, Board_ShopGems& board, const GoodsGrid& grid, float height) {
    const float pitch = height + GoodsGrid::gap, firstRow = -headOfGems - height / 2;
    Node& section = Holder(list);
    board.parentNormalPacks = section;
    SectionHeading(section, "txt_gems", {0, -0.42}, grid.width);
    board.freeCell = AddGoodsCell(section, grid.Place(0, firstRow), grid.Size(height), "btn_free_gems", &Board_ShopGems::OnClickFree);
    board.normalCells[0] = AddGoodsCell(section, {grid.pitch / 2, firstRow}, grid.Size(height) + Vec2{grid.pitch, 0}, "btn_gems_0",
                                        &Board_ShopGems::OnClickBuy, 0);
    for (int i = 1; i < int(board.normalCells.size()); ++i)
        board.normalCells[size_t(i)] = AddGoodsCell(section, grid.Place((i - 1) % 3, firstRow - pitch * float((i + 2) / 3)),
                                                    grid.Size(height), "btn_gems_" + std::to_string(i), &Board_ShopGems::OnClickBuy, i);
    board.lengthOfNormal = headOfGems + height + 2 * pitch + 0.1f;
}

void BuildShopGems(const BoardFrame& page) {
    Board_ShopGems& board = page.board.Add<Board_ShopGems>();
    board.scrollView = page.List(page.room.max.y);
    Node& list = *board.scrollView->parentView;
    const GoodsGrid grid{page.room.Size().x};
    BuildGemBonus(list, board, grid.width);
    constexpr float lowest = 3.86f, sharedGap = 0.62f;  // the latter with a row's share of the headings
    const float height = lowest + GoodsGrid::Taller(page.room.Size().y, lowest + sharedGap, 4);
    BuildSpecialGems(list, board, grid, height);
    BuildUsualGems(list, board, grid, height);
}

}  // namespace orbitfall
