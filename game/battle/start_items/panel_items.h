// Up to four items that help in a battle, chosen before it or for a revive.
#pragma once

#include <array>

#include "game/battle/start_items/popup_buy_item.h"
#include "game/data/offers/free_item.h"
#include "game/ui/marker.h"

namespace orbitfall {

class Item_Slot : public Component {
public:
    Own<Label> textNumber, textTimeFree;
    Own<Sprite> boxNumberRenderer;
    Own<Node> parentNumber, fxSelected, fxAdd;  // fxAdd: none is left, but more can be had

    void SetInfo(int number, bool isSelected, bool isFree);
    static void ShowNumber(Sprite& box, Label& text, int number);  // the ground is as wide as the number needs
};

class Item_Row : public Component, public FreeItem {
public:

    std::array<Ref<Item_Slot>, ItemCount> listSlots;
    Own<Popup_BuyItem> popupScript;

    void OnPressedButtonItem(int item);
    void Shown() override;

protected:
    virtual bool IsSelected(int item) const = 0;
    virtual void SetSelected(int item, bool selected) = 0;
    virtual void PointAt(int item) { oldSlot = item; }

private:
    void ShowSlot(int item);
    void Refresh();
    void OnEndBuyItems();
    void ShowTimeFree();
    void EndTimeFree();

    int oldSlot = -1;
};

// Before a battle.
class Panel_Items : public Item_Row {
public:
    static int GetItemCount();     // those selected
    static bool IsItemMissing();   // the lesson on items: no battle without one

    Own<Label> textInfo;
    Own<Node> itemSelected;        // the cursor
    Signal<> onSelected;

    void Shown() override;

protected:
    bool IsSelected(int item) const override;
    void SetSelected(int item, bool selected) override;
    void PointAt(int item) override;

private:
    static void TakeVipGift();
    void ShowLesson();
    Marker efxFocusButton{Marker::ButtonGlow};
};

// For a revive. A ship at full power needs none.
class Panel_SelectItems : public Item_Row {
public:
    Own<Node> cover;
    void Shown() override;

protected:
    bool IsSelected(int item) const override;
    void SetSelected(int item, bool selected) override;
};

Panel_Items& BuildItems(Node& under, At at, float width);
Panel_SelectItems& BuildRebornItems(Node& under, At at);

}  // namespace orbitfall
