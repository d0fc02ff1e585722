#pragma once

#include "game/data/stages/ranking_rules.h"
#include "game/data/stages/stage_datas.h"
#include "game/online/contests/week_board.h"

namespace orbitfall {

// The campaign's ranking: the player's room of this week. Who has joined collects points with every won stage.
class Board_Ranks : public WeekBoard {
public:
    Own<Node> parentRanks;
    Own<Label> textSeasonTime;
    Own<Popup> popupInfo;
    Own<Popup_Notices> popupNoCoins;

    void Shown() override;
    void OnPressedButtonBack() override;
    void OnPressedButtonInfo() { popupInfo->node.Show(); }

private:
    GateRules Gate() const override;
    Consent Joining() const override;
    void Join() override;                  // for a price in coins, each week
    Routine Enter() override;
    void OnWeekOver() override { RankingRules::RequestAccess = 0; }

    const Ranking& Rules() const override { return CampaignRanking; }
    std::string Name() const override { return RankingRules::Name(); }
    const KeptQuestions& Kept() const override { return RankingRules::points; }
    int KindOfReward() const override { return Reward::Coins; }
    ClassRewards RewardsOfRoom() const override { return (room.IsIn() ? SeedNamed(room.seed) : SeedFor(Stage_Datas::StageTarget())).coins; }
};

void AddRanksBoard();

}  // namespace orbitfall
