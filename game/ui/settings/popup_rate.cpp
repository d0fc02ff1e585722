/*
 * Takes a star rating and chooses what follows: five stars ask for a visit to the store, fewer are
 * recorded and answered with the support popup. Five is recorded only once the player agrees to go
 * to the store.
 */
#include "game/ui/settings/popup_rate.h"

#include "engine/device/device.h"
#include "engine/draw/text_language.h"
#include "game/data/rating_rules.h"
#include "game/framework/base/language_manager.h"
#include "game/online/line/game_hyperlinks.h"
#include "game/ui/settings/board_setting.h"

namespace orbitfall {

void Popup_Rate::Shown() {
    textRate->SetText(UpperCase(Say("txt_hello")) + "\n" + Say("txt_rateinfo"));
    SetRate(0);
}

void Popup_Rate::SetRate(int newRate) {
    rate = newRate;
    // Rating 3 lights stars 0, 1 and 2; rating 0 lights none and hides OK, so OnOk needs a choice
    // first.
    for (int i = 0; i < int(stars.size()); ++i) stars[size_t(i)]->Show(i < rate);
    buttonOk->Show(rate > 0);
}

void Popup_Rate::OnOk() {
    OnPressedButtonExit();
    // The next popup goes under this one's parent, because this one is closing.
    if (rate == 5) return m_popupRateConfirm.In(*node.Parent()).node.Show();
    RatingRules::RateFailed += 1;
    RatingRules::Rate = rate;
    RatingRules::RateStepCount = 5;
    m_popupRateSupport.In(*node.Parent()).node.Show();
}

void Popup_ConfirmRate::OnOk() {
    Device::OpenLink(GameHyperlinks::LinkRateUs());
    RatingRules::Rate = 5;
    OnPressedButtonExit();
}

void Popup_ConfirmRate::OnClickFeedback() { Board_Setting::SendMail(); }

void Popup_Support::GoToGroup() { Device::OpenLink(GameHyperlinks::LinkFacebookGroupApp()); }
void Popup_Support::GoToFanpage() { Device::OpenLink(GameHyperlinks::LinkFacebookPageApp()); }

}  // namespace orbitfall
