/*
 * Sells goods for medals. Goods, stock, prices and the medals owned come from the inherited rules,
 * and ShowAll writes them into the cells anew after each change. A press on a cell opens the
 * exchange popup, whose answer goes through OnExchange to Buy. The countdown calls OnTimer, which
 * turns the cells over when the goods have been reset.
 */
#include "game/online/contests/medal_shop.h"

#include <algorithm>

#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

static std::string MedalIcon(const MedalShopRules& shop) { return std::string(DataShopPack::allSpriteRewards[size_t(shop.Kind())]); }

void MedalShop::Shown() {
    // Goes first, so that the cells are filled with the goods and stock after a reset. Its result
    // is not needed, as everything is written anyway.
    CheckReset();
    ShowAll();
    CountDown(*textTimeReset, [this] { return SecondsLeft(); }, {*this, &MedalShop::OnTimer}).format = &MyLibrary::SecondsToStringHHMMSS;
}

void MedalShop::OnTimer() {
    // Without a reset the cells still show what is on sale, so they neither flip nor get written
    // again.
    if (!CheckReset()) return;
    for (const Own<GoodsCell>& cell : cells) cell->clips->Play("Flip");
    ShowAll();
}

void MedalShop::ShowMedals() { textMedal->SetText(Resource_Bar::GetLongNumber(Owned())); }

void MedalShop::ShowAll() {
    ShowMedals();
    for (int i = 0; i < Cells; ++i) {
        const EventRewards goods = GetGoods(i);
        const int left = StockLeft(i);
        const bool isCards = Reward::IsCards(goods.kind);
        // Cards have a picture for each id, other goods one for their kind.
        const std::string icon = isCards ? DataShopPack::IconOf(goods.kind, goods.id) : std::string(DataShopPack::allSpriteRewards[size_t(goods.kind)]);
        GoodsCell& cell = *cells[size_t(i)];
        cell.Show({.picture = icon,
                   .size = 0.8f,
                   .rank = isCards ? 3 : goods.kind == Reward::Energy ? 4 : 1,
                   .amount = isCards ? "x1" : Resource_Bar::GetLongNumber(goods.number),
                   .note = Format("{0}: {1}/{2}", Say("txt_stock"), left, goods.stock),
                   .isCards = isCards});
        cell.price->SetPrice(PriceOf(goods.price));
        // With nothing left the button turns slate and the cell is marked as sold out; OnClickItem
        // then opens no popup.
        cell.SetButton(left ? "green" : "slate");
        cell.SetSoldOut(!left);
    }
}

void MedalShop::OnClickItem(int cell) {
    chosen = cell;
    // Kept from the moment of the press and given to Buy along with the cell, so that Buy is told
    // what the player saw even if a reset changes the goods while the popup is open.
    chosenGoods = GetGoods(cell);
    if (StockLeft(cell)) popupExchange->SetPopup(chosenGoods, StockLeft(cell), Owned(), MedalIcon(*this), {*this, &MedalShop::OnExchange});
}

void MedalShop::OnExchange(int count) {
    const std::optional<Granted> granted = Buy(chosen, chosenGoods, count);
    // Nothing was granted, so nothing on the board changes.
    if (!granted) return;
    ShowAll();
    // Jumps with the amount of the first item granted, or 0 if the list is empty. ShowAll has run
    // before, so stock and medals are already the new ones.
    cells[size_t(chosen)]->Jump(granted->items.empty() ? 0 : granted->items.front().amount);
    Post<EventID::GRUpdate>(TypeResource::All);
}

static void BuildMedalShop(Node& node, int medals) {
    MedalShop& shop = node.Add<MedalShop>(MedalShopRules::Medals(medals));
    const bool isPvp = medals == MedalShopRules::PvP;
    BoardFrame frame = BuildFullPopup(node, "txt_medalshop", isPvp ? "red" : "violet", 0.7f);
    constexpr float awning = 0.64f;
    const float top = frame.room.max.y, low = frame.room.min.y, width = std::min(frame.room.Size().x, 10.8f);
    Picture(node, "ui_awning", {0, top - awning / 2, -0.1}, {14.6f, awning});
    // A third of the height under the awning for each row, but at most 5.4.
    const Vec2 pitch{width / MedalShopRules::Columns, std::min((top - awning - low - 0.2f) / 3, 5.4f)};
    for (int i = 0; i < MedalShopRules::Cells; ++i) {
        // Places count in threes from the top left. Cell 4 has 4 % 3 - 1 = 0, the middle column,
        // and 4 / 3 = 1, the second row, with its centre 1.5 pitches down. This holds for three
        // columns and three rows.
        const Vec2 at{pitch.x * float(i % 3 - 1), top - awning - 0.1f - pitch.y * (float(i / 3) + 0.5f)};
        shop.cells[size_t(i)] = AddGoodsCell(node, {at.x, at.y, -0.1f}, pitch - Vec2{0.2f, 0.16f}, "btn_buy_" + std::to_string(i), &MedalShop::OnClickItem, i);
    }
    const float left = frame.foot.left + 0.5f, right = frame.foot.right - 1.7f;
    Node& foot = frame.foot.node;
    Fit(Picture(foot, "icon_coin", {left, 0, -0.1}), MedalIcon(shop), 1.2f);
    const auto text = [&](std::string_view words, Vec2 at, float size, Label::Side side) -> Label& {
        Label& label = Text(foot, words, {at.x, at.y, -0.1}, size);
        label.side = side;
        label.box = {3.2f, 0};
        return label;
    };
    text(isPvp ? "txt_pvpmedals" : "txt_arenamedals", {left + 2.5f, 0.32f}, 0.3f, Label::Side::Left);
    shop.textMedal = text("", {left + 2.5f, -0.2f}, 0.6f, Label::Side::Left);
    shop.textMedal->look.tint = Gold;
    text("txt_newgoods", {right, 0.32f}, 0.3f, Label::Side::Right);
    shop.textTimeReset = text("", {right, -0.2f}, 0.5f, Label::Side::Right);
    shop.popupExchange = AddExchange(node);
}

MedalShop& AddMedalShop(Node& board, MedalShopRules::Medals medals) { return AddPopup<MedalShop>(board, Builder(BuildMedalShop, medals)); }

}  // namespace orbitfall
