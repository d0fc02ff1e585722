#include "game/ui/settings/board_settings.h"

#include "game/framework/base/events.h"

namespace orbitfall {

void Board_Settings::Shown() {
    settings->Load();
    textLanguage->SetText(LanguageManager::NameOf(LanguageManager::language()));
}

void Board_Settings::Escape() {
    if (!HasOpenPopup(node)) OnPressedButtonBack();
}

void Board_Settings::OnPressedButtonBack() { Post<EventID::CloseBoard>(BoardID::BoardSettings); }

void Board_Settings::OnPressedButtonBackup() {
    if (popupBackup) popupBackup->Show();
}

std::string Board_Settings::GetTextLevel(int lv) { return LanguageManager::GetText("txt_stagemode_" + std::to_string(lv)); }

void Board_Settings::Quit() {
    settings->Save();
    node.Hide();
}

}  // namespace orbitfall
