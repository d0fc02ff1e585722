#pragma once

#include "game/data/stages/survival_rules.h"
#include "game/online/contests/week_board.h"

namespace orbitfall {

class EnterBattle;

// The way into runs that last as long as one can, and the week's room of rivals. One board for each kind.
class Board_Survival : public WeekBoard {
public:
    explicit Board_Survival(EndlessType endlessType) : endlessType(endlessType) {}
    const EndlessType endlessType;

    Own<EnterBattle> entry;
    Own<Node> parentRanks, noPointObject, btnPlay;
    Own<PlaceTable> tableRewards;  // stands in the open while there is no room

    void Shown() override;
    void OnPressedButtonBack() override;
    void OnPressedButtonPlay();
    void OnPressedButtonUpgrade();
    void Ask();                // before a run
    void Prepare();            // once it is paid

private:
    GateRules Gate() const override;
    Consent Joining() const override { return {"", "", nullptr}; }
    Routine Enter() override;
    bool IsOpenAlone() const override { return true; }

    const Ranking& Rules() const override { return endlessType == EndlessType::Normal ? EndlessRanking : ObstacleRanking; }
    std::string Name() const override { return SurvivalRules::RankingOf(endlessType); }
    const KeptQuestions& Kept() const override { return SurvivalRules::runs; }
    int KindOfReward() const override { return Reward::Gems; }
    ClassRewards RewardsOfRoom() const override { return EndlessGems; }
};

void AddSurvivalBoards();

}  // namespace orbitfall
