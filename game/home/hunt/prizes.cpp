#include "game/home/hunt/prizes.h"

#include "game/data/shop_pack.h"
#include "game/ui/lists/scroll_view.h"
#include "game/ui/rewards/box_rewards.h"
#include "game/ui/rewards/data_shop.h"

namespace orbitfall {

void BossPrizes::Show(int boss, bool isKnown) {
    const Shop_Pack& pack = Shop_Pack::allFightBossRewards[size_t(boss)];
    const std::vector<int> kinds = Shop_Pack::GetListIndexRewards(pack);
    if (!node.ChildCount()) RewardBox(node);
    const float first = isCentred ? distance * float(kinds.size() - 1) / -2 : 0;
    for (int i = 0; i < int(kinds.size()); ++i) {
        const int kind = kinds[size_t(i)];
        Node& entry = ListEntry(node, i);
        entry.SetLocalPosition(Vec2{first + distance * float(i), 0});
        entry.SetLocalScale(size);
        entry.opacity = isKnown ? 1 : 0.45f;
        Box_Rewards& box = *entry.Get<Box_Rewards>();
        box.SetInfo(isKnown ? DataShopPack::GetBoxSpriteGeneral(kind) : "ui_slot_c", DataShopPack::allSpriteRewards[size_t(kind)],
                    isKnown ? Shop_Pack::GetValueByIndex(pack, kind) : 0);
        box.SetGrayScale(!isKnown);
    }
    HideEntries(node, int(kinds.size()));
}

}  // namespace orbitfall
