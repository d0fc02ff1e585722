/*
 * Runs the weekly board of one kind of endless run, with flying kept apart from the ranking. Shown
 * offers the play button at once; Enter then loads the room and shows either the ranks or the note
 * that there is none. Before a battle, Prepare sets the shared state that tells the game which
 * mode is flown.
 */
#include "game/online/survival/board_survival.h"

#include "game/battle/field/gp_datas.h"
#include "game/data/game_mode.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/home/stage/enter_battle.h"
#include "game/online/line/game_analyser.h"
#include "game/ui/ways.h"

namespace orbitfall {

GateRules Board_Survival::Gate() const {
    // Built once and kept, because GateRules holds only a pointer. The kind's number is the index,
    // so the order must match EndlessType.
    static const std::string flags[] = {"rank-datas/" + SurvivalRules::RankingOf(EndlessType::Normal) + "/is-open",
                                        "rank-datas/" + SurvivalRules::RankingOf(EndlessType::Obstacle) + "/is-open"};
    return {.isOpen = flags[int(endlessType)].c_str(), .lock = &BanAccount::LockRankMode};
}

void Board_Survival::Shown() {
    // Both boards share this value, so whichever is shown claims it, and Prepare sets it again
    // before the run.
    SurvivalRules::type = endlessType;
    parentRanks->Hide();
    noPointObject->Hide();
    popupRewards->node.Hide();
    popupSummaryRewards->node.Hide();
    textTimer->SetText("");
    textRoom->SetText("");
    btnPlay->Show();
    entry->ShowPrice();
    ShowRewards(*tableRewards);
    Refresh();
}

void Board_Survival::OnPressedButtonBack() { Post<EventID::OpenBoard>({BoardID::BoardMaps, LoadBoardMode::Single}); }

Routine Board_Survival::Enter() {
    const bool isLoaded = co_await Load();
    if (!isLoaded) {
        // The play button stays as Shown left it, so a failed load does not keep anyone from
        // flying.
        TellError();
        co_return;
    }
    SetLoading(false);
    // Once the week is closed, the button, the ranks and the note all go; while it is open,
    // exactly one of the last two is shown.
    const bool isOpen = ShowWeekEnd();
    btnPlay->Show(isOpen);
    parentRanks->Show(isOpen && room.IsIn());
    noPointObject->Show(isOpen && !room.IsIn());
    if (isOpen && room.IsIn()) ShowRoom();
    else textRoom->SetText("");
}

// A run can be flown without others, too: what it brings waits until they can hear of it.
void Board_Survival::OnPressedButtonPlay() { entry->Play(); }
void Board_Survival::OnPressedButtonUpgrade() { LabWay::Open(); }

void Board_Survival::Ask() {
    popupNotice->SetPopup(Say("txt_challange_ready"), Say("txt_survival_ready_desc"),
                          {*entry, &EnterBattle::ThrowGetStrongest});
}

void Board_Survival::Prepare() {
    // The list is shared, so abilities left in it would otherwise be carried into this run.
    GP_Datas::allAbilities.clear();
    GameMode::playMode = PlayMode::Survival;
    SurvivalRules::type = endlessType;
    Stage_Datas::ModeCurrent = 0;
    GameAnalyser::LogEventPlayGameModes(endlessType == EndlessType::Normal ? "survival" : "endless");
}

}  // namespace orbitfall
