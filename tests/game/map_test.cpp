/*
 * Checks the stage map and the rules behind it: timed offers, boss stages, what a pressed stage or
 * gate opens, what claiming and buying pay, and when marks and popups show. Nearly all of the
 * progress is static data, so a test writes stars, targets and zones first, opens a board on them,
 * and then presses by calling the board's methods directly. An Ear on the root hears which board
 * would open next. The clock is moved by hand, and frames are run afterwards so that the board can
 * notice it.
 */
#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/data/daily/time_gifts.h"
#include "game/data/data_tutorials.h"
#include "game/data/game_datas.h"
#include "game/data/offers/purchases.h"
#include "game/data/passes/pass_rules.h"
#include "game/data/stages/stage_boss.h"
#include "game/data/stages/stage_datas.h"
#include "game/data/stages/stage_get_datas.h"
#include "game/data/waves/map_get_datas.h"
#include "game/framework/base/events.h"
#include "game/framework/pooling_manager.h"
#include "game/home/map/board_maps.h"
#include "game/home/map/popup_fotification.h"
#include "game/home/stage/inrerest_watch.h"
#include "game/meta/premium/popup_inrerest.h"
#include "game/ui/ways.h"
#include "tests/engine/world.h"

namespace orbitfall {

// Starts each test from the same random seed and the same moment, so drawn offers and time spans
// come out alike on every run. The clock is static, so the destructor lets it follow the machine
// again.
struct MapTest : World {
    MapTest() {
        Store::Open("");
        Random::Seed(3);
        Clock::Set(DateTime::Of(2026, 5, 4).ticks);
    }
    ~MapTest() override { Clock::FollowMachine(); }
};

TEST_F(MapTest, AnOfferLastsAQuarterOfAnHourAndUntilABoardEndsIt) {
    AddInrerestPopups();
    Board_Maps::IndexSpecInrerest = Board_Maps::FreeEntry;
    EXPECT_FALSE(Board_Maps::IsActived(Board_Maps::FreeEntry));
    Board_Maps::ActiveSpecInrerest();
    // Two seconds are left of the offer's 900. The 70 frames that follow take little more than one
    // of them, so it is still running.
    Clock::Move(898);
    Node& board = root.MakeHidden([](Node& node) { node.Add<InrerestWatch>(); });
    board.Show();
    Run(70);
    EXPECT_TRUE(Board_Maps::IsActived(Board_Maps::FreeEntry));
    EXPECT_FALSE(Board_Maps::IsActived(Board_Maps::FreeReborn));
    board.Hide();
    // The time is now over, but the hidden board does not look at it. The offer counts as active
    // until a shown board notices the end.
    Clock::Move(10);
    Run(70);
    EXPECT_TRUE(Board_Maps::IsActived(Board_Maps::FreeEntry));
    board.Show();
    Run(70);
    // The watch has put the popup below its own board, and closing that popup leaves no offer
    // active.
    board.GetBelow<Popup_InrerestExpired>()->OffBoard();
    for (int index = 0; index <= 8; ++index) EXPECT_FALSE(Board_Maps::IsActived(index)) << index;
}

TEST_F(MapTest, TheFirstOffersAreGems) {
    // The first three draws are fixed, and only those after them are left to chance.
    for (int i = 0; i < 3; ++i) EXPECT_EQ(Board_Maps::GetSpecIndexRandom(), Board_Maps::MoreGems);
    int least = 9, most = 0;
    // least and most start at the wrong ends so that the draws replace them. Over 200 draws both
    // limits must be reached and neither passed.
    for (int i = 0; i < 200; ++i) {
        const int index = Board_Maps::GetSpecIndexRandom();
        least = std::min(least, index), most = std::max(most, index);
    }
    EXPECT_TRUE(least == Board_Maps::FreeReborn && most == Board_Maps::MoreShipCards) << least << " " << most;
}

TEST_F(MapTest, EveryFifthStageEndsWithABoss) {
    for (int stage = 0; stage <= Stage_Datas::MAX_STAGE_INDEX; ++stage) {
        // Looks at the last enemy of the stage's last wave; numbers from 37001 to 39999 are
        // bosses. An empty wave has none, and has to be ruled out before back() is called.
        const std::vector<int> enemies = Map_Get_Datas::GetEnemies(Stage_Get_Datas::WavePath(stage, Map_Get_Datas::listMapDatas[size_t(stage)].back()));
        const bool isBoss = !enemies.empty() && enemies.back() > 37000 && enemies.back() < 40000;
        // The stages count from 0, so every fifth one is 4, 9, 14 and so on. Stage 0 has a boss as
        // well.
        EXPECT_EQ(isBoss, stage == 0 || stage % 5 == 4) << stage;
        EXPECT_EQ(StageBoss::Of(stage).has_value(), isBoss) << stage;
    }
}

// --- the board

struct MapBoardTest : MapTest {
    // Keeps only the last board asked for. Tests set it back to None before a press, so that an
    // earlier request is not taken for a new one.
    struct Ear : Component {
        BoardID opened = BoardID::None;
        void Hear(BoardEvent event) { opened = event.id; }
    };
    MapBoardTest() {
        // Both classes hold static state that would carry over from the test before, so it is
        // dropped before anything else is set.
        Board_Maps::ForgetProcess();
        Stage_Datas::ForgetProcess();
        DataTutorials::SetIndexTutorial(6);
        // With every mode marked as known, no popup announces one when a board opens. The test of
        // that popup takes one mark back in the store.
        for (const MapMode& mode : MapMode::All()) mode.MakeKnown();
        AddMarkers();
        root.Add<PoolingManager>();
        ear = root.Add<Ear>();
        Listen<EventID::OpenBoard>(*ear, &Ear::Hear);
    }
    // With that many stars in the first mode of every stage won so far.
    Board_Maps& Open(int target, int zone, int stars = 3) {
        // The progress is written before the board is made, because the place it opens at depends
        // on the target. Stars from the target on are not touched, so a second call with a lower
        // target leaves those of the first in place.
        Stage_Datas::ZoneUnlocked = zone;
        Stage_Datas::SetStageTarget(target);
        for (int stage = 0; stage < target; ++stage) Stage_Datas::SetStarStageMaster(stage, 0, stars);
        AddMapBoards();
        board = Templates::MakeHidden("Boards/Board_Maps", root)->Get<Board_Maps>();
        board->OpenBoard();
        Run();
        return *board;
    }
    // The chapter changes when a gate at its end opens, so this is asked anew each time. It needs
    // a board from Open.
    Chapter& Shown() { return *board->chapters[size_t(Board_Maps::ChapterIndex())]; }
    Ref<Ear> ear;
    Ref<Board_Maps> board;
};

TEST_F(MapBoardTest, AllStagesBranchesAndGatesStandInOrderAndApart) {
    Open(0, 0);
    std::vector<Vec2> places;
    for (const Own<Chapter>& chapter : board->chapters) {
        places.clear();
        for (int stage = chapter->FirstStage(); stage <= chapter->LastStage(); ++stage) {
            EXPECT_EQ(chapter->Stage(stage).StageIndex(), stage);
            places.push_back(chapter->Stage(stage).node.LocalPosition());
            const int branch = Stage_Datas::GetIndexBranchFromStageIndex(stage);
            // A negative index means that no branch leaves this stage.
            if (branch < 0) continue;
            EXPECT_EQ(chapter->Branch(branch).rootLine->StageIndex(), stage);
            places.push_back(chapter->Branch(branch).node.LocalPosition());
        }
        for (int zone = chapter->FirstStage() / 10; zone <= chapter->LastStage() / 10; ++zone) {
            const float gate = chapter->Gate(zone)->node.Parent()->LocalPosition().y;
            EXPECT_EQ(chapter->Gate(zone)->indexZone(), zone);
            // The gate of a zone stands more than 4 above the zone's tenth stage, and the next
            // stage more than 3 above the gate. The last zone of a chapter has no stage after it
            // to compare with.
            EXPECT_GT(gate, chapter->Stage(zone * 10 + 9).node.LocalPosition().y + 4);
            if (zone * 10 + 10 <= chapter->LastStage()) EXPECT_LT(gate + 3, chapter->Stage(zone * 10 + 10).node.LocalPosition().y);
        }
        for (size_t i = 0; i < places.size(); ++i) {
            EXPECT_LT(std::fabs(places[i].x), 4.9f);
            // Compares each pair of stages and branches once; closer than 1.5 they would crowd
            // each other.
            for (size_t j = i + 1; j < places.size(); ++j) EXPECT_GT(Distance(places[i], places[j]), 1.5f) << i << " " << j;
        }
    }
    EXPECT_EQ(board->chapters[0]->parentSubStages->ChildCount() + board->chapters[1]->parentSubStages->ChildCount(), 49);
}

TEST_F(MapBoardTest, ItOpensAtTheNextStageAndShowsOnlyWhatIsNear) {
    // These are the first stage, one in the middle, the last of the first chapter and one in the
    // second.
    for (int target : {0, 77, 199, 230}) {
        Board_Maps::ForgetProcess();
        Open(target, target / 10);
        // Gives the board time to come to rest before the place is measured.
        Run(120);
        EXPECT_LT(std::fabs(Shown().Stage(target).node.Position().y), 4) << target;
        const auto buttons = Shown().node.AllBelow<Stage_Behaviour>();
        // Only the buttons near the window may be active, between 4 and 15 of them, however many
        // stages the chapter has.
        const auto near = std::ranges::count_if(buttons, [](const Stage_Behaviour* stage) { return stage->node.IsActive(); });
        EXPECT_TRUE(near > 3 && near < 16) << near;
        board->node.Destroy();
    }
}

TEST_F(MapBoardTest, OnlyWhatWasReachedOpens) {
    // With target 12, stage 12 is the next to play and opens, as does any earlier one, while 13 is
    // not reached. During lesson 1 only stage 1 opens, and stage 2 is refused although it was won.
    const struct { int lesson, pressed; bool opens; } cases[] = {{6, 12, true}, {6, 0, true}, {6, 13, false}, {1, 1, true}, {1, 2, false}};
    Open(12, 1);
    for (const auto& [lesson, pressed, opens] : cases) {
        DataTutorials::SetIndexTutorial(lesson);
        ear->opened = BoardID::None;
        board->OnClickStageButton(&Shown().Stage(pressed));
        EXPECT_EQ(ear->opened == BoardID::BoardStage, opens) << lesson << " " << pressed;
        if (opens) EXPECT_EQ(Stage_Datas::StageCurrent, pressed);
        EXPECT_EQ(Shown().requireLevels->IsShown(), pressed == 13);
        // Scrolling is held only while the tutorial's popup is up. The note about a stage not yet
        // reached leaves the list free.
        EXPECT_EQ(Shown().scrollView->EnableScrollView(), opens || pressed == 13);
        if (board->popupFollowTutorial->node.IsShown()) board->popupFollowTutorial->OffBoard();
    }
    // Branch 1 leaves from stage 11, which is won, so it opens and makes that stage the current
    // one. Branch 2 asks for no board.
    board->OnClickSubStageButton(&Shown().Branch(1));
    EXPECT_TRUE(Stage_Datas::IsBranch && Stage_Datas::StageBranchCurrent == 1 && Stage_Datas::StageCurrent == 11);
    ear->opened = BoardID::None;
    board->OnClickSubStageButton(&Shown().Branch(2));
    EXPECT_EQ(ear->opened, BoardID::None);
}

TEST_F(MapBoardTest, TheWayBackLeadsToWhereThePlayerCameFrom) {
    // Set to something other than 0, so that the check at the end shows that the way back has
    // reset both slots.
    ShipsWay::slotDefault = DronesWay::slotDefault = 1;
    for (const BoardID from : {BoardID::BoardPlayers, BoardID::BoardDrones, BoardID::BoardHome}) {
        Board_Maps::backBoard = from;
        Open(3, 0).OnPressedButtonBack();
        EXPECT_EQ(ear->opened, from);
        // Written on every way back and not only for the home board, so the value of an earlier
        // round does not remain.
        EXPECT_EQ(HomeWay::isBackFromMap, from == BoardID::BoardHome);
    }
    EXPECT_TRUE(ShipsWay::slotDefault == 0 && DronesWay::slotDefault == 0);
}

TEST_F(MapBoardTest, AStageShowsWhatWasWonThere) {
    // The number of star slots follows the target: 3 at 30, 4 at 50 and 5 at 200, and 0 on a
    // locked stage. Stars beyond the open slots do not count for the picture, so 5 stars at target
    // 50 still give the "s" node.
    const struct { int target, stage, stars; const char* picture; int slots; } cases[] = {
        {30, 12, 4, "ui_node_done", 3},  {30, 31, 0, "ui_node_locked", 0}, {30, 34, 0, "ui_node_boss_locked", 0}, {50, 12, 4, "ui_node_s", 4},
        {50, 12, 3, "ui_node_done", 4},  {200, 12, 5, "ui_node_x", 5},     {200, 14, 5, "ui_node_boss_x", 5},     {50, 19, 5, "ui_node_boss_s", 4}};
    Open(0, 24);
    Stage_Datas::XMissionUnlock = 130;
    for (const auto& [target, stage, stars, picture, slots] : cases) {
        Stage_Datas::SetStageTarget(target);
        for (int mode = 0; mode < 3; ++mode) Stage_Datas::SetStarStageMaster(stage, mode, stars);
        Stage_Behaviour& button = board->chapters[0]->Stage(stage);
        // Reads the stars and the target again, so one board serves all the cases.
        button.SetStars();
        EXPECT_EQ(button.stageRenderer->picture->name, picture) << target << " " << stage << " " << stars;
        EXPECT_EQ(button.parentStars->rows[0].slots, slots) << target << " " << stage << " " << stars;
    }
}

TEST_F(MapBoardTest, WhereStarsAreLeft) {
    Open(13, 1);
    // Lowers the stars of one stage or branch, asks, and puts the old number back, so the answers
    // do not affect each other. A branch of -1 means the stage itself; with a branch given, the
    // stage is not used.
    const auto answer = [&](int stage, int branch, int stars) {
        const int before = branch < 0 ? Stage_Datas::GetStarStageMaster(stage, 0) : Stage_Datas::GetStarStageBranch(branch, 0);
        branch < 0 ? Stage_Datas::SetStarStageMaster(stage, 0, stars) : Stage_Datas::SetStarStageBranch(branch, 0, stars);
        const int found = board->GetMinStage();
        branch < 0 ? Stage_Datas::SetStarStageMaster(stage, 0, before) : Stage_Datas::SetStarStageBranch(branch, 0, before);
        return found;
    };
    for (int branch : {0, 1}) Stage_Datas::SetStarStageBranch(branch, 0, 3);
    EXPECT_EQ(answer(4, -1, 2), 4);
    // A branch is answered with a negative number, which keeps it apart from the stages.
    EXPECT_EQ(answer(0, 1, 2), -11);
    EXPECT_EQ(board->GetMinStage(), 0);  // in the next mode
    for (int mode : {1, 2}) {
        for (int stage = 0; stage < 13; ++stage) Stage_Datas::SetStarStageMaster(stage, mode, 3);
        for (int branch : {0, 1}) Stage_Datas::SetStarStageBranch(branch, mode, 3);
    }
    // With all three modes full, the answer is the target itself, the next stage to play.
    EXPECT_EQ(board->GetMinStage(), 13);  // the special missions are still closed
}

TEST_F(MapBoardTest, AGateOpensForStarsAndPaysOnce) {
    Open(9, 0);
    Run(120);
    Zone& gate = *Shown().Gate(0);
    EXPECT_FALSE(gate.IsCanUnlock());
    // The gate needs its zone's last stage won as well as enough stars, and here both are given.
    Stage_Datas::SetStarStageMaster(9, 0, 1);
    GameDatas::StarCount = 10;
    EXPECT_TRUE(gate.IsCanUnlock());
    board->OnClickStageButton(&Shown().Stage(10));
    // For a stage behind a closed gate the note appears at the gate and not at the stage.
    EXPECT_NEAR(Shown().requireLevels->Position().y, gate.node.Position().y + 2, 0.01f);

    Popup_Fotification& popup = *board->popupFotificationScript;
    board->OnPressedButtonZoneLock(&gate);
    EXPECT_TRUE(popup.node.IsShown() && popup.btnClaim->IsShown() && !popup.btnCollectStars->IsShown());
    const int gems = GameDatas::Gems;
    popup.OnPressedButtonClaim();
    // The second press must pay nothing: the gems grow by 600 once, and only one zone opens.
    popup.OnPressedButtonClaim();
    EXPECT_EQ(GameDatas::Gems, gems + 600);
    EXPECT_TRUE(Stage_Datas::ZoneUnlocked == 1 && Stage_Datas::StageTarget() == 10);
    Run(90);
    EXPECT_FALSE(gate.node.IsActive());
    EXPECT_TRUE(Shown().scrollView->EnableScrollView());
}

TEST_F(MapBoardTest, ANewModeIsToldWhenTheLastSeasonsRewardsAreCollected) {
    Stage_Datas::SetStageTarget(70);
    // Takes back the mark that the fixture has set for this mode, so there is something new to
    // tell.
    Store::Set("Unlock_BattlePass2", 0);
    killPass.CheckSeason();
    killPass.AddKills(200);
    // Fifteen days on, the season with the 200 kills is over and its rewards are waiting. Their
    // board comes first, and the news of the mode shows only when that has been closed.
    Clock::Move(15 * 86400);
    Open(70, 7);
    EXPECT_FALSE(board->popupUnlock->node.IsShown());
    Run(60);
    PopupOrder::InFrontOf(&board->node)->Escape();
    Run(60);
    EXPECT_TRUE(board->popupUnlock->node.IsShown());
}

TEST_F(MapBoardTest, TheKillPassShowsThatItsVipTrackIsBoughtUntilTheSeasonEnds) {
    Open(70, 7);
    const Node& strip = board->pass->node;
    const Node& crown = *board->pass->fxVip;
    EXPECT_TRUE(strip.IsActive() && !crown.IsActive());
    // Begin gives the number of the purchase, and Answer with true stands for the shop having
    // confirmed it.
    Purchases::Answer(Purchases::Begin({.deed = "KillPass"}), true);
    Run();
    EXPECT_TRUE(crown.IsActive());
    // After fifteen days the season is over and the strip goes. Two days later the next one is
    // running, and the bought track does not carry over into it.
    Clock::Move(15 * 86400);
    Run(60);
    EXPECT_FALSE(strip.IsActive());
    Clock::Move(2 * 86400);
    Run(60);
    EXPECT_TRUE(strip.IsActive() && !crown.IsActive());
}

TEST_F(MapBoardTest, MarksFollowWhatWaits) {
    Open(70, 7);
    const auto isMarked = [&] {
        // The marks are brought up to date only now and then, so more than a second of frames runs
        // before looking.
        Run(70);
        for (const ButtonEvents* press : board->sides->node.AllBelow<ButtonEvents>())
            if (const Node* dot = press->node.Find("dot"); press->node.name == "btn_time_gifts") return dot && dot->IsShown();
        return false;
    };
    EXPECT_FALSE(isMarked());
    // Eight hours are enough for the first gift to wait, and collecting it takes the mark away.
    Clock::Move(8 * 3600);
    EXPECT_TRUE(isMarked());
    TimeGifts::Collect(1);
    EXPECT_FALSE(isMarked());
}

TEST_F(MapBoardTest, ABoughtGateIsOpenWhenItIsPaid) {
    Open(56, 5);
    // The gate cannot be opened with these stars, so the popup offers to buy it.
    GameDatas::StarCount = 299;
    const int gems = GameDatas::Gems;
    board->OnPressedButtonZoneLock(Shown().Gate(5));
    Popup_Fotification& popup = *board->popupFotificationScript;
    ASSERT_TRUE(popup.btnUnlockNow->IsShown());
    popup.OnPressedButtonUnlockNow();
    // Has to stop the test when it fails, since front() on an empty list is undefined.
    ASSERT_EQ(Purchases::Waiting().size(), 1u);
    const int number = Purchases::Waiting().front();
    EXPECT_TRUE(Purchases::Answer(number, true)) << "as after a new start, with nobody there to show it";
    // Buying skips what is left of the zone: the target goes from 56 to 60, the first stage behind
    // the gate.
    EXPECT_TRUE(Stage_Datas::ZoneUnlocked == 6 && Stage_Datas::StageTarget() == 60);
    EXPECT_EQ(GameDatas::Gems, gems + 600);
    // A purchase is answered once. The second answer is refused, so nothing is paid again.
    EXPECT_FALSE(Purchases::Answer(number, true));
    // A new purchase of the same gate's pack, now that zone 6 is open. The pack belongs to gate 5
    // and must not open the gate that is next by then.
    Purchases::Answer(Purchases::Begin(MapRules::GatePack(5)), true);
    EXPECT_EQ(Stage_Datas::ZoneUnlocked, 6) << "the next gate stays closed";
}

TEST_F(MapBoardTest, TheLastGateOfAChapterLeadsIntoTheNext) {
    Open(199, 19);
    // Stage 199 is the last of the first chapter, and gate 19 stands behind it. Claiming it has to
    // switch to chapter 1, where only the first stage is open.
    Stage_Datas::SetStarStageMaster(199, 0, 1);
    GameDatas::StarCount = 4000;
    board->OnPressedButtonZoneLock(Shown().Gate(19));
    board->popupFotificationScript->OnPressedButtonClaim();
    Run(90);
    EXPECT_EQ(Board_Maps::ChapterIndex(), 1);
    EXPECT_EQ(Stage_Datas::IndexNewChapter, 1);
    EXPECT_FALSE(Shown().Stage(200).IsLocked());
    EXPECT_TRUE(Shown().Stage(201).IsLocked());
    board->OnPressedButtonChapter(0);
    EXPECT_EQ(Board_Maps::ChapterIndex(), 0);
}

}  // namespace orbitfall
