#pragma once

#include "game/ui/popup.h"

namespace orbitfall {

// The credits.
class Popup_About : public Popup {
public:
    Own<Label> textAbout;
    std::string productManager, gameDesigner, gameBalance;
    std::vector<std::string> gameArtists, gameProgramers, gameSoundSources;

    void Started() override;
};

void BuildPopupAbout(Node& node);

}  // namespace orbitfall
