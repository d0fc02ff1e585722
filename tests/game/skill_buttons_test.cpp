#include <limits>

#include "engine/input/touches.h"
#include "engine/store/store.h"
#include "engine/time/time.h"
#include "game/battle/begin/board_talents.h"
#include "game/battle/field/gp_states.h"
#include "game/battle/hud/gp_display.h"
#include "game/data/game_datas.h"
#include "game/data/game_settings.h"
#include "game/data/gp_setup.h"
#include "game/data/ships/drone_saved_datas.h"
#include "game/data/tech/tech_datas.h"
#include "tests/game/stage.h"

namespace orbitfall {

struct SkillButtonsTest : StageTest {
    using Row = GP_Display::Row;
    static GP_Display& Hud() { return *Scenes::Root().GetBelow<GP_Display>(); }
    static std::array<Node*, 5> Buttons() {
        GP_Display& hud = Hud();
        return {&*hud.changeButton, &*hud.talentButton, &*hud.skillButton, hud.droneButtons[0].Get(), hud.droneButtons[1].Get()};
    }
    // A ship with everything, or with what the letters name.
    static void Equip(std::string_view letters = "TS12") {
        const auto has = [&](char letter) { return letters.find(letter) != letters.npos; };
        Store::Set("FirstOpenTalentBoard", 1);  // or a new player gets a talent
        Board_Talents::GetTalentIndex = has('T') ? 2 : Board_Talents::None;
        Tech_Datas::SetTechStatPoints(4, has('S'));
        Drone_Saved_Datas::SetDroneUsed(0, has('1') ? 20001 : 0);
        Drone_Saved_Datas::SetDroneUsed(1, has('2') ? 20006 : 0);
    }
    static void BeginHeld(Driver& driver) {
        Begin(driver, 12);
        Ask(driver, "touch 540 1500");  // a held ship keeps the time going
        Ask(driver, "frames 120");
    }
    static void Run(Driver& driver, double seconds) {
        Ask(driver, "touch 540 1500");
        for (const double end = Time::Now() + seconds; Time::Now() < end;) Ask(driver, "frames 1");
    }
    static const GP_Display::Timer& Timer(Row row) { return Hud().itemTimers[row]; }
};

TEST_F(SkillButtonsTest, TheyStandInAColumnWithoutHolesOnThePlayersSide) {
    Driver driver(Options());
    struct { const char* has; int side; std::array<float, 5> below; } ships[] = {
        {"TS12", 0, {2.186f, 3.736f, 5.286f, 6.836f, 8.386f}}, {"T2", 1, {2.186f, 3.736f, 0, 0, 5.286f}}, {"", 1, {2.186f, 0, 0, 0, 0}}};
    for (const auto& [has, side, below] : ships) {
        Equip(has);
        GameSettings::UILeftRight = side;
        BeginHeld(driver);
        for (size_t i = 0; i < below.size(); ++i) {
            const Node& button = *Buttons()[i];
            ASSERT_EQ(button.IsShown(), below[i] > 0) << has << i;
            if (below[i] == 0) continue;
            EXPECT_NEAR(button.Position().y, -below[i], 1e-4f) << has << i;
            EXPECT_GT(button.Position().x * (side ? 1 : -1), 4) << has << i;
        }
    }
}

TEST_F(SkillButtonsTest, TheyFollowAReleasedShipOnceThePlayerWantsThat) {
    Driver driver(Options());
    Equip();
    GameSettings::AutoChangePosition = 1;
    BeginHeld(driver);
    const Vec2 ship = GP_Datas::Instance()->player->Position(), dock = Hud().buttons->Position();
    Ask(driver, "lift");
    EXPECT_NEAR(Distance(Hud().skillButton->Position(), ship - Vec2{0, 2}), 0, 0.01f);
    EXPECT_NEAR(Distance(Hud().droneButtons[1]->Position(), ship + Vec2{2, -2}), 0, 0.01f);
    Hud().ReleasePlayer({4, -9, 0});
    EXPECT_NEAR(Distance(Hud().buttons->Position(), {2.5f, -6.35f}), 0, 0.01f) << "all of them stay on the screen";
    Ask(driver, "touch 540 1500");
    EXPECT_EQ(Vec2(Hud().buttons->Position()), dock);
}

TEST_F(SkillButtonsTest, ASkillHidesTheOthersForAsLongAsItLasts) {
    Driver driver(Options());
    Equip();
    GameDatas::OverDrive = 3;
    BeginHeld(driver);
    const auto shown = [] {
        std::string all;
        for (const Node* button : Buttons()) all += button->IsShown() ? '1' : '0';
        return all;
    };
    Ask(driver, "press btn_skill");
    EXPECT_EQ(shown().substr(1), "1000");
    EXPECT_TRUE(Timer(Row::PlayerSkill).node->IsShown());
    Run(driver, 3.9);
    EXPECT_EQ(shown().substr(1), "1000");
    Run(driver, 0.2);
    EXPECT_EQ(shown().substr(1), "1111");
    EXPECT_FALSE(Timer(Row::PlayerSkill).node->IsShown());

    Ask(driver, "press btn_drone2");
    Post<EventID::LockSkills>();
    Run(driver, 11);
    EXPECT_EQ(shown().substr(1), "1000") << "the lock outlasts the skill";
    Post<EventID::UnlockSkills>();
    EXPECT_EQ(shown().substr(1), "1111");

    Ask(driver, "frames 20");
    Ask(driver, "press btn_skill");
    Hud().OffButtons();
    GP_States::gameState = GameState::Endgame;
    Run(driver, 5);
    EXPECT_EQ(shown(), "00000");
}

TEST_F(SkillButtonsTest, NoChargeIsSpentWhereNoSkillCanBegin) {
    Driver driver(Options());
    Equip();
    GameDatas::OverDrive = 3;
    BeginHeld(driver);
    const auto press = [&] {
        for (const auto key : {Keys::Q, Keys::W}) Keys::Press(key), Ask(driver, "frames 2");
    };
    Post<EventID::EMPAttack>();
    press();
    EXPECT_EQ(GameDatas::OverDrive, 3);
    EXPECT_TRUE(GP_Datas::IsDroneAbilityReady(0));
    Run(driver, 3.1);
    GP_Datas::isSummary = true;
    press();
    EXPECT_EQ(GameDatas::OverDrive, 3);
    GP_Datas::isSummary = false;
    press();
    EXPECT_EQ(GameDatas::OverDrive, 2);
}

TEST_F(SkillButtonsTest, AllTimersAtOnceEndAboveTheButtons) {
    for (const Vec2 screen : {Vec2{540, 960}, Vec2{540, 720}}) {
        Driver driver(Options(1, screen));
        Equip();
        BeginHeld(driver);
        for (int row = 0; row < Row::RowCount; ++row) Hud().SetBox(Row(row), 1);
        Ask(driver, "frames 60");
        float lowest = 99;
        for (const auto& timer : Hud().itemTimers) {
            const float y = timer.node->Position().y;
            EXPECT_LT(y, lowest - 1);
            lowest = y;
        }
        EXPECT_GT(lowest, Hud().changeButton->Position().y + 1.4f);
    }
}

TEST_F(SkillButtonsTest, ASkillThatEndsWithItsShipKeepsNoneAwayAfterTheRevive) {
    Driver driver(Options());
    Equip();
    BeginHeld(driver);
    Ask(driver, "press btn_drone2");
    Run(driver, 1);
    ASSERT_FALSE(Hud().skillButton->IsShown());
    LoseShip();
    EXPECT_FALSE(Timer(Row::DroneSkill).node->IsShown());
    Ask(driver, "until board=BoardReborn 4");
    Ask(driver, "frames 15");
    Ask(driver, "press btn_reborn_gems");
    Ask(driver, "until battle=Playing 1");
    for (const Node* button : Buttons()) EXPECT_TRUE(button->IsShown());
}

TEST_F(SkillButtonsTest, ADroneCountsItsRestDownAndOneThatRestsForGoodShowsALock) {
    Driver driver(Options());
    Equip();
    BeginHeld(driver);
    Hud().SetDroneTimer(0, 20);
    Hud().SetDroneTimer(1, std::numeric_limits<float>::max());
    Ask(driver, "frames 2");
    const auto& [first, second] = Hud().droneRests;
    EXPECT_EQ(first.seconds->Text(), "20");
    EXPECT_FALSE(first.lock->IsShown());
    EXPECT_EQ(second.seconds->Text(), "");
    EXPECT_TRUE(second.lock->IsShown());
    Run(driver, 12.2);
    EXPECT_EQ(first.seconds->Text(), "8");
    EXPECT_NEAR(first.shade->look.sweep, 0.39f, 0.01f);
    Hud().ResetDroneTimer();
    Ask(driver, "frames 2");
    EXPECT_FALSE(first.shade->node.IsShown() || second.shade->node.IsShown());
}

TEST_F(SkillButtonsTest, SuperPowerUpsQueueAndTheColumnClosesUpBehindThem) {
    Driver driver(Options());
    BeginHeld(driver);
    GP_Display& hud = Hud();
    hud.SetItemTimer(3, 1);  // it flew for a second
    hud.SetItemTimer(3, 1);
    hud.SetHealTimer(20);
    EXPECT_EQ(Timer(Row::SuperPower).count->Text(), "1");
    EXPECT_NEAR(Timer(Row::Heal).node->LocalPosition().y, 5.6f, 1e-4f);
    Run(driver, 2.1);
    EXPECT_TRUE(Timer(Row::SuperPower).node->IsShown());
    EXPECT_EQ(Timer(Row::SuperPower).count->Text(), "");
    Run(driver, 2.8);
    EXPECT_TRUE(Timer(Row::SuperPower).node->IsShown()) << "the second one lasts its whole time";
    Run(driver, 0.6);
    EXPECT_FALSE(Timer(Row::SuperPower).node->IsShown());
    EXPECT_NEAR(Timer(Row::Heal).node->LocalPosition().y, 7.1f, 1e-4f);
}

}  // namespace orbitfall
