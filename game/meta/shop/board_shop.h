#pragma once

#include "game/framework/base/board.h"
#include "game/framework/base/events.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/progress_bar.h"
#include "game/ui/widgets/tab_manager.h"

namespace orbitfall {

// Four tabs on one frame; its foot tells what purchases bring beside their goods.
class Board_Shop : public Board, public ShopWay {
public:
    Own<Tab_Manager> tabManager;
    Own<Label> textVipLevel;
    Own<ProgressBar> vipProgress;
    float low = 0;  // where the foot begins

    void Created() override;
    void Shown() override;
    void Hidden() override { tab = ShopTab::Coins; }
    void CloseBoard() override;

    void OpenTab(ShopTab newTab);
    void OnPressedButtonBack() override;
    void OnPressedButtonOpenBoardVip();

private:
    Routine RefreshDots();
    void ShowVip();
    void FitLists();
};

void AddShopBoard();

}  // namespace orbitfall
