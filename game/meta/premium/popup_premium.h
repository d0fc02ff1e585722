// What members get every day, and what they read when the membership ends.
#pragma once

#include "game/data/offers/premium_rules.h"
#include "game/ui/popup.h"

namespace orbitfall {

class Popup_PremiumDailyRewards : public Popup, public PremiumRules {
public:
    bool trial = false;  // of a membership that begins with it
    int dayTrial = 0;    // days that it brings; 0: they are the player's already
    Own<Label> textHeader, textPremiumTimer;

    void Shown() override;
    void OnPressedButtonExit() override { OnPressedButtonClaim(); }
    void OnPressedButtonClaim();

private:
    std::string TimeText() const;
    void OnRewardsClosed();
    bool claimed = false;
};

class Popup_PremiumExpired : public Popup, public PremiumRules {
public:
    Own<Label> textStatus;

    void Shown() override;
    void OnPressedButtonExit() override;
    void OnPressedButtonGoToShop();

private:
    Routine Watch();
    bool wasMember = false;
};

void AddPremiumGifts();

}  // namespace orbitfall
