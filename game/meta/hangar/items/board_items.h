#pragma once

#include "game/data/tech/item_rules.h"
#include "game/framework/base/board.h"
#include "game/ui/widgets/living_text.h"
#include "game/ui/widgets/marks.h"
#include "game/ui/widgets/price_tag.h"

namespace orbitfall {

// One item or droid: a chain of five steps.
class Tab_Item : public Component {
public:
    struct StatCell {
        Own<Sprite> slot, icon;
        Ref<Sprite> link;       // from the step before it
        Ref<MarkRow> points;    // of a graded one
        Own<Label> level;       // its parent is the ground
    };
    int index = 0;
    std::array<StatCell, 5> steps;
    void UpdateStatInfo();
};

// Wing coins make stronger what drops in battles, and the droids that come when they are called.
class Board_Items : public Board, public ItemRules {
public:
    void Created() override;
    void Shown() override;
    void OnPressedButtonBack() override;
    void OnSelectStat(int tabAndStat);       // five of each tab
    void OnPressedButtonWhy();               // to what the step waits for
    void OnPressedButtonStatUpgrade();
    void OnPressedButtonDroid(int id);       // to the board of droids
    void OnPressedButtonWingCoins();         // where they come from
    void OnMissing(int) { OnPressedButtonWingCoins(); }

    std::array<Own<Tab_Item>, items.size()> allTabs;
    Own<Label> textWingCoins, textStatName, textStatLevel, textStatInfo, textPoints, textComplete;  // the last one's parent is a button
    Own<Sprite> iconStatRenderer;
    Own<MarkRow> points;
    Own<Node> selectObject, btnUpgrade;
    Own<PriceTag> price;
    Own<Popup_Notices> popupNotice;

private:
    Next NextOfStep(int tabAndStat) const { return NextOf(items[size_t(tabAndStat / 5)], tabAndStat % 5); }
    void OnDisplayStatInfo();
    int currentTab = 0, currentStatIndex = 0;
    bool isNew = true;  // it begins with the first step that can be bought; on the way back, where the player was
};

void AddItemsBoard();

}  // namespace orbitfall
