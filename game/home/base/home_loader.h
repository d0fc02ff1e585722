#pragma once

#include "game/ui/ways.h"

namespace orbitfall {

// Opens the home scene on the board that whoever sent the player here asked for, and looks out for the next day.
class Home_Loader : public Component, public HomeWay {
public:
    void Created() override;
    void Started() override;

private:
    bool LeadIntoFirstBattles();  // true: home is not for this player yet
    Routine Open();
    void OfferPack();
    Routine WatchDays();
};

void AddHomeScenes();

}  // namespace orbitfall
