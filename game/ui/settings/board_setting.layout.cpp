#include "engine/scene/templates.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/settings/board_setting.h"
#include "game/ui/settings/board_settings.h"
#include "game/ui/settings/popup_about.h"
#include "game/ui/settings/popup_confirm.h"
#include "game/ui/settings/popup_cross_links.h"
#include "game/ui/settings/popup_rate.h"
#include "game/ui/settings/popup_update.h"

namespace orbitfall {

static Node& SettingTile(Node& node, std::string_view icon, std::string_view text, void (Board_Setting::*press)()) {
    ButtonEvents& button = Button(node, text, "ui_panel", {0, 0}, {4.7, 2.1}, press);
    Picture(button.node, icon, {0, 0.33, -0.1}, {1.1, 1.1});
    Heading(button.node, text, {0, -0.6, -0.1}, {4.1, 0.6}, 0.38f).isLeaning = false;
    return button.node;
}

static void SettingRow(Node& node, std::string_view icon, std::string_view text, float y, void (Board_Setting::*press)()) {
    ButtonEvents& button = Button(node, text, "ui_panel", {0, y}, {9.7, 1.6}, press);
    Fit(Picture(button.node, icon, {-3.9, 0, -0.1}), icon, 1.1f);
    Heading(button.node, text, {0, 0, -0.1}, {6.6, 0.9}, 0.5f).isLeaning = false;
}

void BuildBoardSetting(Node& node) {
    Board_Setting& board = node.Add<Board_Setting>();
    const float middle = BuildFrame(node, "txt_settings", "violet", 0.25f).room.Centre().y;
    SettingRow(node, "icon_gear", "txt_generalsettings", middle + 5.6f, &Board_Setting::OnPressedButtonGeneralSettings);
    SettingRow(node, "icon_cloud", "txt_account", middle + 3.8f, &Board_Setting::OnPressedButtonAccount);
    Node& buttons = Holder(node, {0, middle + 1.7});
    board.parentButtons = buttons;
    SettingTile(buttons, "icon_globe", "txt_language", &Board_Setting::OnPressedButtonLanguageSettings);
    SettingTile(buttons, "icon_people", "txt_community", &Board_Setting::OnPressedButtonCommunity);
    SettingTile(buttons, "icon_shield", "txt_privacypolicy", &Board_Setting::OnPressedButtonPrivacyPolicy);
    SettingTile(buttons, "icon_mail", "txt_support", &Board_Setting::OnPressedButtonSupport);
    SettingTile(buttons, "icon_pilot", "txt_profile", &Board_Setting::OnPressedButtonProfile);
    SettingTile(buttons, "icon_pad", "txt_ourgames", &Board_Setting::OnPressedButtonOurGames);
    board.btnGiftCode = SettingTile(buttons, "icon_gift", "txt_giftcode", &Board_Setting::OnPressedButtonRedeem);
    board.btnAbout = SettingTile(buttons, "icon_info", "txt_about", &Board_Setting::OnPressedButtonAbout);

    board.popupGeneral = AddPopup<Popup_GeneralSettings>(node, BuildPopupGeneralSettings);
    board.popupLanguages = AddPopup<Popup_ChangeLanguages>(node, BuildPopupChangeLanguages);
    board.popupCommunity = AddPopup<Popup_Community>(node, BuildPopupCommunity);
    board.popupAbout = AddPopup<Popup>(node, BuildPopupAbout);
    board.popupCrossAds = AddPopup<Popup_CrossLinks>(node, BuildPopupCrossLinks);
    board.popupAccount = *Templates::MakeHidden("Boards/Popup_Common/Popup_Backup", node);
    board.popupRedeem = *Templates::MakeHidden("Boards/Popup_Common/BoardGiftCode", node);
}

void AddSettingsTemplates() {
    Templates::Add("Boards/Board_Setting", BuildBoardSetting);
    Templates::Add("Boards/Board_Settings", BuildBoardSettings);
    const std::pair<std::string_view, void (*)(Node&)> popups[] = {
        {"Popup_Rate", BuildPopupRate},
        {"Popup_ConfirmRate", BuildPopupConfirmRate},
        {"Popup_RateSupport", BuildPopupRateSupport},
        {"Popup_Update", BuildPopupUpdate},
        {"Popup_Confirm", BuildPopupConfirm},
        {"Popup_GeneralSettings", BuildPopupGeneralSettings},
        {"Popup_ChangeLanguages", BuildPopupChangeLanguages},
        {"Popup_Community", BuildPopupCommunity},
        {"Popup_About", BuildPopupAbout},
        {"Popup_CrossLinks", BuildPopupCrossLinks},
    };
    for (const auto& [name, build] : popups) Templates::Add("Boards/Popup_Common/" + std::string(name), build);
}

}  // namespace orbitfall
