// Asks for stars. Five lead to the store, fewer to people who listen.
#pragma once

#include <array>

#include "game/ui/popup.h"

namespace orbitfall {

// Follows five stars. Declining or sending feedback leaves the stored rating as it was.
class Popup_ConfirmRate : public Popup {
public:
    void OnOk();
    void OnClickFeedback();
    void OnClickDecline() { OnPressedButtonExit(); }
};

// Follows one to four stars, after the rating has been stored.
class Popup_Support : public Popup {
public:
    void GoToGroup();
    void GoToFanpage();
};

class Popup_Rate : public Popup {
public:
    int rate = 0;
    Own<Node> buttonOk;
    // The lit stars only; each lies on a grey one that stays visible. Index i stands for rating i
    // + 1.
    std::array<Own<Node>, 5> stars;
    Own<Label> textRate;

    void SetRate(int newRate);
    void OnOk();
    void Shown() override;

private:
    LazyPopup<Popup_Support> m_popupRateSupport{"Boards/Popup_Common/Popup_RateSupport"};
    LazyPopup<Popup_ConfirmRate> m_popupRateConfirm{"Boards/Popup_Common/Popup_ConfirmRate"};
};

void BuildPopupRate(Node& node);
void BuildPopupConfirmRate(Node& node);
void BuildPopupRateSupport(Node& node);

}  // namespace orbitfall
