/*
 * Wraps the shared settings panel in a popup that loads the values whenever it is shown and saves
 * them when it closes.
 */
#pragma once

#include "game/ui/popup.h"
#include "game/ui/settings/settings_panel.h"

namespace orbitfall {

class Popup_GeneralSettings : public Popup {
public:
    Own<Settings_Panel> settings;

    void Shown() override { settings->Load(); }
    void OffBoard() override { Quit(); }

private:
    void Quit();
};

void BuildPopupGeneralSettings(Node& node);

}  // namespace orbitfall
