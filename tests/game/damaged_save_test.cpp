// A save in which numbers are damaged: the game goes on.
#include <unistd.h>

#include <filesystem>
#include <limits>
#include <random>

#include "engine/store/store.h"
#include "game/framework/board_manager.h"
#include "game/online/accounts/data_prefs.h"
#include "tests/game/stage.h"

namespace orbitfall {

class DamagedSaveTest : public StageTest, public testing::WithParamInterface<int> {
protected:
    static void OpenAllBoards(Driver& driver) {
        constexpr std::array inBattle = {BoardID::BoardPause, BoardID::BoardReborn, BoardID::BoardRebornIAP, BoardID::BoardEndgame};
        ScenesManager::LoadScene(ScenesManager::Home);
        Ask(driver, "frames 60");
        for (int id = 1; id < int(BoardID::Count); ++id) {
            if (BoardManager::TemplateOf(BoardID(id)).empty() || std::ranges::find(inBattle, BoardID(id)) != inBattle.end()) continue;
            Post<EventID::OpenBoard>({BoardID(id), LoadBoardMode::Single});
            Ask(driver, "frames 20");
        }
    }
    // Numbers within a text, too.
    static std::string Damage(const std::string& text, const std::string& number) {
        std::string damaged;
        bool wasDigit = false;
        for (const char letter : text) {
            const bool isDigit = letter >= '0' && letter <= '9';
            if (!isDigit) damaged += letter;
            else if (!wasDigit) damaged += number;
            wasDigit = isDigit;
        }
        return damaged;
    }
    static void DamageNumbers(unsigned seed) {
        constexpr int broken[] = {std::numeric_limits<int>::min(), -7, 12, 250, 99'999, std::numeric_limits<int>::max()};
        constexpr float endless = std::numeric_limits<float>::infinity(), none = std::numeric_limits<float>::quiet_NaN();
        constexpr float brokenReals[] = {-endless, -7, 1e30f, endless, none};
        std::map<std::string, Store::Value> saved = Store::All();
        for (const auto& known : {DataPrefs::GetDictionaryKeyInt(), DataPrefs::GetDictionaryKeyIntPlayerDatas(),
                                  DataPrefs::GetDictionaryKeyIntResourceDatas()})
            for (const auto& [key, value] : known) saved.try_emplace(key, 0);
        std::mt19937 chance{seed};
        for (const auto& [key, value] : saved) {
            if (chance() % 5 || key == "GCoins") continue;  // coins may be owed, which the wanderer does not know
            const int number = broken[chance() % std::size(broken)];
            if (std::holds_alternative<int>(value)) Store::Set(key, number);
            else if (std::holds_alternative<float>(value)) Store::Set(key, brokenReals[chance() % std::size(brokenReals)]);
            else Store::Set(key, Damage(std::get<std::string>(value), std::to_string(number)));
        }
        Store::Commit();
    }
};

TEST_P(DamagedSaveTest, TheGameGoesOn) {
    StartOptions options = Options();
    options.data = testing::TempDir() + "orbitfall-numbers" + std::to_string(getpid());
    {
        Driver driver(options);
        Begin(driver, 60);
        OpenAllBoards(driver);
        Ask(driver, "wander 100 " + std::to_string(GetParam()));
        DamageNumbers(unsigned(GetParam()));
    }
    {
        Driver driver(options);
        Ask(driver, "frames 300");
        OpenAllBoards(driver);
        ScenesManager::LoadScene(ScenesManager::Game);
        Ask(driver, "frames 200");
        Ask(driver, "wander 200 " + std::to_string(GetParam()));
    }
    std::filesystem::remove_all(options.data);
}
INSTANTIATE_TEST_SUITE_P(Seeds, DamagedSaveTest, testing::Range(0, 12));

}  // namespace orbitfall
