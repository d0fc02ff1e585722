#pragma once

#include "game/framework/base/board.h"
#include "game/ui/offers/reward_row.h"
#include "game/ui/ways.h"

namespace orbitfall {

class EnterBattle;

// The boss that was chosen, what the next victory over it brings, and the way into the fight.
class Board_FightBoss : public Board, public FightBossWay {
public:
    Own<Label> textBossName;
    Own<RewardRow> parentRewards;
    Own<EnterBattle> entry;

    void Shown() override;
    void OnPressedButtonBack() override;
    void OnPressedButtonUpgrade() { LabWay::Open(); }
    void OnPressedButtonPlay();
    void OnEnter();
};

void AddFightBossBoard();

}  // namespace orbitfall
