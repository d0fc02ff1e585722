// Who a pilot is: read from a record, shown on his own board and to others, who may report him.
#include <gtest/gtest.h>

#include "engine/device/device.h"
#include "game/data/data_tutorials.h"
#include "game/data/game_datas.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/scenes_manager.h"
#include "game/online/accounts/data_struct.h"
#include "game/online/line/data_user.h"
#include "game/online/line/online.h"
#include "game/online/line/pilot_name.h"
#include "game/online/profile/board_user_profile.h"
#include "game/online/profile/item_rank.h"
#include "game/online/profile/popup_profile.h"
#include "game/ui/rewards/advert_card.h"
#include "game/ui/settings/popup_cross_links.h"
#include "tests/game/game.h"

namespace orbitfall {

// --- the popup about others

struct ProfileTest : GameTest {
    struct Asker : Component {
        Reply last;
        bool hasHeard = false;
        Routine Hear(Asked question) {
            last = co_await question;
            hasHeard = true;
        }
    };
    ProfileTest() : driver(Options()) {
        Device::isOnline = true;
        Online::Close();
        Reach(driver, "Game");
        DataTutorials::SetIndexTutorial(9);
        ScenesManager::LoadScene(ScenesManager::Home);
        ReachHome(driver);
    }
    ~ProfileTest() override {
        Online::weather = Online::Weather::Good;
        Online::Close();
    }
    Reply Hear(Asked question) {
        Asker& asker = Scenes::Root().AddChild().Add<Asker>();
        asker.Start(asker.Hear(std::move(question)));
        for (int i = 0; i < 60 * 20 && !asker.hasHeard; ++i) Ask(driver, "frames 1");
        EXPECT_TRUE(asker.hasHeard);
        return asker.last;
    }
    std::string SignIn(const std::string& secret) {
        const nlohmann::json door = {{"provider", "play"}, {"secret", secret}};
        const nlohmann::json visitor = Hear(Online::Do("sign-in", door)).value;
        Online::SetVisitor(visitor["token"], door);
        DataUser::userID = visitor["account"].get<std::string>();
        return DataUser::userID;
    }
    // Another player, who has saved his game online.
    std::string Thalia() {
        const std::string id = SignIn("thalia's secret, long enough to be one");
        DataStruct save;
        save.GetDatas();
        save.profile.KeyString["PlayerName"] = "<size=9>Thalia";
        save.profile.KeyInt["AvatarId"] = 18;
        save.profile.ResourceDatas["VipPoints"] = 1000;
        EXPECT_TRUE(Hear(Online::Write("Data-Users/" + id, save.ToJson())).IsDone());
        SignIn("the player's own secret, long enough too");
        return id;
    }
    Popup_Profile& Popup() {
        Node& home = Scenes::Root().GetBelow<Board_Home>()->node;
        Popup_Profile* popup = FindPopup<Popup_Profile>(home);
        return popup ? *popup : AddPopup<Popup_Profile>(home, BuildPopupProfile);
    }
    Driver driver;
};

TEST_F(ProfileTest, APilotIsShownToOthers) {
    const std::string id = Thalia();
    Popup_Profile& popup = Popup();
    struct Row {
        const char* what;
        std::string id;
        Online::Weather weather;
        bool isOnline;
        std::string name;
        bool canReport, isLoading;
    };
    const std::string own = DataUser::userID;
    using enum Online::Weather;
    for (const Row& row : {Row{"another player", id, Good, true, "Thalia", true, false},
                           {"the player", own, Good, true, "Ada", false, false},
                           {"no id", "", Good, true, "Ada", false, false}, {"nobody", "nobody", Good, true, "???", false, false},
                           {"no name at all", "a/../b", Good, true, "???", false, false},
                           {"lost on the way", id, Lost, true, "???", false, false},
                           {"no network", id, Good, false, "", false, true}, {"and back", id, Good, true, "Thalia", true, false}}) {
        SCOPED_TRACE(row.what);
        DataUser::userName = std::string("Ada");
        Online::weather = row.weather;
        Device::isOnline = row.isOnline;
        popup.SetProfile(row.id);
        Ask(driver, row.weather == Lost ? "frames 900" : "frames 30");
        EXPECT_EQ(popup.view->textUserName->Text(), row.name);
        EXPECT_EQ(popup.btnReport->IsActive(), row.canReport);
        EXPECT_EQ(popup.loading->IsActive(), row.isLoading);
        EXPECT_EQ(popup.noProfile->node.IsActive(), row.name == "???");
    }
    Ask(driver, "press btn_exit");
    Ask(driver, "frames 30");
    EXPECT_FALSE(popup.node.IsActive());
}

TEST_F(ProfileTest, FiveReportsADayReachTheService) {
    const std::string id = Thalia();
    Popup_Profile& popup = Popup();
    const auto report = [&] {
        popup.SetProfile(id);
        Ask(driver, "frames 30");
        Ask(driver, "press btn_report");
        Ask(driver, "frames 30");
        Ask(driver, "press btn_confirm");
        Ask(driver, "frames 60");
        const Popup_Notices& notice = popup.popupNetwork->node.IsActive() ? *popup.popupNetwork : *popup.popupReportResuft;
        return notice.node.IsActive() ? notice.textInfo->Text() : "";
    };
    const auto received = [&] { return Hear(Online::Read("report-accounts/" + id)).value.value("Count", 0); };
    const auto text = [](const char* key) { return Say(key); };

    EXPECT_EQ(report(), text("txt_report_succcessed"));
    EXPECT_EQ(received(), 1);
    popup.SetProfile(id);
    Ask(driver, "frames 30");
    Device::isOnline = false;
    Ask(driver, "press btn_report");
    Ask(driver, "frames 30");
    Ask(driver, "press btn_confirm");
    Ask(driver, "frames 60");
    EXPECT_TRUE(popup.popupNetwork->node.IsActive());
    EXPECT_EQ(Reports::GetLeft(), 3) << "it counts, although it was not sent";
    Device::isOnline = true;
    for (int i = 0; i < 3; ++i) EXPECT_EQ(report(), text("txt_report_succcessed"));
    EXPECT_EQ(received(), 4);
    popup.SetProfile(id);
    Ask(driver, "frames 30");
    EXPECT_FALSE(popup.btnReport->IsShown());

    Reports::CountDailyReport = 0;  // a device that forgot
    EXPECT_EQ(report(), text("txt_report_succcessed"));
    EXPECT_EQ(report(), text("txt_report_failed"));
    EXPECT_EQ(received(), 5);
}

// --- the player's own board

TEST_F(ProfileTest, NameAndAvatarAreThePlayersChoice) {
    const auto press = [&](std::initializer_list<const char*> buttons) {
        for (const char* button : buttons) {
            Ask(driver, std::string("press ") + button);
            Ask(driver, "frames 45");
        }
    };
    press({"btn_profile"});
    const Board_UserProfile& board = *Scenes::Root().GetBelow<Board_UserProfile>();
    EXPECT_TRUE(board.textSignIn->node.IsActive());
    press({"btn_account", "btn_signin", "btn_back"});
    EXPECT_EQ(board.view->textUserName->Text(), DataUser::GetNameRandom(DataUser::userID));
    press({"btn_avatar", "btn_avatar_1"});
    EXPECT_FALSE(driver.Do("press btn_avatar_5").isDone) << "its ship is missing";
    press({"btn_exit"});
    EXPECT_EQ(int(DataUser::avatarId), 0);
    press({"btn_avatar", "btn_avatar_1", "btn_save"});
    EXPECT_EQ(board.view->ShownProfile().avatar, 1);

    press({"btn_name", "input"});
    Ask(driver, "type Al");
    press({"btn_save"});
    EXPECT_TRUE(board.popupRename->node.IsShown()) << "too short";
    press({"btn_exit", "btn_name", "input"});
    Ask(driver, "type Alma, who flies by night");
    press({"btn_save"});
    EXPECT_EQ(std::string(DataUser::userName), "Alma, who flies by n");
    EXPECT_EQ(board.view->textUserName->Text(), "Alma, who flies by n");

    press({"btn_copy"});
    EXPECT_EQ(Device::Clipboard(), std::string(DataUser::userID));
    Device::isOnline = false;
    press({"btn_back", "btn_profile"});
    EXPECT_TRUE(board.textSignIn->node.IsActive()) << "without a network";
    EXPECT_FALSE(board.btnName->IsActive());
}

// --- our other games

TEST_F(ProfileTest, OneOfOurGamesIsShownAndLeadsToItsStore) {
    const auto press = [&](const char* button) {
        Ask(driver, std::string("press ") + button);
        Ask(driver, "frames 60");
    };
    press("btn_settings");
    press("txt_ourgames");
    EXPECT_FALSE(driver.Do("press btn_link").isDone) << "none is ready yet";
    press("btn_exit");
    Popup_CrossLinks::androidDatas = {{"first", "popup", "icon_pad", "https://first.example"},
                                      {"second", "popup", "icon_gift", "https://second.example"}};
    std::map<std::string, int> seen;
    Popup_CrossLinks& popup = *Scenes::Root().GetBelow<Popup_CrossLinks>();
    for (int i = 0; i < 200; ++i) {
        popup.node.Hide();
        popup.node.Show();
        popup.OnPressedButtonLinks();
        ++seen[Device::lastLink];
    }
    Popup_CrossLinks::androidDatas.clear();
    EXPECT_EQ(seen.size(), 2u);
    EXPECT_GT(seen["https://first.example"], 160) << "nine times in ten";
}

TEST_F(ProfileTest, AnAdvertLeadsToTheGameThatItShows) {
    AdvertCard::datas = {{"Starling Post", "panel", "icon_gift", "https://starling.example"}};
    AdvertCard::Open({}, {});
    Ask(driver, "frames 60");
    Ask(driver, "press btn_cross_ad");
    EXPECT_EQ(Device::lastLink, "https://starling.example");
    AdvertCard::datas.clear();
    Ask(driver, "press btn_exit");
    Ask(driver, "frames 60");
    AdvertCard::Open({}, {});
    Ask(driver, "frames 60");
    EXPECT_FALSE(driver.Do("press btn_cross_ad").isDone) << "it leads nowhere";
}

// --- rows of rankings

TEST_F(ProfileTest, ARowTellsOfAnyLine) {
    using Rankings::ItemRank;
    struct Row {
        Rankings::RankStruct line;
        int rank;
        bool isMine, isTime;
        const char *name, *points, *badge, *avatar;
        bool hasShips;
    };
    const int most = 2147483647;
    const Row rows[] = {{{"a", "Halcyon 10", 2385, 0, 10001, 10024}, 0, false, false, "Halcyon 1...", "2,385", "place_1", "avatar_0", true},
                        {{"b", "", 125, 99, 10002, 10003}, 2, true, true, "No name", "02:05", "place_3", "avatar_23", true},
                        {{"c", "<color=red>Bo", 3600, -7, -1, 10025}, 3, false, true, "Bo", "60:00", "place_4", "avatar_0", false},
                        {{"d", "Sol", -1'000'000, most, most, -most},
                         998, false, false, "Sol", "-1,000,000", "place_4", "avatar_23", false}};
    Node& board = Scenes::Root().AddChild({}, {0, 6, -40});
    for (const Row& row : rows) {
        SCOPED_TRACE(row.name);
        ItemRank& item = *board.Make(Rankings::BuildItemRank, {0, -1.2f * float(&row - rows), 0}).Get<ItemRank>();
        Rankings::RankStruct read;
        EXPECT_TRUE(read.Read(row.line.ToJson()));
        item.Setup(read, row.rank, row.isMine, row.isTime);
        EXPECT_EQ(item.textName->Text(), row.name);
        EXPECT_EQ(item.textPoints->Text(), row.points);
        EXPECT_EQ(item.boxRankNumRen->picture->name, row.badge);
        EXPECT_EQ(item.avatarRen->picture->name, row.avatar);
        EXPECT_EQ(item.iconShipRens[0]->node.IsActive(), row.hasShips);
        EXPECT_EQ(item.id, row.line.userID);
    }
}

// --- records

// What a forged or a later version's record may hold.
TEST_F(ProfileTest, AnyRecordCanBeShown) {
    ProfileStruct record;
    record.GetDataFromDisk();
    for (auto* numbers : {&record.ResourceDatas, &record.PlayerDatas, &record.KeyInt})
        for (auto& [key, number] : *numbers) number = key == "PlayerUsed0" ? 10001 : key.find("nlocked") != key.npos ? 1 : 2147483647;
    for (const char* ship : {"10001", "2147483647"})
        for (int place = 0; place < 4; ++place) record.KeyInt["PLAYER_DEVICE_" + std::string(ship) + "_" + std::to_string(place)] = place;
    record.KeyString["DATA_DEVICES"] = "1011:0:0:0#99011:0:77:1#2011:-5:0:2#3011:9:4:3#:::#";
    record.KeyString["PlayerName"] = std::string(5000, 'W') + "\n<sprite=icon_gem>";
    for (int sign : {1, -1}) {
        Popup_Profile& popup = Popup();
        popup.SetProfile("");
        const Profile profile(record);
        popup.view->SetProfile(profile);
        popup.view->SetArenaRank(sign * 2147483647);
        Ask(driver, "frames 30");
        EXPECT_EQ(profile.devices.size(), sign > 0 ? 2u : 0u) << "the others are no devices, and the second ship is none";
        EXPECT_LE(profile.name.size(), 43u);
        for (auto* numbers : {&record.ResourceDatas, &record.PlayerDatas, &record.KeyInt})
            for (auto& [key, number] : *numbers) number = -number;
    }
    const Profile nobody{ProfileStruct()};
    EXPECT_EQ(Profile::CountOwned(nobody.ships), 0);
    Popup().view->SetProfile(nobody);
    Ask(driver, "frames 30");
}

TEST(PilotNameTest, NamesFitAndHoldNoTags) {
    struct Row {
        std::string name;
        bool isAllowed;
        const char *shown, *inRow;
    };
    for (const Row& row : {Row{"Al", false, "Al", "Al"}, {"Ada", true, "Ada", "Ada"}, {"Halcyon 9", true, "Halcyon 9", "Halcyon 9"},
                           {"Halcyon 10", true, "Halcyon 10", "Halcyon 1..."}, {"<size=99>Bo</size>", true, "Bo", "Bo"},
                           {"<<i>i>x", true, "i>x", "i>x"}, {"a < b", true, "a  b", "a  b"},
                           {std::string(20, 'a'), true, "aaaaaaaaaaaaaaaaaaaa", "aaaaaaaaa..."},
                           {std::string(21, 'a'), false, "aaaaaaaaaaaaaaaaaaaaa", "aaaaaaaaa..."},
                           {"12345678\U0001F680", true, "12345678\U0001F680", "12345678..."},
                           {"   ", false, "", ""}, {"\u3000\u200b\u3164", false, "", ""}}) {
        SCOPED_TRACE(row.name);
        EXPECT_EQ(PilotName::IsAllowed(row.name), row.isAllowed);
        EXPECT_EQ(PilotName::Shown(row.name), row.shown);
        EXPECT_EQ(PilotName::InRow(row.name), row.inRow);
    }
}

}  // namespace orbitfall
