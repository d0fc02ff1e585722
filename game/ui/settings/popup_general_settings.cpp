/*
 * Saves the panel's values first, then hides the popup.
 */
#include "game/ui/settings/popup_general_settings.h"

namespace orbitfall {

void Popup_GeneralSettings::Quit() {
    settings->Save();
    node.Hide();
}

}  // namespace orbitfall
