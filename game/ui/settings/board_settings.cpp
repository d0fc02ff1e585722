#include "game/ui/settings/board_settings.h"

namespace orbitfall {

void Board_Settings::Shown() {
    settings->Load();
    textLanguage->SetText(LanguageManager::NameOf(LanguageManager::language()));
}

std::string Board_Settings::GetTextLevel(int lv) { return Say("txt_stagemode_" + std::to_string(lv)); }

void Board_Settings::CloseBoard() {
    settings->Save();
    node.Hide();
}

}  // namespace orbitfall
