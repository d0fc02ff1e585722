#pragma once

#include "game/data/daily/holiday_rules.h"
#include "game/ui/popup.h"

namespace orbitfall {

// Three boxes, of which one can be opened each day of a holiday.
class Popup_HolidayGift : public PopupPanel {
public:
    Own<Label> textHeaders, textTime;
    std::array<Own<Node>, 3> parentBoxes;
    std::array<Own<Clips>, 3> allBoxAnimator;

    void Shown() override;
    void OnPressedButtonOpenBox(int box);
    void OnPressedButtonExit() override;
    void ShowGift();  // when the box stands open

private:
    void Close() { PlayHide(); }
    bool isOpenning = false;
    HolidayRules::Opened opened;
};

void AddHolidayPopup();  // "Boards/Popup_Common/Popup_HolidayGift"

}  // namespace orbitfall
