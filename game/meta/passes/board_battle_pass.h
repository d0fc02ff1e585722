/*
 * Extends the common pass board for killPass with signs for two levels, the kills still needed and
 * a membership prize to collect.
 */
#pragma once

#include "game/meta/passes/pass_board.h"

namespace orbitfall {

// The kill pass.
class Board_BattlePass : public PassBoard {
public:
    Board_BattlePass() : PassBoard(killPass, Popup_PassOffer::kills) {}
    Own<Label> textLvMax, textNext, textKills;
    Own<Node> btnGetFreePremium, parentFreePremium;

    void Shown() override;
    void OnPressedButtonGetPremiumFree();

private:
    void Refresh() override;
};

void AddBattlePassBoard();

}  // namespace orbitfall
