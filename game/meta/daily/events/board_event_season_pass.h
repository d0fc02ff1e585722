#pragma once

#include <vector>

#include "game/data/passes/event_pass_rules.h"
#include "game/framework/base/board.h"
#include "game/meta/daily/events/popup_exchange.h"
#include "game/ui/lists/list_filler.h"
#include "game/ui/popup_notices.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/marks.h"
#include "game/ui/widgets/price_tag.h"

namespace orbitfall {

// One thing that the exchange gives.
class TabEventPass : public Component {
public:
    Own<Box_Rewards> boxEventReward;
    Own<Label> textNumber, textStock, textPrice;
    Own<MarkRow> stars;
    Own<Node> btnExchange, cover;
    void Show(int index);
};

// The comet: its coins, and what they bring.
class Board_EventSeasonPass : public Board, public EventPassRules, public EventWay {
public:
    struct Pack {
        int product, coins;
    };
    static constexpr std::array<Pack, 3> packs{{{49, 900}, {50, 3000}, {51, 5000}}};
    static constexpr int productOfCombo = 61;

    Own<Label> textCoinEvent, textTimeEvent, textXEvent, textTimeDouble;
    Own<Node> objectDouble, panelIAP, buttonBuyCombo;
    Own<ListFiller> tabs;
    Own<Popup_Exchange> popupExchange;
    Own<Popup_Notices> popupInfo;
    Own<PopupPanel> popupBuyEventCoins;

    void Created() override;
    void Shown() override;
    void Frame() override;
    void OnPressedButtonBack() override;
    void OnPressedButtonInfo();
    void OnPressedButtonBuyMoreEventCoins() { popupBuyEventCoins->node.Show(); }
    void OnPressedButtonPack(int pack);
    void OnPressedButtonCombo();
    void OnClick(int row);
    void ShowTab(Node& cell, int row) { cell.Get<TabEventPass>()->Show(offered[size_t(row)]); }

private:
    void Refresh();
    void OnBuy(int count);
    void OnPaid(const Granted& granted);
    void CheckEnd();
    std::vector<int> offered;  // indexes of rewards
    int indexExchange = 0;
    double nextLook = 0;
    bool isOffered = false;  // more coins, unasked
};

void AddEventBoard();

}  // namespace orbitfall
