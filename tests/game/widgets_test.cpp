#include "engine/input/touches.h"
#include "engine/input/typing.h"
#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "game/data/game_datas.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/framework/pooling_manager.h"
#include "game/ui/lists/list_filler.h"
#include "game/ui/marker.h"
#include "game/ui/rewards/box_rewards.h"
#include "game/ui/widgets/living_text.h"
#include "game/ui/widgets/price_tag.h"
#include "game/ui/widgets/progress_bar.h"
#include "game/ui/widgets/tab_manager.h"
#include "game/ui/widgets/text_entry.h"
#include "game/ui/widgets/unit_cell.h"
#include "tests/engine/picture.h"

namespace orbitfall {

struct WidgetListener : Component {
    std::string heard;
    int seen = 0;
    void Hear() { heard += "!"; }
    void HearNumber(int number) { heard += std::to_string(number); }
    void Fill(Node& cell, int index) { cell.GetBelow<UnitCell>()->Show({.level = std::to_string(index)}), ++seen; }
    std::string Heard() { return std::exchange(heard, {}); }
};

class WidgetsTest : public PictureWorld {
protected:
    WidgetsTest() {
        Store::Open("");
        GameDatas::ForgetProcess();
        LanguageManager::Open(ORBITFALL_ASSETS "/Texts");
        Clock::Set(DateTime::Of(2026, 5, 4).ticks + 20 * TimeSpan::Hour);
        camera->layers = ~0u;
        root.Add<GesturesManager>().camera = camera;
        root.Add<PoolingManager>();
        AddMarkers();
        listener = root.Add<WidgetListener>();
    }
    ~WidgetsTest() override {
        Touches::Clear();
        Clock::FollowMachine();
        GameDatas::ForgetProcess();
        Store::Close();
    }
    void Tap(const Node& thing) {
        const Vec2 pixel = camera->ToScreen(thing.Position());
        Touches::Down(1, pixel);
        Run(2);
        Touches::Up(1, pixel);
        Run(2);
    }
    Label& NewLabel() { return Text(root, "", {0, 0}); }
    Ref<WidgetListener> listener;
};

// --- texts

TEST_F(WidgetsTest, ACountdownTellsEachEndOnce) {
    Label& label = NewLabel();
    CountDown(label, 5, {*listener, &WidgetListener::Hear}).over = "now";
    Run();
    EXPECT_EQ(label.Text(), "0:00:05");
    RunFor(2.3f);
    EXPECT_EQ(label.Text(), "0:00:03");
    RunFor(5);
    EXPECT_EQ(label.Text(), "now");
    EXPECT_EQ(listener->Heard(), "!");

    CountDown(label, 3600, {*listener, &WidgetListener::Hear}).format = &MyLibrary::SecondsToString;
    Run();
    EXPECT_EQ(label.Text(), "60:00");
    label.node.Hide();
    Clock::Move(4000);  // the application slept
    RunFor(1);
    EXPECT_EQ(listener->Heard(), "");
    label.node.Show();
    RunFor(1);
    EXPECT_EQ(listener->Heard(), "!");
    StopCountDown(label);
    label.SetText("mine");
    RunFor(1);
    EXPECT_EQ(label.Text(), "mine");
}

TEST_F(WidgetsTest, ACountdownFollowsItsRule) {
    Label& label = NewLabel();
    CountDown(label, &MyLibrary::GetDailyTimeSpanToReset, {*listener, &WidgetListener::Hear});
    Run();
    EXPECT_EQ(label.Text(), "3:59:59");
    Clock::Move(3600);
    RunFor(1);
    EXPECT_EQ(listener->Heard(), "");
    Clock::Move(8 * 3600);  // past midnight: the rule never answers with 0
    RunFor(1);
    EXPECT_EQ(listener->Heard(), "!");
    EXPECT_EQ(label.Text(), "18:59:57");
    Clock::Move(-2 * 3600);
    RunFor(1);
    EXPECT_EQ(listener->Heard(), "") << "a clock that was set back ends nothing";
    EXPECT_EQ(label.Text(), "20:59:57");

    int left = 10;
    CountDown(label, [&left] { return double(left); }, {*listener, &WidgetListener::Hear});
    Run();
    left = 0;  // used up before its time
    RunFor(1);
    EXPECT_EQ(listener->Heard(), "!");
    EXPECT_EQ(label.Text(), "");
    left = 7;
    RunFor(1);
    EXPECT_EQ(label.Text(), "0:00:07");
    StopCountDown(label);
}

TEST_F(WidgetsTest, NumbersRunToTheirNewValue) {
    Label& label = NewLabel();
    const float size = label.size;
    SetNumber(label, 1000);
    EXPECT_EQ(label.Text(), "1,000");
    CountNumber(label, 2000).steps = 10;
    Run();
    EXPECT_EQ(label.Text(), "1,100");
    EXPECT_GT(label.size, size);
    CountNumber(label, 1095);  // spent meanwhile
    Run(10);
    EXPECT_EQ(label.Text(), "1,095");
    EXPECT_FLOAT_EQ(label.size, size);
    CountNumber(label, std::numeric_limits<int>::min());
    Run(12);
    EXPECT_EQ(label.Text(), "-2,147,483,648");
    CountNumber(label, 5);
    label.node.Hide();
    label.node.Show();
    EXPECT_EQ(label.Text(), "5") << "nobody watched it run";
}

TEST_F(WidgetsTest, ATypedTextCanBeSkipped) {
    Label& label = NewLabel();
    const TypedText& typed = TypeText(label, "<color=red>twelve</color> signs", 0.1f);
    EXPECT_EQ(label.shownLetters, 1);
    RunFor(0.35f);
    EXPECT_EQ(label.shownLetters, 4);
    RunFor(2);
    EXPECT_FALSE(typed.IsTyping());
    TypeText(label, "again", 0.1f);
    RunFor(0.15f);
    EXPECT_TRUE(typed.IsTyping());
    Touches::Down(1, {5, 5});
    Run(2);
    EXPECT_EQ(label.shownLetters, -1);
}

// --- what is pressed

TEST_F(WidgetsTest, TabsSwitchTheirPages) {
    Tab_Manager& tabs = TabBar(root, {0, 7}, {10, 0.84f}, {"txt_menu_base", "txt_menu_items", "icon_gift"});
    Node &first = Holder(root), &second = Holder(root, {1, 0}), &third = Holder(root);
    tabs.SetPages({first, second, third});
    tabs.onTabIndexOpen = {*listener, &WidgetListener::HearNumber};
    tabs.SetFocus(0, true);
    tabs.SetFocus(1, true);
    tabs.OpenTabIndex(0);
    EXPECT_EQ(listener->Heard(), "0");
    EXPECT_TRUE(first.IsShown() && !second.IsShown() && !third.IsShown());
    const auto hasDot = [&](int tab) { return tabs.allTabs[size_t(tab)].button->Find("dot")->IsShown(); };
    EXPECT_TRUE(hasDot(1));

    Tap(*tabs.allTabs[1].button);
    EXPECT_EQ(listener->Heard(), "1");
    EXPECT_TRUE(!first.IsShown() && second.IsShown() && !hasDot(1) && hasDot(0));
    Run(20);
    EXPECT_FLOAT_EQ(second.LocalPosition().x, 1) << "it has come to rest";
    EXPECT_FLOAT_EQ(tabs.chosen->LocalPosition().x, tabs.allTabs[1].button->LocalPosition().x);

    tabs.SetLock(2, true);
    tabs.onLocked = {*listener, &WidgetListener::Hear};
    Tap(*tabs.allTabs[2].button);
    EXPECT_EQ(listener->Heard(), "!");
    EXPECT_EQ(tabs.current, 1);
    tabs.SetLock(2, false);
    Tap(*tabs.allTabs[2].button);
    EXPECT_EQ(listener->Heard(), "2");
}

TEST_F(WidgetsTest, APriceThatCannotBePaidSaysWhatIsMissing) {
    ButtonEvents& button = Button(root, "ui_button_green", {0, 0}, {4, 1.34f});
    button.eventClick.Add(*listener, &WidgetListener::Hear);
    PriceTag& tag = AddPrice(button);
    const auto isSlate = [&] { return button.node.Get<Sprite>()->picture->name == "ui_button_slate"; };
    GameDatas::Gems = 100;
    tag.SetPrice({.Gems = 1500}, "+3", 5310);
    EXPECT_NE(tag.text->Text().find("<s>5,310</s>"), std::string::npos);
    EXPECT_TRUE(isSlate());
    Tap(button.node);
    EXPECT_EQ(listener->Heard(), "");
    Popup_Notices* notice = root.GetBelow<Popup_Notices>();
    ASSERT_TRUE(notice && notice->node.IsActive());
    EXPECT_EQ(notice->textHeader->Text(), "NOT ENOUGH GEMS");
    notice->node.Hide();

    Stock::Add(Reward::Gems, 1400);
    EXPECT_FALSE(isSlate()) << "it follows what the player has";
    Tap(button.node);
    EXPECT_EQ(listener->Heard(), "!");

    tag.SetPrice({.Key1 = 30});
    const std::string price = tag.text->Text();
    GameDatas::KeyCount1 = 12;
    Tap(button.node);
    EXPECT_NE(tag.text->Text().find("12</color>/30"), std::string::npos) << "no shop has these: it tells their number";
    RunFor(2);
    EXPECT_EQ(tag.text->Text(), price);
    tag.onMissing = {*listener, &WidgetListener::HearNumber};
    Tap(button.node);
    EXPECT_EQ(listener->Heard(), std::to_string(Reward::Key1));
    tag.SetMoney("$4.99");
    Tap(button.node);
    EXPECT_EQ(listener->Heard(), "!");
}

TEST_F(WidgetsTest, ABarRunsToItsAmount) {
    ProgressBar& bar = AddBar(root, {0, 0}, {4.1f, 0.34f});
    bar.SetNumbers(1, 4);
    EXPECT_FLOAT_EQ(bar.progress->size.x, 1);
    EXPECT_EQ(bar.text->Text(), "1/4");
    bar.SetNumbers(7, 4);
    EXPECT_FLOAT_EQ(bar.progress->size.x, 1);
    RunFor(1);
    EXPECT_FLOAT_EQ(bar.progress->size.x, 4);
    EXPECT_FALSE(bar.IsMoving());
    bar.SetAmount(0.1f);
    Run();
    bar.node.Hide();
    EXPECT_NEAR(bar.progress->size.x, 0.4f, 1e-4f);
}

// --- lists

TEST_F(WidgetsTest, ALongListHasOnlyTheCellsInSight) {
    ScrollView& list = ScrollList(Holder(root), {0, 0}, {10.4f, 10});
    ListFiller& filler = FillList(list, [](Node& node) { AddUnitCell(node); }, {2, 2}, 5, {0, -1});
    filler.fill = {*listener, &WidgetListener::Fill};
    filler.onPressed = {*listener, &WidgetListener::HearNumber};
    filler.SetCount(498);
    Run(60);  // its rows have come in
    EXPECT_FLOAT_EQ(list.GetBottom(), 1 + 100 * 2 - 10) << "as long as all of them";
    const int made = filler.node.ChildCount();
    EXPECT_EQ(made, 25);
    const auto levelOf = [&](int index) { return filler.CellOf(index)->GetBelow<UnitCell>()->level->Text(); };
    EXPECT_EQ(levelOf(24), "24");
    EXPECT_FALSE(filler.CellOf(25));
    listener->seen = 0;
    Run(5);
    EXPECT_EQ(listener->seen, 0) << "what stands still is not filled again";

    filler.MoveTo(300);
    Run(2);
    ASSERT_TRUE(filler.CellOf(300));
    EXPECT_EQ(levelOf(300), "300");
    EXPECT_NEAR(filler.CellOf(300)->Position().y, 0, 1e-3f);
    EXPECT_LE(filler.node.ChildCount(), made + 5);
    Tap(*filler.CellOf(301));
    EXPECT_EQ(listener->Heard(), "301");
    filler.MoveTo(497);
    Run(2);
    EXPECT_EQ(levelOf(497), "497");

    filler.SetCount(3);  // all others were sold
    list.SetPosition({0, 0, 0});
    Run(2);
    int shown = 0;
    for (int i = 0; i < filler.node.ChildCount(); ++i) shown += filler.node.Child(i).IsShown();
    EXPECT_EQ(shown, 3);
    EXPECT_EQ(levelOf(2), "2");
    filler.SetCount(0);
    Run(2);
    EXPECT_FALSE(filler.CellOf(0));
}

TEST_F(WidgetsTest, ListsRunSidewaysAndHaveRowsOfDifferentLength) {
    ScrollView& row = ScrollList(Holder(root), {0, 5}, {10, 2}, TypeScroll::horizoltal);
    ListFiller& across = FillList(row, [](Node& node) { AddUnitCell(node); }, {2, 2});
    across.fill = {*listener, &WidgetListener::Fill};
    across.SetCount(50);
    Run(2);
    EXPECT_NEAR(across.CellOf(0)->Position().x, -4, 1e-3f);
    across.MoveTo(20);
    Run(2);
    EXPECT_NEAR(across.CellOf(20)->Position().x, 0, 1e-3f);
    EXPECT_FALSE(across.CellOf(0));

    ScrollView& list = ScrollList(Holder(root), {0, -2}, {10, 8});
    ListFiller& filler = FillList(list, [](Node& node) { AddUnitCell(node); }, {2, 1});
    filler.fill = {*listener, &WidgetListener::Fill};
    filler.lengthOf = [](int index) { return index % 3 ? 1.f : 2.f; };  // some have a ribbon above them
    filler.SetCount(30);
    Run(60);
    EXPECT_FLOAT_EQ(list.GetBottom(), 40 - 8);
    const float edges[] = {2, 1, 1};
    float top = 2;
    for (int i = 0; i < 3; ++i) {
        EXPECT_NEAR(filler.CellOf(i)->Position().y, top - edges[i] / 2, 1e-3f);
        top -= edges[i];
    }
}

TEST_F(WidgetsTest, ShortListsRepeatTheirFirstEntry) {
    Node& parent = Holder(root);
    RewardBox(parent).SetNumber(5);
    Box_Rewards* second = ListEntry(parent, 1).Get<Box_Rewards>();
    ASSERT_TRUE(second);
    second->SetNumber(7);
    EXPECT_EQ(parent.Child(0).Get<Box_Rewards>()->textNumber->Text(), "x5");
}

// --- typing

TEST_F(WidgetsTest, APlayerTypesOnlyWhereTheFingerWas) {
    TextEntry& entry = AddTextEntry(root, {0, 0}, {6, 0.9f}, "txt_language");
    entry.most = 6;
    entry.eventConfirm.Add(*listener, &WidgetListener::Hear);
    Run(1);
    Typing::Add(u"no");
    Run(1);
    EXPECT_EQ(entry.Text(), "");
    Tap(entry.node);
    const struct { std::u16string_view typed; std::string_view shown; } cases[] = {
        {u"Kö<b>", "Köb>"}, {u"\b\b", "Kö"}, {u"\U0001F680\b", "Kö"}, {u"abc\U0001F680", "Köabc\U0001F680"}, {u"defgh", "Köabc\U0001F680"},
        {u"\b\b\b\b\b\b\b", ""}, {u"Ada", "Ada"},
    };
    for (const auto& [typed, shown] : cases) {
        Typing::Add(typed);
        Run(1);
        EXPECT_EQ(entry.Text(), shown);
    }
    Typing::Add(u"m\n");
    Run(1);
    EXPECT_EQ(entry.Text(), "Adam");
    EXPECT_EQ(listener->Heard(), "!");
    EXPECT_FALSE(Typing::IsOn());
    Tap(entry.node);
    EXPECT_TRUE(Typing::IsOn());
    Typing::Add(u"s\b\b");
    Run(1);
    EXPECT_EQ(entry.Text(), "Ada") << "the first touch leads to the end";
    Typing::Add(u"m");
    Run(1);
    Keys::Press(Keys::Back);
    Run(1);
    Typing::Add(u"!");
    Run(1);
    EXPECT_EQ(entry.Text(), "Adam") << "the back key puts the keyboard away";
    Tap(entry.node);
    entry.node.Hide();
    EXPECT_FALSE(Typing::IsOn()) << "the keyboard goes with what asked for it";
}

TEST_F(WidgetsTest, ATouchPutsTheCaretBetweenLetters) {
    TextEntry& entry = AddTextEntry(root, {0, 0}, {6, 0.9f}, "txt_language");
    const auto type = [&](std::string_view text, float share, std::u16string_view typed) {
        entry.End();
        entry.SetText(text);
        for (int touch = 0; touch < 2; ++touch) {  // the second one finds the caret among the letters
            const Box bounds = entry.label->Bounds();
            const Vec2 pixel = camera->ToScreen(entry.label->node.ToWorld({Mix(bounds.min.x, bounds.max.x, share), 0}));
            Touches::Down(1, pixel);
            Run(2);
            Touches::Up(1, pixel);
            Run(2);
            EXPECT_TRUE(Typing::IsOn());
        }
        Typing::Add(typed);
        Run(1);
        return entry.Text();
    };
    EXPECT_EQ(type("nnnn", 0.5f, u"A"), "nnAnn");
    EXPECT_EQ(type("nnnn", 0.02f, u"\bA"), "Annnn") << "nothing stands before the first letter";
    EXPECT_EQ(type("nnnn", 0.98f, u"\bA"), "nnnA");
    EXPECT_EQ(type("n\U0001F680n", 0.9f, u"\b\bA"), "nA") << "a sign of two halves goes as a whole";
    EXPECT_EQ(type("\u0628\u062a", 0.98f, u"A"), "A\u0628\u062a") << "Arabic begins on the right";
}

}  // namespace orbitfall
