#include "game/ui/screen/title.h"
#include "game/ui/screen/ui_object_anchors.h"
#include "game/ui/settings/board_settings.h"

namespace orbitfall {

void BuildBoardSettings(Node& node) {
    Board_Settings& board = node.Add<Board_Settings>();
    BuildVista(node);
    Heading(node, "txt_settings", {0, 8}, {9.6, 1.2}, 0.9f).foot = Colour(0xffd45cu);
    Picture(node, "ui_panel", {0, 0.55, 0.1}, {9.9, 12.8});
    board.settings = BuildSettingsPanel(node, {0, 0.45});
    board.popupBackup = Templates::MakeHidden("Boards/Popup_Common/Popup_Backup", node);
    const float side = board.popupBackup ? 2.4f : 0;
    ButtonEvents& language = Button(node, "ui_button_blue", {-side, -6.9}, {4.6, 1.4}, &Board_Settings::OnPressedButtonChangeLanguage);
    language.node.name = "btn_language";
    board.textLanguage = Caption(language, "", 0.46f);
    if (board.popupBackup)
        Caption(Button(node, "ui_button_green", {side, -6.9}, {4.6, 1.4}, &Board_Settings::OnPressedButtonBackup), "txt_backup", 0.46f);
    ButtonEvents& back = Button(node, "ui_button_slate", {-4.3, -8.5}, {1.6, 1.4}, &Board_Settings::OnPressedButtonBack);
    back.node.name = "btn_back";
    back.node.Add<UIObjectAnchors>(Anchor::BottomLeft);
    Picture(back.node, "icon_back", {0, 0.05, -0.1}, {0.9, 0.9});
    board.popupLanguages = AddPopup<Popup_ChangeLanguages>(node, BuildPopupChangeLanguages);
}

}  // namespace orbitfall
