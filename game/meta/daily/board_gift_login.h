#pragma once

#include "engine/store/store.h"
#include "engine/time/time.h"
#include "game/data/daily/login_rules.h"
#include "game/framework/base/board.h"
#include "game/meta/daily/time_gifts_page.h"
#include "game/ui/lists/list_filler.h"
#include "game/ui/offers/reward_row.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/price_tag.h"
#include "game/ui/widgets/tab_manager.h"

namespace orbitfall {

// One day of the calendar.
class Tab_LogIn : public Component {
public:
    Own<Sprite> ground;
    Own<Label> textHeader, textCount;
    Own<RewardRow> rewards;
    Own<Node> btnReward;
    void Show(int day, bool isNext);  // the next one to collect
    void Shake() { shakenAt = Time::Real(); }
    void Frame() override;

private:
    double shakenAt = -1;
};

// Gifts for coming back, and those that gather meanwhile.
class Board_GiftLogin : public Board, public LoginRules, public LoginWay {
public:
    Own<Label> textHeader;
    Own<Tab_Manager> tabs;
    Own<Node> calendar;
    Own<ListFiller> days;
    Own<PriceTag> priceOfDouble;
    Own<Label> textDouble;
    Own<TimeGiftsPage> timeGifts;
    Own<PopupPanel> popupInfo;

    static constexpr std::string_view priceOfDoubleGifts = "$4.99";

    void Created() override;
    void Shown() override;
    void OnTab(int tab);
    void OnPressedDay(int day);
    void OnPressedButtonDouble();
    void OnPressedButtonInfo() { popupInfo->node.Show(); }
    void ShowDay(Node& cell, int day);

private:
    void Refresh();
    void CollectNow(int day);
    void CollectNextDay();
    int NextDay() const;  // to collect
    void GoToNext(bool glides);
    void OnDoubled();
};

void AddLoginBoard();

}  // namespace orbitfall
