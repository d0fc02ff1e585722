/*
 * Sets the settings panel, 9 units wide, into a popup 9.9 wide and keeps hold of it.
 */
#include "game/ui/settings/popup_general_settings.h"

namespace orbitfall {

void BuildPopupGeneralSettings(Node& node) {
    Popup_GeneralSettings& popup = node.Add<Popup_GeneralSettings>();
    popup.settings = BuildSettingsPanel(BuildPopup(node, {9.9, 13}, "txt_generalsettings"), {0, -0.15, -0.1});
}

}  // namespace orbitfall
