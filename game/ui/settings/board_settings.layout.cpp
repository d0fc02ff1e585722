#include "game/ui/screen/board_frame.h"
#include "game/ui/settings/board_settings.h"

namespace orbitfall {

void BuildBoardSettings(Node& node) {
    Board_Settings& board = node.Add<Board_Settings>();
    BoardFrame frame = BuildFrame(node, "txt_settings");
    const Vec2 middle = frame.room.Centre();
    Picture(node, "ui_panel", middle, {9.9, 12.8});
    board.settings = BuildSettingsPanel(node, {middle.x, middle.y - 0.1f, -0.1});
    board.popupBackup = *Templates::MakeHidden("Boards/Popup_Common/Popup_Backup", node);
    const float width = frame.foot.Rest() / 2 - 0.08f;
    board.textLanguage = Caption(FootButton(frame.foot, "btn_language", "blue", width, &Board_Settings::OnPressedButtonChangeLanguage), "");
    Caption(FootButton(frame.foot, "btn_backup", "green", width, &Board_Settings::OnPressedButtonBackup), "txt_backup");
    board.popupLanguages = AddPopup<Popup_ChangeLanguages>(node, BuildPopupChangeLanguages);
}

}  // namespace orbitfall
