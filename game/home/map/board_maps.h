// The campaign's map: a road of 250 stages in two chapters, with branches, and a gate behind every tenth.
#pragma once

#include "engine/draw/particles.h"
#include "game/data/stages/map_rules.h"
#include "game/framework/base/board.h"
#include "game/home/map/map_chapter.h"
#include "game/home/map/map_events.h"
#include "game/home/map/map_sides.h"
#include "game/meta/hangar/loans/loan_popups.h"
#include "game/ui/marker.h"
#include "game/ui/popup_notices.h"
#include "game/ui/ways.h"

namespace orbitfall {

class Popup_Fotification;

class Board_Maps : public Board, public MapRules, public MapWay {
public:
    std::vector<Own<Chapter>> chapters;
    Own<Node> btnBack;
    Own<Node> btnFocusTarget, btnCollectStar;  // show the way to what is out of sight
    Own<Label> textCollectStar, textNext;
    Own<Particles> weather;
    Own<MapSides> sides;
    Own<PassStrip> pass;
    Own<Popup_Notices> popupFollowTutorial;  // also tells when a mode opens
    Own<Popup_Unlock> popupUnlock;
    Own<Popup_Fotification> popupFotificationScript;

    static void ForgetProcess();
    static std::string NextText();      // what the campaign goes on with, also for the base

    // --- what the boards are told
    void Shown() override { Refresh(); }
    void Late() override;

    // --- what is pressed
    void OnClickStageButton(Stage_Behaviour* stage);
    void OnClickSubStageButton(Stage_Behaviour* stage);
    void OnPressedButtonZoneLock(Zone* gate);
    void OnPressedButtonChapter(int chapter);
    void OnPressedButtonNext();
    void OnPressedButtonFocusTarget() { GoMaxStage(); }
    void OnPressedButtonCollectStar() { GoMinStage(); }
    void OnPressedButtonBack() override;

    // --- what stands at the edges
    void OnPressedButtonFightBoss() { OpenMode(BoardID::BoardSelectBoss); }
    void OnPressedButtonChallange() { OpenMode(BoardID::BoardChallange); }
    void OnPressedButtonSurvival() { OpenMode(BoardID::BoardSurvival); }
    void OnPressedButtonObstacle() { OpenMode(BoardID::BoardObstacle); }
    void OnPressedButtonRanks() { OpenMode(BoardID::BoardRanks); }
    void OnPressedButtonChapters();
    void OnPressedButtonUpgrade() { LabWay::Open(); }
    void OnPressedButtonOpenCombo();
    void OnPressedButtonTimeGifts();
    void CheckPopupUnlock();  // tells of one new mode at most
    bool IsPulled() const { return Current().scrollView->IsDragging(); }

    int GetMinStage() const;  // the first stage with stars left to win; of a branch: its root, negative

private:
    void TellEndedLoans();
    Routine OpenRanks();      // by itself, once a day, until the player has joined
    LazyPopup<Popup_TrialExpried> trialExpried{"Boards/Popup_Common/Popup_TrialExpried"};
    static inline bool first = false;  // a stage was chosen since the start

    Chapter& Current() const { return *chapters[size_t(ChapterIndex())]; }
    static bool IsAtGate();  // the zone's last stage is won, and its gate closed
    void Refresh();
    void ShowProgress();
    void ShowLesson();
    void ShowWeather();
    void GoMaxStage();
    void GoMinStage();
    void GoTo(const Stage_Behaviour& stage);
    void Open(int stage);
    void SetScrollview(bool on) { Current().scrollView->EnableScrollView(on); }
    void FreeScrollview() { SetScrollview(true); }
    void CallbackFotification(bool isUnlocked, bool isExit);
    void Unlock(Zone& gate);
    Routine TellAfterGate();
    void EnterNextChapter();
    void OpenMode(BoardID board);
    void ShowNewMode();

    const MapMode* newMode = nullptr;  // that the player is told of
    Ref<Zone> zone;                    // whose gate was pressed last
    Marker efxFocusButton{Marker::ButtonGlow};
};

void AddMapBoards();

}  // namespace orbitfall
