#include "engine/input/touches.h"
#include "engine/store/store.h"
#include "game/data/game_settings.h"
#include "game/data/offers/energy_shop_rules.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/build_settings.h"
#include "game/framework/board_manager.h"
#include "game/home/base/board_home.h"
#include "game/online/boards/board_account_settings.h"
#include "game/online/boards/board_gift_code.h"
#include "game/online/line/game_hyperlinks.h"
#include "game/ui/marker.h"
#include "game/ui/popup_notices.h"
#include "game/ui/screen/fade_screen.h"
#include "game/ui/screen/scene_base.h"
#include "game/ui/settings/board_setting.h"
#include "game/ui/settings/board_settings.h"
#include "game/ui/settings/popup_confirm.h"
#include "game/ui/settings/popup_rate.h"
#include "game/ui/settings/popup_update.h"
#include "game/ui/ways.h"
#include "tests/engine/picture.h"

namespace orbitfall {

struct PopupListener : Component {
    std::string heard;
    Ref<Popup_Notices> next;
    void Confirm() { heard += "c"; }
    void Exit() { heard += "x"; }
    void ClickExit() { heard += "e"; }
    void ShowNext() { next->SetPopup("next", "", {*this, &PopupListener::Confirm}); }
    std::string Heard() { return std::exchange(heard, {}); }
};

struct PopupTestBoard : Board {
    void Escape() override {}
};

struct PopupTestOver : PopupBoard {
    int sold = 0;
    Ref<Node> btnSell;
    void Sell() { ++sold, OnPressedButtonExit(); }
};
static void BuildPopupTestOver(Node& node) {
    PopupTestOver& over = node.Add<PopupTestOver>();
    over.btnSell = Button(BuildPopup(node, {6, 6}, "txt_ok"), "ui_button_gold", {0, 0, -0.1}, {3, 1}, &PopupTestOver::Sell).node;
}

class PopupsTest : public PictureWorld {
protected:
    PopupsTest() {
        Store::Open("");
        LanguageManager::Open(ORBITFALL_ASSETS "/Texts");
        Device::isHeadless = true;
        AddMarkers();
        AddSettingsTemplates();
        AddAccountBoards();
        AddGiftCodeBoard();
        for (const char* board : boards) Templates::Add(board, [](Node& node) { node.Add<PopupTestBoard>(); });
        Templates::Add("Boards/Board_Vip", BuildPopupTestOver);
        Scenes::Register(90, "Popups", [](Node& scene) { BuildSceneBase(scene); });
        Scenes::Load(90);
        Run(2);
        listener = Scenes::Root().AddChild().Add<PopupListener>();
    }
    ~PopupsTest() override {
        for (const char* board : boards) Templates::Remove(board);
        Templates::Remove("Boards/Board_Vip");
        Touches::Clear();
        LanguageManager::SetLanguage(Language::English);
        Store::Close();
    }
    template <class T>
    T& Make(const char* name) {
        return *Templates::MakeHidden(std::string("Boards/Popup_Common/") + name, Scenes::Root())->Get<T>();
    }
    void Open(BoardID id) {
        Post<EventID::OpenBoard>({id, LoadBoardMode::Single});
        Run(20);
    }
    void Back() {
        Keys::Press(Keys::Back);
        RunFor(0.3f);
    }
    void Tap(const Node& thing) {
        const Vec2 pixel = Camera::All().back()->ToScreen(thing.Position());
        Touches::Down(1, pixel);
        Run(2);
        Touches::Up(1, pixel);
        Run(2);
    }
    Ref<PopupListener> listener;
    static constexpr const char* boards[] = {"Boards/Board_Home", "Boards/Board_Shop", "Boards/Board_ShopEnergy"};
};

// --- notices

TEST_F(PopupsTest, ANoticeRunsItsActionsOnceAndInOrder) {
    Popup_Notices& notice = AddNotice(Scenes::Root());
    const Call<> confirm(*listener, &PopupListener::Confirm), exit(*listener, &PopupListener::Exit);
    const auto close = [&](bool isConfirmed) {
        RunFor(0.3f);
        isConfirmed ? notice.OnPressedButtonConfirm() : notice.OnPressedButtonExit();
        EXPECT_TRUE(notice.node.IsShown()) << "until its clip has ended";
        RunFor(0.3f);
        return listener->Heard() + (notice.node.IsShown() ? "+" : "-");
    };
    notice.SetPopup("A\\nB", "A\\nB", confirm, exit);
    EXPECT_EQ(notice.textHeader->Text(), "A\\NB");
    EXPECT_EQ(notice.textInfo->Text(), "A\nB");
    EXPECT_EQ(close(true), "cx-");
    notice.SetPopup("", "");
    EXPECT_EQ(close(true), "-") << "each showing has its own actions";
    notice.SetPopup(confirm, exit);
    notice.onClickExit.Add(*listener, &PopupListener::ClickExit);
    EXPECT_EQ(close(false), "ex-");
    notice.SetPopup(confirm, exit, false);
    EXPECT_EQ(close(true), "c+");
    EXPECT_EQ(close(true), "c+");
    EXPECT_EQ(close(false), "x-");
}

TEST_F(PopupsTest, ANoticeThatFollowsAnotherWaitsForItsOwnAnswer) {
    Popup_Notices& notice = AddNotice(Scenes::Root());
    listener->next = notice;
    notice.SetPopup({}, {*listener, &PopupListener::Exit});
    RunFor(0.3f);
    notice.OnPressedButtonExit();
    Run(2);
    listener->ShowNext();  // while the first one still closes
    RunFor(0.5f);
    EXPECT_EQ(listener->Heard(), "x");
    EXPECT_TRUE(notice.node.IsShown());
    notice.SetPopup({*listener, &PopupListener::ShowNext});
    notice.OnPressedButtonConfirm();
    RunFor(0.5f);
    EXPECT_EQ(notice.textHeader->Text(), "NEXT");
    EXPECT_TRUE(notice.node.IsShown()) << "an action may show the next one";
    EXPECT_EQ(listener->Heard(), "");
}

TEST_F(PopupsTest, TheWayToTheShopLeadsBack) {
    Popup_Notices& notice = AddNotice(Scenes::Root());
    EnergyShopWay::backBoard = BoardID::BoardMaps;
    struct Row {
        BoardID from, back;
    };
    for (const Row row : {Row{BoardID::BoardHome, BoardID::BoardHome}, {BoardID::BoardShopEnergy, BoardID::BoardMaps}}) {
        Open(row.from);
        notice.NoGems();
        notice.OnPressedButtonConfirm();
        RunFor(0.5f);
        EXPECT_EQ(BoardManager::currentBoard, BoardID::BoardShopBig);
        EXPECT_EQ(ShopWay::backBoard, row.back);
        EXPECT_EQ(ShopWay::tab, ShopTab::Gems);
        notice.NoCoins();
        notice.OnPressedButtonConfirm();
        RunFor(0.5f);
        EXPECT_EQ(ShopWay::backBoard, row.back) << "the shop does not open from itself";
    }
}

TEST_F(PopupsTest, WhatStandsBeforeTheOpenShopGivesWayToItsTab) {
    Open(BoardID::BoardHome);
    Open(BoardID::BoardShopBig);
    Post<EventID::OpenBoard>({BoardID::BoardShopEnergy, LoadBoardMode::PopUp});
    Run(20);
    std::vector<Ref<Popup_Notices>> notices;
    for (PopupTestBoard* board : Scenes::Root().AllBelow<PopupTestBoard>()) notices.push_back(AddNotice(board->node));
    ASSERT_EQ(notices.size(), 3u);
    const Call<> confirm(*listener, &PopupListener::Confirm), exit(*listener, &PopupListener::Exit);
    for (const size_t over : {1, 2}) notices[over]->SetPopup(confirm, exit);
    ShopWay::Open(ShopTab::Coins);
    EXPECT_EQ(BoardManager::currentBoard, BoardID::BoardShopBig);
    EXPECT_EQ(listener->Heard(), "xx");
    for (const Ref<Popup_Notices>& notice : notices) EXPECT_FALSE(notice->node.IsShown());
}

TEST_F(PopupsTest, TheBackKeyClosesTheFrontmostOnly) {
    Open(BoardID::BoardHome);
    Open(BoardID::BoardSettings);
    Board_Setting& board = *Scenes::Root().GetBelow<Board_Setting>();
    board.OnPressedButtonAbout();
    Run();
    board.OnPressedButtonCommunity();
    RunFor(0.3f);
    Back();
    EXPECT_FALSE(board.popupCommunity->node.IsShown());
    EXPECT_TRUE(board.popupAbout->node.IsShown());
    Back();
    EXPECT_FALSE(board.popupAbout->node.IsShown());
    EXPECT_EQ(BoardManager::currentBoard, BoardID::BoardSettings);
    Back();
    EXPECT_EQ(BoardManager::currentBoard, BoardID::BoardHome);
    EXPECT_FALSE(board.node.IsShown());

    Popup_Update& update = Make<Popup_Update>("Popup_Update");
    for (const bool isForced : {true, false}) {
        update.SetOnlyUpdate(isForced);
        update.node.Show();
        RunFor(0.3f);
        EXPECT_EQ(update.btnUpdate->LocalPosition().x, isForced ? 0 : -update.btnLater->LocalPosition().x);
        Back();
        EXPECT_EQ(update.node.IsShown(), isForced);
    }
}

TEST_F(PopupsTest, ABoardOpensOverAnotherAndSellsOnceToADoubleTap) {
    Open(BoardID::BoardHome);
    Popup_Notices& below = AddNotice(Scenes::Root().GetBelow<PopupTestBoard>()->node);
    below.SetPopup("below", "");
    for (int i = 0; i < 2; ++i) {
        Post<EventID::OpenBoard>({BoardID::BoardVip, LoadBoardMode::PopUp});
        Run(i ? 1 : 5);
        PopupTestOver& over = *Scenes::Root().GetBelow<PopupTestOver>();
        ASSERT_TRUE(over.node.IsActive());
        Tap(*over.btnSell);
        EXPECT_EQ(over.sold, i) << "it still comes in";
        RunFor(0.3f);
        Tap(*over.btnSell);
        Tap(*over.btnSell);
        EXPECT_EQ(over.sold, i + 1);
        RunFor(0.3f);
        EXPECT_FALSE(over.node.IsShown());
        EXPECT_EQ(BoardManager::currentBoard, BoardID::BoardHome);
    }
    Post<EventID::OpenBoard>({BoardID::BoardVip, LoadBoardMode::PopUp});
    RunFor(0.3f);
    Back();
    EXPECT_EQ(BoardManager::currentBoard, BoardID::BoardHome);
    EXPECT_TRUE(below.node.IsShown()) << "it stood behind the board";
    Back();
    EXPECT_FALSE(below.node.IsShown());
}

TEST_F(PopupsTest, WhatShrinksIntoItsButtonSellsNoMore) {
    Open(BoardID::BoardHome);
    for (const int sold : {0, 1}) {
        Post<EventID::OpenBoard>({BoardID::BoardVip, LoadBoardMode::PopUp});
        RunFor(0.3f);
        PopupTestOver& over = *Scenes::Root().GetBelow<PopupTestOver>();
        over.home = Scenes::Root().GetBelow<PopupTestBoard>()->node;
        if (sold) Tap(*over.btnSell);
        else over.OnPressedButtonExit();
        Run(3);
        Tap(*over.btnSell);
        EXPECT_EQ(over.sold, sold);
        EXPECT_TRUE(over.node.IsActive()) << "it still flies";
        RunFor(0.5f);
        EXPECT_FALSE(over.node.IsActive());
    }
}

TEST_F(PopupsTest, WhatIsShownLastStandsInFront) {
    Open(BoardID::BoardHome);
    Node& board = Scenes::Root().GetBelow<PopupTestBoard>()->node;
    Popup_Notices &first = AddNotice(board), &second = AddNotice(board), &within = AddNotice(first.node);
    const auto expectOrder = [](std::initializer_list<Popup_Notices*> order) {  // no part of one reaches into the next
        float depth = 0;
        for (Popup_Notices* popup : order) {
            popup->SetPopup("", "");
            for (const Sprite* part : popup->node.AllBelow<Sprite>(false)) EXPECT_LT(part->node.Position().z, depth);
            for (const Sprite* part : popup->node.AllBelow<Sprite>(false)) depth = std::min(depth, part->node.Position().z);
        }
        for (Popup_Notices* popup : order) popup->node.Hide();
    };
    expectOrder({&first, &second});
    expectOrder({&second, &first, &within});
    expectOrder({&first, &within, &second});
}

TEST_F(PopupsTest, OnlyAnAnswerClosesAPopupWithoutAWayOut) {
    Popup_Confirm& question = Make<Popup_Confirm>("Popup_Confirm");
    for (const bool hasCancel : {true, false}) {
        question.btnExit->Show(hasCancel);
        question.Confirm("", "", {});
        RunFor(0.3f);
        Back();
        EXPECT_EQ(question.node.IsShown(), !hasCancel);
    }
}

// --- settings

TEST_F(PopupsTest, SettingsAreSavedWhenTheyShould) {
    Popup_GeneralSettings& popup = Make<Popup_GeneralSettings>("Popup_GeneralSettings");
    GameSettings::SetGraphicsLevel(3);
    GameSettings::UILeftRight = 1;
    popup.OffBoard();
    EXPECT_EQ(GameSettings::GraphicsLevel(), 3) << "nothing was loaded yet";
    popup.node.Show();
    Run();
    popup.OnPressedButtonExit();
    RunFor(0.3f);
    EXPECT_FALSE(popup.node.IsShown());
    EXPECT_EQ(GameSettings::GraphicsLevel(), 3);
    EXPECT_EQ(GameSettings::UILeftRight, 1);
    EXPECT_EQ(GameSettings::TypeControl, 1);

    AudioManager::SetVolumeSound(0.73f);
    popup.node.Show();
    EXPECT_FLOAT_EQ(AudioManager::VolumeSound(), 0.73f) << "nobody has moved it";
    Settings_Panel& settings = *popup.settings;
    settings.sliderSound->SetValue(0.4f);
    settings.sliderAuto->SetValue(0);
    settings.sliderGraphics->SetValue(5);
    settings.OnPressedButtonControlCenter();
    settings.OnPressedButtonControlSchemeLeft();
    EXPECT_FLOAT_EQ(AudioManager::VolumeSound(), 0.4f);
    EXPECT_EQ(GameSettings::AutoChangePlayer, 0);
    EXPECT_EQ(GameSettings::GraphicsLevel(), 3);
    EXPECT_EQ(GameSettings::TypeControl, 1);
    popup.OffBoard();
    EXPECT_EQ(GameSettings::GraphicsLevel(), 5);
    EXPECT_EQ(GameSettings::TypeControl, 0);
    EXPECT_EQ(GameSettings::UILeftRight, 0);
}

TEST_F(PopupsTest, TheSettingsOnOneBoardOpenAgain) {
    Templates::Remove("Boards/Board_Setting");
    Templates::Add("Boards/Board_Setting", BuildBoardSettings);
    Open(BoardID::BoardHome);
    for (int i = 0; i < 2; ++i) {
        Post<EventID::OpenBoard>({BoardID::BoardSettings, LoadBoardMode::Additive});
        Run(20);
        Board_Settings& board = *Scenes::Root().GetBelow<Board_Settings>();
        EXPECT_TRUE(board.node.IsActive());
        Back();
        EXPECT_FALSE(board.node.IsActive());
        EXPECT_FALSE(BoardManager::IsOpenBoard(BoardID::BoardSettings));
    }
}

TEST_F(PopupsTest, ALanguageCountsWhenItIsApplied) {
    LanguageManager::SetLanguage(Language::English);
    Popup_ChangeLanguages& popup = Make<Popup_ChangeLanguages>("Popup_ChangeLanguages");
    popup.node.Show();
    Run();
    const Node& rows = *popup.parentItems;
    ASSERT_EQ(rows.ChildCount(), LanguageManager::Count);
    for (int i = 1; i < rows.ChildCount(); ++i) EXPECT_NEAR(rows.Child(i).LocalPosition().y, rows.Child(i - 1).LocalPosition().y - 1.6f, 1e-4f);
    popup.OnPressedButtonChooseLanguage(*rows.Child(4).Get<Language_Behaviour>());
    EXPECT_EQ(popup.btnCurrent->node.Index(), 4);
    popup.OnPressedButtonBack();
    RunFor(0.3f);
    EXPECT_EQ(LanguageManager::language(), Language::English);

    popup.node.Show();
    EXPECT_EQ(popup.btnCurrent->node.Index(), 0);
    popup.OnPressedButtonChooseLanguage(*rows.Child(4).Get<Language_Behaviour>());
    const long scenes = Scenes::Changes();
    popup.OnPressedButtonApplyLanguage();
    popup.OnPressedButtonChooseLanguage(*rows.Child(5).Get<Language_Behaviour>());
    EXPECT_EQ(popup.defaultLanguage, Language::French) << "nothing else can be chosen meanwhile";
    Run(2);
    EXPECT_EQ(LanguageManager::language(), Language::French);
    EXPECT_EQ(Scenes::Changes(), scenes + 1);
}

TEST_F(PopupsTest, TheSupportMailHoldsWhatTheDeviceSays) {
    const std::string model = Device::model;
    Device::model = "A&cc=b@c.d #1 é";
    struct Row {
        int megabytes;
        const char* gigabytes;
    };
    for (const Row row : {Row{5632, "6Gb"}, {2560, "2Gb"}, {3584, "4Gb"}}) {
        Device::memoryMegabytes = row.megabytes;
        Board_Setting::SendMail();
        const std::string& link = Device::lastLink;
        const std::string start = "?subject=%5BAndroid%5D%20Skarvane&body=DeviceName%3A%20A%26cc%3Db%40c.d%20%231%20%C3%A9%20";
        EXPECT_TRUE(link.starts_with("mailto:" + BuildSettings::supportAddress + start)) << link;
        EXPECT_EQ(std::count(link.begin(), link.end(), '&'), 1);
        EXPECT_NE(link.find(row.gigabytes), link.npos) << link;
    }
    Device::model = model;
}

// --- stars and links

TEST_F(PopupsTest, FiveStarsLeadToTheStoreFewerToUs) {
    Popup_Rate& popup = Make<Popup_Rate>("Popup_Rate");
    const auto rate = [&](int first, int stars) {
        popup.node.Show();
        EXPECT_FALSE(popup.buttonOk->IsActive());
        popup.SetRate(first);
        popup.SetRate(stars);
        for (int i = 0; i < 5; ++i) EXPECT_EQ(popup.stars[size_t(i)]->IsActive(), i < stars);
        popup.OnOk();
        RunFor(0.3f);
        EXPECT_FALSE(popup.node.IsShown());
    };
    rate(4, 3);
    EXPECT_EQ(RatingRules::Rate, 3);
    EXPECT_EQ(RatingRules::RateFailed, 1);
    EXPECT_EQ(RatingRules::RateStepCount, 5);
    Popup_Support& support = *Scenes::Root().GetBelow<Popup_Support>();
    EXPECT_TRUE(support.node.IsActive());
    support.GoToGroup();
    EXPECT_EQ(Device::lastLink, GameHyperlinks::LinkFacebookGroupApp());
    Back();
    EXPECT_FALSE(support.node.IsActive());

    rate(1, 5);
    EXPECT_EQ(RatingRules::Rate, 3) << "until the store was opened";
    Popup_ConfirmRate& confirm = *Scenes::Root().GetBelow<Popup_ConfirmRate>();
    EXPECT_TRUE(confirm.node.IsActive());
    confirm.OnOk();
    EXPECT_EQ(RatingRules::Rate, 5);
    EXPECT_TRUE(Device::lastLink.ends_with("=" + BuildSettings::identifier));
}

TEST_F(PopupsTest, ThePageOpensWhereItCan) {
    Popup_Community& popup = Make<Popup_Community>("Popup_Community");
    struct Row {
        std::vector<std::string> installed;
        bool isApplication;
    };
    for (const Row& row : {Row{{}, false}, {{"com.facebook.katana.beta", "com.facebook"}, false}, {{"a", "com.facebook.katana"}, true}}) {
        Popup_Community::installedPackages = row.installed;
        popup.OnPressedButtonFanpage();
        EXPECT_EQ(Device::lastLink, row.isApplication ? GameHyperlinks::LinkFacebookPageApp() : GameHyperlinks::LinkFacebookPageAddress());
    }
    Popup_Community::installedPackages.clear();
}

TEST_F(PopupsTest, AQuestionRunsItsCallbackOnlyAfterOk) {
    Popup_Confirm& popup = Make<Popup_Confirm>("Popup_Confirm");
    for (const bool isOk : {false, true}) {
        popup.Confirm("Sell?", "It is gone for good.", {*listener, &PopupListener::Confirm});
        RunFor(0.3f);
        isOk ? popup.OnOk() : popup.OnCancel();
        RunFor(0.3f);
        EXPECT_FALSE(popup.node.IsShown());
        EXPECT_EQ(listener->Heard(), isOk ? "c" : "");
    }
}

// --- what is seen

TEST_F(PopupsTest, NoTextLeavesItsPlaceInAnyLanguage) {
    for (int language = 0; language < LanguageManager::Count; ++language) {
        LanguageManager::SetLanguage(Language(language));
        std::vector<std::string> paths = Templates::PathsIn("Boards/Popup_Common/");
        paths.insert(paths.end(), {"Boards/Board_Setting", "Boards/Board_Settings"});
        for (const std::string& path : paths) {
            const Ref<Node> popup = Templates::Make(path, *Scenes::Root().GetBelow<BoardManager>()->parentBoards);
            RunFor(0.4f);
            for (const Label* label : popup->AllBelow<Label>(false)) {
                if (label->Text().empty()) continue;
                EXPECT_FALSE(label->IsOverflowing()) << LanguageManager::NameOf(Language(language)) << " " << path << ": " << label->Text();
            }
            const std::string name = path.substr(path.rfind('/') + 1) + "_" + std::string(LanguageManager::NameOf(Language(language)));
            if (std::getenv("ORBITFALL_LOOK")) Draw(name.c_str());
            popup->Destroy();
            Run();
        }
    }
}

}  // namespace orbitfall
