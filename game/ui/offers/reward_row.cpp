/*
 * Lays out a bundle of rewards as tiles in one or more lines. A Shop_Pack is first turned into
 * items by ItemsOf, and both forms of Show end in the same layout, which reuses the tiles from
 * earlier calls. Show also notes the kinds in tile order; SetTaken and TileOf rely on that to find
 * a tile by its index.
 */
#include "game/ui/offers/reward_row.h"

#include <algorithm>

#include "game/framework/base/language_manager.h"
#include "game/ui/lists/scroll_view.h"
#include "game/ui/rewards/box_rewards.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

void PutGemsFirst(std::vector<Granted::Item>& items) {
    // Looks at the first two items alone: coins followed by gems are swapped, any other order
    // stays.
    if (items.size() > 1 && items[0].kind == Reward::Coins && items[1].kind == Reward::Gems) std::swap(items[0], items[1]);
}

std::vector<Granted::Item> ItemsOf(const Shop_Pack& pack) {
    std::vector<Granted::Item> items;
    for (const int kind : Shop_Pack::GetListIndexRewards(pack)) items.push_back({kind, Shop_Pack::GetValueByIndex(pack, kind)});
    PutGemsFirst(items);
    return items;
}

void RewardRow::Show(const Shop_Pack& pack, bool isKnown) { Show(ItemsOf(pack), isKnown); }

void RewardRow::Show(const std::vector<Granted::Item>& items, bool isKnown) {
    constexpr float ownSide = 1.58f, gap = 1.08f;
    if (!node.ChildCount()) RewardBox(node);
    kinds.clear();
    for (const Granted::Item& item : items) kinds.push_back(item.kind);
    const int columns = std::min(most, int(items.size()));
    // Tiles shrink when the columns do not fit. With width 4 and tile 1.22, five columns give 4 /
    // 5.4 = 0.74, while two would allow 1.85 and stay at 1.22. The max avoids a division by zero
    // for an empty list.
    const float side = std::min(tile, width / (gap * float(std::max(columns, 1)))), step = side * gap;
    for (int i = 0; i < int(items.size()); ++i) {
        const auto& [kind, amount, id, isTime] = items[size_t(i)];
        // A last line may be shorter and is centred by itself: of seven tiles at four a line it
        // has three, from -step to step. Otherwise the first tile's left edge lies on the node.
        const int line = i / most, inLine = std::min(most, int(items.size()) - line * most);
        const float first = isCentred ? step * float(inLine - 1) / -2 : side / 2;
        Node& entry = ListEntry(node, i);
        entry.SetLocalPosition(Vec2{first + step * float(i % most), -float(line) * (lineStep > 0 ? lineStep : step)});
        entry.SetLocalScale(side / ownSide);
        entry.opacity = isKnown ? 1 : 0.45f;
        Box_Rewards& box = *entry.Get<Box_Rewards>();
        // Time comes before id, and id before kind. The last case uses the kind as an index, so it
        // must lie within the table.
        const std::string icon = isTime ? std::string(DataShopPack::itemRandomSprite) : id ? DataShopPack::IconOf(kind, id) : std::string(DataShopPack::allSpriteRewards[size_t(kind)]);
        box.SetInfo(isKnown ? DataShopPack::GetBoxSpriteGeneral(kind) : "ui_slot_c", icon, isKnown ? amount : 0, id
                    && Reward::IsCards(kind));
        // Has to follow SetInfo, since it replaces the number set there.
        if (isTime) box.textNumber->SetText(Format("{0}'", amount));
        box.SetGrayScale(!isKnown);
    }
    HideEntries(node, int(items.size()));
}

void RewardRow::SetTaken(bool on) {
    for (int i = 0; i < int(kinds.size()); ++i) ShowTaken(node.Child(i).Get<Box_Rewards>()->boxRenderer->node, on);
}

Node* RewardRow::TileOf(int kind) const {
    // If a kind occurs twice, its first tile is returned.
    const auto found = std::ranges::find(kinds, kind);
    return found == kinds.end() ? nullptr : &node.Child(int(found - kinds.begin()));
}

RewardRow& AddRewardRow(Node& under, At at, float width, float tile, bool isCentred) {
    RewardRow& row = Holder(under, at).Add<RewardRow>();
    row.width = width;
    row.tile = tile;
    row.isCentred = isCentred;
    return row;
}

}  // namespace orbitfall
