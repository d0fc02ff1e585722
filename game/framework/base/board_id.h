// Every board of the game.
#pragma once

namespace orbitfall {

// None is 0, which is what a BoardID id{} holds before it is given a board. The numbers run on
// without gaps, so Count equals the number of names before it, None included, and must stay last.
enum class BoardID : int {
    None, BoardHome, BoardUpgrades, BoardPlayers, BoardDrones, BoardMaps, BoardStage, BoardPause, BoardEndgame, BoardReborn,
    BoardDevices, BoardFusion, BoardSettings, BoardShopEnergy, BoardCards, BoardDropItems, BoardQuest, BoardShopBig, BoardQuestRewards,
    BoardBattlePass, BoardSelectBoss, BoardFightBoss, BoardBeginPlay, BoardVip, BoardLogIn, BoardChallange, BoardSurvival, BoardObstacle,
    BoardUserProfile, BoardRebornIAP, BoardArena, BoardPvP, BoardChapters, BoardCombo, BoardEvent1, BoardRanks, BoardWinnerBenefits,
    BoardBattlePass2, BoardTradeDevices, BoardMiniCombo, BoardDroids,
    Count,
};

}  // namespace orbitfall
