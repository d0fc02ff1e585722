#include <unistd.h>

#include "game/data/stages/stage_datas.h"
#include "tests/game/game.h"

namespace orbitfall {

struct JourneyTest : GameTest {
    static bool Has(const nlohmann::json& state, const std::string& name) {
        for (const auto& button : state.value("pressable", nlohmann::json::array()))
            if (button["name"] == name || button["text"] == name) return true;
        return false;
    }
    // Whatever leads on, the most urgent first.
    static void PressOn(Driver& driver) {
        const nlohmann::json state = Ask(driver, "state");
        for (const char* button : {"OK", "btn_claim", "btn_collect", "btn_reborn", "btn_giveup", "btn_next", "btn_replay", "btn_fight", "btn_play", "btn_exit"})
            if (Has(state, button)) return void(driver.Do(std::string("press ") + button));
    }
};

// As a player who never touches anything but the button that shines.
TEST_F(JourneyTest, FromAFreshStartToTheTenthStage) {
    const std::string folder = testing::TempDir() + "journey" + std::to_string(getpid());
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    StartOptions options = Options();
    options.data = folder;
    nlohmann::json before;
    {
        Driver driver(options);
        Ask(driver, "pilot on");
        for (int minute = 0; minute < 120 && Stage_Datas::GetStarStageMaster(9, 0) < 1; ++minute)
            for (int i = 0; i < 12; ++i) PressOn(driver), Ask(driver, "frames 300");
        EXPECT_GE(Stage_Datas::GetStarStageMaster(9, 0), 1) << Ask(driver, "state").dump();
        Ask(driver, "frames 2");
        before = Ask(driver, "state");
    }
    Driver driver(options);
    Ask(driver, "frames 2");
    const nlohmann::json after = Ask(driver, "state");
    for (const char* saved : {"savedCoins", "gems", "energy"}) EXPECT_EQ(after[saved], before[saved]) << saved;
}

}  // namespace orbitfall
