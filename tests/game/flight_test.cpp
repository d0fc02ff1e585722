#include "engine/device/device.h"
#include "engine/device/window.h"
#include "engine/scene/scenes.h"
#include "game/data/data_tutorials.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/scenes_manager.h"
#include "game/framework/start/menu_manager.h"
#include "tests/game/game.h"

extern "C" size_t __sanitizer_get_current_allocated_bytes();

namespace orbitfall {

struct FlightTest : GameTest {
    static int CountNodes(const Node& node) {
        int count = 1;
        for (int i = 0; i < node.ChildCount(); ++i) count += CountNodes(node.Child(i));
        return count;
    }
};

// Flies one stage after the other: every battle has to end, and nothing may pile up.
TEST_F(FlightTest, BattlesEndAndLeaveNothingBehind) {
    Driver driver(Options());
    Reach(driver, "Game");
    Ask(driver, "pilot on");
    size_t memory = 0;
    for (int battle = 0; battle < 3; ++battle) {
        Ask(driver, "until scene=Endgame 240");
        Ask(driver, "frames 60");
        const size_t now = __sanitizer_get_current_allocated_bytes();
        if (battle == 1) memory = now;
        if (battle == 2) EXPECT_LT(now, memory + (2 << 20));
        Ask(driver, "press btn_next");
        Ask(driver, "frames 30");
        if (battle == 0)  // the first victory brings a day of membership
            for (const char* way : {"press btn_claim", "frames 90", "press btn_collect"}) Ask(driver, way);
        Reach(driver, battle < 2 ? "Game" : "Home");  // the lessons are over
    }
    EXPECT_LT(CountNodes(Scenes::Root()), 6000);
}

class WholeStageTest : public GameTest, public testing::WithParamInterface<int> {};

// Now and then one is lost, as any player's.
TEST_P(WholeStageTest, ACarefulPilotWins) {
    bool isWon = false;
    for (uint64_t seed = 1; seed <= 2 && !isWon; ++seed) {
        Driver driver(Options(seed));
        Reach(driver, "Game");
        DataTutorials::SetIndexTutorial(6);
        Stage_Datas::SetStageTarget(GetParam());
        Stage_Datas::StageCurrent = GetParam();
        ScenesManager::LoadScene(ScenesManager::Game);
        Ask(driver, "frames 5");
        Ask(driver, "pilot on");
        isWon = driver.Do("until scene=Endgame 300").isDone && Ask(driver, "state")["victory"];
        EXPECT_EQ(Stage_Datas::GetStarStageMaster(GetParam(), 0) >= 1, isWon);
    }
    EXPECT_TRUE(isWon);
}
INSTANTIATE_TEST_SUITE_P(Campaign, WholeStageTest, testing::Range(0, 10));

class WanderTest : public GameTest, public testing::WithParamInterface<bool> {};

// Currencies below zero and boards without a way out are told by the wanderer itself.
TEST_P(WanderTest, SenselessPressesDoNoHarm) {
    const bool isNew = GetParam();
    Driver driver(Options());
    if (!isNew) DataTutorials::SetIndexTutorial(6), Stage_Datas::SetStageTarget(20), Menu_Manager::SetOpenGameCount(1);
    const nlohmann::json visited = Ask(driver, "wander 900 " + std::to_string(isNew + 1))["visited"];
    EXPECT_EQ(visited.contains("won icon_medal_pvp"), !isNew) << "league matches are among it";
}
INSTANTIATE_TEST_SUITE_P(NewAndOldPlayers, WanderTest, testing::Bool());

TEST_F(FlightTest, TheSameSeedAndTouchesGiveTheSameRun) {
    std::string runs[3];
    for (int run = 0; run < 3; ++run) {
        Driver driver(Options(run == 2 ? 8 : 7));
        Reach(driver, "Game");
        driver.Do("pilot on");
        driver.Do("frames 1500");
        driver.Do("touch2 540 200");
        driver.Do("frames 300");
        nlohmann::json state = Ask(driver, "state");
        for (const char* measured : {"frameMilliseconds", "worstMilliseconds", "memoryMegabytes"}) state.erase(measured);
        runs[run] = state.dump();
    }
    EXPECT_EQ(runs[0], runs[1]);
    EXPECT_NE(runs[0], runs[2]);
}

TEST_F(FlightTest, PausesByButtonBackKeyAndLostFocus) {
    Driver driver(Options());
    Reach(driver, "Game");
    StartBattle(driver);
    for (const char* pause : {"press btn_pause", "back"}) {
        Ask(driver, pause);
        Ask(driver, "until battle=Paused 1");
        const double time = Ask(driver, "state")["time"];
        Ask(driver, "frames 60");
        EXPECT_EQ(Ask(driver, "state")["time"], time);
        EXPECT_FALSE(driver.Do("press btn_pause").isDone) << "no press goes through the popup";
        Ask(driver, "back");
        Ask(driver, "frames 30");
        EXPECT_EQ(Ask(driver, "state")["battle"], "Paused") << "the back key opens the pause, and leaves it alone";
        Ask(driver, "press btn_resume");
        Ask(driver, "until battle=Playing 1");
    }
    Window::SetFocus(false);
    Ask(driver, "until battle=Paused 1");
    Window::SetFocus(true);
    Ask(driver, "frames 30");
    EXPECT_EQ(Ask(driver, "state")["battle"], "Paused") << "the player decides when it goes on";
}

TEST_F(FlightTest, FitsScreensOfAllShapes) {
    for (const Vec2 size : {Vec2{540, 1260}, Vec2{768, 1024}, Vec2{540, 960}}) {
        Driver driver(Options(1, size));
        Reach(driver, "Game");
        StartBattle(driver);
        Ask(driver, "press btn_pause");
        Ask(driver, "frames 30");
        for (const auto& text : Ask(driver, "texts")) EXPECT_FALSE(text.contains("overflow")) << size.x << " " << text;
    }
}

TEST_F(FlightTest, WrongCommandsSayWhatIsWrong) {
    Driver driver(Options());
    Reach(driver, "Game");
    for (const char* command : {"dance", "frames", "frames -3", "until x=1 0.1", "until x 1", "press nothing", "touch 1", "get NoSuchKey", "shot /no/such/folder/a.png"})
        EXPECT_FALSE(driver.Do(command).isDone) << command;
    Ask(driver, "set Gems 12");
    EXPECT_EQ(Ask(driver, "get Gems")["value"], 12);
}

}  // namespace orbitfall
