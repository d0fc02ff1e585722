#include <set>

#include "engine/store/store.h"
#include "engine/time/random.h"
#include "game/data/game_datas.h"
#include "game/data/result/battle_result.h"
#include "game/data/shop_pack.h"
#include "game/data/stages/challange_rules.h"
#include "game/data/stages/fight_boss_rules.h"
#include "game/data/stages/map_modes.h"
#include "game/data/stages/stage_boss.h"
#include "game/data/waves/boss_waves.h"
#include "game/framework/base/board_id.h"
#include "game/framework/board_manager.h"
#include "game/home/challenges/board_challange.h"
#include "game/home/hunt/board_fight_boss.h"
#include "game/home/map/board_maps.h"
#include "game/home/stage/enter_battle.h"
#include "game/ui/lists/scroll_view_fixed.h"
#include "tests/engine/world.h"
#include "tests/game/stage.h"

namespace orbitfall {

struct ModeRulesTest : World {
    ModeRulesTest() {
        Store::Open("");
        Random::Seed(3);
    }
};

TEST_F(ModeRulesTest, AChallengePaysForItselfAndForEachMissionOnce) {
    struct Row {
        int level, met, chosen;  // missions, as bits
        int coins, missionCoins;
        bool hasExtraBonus;
    };
    for (const Row& row : {Row{0, 0b00000, 0b00000, 1000, 0, false}, {0, 0b00000, 0b00101, 1000, 2000, false},
                           {0, 0b00001, 0b00011, 1000, 1000, false},
                           {3, 0b00111, 0b11000, 1600, 3200, true}, {3, 0b00111, 0b01000, 1600, 1600, false},
                           {5, 0b11111, 0b11111, 2000, 0, false},
                           {9, 0b00000, 0b11111, 2000, 10000, true}}) {
        ChallangeRules::SetChallangeLevel(2, row.level);
        ChallangeRules::Missions chosen{};
        for (int i = 0; i < ChallangeRules::NumberMissions; ++i) {
            ChallangeRules::SetMissionCompleted(2, i, row.met >> i & 1);
            chosen[size_t(i)] = row.chosen >> i & 1;
        }
        const ChallangeRules::Offer offer = ChallangeRules::GetOffer(2, chosen);
        EXPECT_EQ(offer.coins, row.coins);
        EXPECT_EQ(offer.missionCoins, row.missionCoins);
        EXPECT_EQ(offer.hasExtraBonus, row.hasExtraBonus) << row.level << " " << row.met << " " << row.chosen;
    }
}

TEST_F(ModeRulesTest, TheExtraBonusGrowsUpToTwice) {
    const struct { int level, droneCards, shipCards, wingCoins, gems; } rows[] = {{0, 13, 6, 11, 33}, {2, 15, 7, 13, 39},
                                                                                  {9, 24, 12, 20, 60}, {40, 24, 12, 20, 60}};
    for (const auto& [level, droneCards, shipCards, wingCoins, gems] : rows) {
        ChallangeRules::SetChallangeLevel(1, level);
        EXPECT_EQ(ChallangeRules::GetExtraBonus(1, Reward::DroneCards), droneCards) << level;
        EXPECT_EQ(ChallangeRules::GetExtraBonus(1, Reward::PlayerCards), shipCards) << level;
        EXPECT_EQ(ChallangeRules::GetExtraBonus(1, Reward::WingCoins), wingCoins) << level;
        EXPECT_EQ(ChallangeRules::GetExtraBonus(1, Reward::Gems), gems) << level;
    }
}

TEST_F(ModeRulesTest, EachDayBeginsWithAllMissionsAndTheFirstThreeWithGems) {
    int others = 0;
    for (int day = 0; day < 60; ++day) {
        ChallangeRules::SetMissionCompleted(3, 4, true);
        ChallangeRules::Renew();
        EXPECT_FALSE(ChallangeRules::IsMissionCompleted(3, 4));
        const bool isGems = ChallangeRules::IndexExtraBonus() == Reward::Gems;
        if (day < 3) EXPECT_TRUE(isGems) << day;
        others += !isGems;
    }
    EXPECT_TRUE(others > 5 && others < 35) << others;
}

TEST_F(ModeRulesTest, NewModesAreToldOneAtATime) {
    using enum BoardID;
    const struct { int target; std::vector<BoardID> told; } visits[] = {
        {4, {}}, {5, {BoardChallange}}, {12, {BoardSelectBoss, BoardBattlePass}},
        {60, {BoardSurvival, BoardRanks, BoardObstacle, BoardEvent1}}, {61, {}}};
    Stage_Datas::ZoneUnlocked = 6;
    for (const auto& [target, told] : visits) {
        Stage_Datas::SetStageTarget(target);
        Stage_Datas::ZoneUnlocked = target / 10;
        for (const BoardID board : told) {
            const MapMode* news = MapMode::News();
            ASSERT_NE(news, nullptr) << target;
            EXPECT_EQ(news->board, board) << target;
            news->MakeKnown();
        }
        EXPECT_EQ(MapMode::News(), nullptr) << target;
    }
    Store::Set("IsSeasonOpen", 0);  // the second pass waits for the end of the first one's season
    EXPECT_EQ(MapMode::News(), &MapMode::Of(BoardBattlePass2));
}

TEST_F(ModeRulesTest, ABossThatWasBeatenCanBeFoughtAgain) {
    EXPECT_EQ(FightBossRules::Bosses(), (std::vector{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 14, 15, 16, 19}));
    EXPECT_EQ(FightBossRules::LastUnlocked(), 0);
    Stage_Datas::SetStarStageMaster(149, 1, 3);
    EXPECT_FALSE(FightBossRules::IsUnlocked(14)) << "it fell in another mode only";
    Stage_Datas::SetStarStageMaster(149, 0, 1);
    Stage_Datas::SetStarStageMaster(129, 0, 3);
    EXPECT_TRUE(FightBossRules::IsUnlocked(14));
    EXPECT_FALSE(FightBossRules::IsUnlocked(12)) << "there is no fight";
    EXPECT_FALSE(FightBossRules::IsUnlocked(0));
    EXPECT_EQ(FightBossRules::LastUnlocked(), 14);
    EXPECT_EQ(FightBossRules::GetPower(14), 40'000'000);

    GameMode::playMode = PlayMode::FightBoss;
    for (const int boss : {11, 12}) {
        GameMode::indexBoss = boss;
        EXPECT_EQ(BattleResult::IsGoalMet(), boss == 11) << "nobody wins against nobody";
    }
}

TEST_F(ModeRulesTest, ABossHasOneNameEverywhere) {
    for (const int boss : FightBossRules::Bosses()) EXPECT_EQ(StageBoss::OfFight(boss).name, "txt_boss_name_" + std::to_string(boss));
    std::set<int> names;
    for (const BossWave& boss : BossWave::All())
        if (boss.name >= 0) EXPECT_TRUE(names.insert(boss.name).second) << boss.figure << " has the name of another one";
}

// --- the boards

struct ModeBoardsTest : GameTest {
    ModeBoardsTest() : driver(Options()) {
        Reach(driver, "Game");
        DataTutorials::SetIndexTutorial(6);
        ScenesManager::LoadScene(ScenesManager::Home);
        ReachHome(driver);
    }
    void Open(int target, const std::string& board) {
        Stage_Datas::ZoneUnlocked = target / 10;
        Stage_Datas::SetStageTarget(target);
        Ask(driver, "open " + board);
        Ask(driver, "frames 60");
    }
    void Press(const std::string& button, int frames = 30) {
        Ask(driver, "press " + button);
        Ask(driver, "frames " + std::to_string(frames));
    }
    template <class T>
    T& Find() { return *Scenes::Root().GetBelow<T>(); }
    Driver driver;
};

TEST_F(ModeBoardsTest, ALockedChapterStaysShut) {
    Stage_Datas::IndexNewChapter = 1;
    Open(199, "BoardChapters");
    Press("btn_chapter_1");
    EXPECT_EQ(BoardManager::currentBoard, BoardID::BoardChapters);
    Press("btn_chapter_0", 60);
    EXPECT_EQ(BoardManager::currentBoard, BoardID::BoardMaps);
    EXPECT_EQ(Stage_Datas::IndexNewChapter, 1) << "another one was picked";

    Open(200, "BoardChapters");
    Press("btn_chapter_1", 60);
    EXPECT_EQ(BoardManager::currentBoard, BoardID::BoardMaps);
    EXPECT_EQ(Board_Maps::ChapterIndex(), 1);
    EXPECT_EQ(Stage_Datas::IndexNewChapter, -1);
}

TEST_F(ModeBoardsTest, TheMapTellsOfChallengesAndLeadsThere) {
    Open(4, "BoardMaps");
    Board_Maps& map = Find<Board_Maps>();
    map.OnPressedButtonChallange();
    EXPECT_NE(map.popupFollowTutorial->textInfo->Text().find("5"), std::string::npos) << "the stage that opens them";
    Ask(driver, "frames 20");
    Press("btn_confirm");
    Open(5, "BoardHome");
    Open(5, "BoardMaps");
    EXPECT_TRUE(map.popupUnlock->node.IsShown());
    EXPECT_FALSE(driver.Do("press btn_challenges").isDone);
    Press("btn_confirm", 60);
    Press("btn_challenges", 60);
    EXPECT_EQ(BoardManager::currentBoard, BoardID::BoardChallange);
    Press("btn_back", 60);
    EXPECT_FALSE(map.popupUnlock->node.IsShown()) << "it is known now";
}

TEST_F(ModeBoardsTest, AChallengeIsChosenPaidAndFought) {
    Open(20, "BoardChallange");
    Board_Challange& board = Find<Board_Challange>();
    Press("btn_following");
    EXPECT_TRUE(board.popupLocked->node.IsShown());
    EXPECT_FALSE(board.scrollViewScript->Active());
    Press("btn_confirm");
    EXPECT_TRUE(board.scrollViewScript->Active());
    EXPECT_EQ(board.CurrentChallange(), 1);

    ChallangeRules::SetChallangeLevel(1, 1);
    for (int i = 0; i < ChallangeRules::NumberMissions; ++i) ChallangeRules::SetMissionCompleted(1, i, true);
    Press("btn_fight");
    EXPECT_FALSE(board.popupGetPower->node.IsShown()) << "nothing is left to win";
    Press("btn_following", 90);
    EXPECT_EQ(board.CurrentChallange(), 0);
    Press("btn_mission_3");
    Press("btn_fight");
    EXPECT_EQ(GameDatas::Energy, 250) << "it asks first";
    Press("btn_confirm");
    Ask(driver, "until scene=Game 5");
    EXPECT_EQ(GameDatas::Energy, 244);
    EXPECT_EQ(GameMode::playMode, PlayMode::Challange);
    EXPECT_EQ(GameMode::indexChallange, 0);
    EXPECT_EQ(GameMode::listChallangeMissionActived, (std::array<bool, 5>{false, false, false, true, false}));
}

TEST_F(ModeBoardsTest, ABossIsChosenPaidAndFought) {
    Stage_Datas::SetStarStageMaster(9, 0, 1);
    Stage_Datas::SetStarStageMaster(19, 0, 1);
    Open(20, "BoardSelectBoss");
    Press("btn_boss_2", 60);
    EXPECT_EQ(BoardManager::currentBoard, BoardID::BoardSelectBoss) << "it is locked";
    Press("btn_boss_1", 60);
    EXPECT_EQ(BoardManager::currentBoard, BoardID::BoardFightBoss);
    GameDatas::Energy = 19;
    Press("btn_fight");
    EXPECT_TRUE(Find<EnterBattle>().popupNoEnergy->node.IsShown());
    Press("btn_exit");
    GameDatas::Energy = 45;
    Find<Board_FightBoss>().OnPressedButtonPlay();
    Find<Board_FightBoss>().OnPressedButtonPlay();
    Ask(driver, "until scene=Game 5");
    EXPECT_EQ(GameDatas::Energy, 25) << "it is paid once";
    EXPECT_EQ(GameMode::playMode, PlayMode::FightBoss);
    EXPECT_EQ(GameMode::indexBoss, 1);
    EXPECT_EQ(GameMode::waveIndex, 0);
}

}  // namespace orbitfall
