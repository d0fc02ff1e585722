// The battle bonus of the campaign map: how it begins, and what is told at its end.
#pragma once

#include "game/data/stages/map_rules.h"
#include "game/ui/popup.h"

namespace orbitfall {

class Popup_VideoCards : public Popup, public MapRules {
public:
    static std::string GetNameSpecInrerest(int index);

    Own<Label> textInfo, textTime;
    Own<Node> btnWatch, btnPremium, btnFree, btnOkExit;

    void Shown() override;
    void OnPressedButtonWatch();
    void OnPressedButtonPremium();
    void OnPressedButtonFree() { Active(); }

private:
    void Refresh();
    void Active();
};

class Popup_InrerestExpired : public Popup {
public:
    Own<Label> textInfo;
    void Shown() override;
};

void AddInrerestPopups();

}  // namespace orbitfall
