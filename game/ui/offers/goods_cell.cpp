/*
 * Builds a shop cell and fills it with goods. BuildGoodsCell makes the parts and their clips, and
 * Show then places them by the cell's size and by which texts are empty, so it can be called again
 * with other goods. Jump and SetSoldOut work on parts that are built hidden. Button and price come
 * from AddGoodsCell in the header.
 */
#include "game/ui/offers/goods_cell.h"

#include <algorithm>

#include "game/ui/rewards/resource_bar.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

void GoodsCell::Show(const Goods& goods) {
    constexpr float foot = 1.06f, margin = 0.14f, line = 0.54f, twoLines = 0.92f, noteHeight = 0.56f;
    // The picture gets the room between the band and the top. In a cell 3.5 high, low is 1.06 -
    // 1.75 = -0.69; with one line and no note the room runs from -0.15 to 1.61. A second line
    // lifts its lower end to 0.23, and a note brings its upper end down to 1.19.
    const Vec2 half = ground->size * 0.5f;
    const float low = foot - half.y, bandHeight = goods.more.empty() ? line : twoLines;
    const float from = low + bandHeight, to = half.y - (goods.note.empty() ? margin : noteHeight);
    ground->picture = &Pictures::Get(RankPicture("ui_offer_", goods.rank));
    band->size.y = bandHeight;
    band->node.SetLocalPosition(Vec2{0, low + bandHeight / 2});
    amount->SetText(goods.amount);
    amount->node.SetLocalPosition(Vec2{0, from - 0.27f});
    more->SetText(goods.more);
    more->node.SetLocalPosition(Vec2{0, low + 0.24f});
    note->SetText(goods.note);
    picture->node.SetLocalPosition(Vec2{0, (from + to) / 2});
    // The narrower limit wins: 1.1 * 1.76 = 1.94 against 3.28 - 0.5 = 2.78 in a cell 3.28 wide.
    Fit(*picture, goods.picture, goods.size * std::min(1.1f * (to - from), ground->size.x - 0.5f));
    cards->SetLocalPosition(Vec2{half.x - 0.5f, to - 0.4f});
    cards->Show(goods.isCards);
    ShowTag(ground->node, goods.tag);
    // ShowTag has to run first, as the tag's width is read here. Its left edge ends up 0.2 inside
    // that of the cell.
    if (Node* tag = ground->node.Find("tag")) tag->SetLocalPosition(Vec2{0.2f - half.x + tag->Get<Sprite>()->size.x / 2, half.y - 0.02f});
}

void GoodsCell::Jump(int number) {
    // What jumps is a copy, so a Show during the jump can change the cell's own picture without
    // changing this one.
    won->picture = picture->picture;
    won->size = picture->size;
    won->node.SetLocalPosition(picture->node.LocalPosition() - Vec3{0, 0, 0.5f});
    wonNumber->SetText("+" + Resource_Bar::GetLongNumber(number));
    clips->Play("Jump", 1);
}

void GoodsCell::SetButton(std::string_view colour) {
    // Needs the price that AddGoodsCell sets; BuildGoodsCell alone leaves it empty.
    price->plate = Pictures::Get("ui_button_" + std::string(colour)).name;
    price->Refresh();
}

void GoodsCell::SetSoldOut(bool isSoldOut) { shade->node.Show(isSoldOut); }

GoodsCell& BuildGoodsCell(Node& under, At at, Vec2 size) {
    Node& node = Holder(under, at);
    GoodsCell& cell = node.Add<GoodsCell>();
    cell.ground = Picture(node, "ui_offer_a", {0, 0}, size);
    cell.picture = Picture(node, "white", {0, 0, -0.1});
    cell.band = Picture(node, "white", {0, 0, -0.12}, {size.x - 0.1f, 0.54});
    cell.band->look.tint = Ink.Faded(0.6f);
    const auto words = [&](float height, float textSize, Colour tint) -> Label& {
        Label& label = Text(node, "", {0, height, -0.15}, textSize);
        label.box = {size.x - 0.3f, 0.5};
        label.smallest = 0.2f;
        label.look.tint = tint;
        return label;
    };
    // The heights of amount and more are set by Show. The note's is final here, since Show changes
    // its words but not its place.
    cell.amount = words(0, 0.38f, White);
    cell.more = words(0, 0.32f, Colour(0x8dffb9u));
    cell.note = words(size.y / 2 - 0.4f, 0.27f, Colour(0xffdf6cu));
    cell.shade = Picture(node, "ui_offer_c", {0, 0, -0.4}, size);
    cell.shade->look.fill = 1;
    cell.shade->look.tint = Ink.Faded(0.6f);
    cell.shade->node.Hide();
    cell.cards = Picture(node, "icon_cards", {0, 0, -0.2}, {0.48, 0.56}).node;

    cell.won = Picture(node, "white", {0, 0});
    Node& won = cell.won->node;
    cell.wonNumber = Text(won, "", {0, -0.7, -0.1}, 0.5f);
    won.Hide();
    cell.clips = node.Add<Clips>();
    cell.clips->isRealTime = true;
    // At 0.1 s the cell is squeezed to 2% of its width, so its goods can be changed there unseen.
    cell.clips->Add("Flip", 0.2f).Stretch(node, {{0, {1, 1}}, {0.1f, {0.02f, 1}, Ease::InQuad}, {0.2f, {1, 1}, Ease::OutQuad}});
    cell.clips->Add("Jump", 0.9f)
        .Show(0, won)
        .Move(won, {{0.3f, {0, 1.2f}, Ease::OutQuad}, {0.9f, {0, 1.7f}}})
        .Scale(won, {{0, 1}, {0.3f, 1.3f, Ease::OutBack}, {0.9f, 1.1f}})
        .Fade(won, {{0, 1}, {0.6f, 1}, {0.9f, 0}})
        .Show(0.9f, won, false);
    return cell;
}

}  // namespace orbitfall
