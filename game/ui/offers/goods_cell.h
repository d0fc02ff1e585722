#pragma once

#include "engine/motion/clips.h"
#include "game/ui/make.h"
#include "game/ui/widgets/price_tag.h"

namespace orbitfall {

// What a cell of the shop tells.
struct Goods {
    std::string_view picture;
    float size = 1;            // of the picture, as a share of its room
    int rank = 2;              // the ground's colour
    std::string amount, more;  // what comes on top stands below, in mint
    std::string note;          // a few words above the picture
    std::string tag;           // on the upper edge
    bool isCards = false;
};

// One thing for sale. The price says by itself when it cannot be paid:
//   GoodsCell& cell = AddGoodsCell(list, {-3.52f, 0}, {3.28f, 3.5f}, "btn_buy_0", &Shop_Coins::OnClickBuy, 0);
//   cell.Show({.picture = "icon_coins_1", .amount = "<sprite=icon_coin> 2,250"});
//   cell.price->SetPrice({.Gems = 30});     // or SetMoney
class GoodsCell : public Component {
public:
    Own<Sprite> ground, picture, band, shade;
    Own<Label> amount, more, note;
    Own<ButtonEvents> button;
    Own<PriceTag> price;
    Own<Node> cards;
    Own<Sprite> won;
    Own<Label> wonNumber;
    Own<Clips> clips;                         // "Flip": another thing comes round; half way is 0.1 s

    void Show(const Goods& goods);
    void Jump(int number);                    // so much of it jumps out: it was bought
    void SetButton(std::string_view colour);  // gold is what is free
    void SetSoldOut(bool isSoldOut);          // dark; presses still count
};
GoodsCell& BuildGoodsCell(Node& under, At at, Vec2 size);

template <class... Press>
GoodsCell& AddGoodsCell(Node& under, At at, Vec2 size, std::string_view name, Press... press) {
    constexpr float height = 0.92f, edge = 0.1f;
    GoodsCell& cell = BuildGoodsCell(under, at, size);
    const Vec2 room{size.x - 2 * edge, height};
    cell.button = Button(cell.node, name, "ui_button_green", {0, (height - size.y) / 2 + 0.04f, -0.2f}, room, press...);
    cell.price = AddPrice(*cell.button, 0.42f);
    return cell;
}

}  // namespace orbitfall
