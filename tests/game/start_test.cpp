#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <regex>
#include <set>

#include "engine/store/store.h"
#include "game/data/battle_picks.h"
#include "game/data/daily/daily_reset.h"
#include "game/data/data_tutorials.h"
#include "game/framework/base/scenes_manager.h"
#include "game/framework/start/menu_manager.h"
#include "game/home/base/board_home.h"
#include "game/online/line/game_config.h"
#include "game/ui/language_text.h"
#include "game/ui/screen/fade_screen.h"
#include "tests/engine/world.h"
#include "tests/game/game.h"

namespace orbitfall {

class StartTest : public GameTest {
protected:
    StartTest() { std::filesystem::remove_all(folder); }
    ~StartTest() override { std::filesystem::remove_all(folder); }
    StartOptions Saved() const {
        StartOptions options = Options();
        options.data = folder;
        return options;
    }
    const std::string folder = testing::TempDir() + "orbitfall-start" + std::to_string(getpid());
};

TEST_F(StartTest, ANewPlayerFliesAtOnceAndOthersComeHome) {
    {
        Driver driver(Saved());
        EXPECT_EQ(Ask(driver, "state")["scene"], "Menu");
        Reach(driver, "Game");
        EXPECT_EQ(Menu_Manager::OpenGameCount(), 1);
        EXPECT_EQ(Menu_Manager::FirstOpenGameCount(), 1);
        EXPECT_TRUE(Menu_Manager::InstallVersion().starts_with("a-1.0.0-Build-302-Time-"));
        EXPECT_TRUE(Board_Home::IsNewUser());
        driver.Do("set TUTORIAL 2");
        driver.Do("set StageTarget 0");
    }
    {
        Driver driver(Saved());
        Reach(driver, "Game");
        EXPECT_EQ(Ask(driver, "state")["stage"], 2) << "the third lesson";
        EXPECT_EQ(Menu_Manager::FirstOpenGameCount(), 1) << "still the same day";
        driver.Do("set TUTORIAL 6");
        driver.Do("later 90000");
    }
    Driver driver(Saved());
    Reach(driver, "Home");
    EXPECT_EQ(Ask(driver, "state")["board"], "BoardHome");
    EXPECT_EQ(Menu_Manager::OpenGameCount(), 3);
    EXPECT_EQ(Menu_Manager::FirstOpenGameCount(), 2);
    Ask(driver, "later 90000");
    Ask(driver, "frames 70");
    EXPECT_EQ(Menu_Manager::FirstOpenGameCount(), 3) << "the new day came while home was open";
    Ask(driver, "press btn_exit");  // of the video gifts
    Ask(driver, "frames 40");
    Ask(driver, "press btn_play");
    Ask(driver, "until board=BoardMaps 3");
}

TEST_F(StartTest, NobodyWaitsForAServiceThatIsNotThere) {
    const auto framesToHome = [this](bool isOnline) {
        Driver driver(Saved());
        Device::isOnline = isOnline;
        int frames = 0;
        for (; Scenes::Current() != ScenesManager::Home && frames < 999; ++frames) Ask(driver, "frames 1");
        return frames;
    };
    { Driver driver(Saved()); Ask(driver, "set TUTORIAL 6"); }  // the first start of all looks for no updates
    const int offline = framesToHome(false);
    EXPECT_LT(offline, 999);
    EXPECT_EQ(framesToHome(true), offline);
}

TEST_F(StartTest, TheDriverPressesOnlyWhatAPlayerSees) {
    Driver driver(Options());
    Ask(driver, "set TUTORIAL 6");
    ScenesManager::LoadScene(ScenesManager::Home);
    Ask(driver, "frames 60");
    Ask(driver, "open BoardSettings");
    Ask(driver, "frames 20");
    Ask(driver, "press txt_language");
    Ask(driver, "frames 60");
    EXPECT_FALSE(driver.Do("press Română").isDone) << "it is further down the list";
    Ask(driver, "touch 540 1300");
    for (int y = 1250; y >= 600; y -= 50) Ask(driver, "move 540 " + std::to_string(y));
    Ask(driver, "lift");
    Ask(driver, "frames 60");
    Ask(driver, "press Română");
    Ask(driver, "press btn_apply");
}

// Out of the dark into a picture, and once through the dark to where play goes on.
TEST_F(StartTest, NothingBlinksOnTheWayIn) {
    for (const char* scene : {"Game", "Home"}) {
        Driver driver(Saved());
        const Sprite& cover = *FadeScreen::instance->fadeRenderer;
        const auto isDark = [&] { return cover.look.tint.a == 1; };
        EXPECT_TRUE(isDark());
        int darkenings = 0;
        for (int frame = 0; frame < 900 && (Scenes::Current() == ScenesManager::Menu
                                            || FadeScreen::instance->col2d->node.IsShown()); ++frame) {
            const bool wasDark = isDark();
            driver.RunFrames(1);
            darkenings += isDark() && !wasDark;
        }
        EXPECT_EQ(Ask(driver, "state")["scene"], scene);
        EXPECT_EQ(darkenings, 1) << scene;
        driver.Do("set TUTORIAL 6");
    }
}

TEST_F(StartTest, HomeIsNotForPlayersInTheirFirstBattles) {
    struct Row {
        int lesson;
        const char *scene, *board;
    };
    for (const Row& row : {Row{0, "Game", "None"}, {1, "Game", "None"}, {2, "Home", "BoardStage"}, {3, "Home", "BoardHome"}}) {
        Driver driver(Options());
        Reach(driver, "Game");
        DataTutorials::SetIndexTutorial(row.lesson);
        ScenesManager::LoadScene(ScenesManager::Home);
        Ask(driver, "frames 100");
        const nlohmann::json state = Ask(driver, "state");
        EXPECT_EQ(state["scene"], row.scene) << row.lesson;
        EXPECT_EQ(state["board"], row.board) << row.lesson;
        if (row.lesson < 3) EXPECT_EQ(state["stage"], row.lesson);
    }
}

TEST_F(StartTest, TheAbilitiesOfABattleEndWithIt) {
    Driver driver(Options());
    Ask(driver, "set TUTORIAL 6");
    BattlePicks::allAbilities = {21, 21};
    ScenesManager::LoadScene(ScenesManager::Home);
    Ask(driver, "frames 30");
    EXPECT_EQ(BattlePicks::GetNumberAbility(21), 0);
}

TEST_F(StartTest, RemoteConfigurationsAreReadWithCare) {
    struct Row {
        const char* list;
        bool hasOurs;
    };
    for (const Row row : {Row{"", false}, {"-1", true}, {"301,302", true}, {"301, 302", true}, {"3021,30", false}, {"soon,302", true}, {",,", false}})
        EXPECT_EQ(GameConfig::HasVersion(row.list), row.hasOurs) << row.list;
    ConfigStruct config;
    for (const char* bad : {"", "null", "[1]", "{\"LastestVersionCode\":"}) EXPECT_FALSE(config.Read(nlohmann::json::parse(bad, nullptr, false))) << bad;
    EXPECT_TRUE(config.Read({{"LastestVersionCode", 400}, {"AllVersionsAreRequiredToUpdate", 7}}));
    EXPECT_EQ(config.LastestVersionCode, 400);
    EXPECT_EQ(config.AllVersionsAreRequiredToUpdate, "");
}

// --- languages

struct LanguageTest : World {
    LanguageTest() {
        Store::Open("");
        LanguageManager::Open(std::string(ORBITFALL_ASSETS) + "/Texts");
    }
    ~LanguageTest() override {
        Device::language = "en";
        LanguageManager::SetLanguage(Language::English);
        Store::Close();
    }
};

TEST_F(LanguageTest, TheFirstLanguageIsTheDevices) {
    struct Row {
        const char* device;
        Language language;
    };
    using enum Language;
    for (const Row row : {Row{"zh-Hans", ChineseSimplified}, {"zh-Hans-SG", ChineseSimplified}, {"zh-Hant", English}, {"zh", English}, {"hu", English}, {"pt-BR", Portuguese}, {"hr", SerboCroatian}, {"", English}}) {
        Store::DeleteAll();
        Device::language = row.device;
        EXPECT_EQ(LanguageManager::language(), row.language) << row.device;
    }
    Store::Set("Language", 99);
    EXPECT_EQ(LanguageManager::language(), English);
}

TEST_F(LanguageTest, TextsFollowTheLanguage) {
    LanguageManager::SetLanguage(Language::German);
    Label& label = root.AddChild().Add<Label>("", 0.4f);
    LanguageText& text = label.node.Add<LanguageText>("txt_sceneloading");
    const std::string german = label.Text();
    EXPECT_NE(german, LanguageManager::GetText("txt_sceneloading", true));
    LanguageManager::SetLanguage(Language::English);
    EXPECT_EQ(label.Text(), "Loading");
    text.SetKey("Opps!");
    EXPECT_EQ(label.Text(), "Opps!") << "no table has it";
    label.node.Destroy();
    LanguageManager::SetLanguage(Language::German);
    EXPECT_EQ(Say("txt_sceneloading"), german);
}

TEST_F(LanguageTest, NumbersPickTheirForm) {
    LanguageManager::Open(ORBITFALL_ASSETS "/Texts");
    const auto text = [](Language language, int number) {
        LanguageManager::SetLanguage(language);
        return LanguageManager::GetCounted("txt_mission_0", number);
    };
    for (const Language language : {Language::Czech, Language::Romanian}) {
        EXPECT_NE(text(language, 1), text(language, 3));
        EXPECT_NE(text(language, 3), text(language, 25));
    }
    EXPECT_EQ(text(Language::Japanese, 1), text(Language::Japanese, 25));
    LanguageManager::Open("");
}

static std::map<std::string, std::string> TextsOf(Language language) {
    std::map<std::string, std::string> texts;
    std::ifstream lines(std::string(ORBITFALL_ASSETS) + "/Texts/" + std::string(LanguageManager::NameOf(language)) + ".txt");
    for (std::string line; std::getline(lines, line);)
        if (const size_t sign = line.find(" = "); line.find('|') > sign)
            EXPECT_TRUE(texts.emplace(line.substr(0, sign), line.substr(sign + 3)).second) << line;
    return texts;
}

static std::multiset<std::string> Placeholders(const std::string& text) {
    static const std::regex mark(R"(\{\d+\}|<[^>]*>)");
    return {std::sregex_token_iterator(text.begin(), text.end(), mark), {}};
}

TEST_F(LanguageTest, AllLanguagesHaveTheSameKeysAndPlaceholders) {
    const auto english = TextsOf(Language::English);
    EXPECT_GT(english.size(), 40u);
    for (int i = 1; i < LanguageManager::Count; ++i) {
        const auto texts = TextsOf(Language(i));
        for (const auto& [key, text] : english) {
            const auto found = texts.find(key);
            ASSERT_TRUE(found != texts.end() && !found->second.empty()) << LanguageManager::NameOf(Language(i)) << " lacks " << key;
            EXPECT_EQ(Placeholders(found->second), Placeholders(text)) << LanguageManager::NameOf(Language(i)) << " " << key;
        }
        EXPECT_EQ(texts.size(), english.size()) << LanguageManager::NameOf(Language(i));
    }
}

TEST_F(LanguageTest, ValuesFillPlaceholders) {
    struct Row {
        const char *text, *filled;
    };
    for (const Row row : {Row{"{0} of {1}", "3 of ten"}, {"{1}{1}{0}", "tenten3"}, {"{2} {x} {} {", "{2} {x} {} {"}, {"{0", "{0"}, {"{99999999999}", "{99999999999}"}})
        EXPECT_EQ(Format(row.text, 3, "ten"), row.filled);
}

}  // namespace orbitfall
