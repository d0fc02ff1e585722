#include "game/home/stage/enter_battle.h"

#include "engine/time/clock.h"
#include "game/data/game_datas.h"
#include "game/data/offers/premium_rules.h"
#include "game/home/map/board_maps.h"
#include "game/home/stage/board_stage.h"
#include "tests/game/stage.h"

namespace orbitfall {

struct EnterBattleTest : GameTest {
    EnterBattleTest() : driver(Options()) {
        Reach(driver, "Game");
        DataTutorials::SetIndexTutorial(6);
        ScenesManager::LoadScene(ScenesManager::Home);
        ReachHome(driver);
        Node& board = Scenes::Root().AddChild("board");
        board.layer = InterfaceLayer;
        entry = AddEnterBattle(board, Button(board, "ui_button_gold", {0, 0, -50}, {6, 2}));
        entry->cost = 6;
    }
    std::string PriceShown() {
        entry->ShowPrice();
        return Shown();
    }
    std::string Shown() {
        return entry->textPlay->Text() + (entry->btnPlay->look.grey > 0 ? " grey" : "");
    }
    Driver driver;
    Ref<EnterBattle> entry;
};

TEST_F(EnterBattleTest, EnergyIsPaidOnceAndOnlyByThoseWhoMust) {
    GameDatas::Energy = 5;
    EXPECT_EQ(PriceShown(), "FIGHT <sprite=2> 6 grey");
    entry->Play();
    EXPECT_TRUE(entry->popupNoEnergy->node.IsShown());
    GameDatas::Energy = 6;
    EXPECT_EQ(PriceShown(), "FIGHT <sprite=2> 6");
    Board_Maps::IndexSpecInrerest = Board_Maps::FreeEntry;
    Board_Maps::ActivedSpecInrerest = 1;
    EXPECT_EQ(PriceShown(), "FIGHT");
    entry->isOfferCounted = false;
    EXPECT_EQ(PriceShown(), "FIGHT <sprite=2> 6");
    entry->Play();
    entry->Play();
    EXPECT_EQ(GameDatas::Energy, 0);
    Ask(driver, "until scene=Game 5");
}

TEST_F(EnterBattleTest, TheButtonFollowsEnergyAndMembershipWhileTheBoardIsOpen) {
    GameDatas::Energy = 5;
    EXPECT_EQ(PriceShown(), "FIGHT <sprite=2> 6 grey");
    const auto after = [&](double seconds) {
        Clock::Move(seconds);
        Ask(driver, "frames 60");
        return Shown();
    };
    EXPECT_EQ(after(181), "FIGHT <sprite=2> 6") << "a point came back";
    PremiumRules::Extend(60);
    EXPECT_EQ(after(0), "FIGHT");
    EXPECT_EQ(after(60), "FIGHT <sprite=2> 6");
}

TEST_F(EnterBattleTest, TheAdviceIsGivenOnceOnABoard) {
    Stage_Datas::SetStageTarget(4);
    Stage_Datas::StageCurrent = 4;
    entry->Play();
    EXPECT_TRUE(entry->popupGetStrongest->node.IsShown());
    EXPECT_FALSE(entry->btnThrowPower->IsShown()) << "the first time it only leads to the upgrades";
    entry->popupGetStrongest->OnPressedButtonExit();
    Ask(driver, "frames 20");
    EXPECT_EQ(GameDatas::Energy, 250);
    entry->Play();
    EXPECT_EQ(GameDatas::Energy, 244);
}

TEST_F(EnterBattleTest, WhoIsAdvised) {
    struct Row {
        const char* who;
        int stage, mode, stars, coins, timesTold, ignored;
        bool isAdvised;
    };
    for (const Row& row : {Row{"a beginner", 3, 0, 0, 68999, 0, 0, false}, {"before a boss", 4, 0, 0, 68999, 0, 0, true},
                           {"too poor", 4, 0, 0, 1000, 0, 0, false}, {"all stars won", 4, 0, 3, 68999, 0, 0, false},
                           {"no boss waits", 5, 0, 0, 68999, 0, 0, false}, {"fights on all the same", 4, 0, 0, 68999, 2, 1, false},
                           {"ignored it too early", 4, 0, 0, 68999, 1, 1, true}}) {
        Stage_Datas::SetStageTarget(row.stage);
        Stage_Datas::StageCurrent = row.stage;
        Stage_Datas::ModeCurrent = row.mode;
        Stage_Datas::SetStarStageMaster(row.stage, row.mode, row.stars);
        Stage_Datas::IsIgroneStrongest = row.ignored;
        GameDatas::Coins = row.coins;
        EnterBattle::CountOpen = row.timesTold;
        EXPECT_EQ(Board_Stage::IsNotStrongest(), row.isAdvised) << row.who;
    }
}

}  // namespace orbitfall
