// The way from home to everything that is about the game itself.
#pragma once

#include "game/framework/base/board.h"
#include "game/ui/popup.h"
#include "game/ui/settings/popup_change_languages.h"
#include "game/ui/settings/popup_community.h"
#include "game/ui/settings/popup_general_settings.h"

namespace orbitfall {

class Board_Setting : public Board {
public:
    Own<Node> btnGiftCode, btnAbout;
    Own<Node> parentButtons;      // two beside each other; the last one stands in the middle if it is alone
    Own<Popup> popupCrossAds;     // our other games
    Own<Popup_GeneralSettings> popupGeneral;
    Own<Popup_ChangeLanguages> popupLanguages;
    Own<Popup_Community> popupCommunity;
    Own<Node> popupRedeem, popupAccount;
    Own<Popup> popupAbout;

    void Started() override;
    void Shown() override { popupCrossAds->node.Hide(); }

    void OnPressedButtonBack() override;
    void OnPressedButtonGeneralSettings() { popupGeneral->node.Show(); }
    void OnPressedButtonLanguageSettings() { popupLanguages->node.Show(); }
    void OnPressedButtonCommunity() { popupCommunity->node.Show(); }
    void OnPressedButtonRedeem() { popupRedeem->Show(); }
    void OnPressedButtonAccount() { popupAccount->Show(); }
    void OnPressedButtonAbout() { popupAbout->node.Show(); }
    void OnPressedButtonOurGames() { popupCrossAds->node.Show(); }
    void OnPressedButtonProfile();
    void OnPressedButtonPrivacyPolicy();
    void OnPressedButtonSupport() { SendMail(); }

    static void SendMail();       // to us, with what we must know about the device
};

void BuildBoardSetting(Node& node);

// Templates of the settings and of the popups about the game itself.
void AddSettingsTemplates();

}  // namespace orbitfall
