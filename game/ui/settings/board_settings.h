// No board uses it.
#pragma once

#include "game/framework/base/board.h"
#include "game/ui/settings/popup_change_languages.h"
#include "game/ui/settings/settings_panel.h"

namespace orbitfall {

// All settings on a board of their own.
class Board_Settings : public Board {
public:
    Own<Settings_Panel> settings;
    Own<Label> textLanguage;
    Own<Popup_ChangeLanguages> popupLanguages;
    Own<Node> popupBackup;

    void CloseBoard() override;
    void Shown() override;

    void OnPressedButtonChangeLanguage() { popupLanguages->node.Show(); }
    void OnPressedButtonBackup() { popupBackup->Show(); }
    static std::string GetTextLevel(int lv);
};

void BuildBoardSettings(Node& node);

}  // namespace orbitfall
