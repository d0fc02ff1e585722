#include "game/meta/shop/board_shop.h"

#include "game/data/game_datas.h"
#include "game/data/offers/big_shop_rules.h"
#include "game/data/offers/coin_shop_rules.h"
#include "game/data/offers/gem_shop_rules.h"
#include "game/data/offers/vip_rules.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/lists/scroll_view.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

void Board_Shop::Created() {
    openTab = {*this, &Board_Shop::OpenTab};
    Listen<EventID::GRUpdate>(*this, &Board_Shop::ShowVip);
}

void Board_Shop::Shown() {
    FitLists();
    OpenTab(tab);
    ShowVip();
    Start(RefreshDots());
}

// The menu bar is higher than the foot.
void Board_Shop::FitLists() {
    constexpr float more = 0.62f;
    for (const Tab_Manager::Tab& tab : tabManager->allTabs) {
        ScrollView* list = tab.page->GetBelow<ScrollView>();
        if (!list) continue;
        const Shape& bound = *list->boxBound;
        const float top = bound.node.Position().y + bound.Offset().y + bound.BoxSize().y / 2;
        list->SetBound(top, low + (HasMenu() ? more : 0));
    }
}

void Board_Shop::OpenTab(ShopTab newTab) {
    if (node.IsActive()) tabManager->OpenTabIndex(int(newTab));
}

void Board_Shop::ShowVip() {
    textVipLevel->SetText(Format("VIP {0}", GameDatas::PlayerVipLevel()));
    vipProgress->SetNumbers(GameDatas::VipPoints, VipRules::PointsOfNext());
}

Routine Board_Shop::RefreshDots() {
    while (true) {
        ShowTag(*tabManager->allTabs[size_t(ShopTab::Coins)].button, CoinShopRules::SaleTag());
        tabManager->SetFocus(int(ShopTab::Gems), GemShopRules::CanHaveFreeGems(false));
        tabManager->SetFocus(int(ShopTab::Sale), BigShopRules::HasFreeDevice());
        co_await Seconds(1);
    }
}

void Board_Shop::CloseBoard() {
    backBoard = BoardID::BoardHome;
    Board::CloseBoard();
}

void Board_Shop::OnPressedButtonBack() {
    const BoardID back = backBoard, below = VipWay::backBoard;
    if (back != BoardID::BoardVip) return Post<EventID::OpenBoard>({back, LoadBoardMode::Single});
    const bool isOver = below != BoardID::None && below != BoardID::BoardUserProfile;  // the VIP board comes back, too
    Post<EventID::OpenBoard>({isOver ? below : BoardID::BoardHome, LoadBoardMode::Single});
    if (isOver) Post<EventID::OpenBoard>({BoardID::BoardVip, LoadBoardMode::PopUp});
}

void Board_Shop::OnPressedButtonOpenBoardVip() { Post<EventID::OpenBoard>({BoardID::BoardVip, LoadBoardMode::PopUp}); }

}  // namespace orbitfall
