#pragma once

#include "game/data/stages/challange_rules.h"
#include "game/framework/base/board.h"
#include "game/ui/align.h"
#include "game/ui/popup_notices.h"
#include "game/ui/ways.h"

namespace orbitfall {

class Box_Rewards;
class EnterBattle;
class LandWindow;
class ScrollViewFixed;

// One page: a scene of the battle that waits there. It steps back when it is not in the middle.
class Challange : public Component {
public:
    Own<Label> textName;
    Own<LandWindow> cover;  // its edge, and the night over it

    void Show(int challange);
    void Late() override;
};

// One mission: a press anywhere on it takes it or leaves it.
class Challange_Mission : public Component {
public:
    Own<Sprite> frameRenderer, iconRenderer, toggleSwitch;
    Own<Label> textName;
    Own<Node> taken;        // today
    void Show(bool isChosen, bool isCompleted);
};

// Four battles to page through, and five missions that make them harder and pay extra.
class Board_Challange : public Board, public ChallangeRules, public ChallangeWay {
public:
    int CurrentChallange() const { return indexModes[size_t(page)]; }

    void Created() override;
    void Shown() override;

    void OnPressedButtonBack() override;
    void OnPressedButtonPlay();
    void OnPressedButtonPage(int step) { OnPressedButtonChallangeMode(page + step); }
    void OnPressedButtonChallangeMode(int index);
    void OnPressedMission(int mission);
    void Ask();             // before the battle begins
    void Prepare();         // once it is paid

    Own<ScrollViewFixed> scrollViewScript;
    std::vector<Own<Challange>> allChallanges;      // by page
    std::array<Own<Challange_Mission>, NumberMissions> allMissions;
    std::array<Own<Sprite>, NumberChallanges> marks;  // which page it is
    struct Side {
        Own<Node> button, arrow, lock;
    };
    Side previous, next;
    Own<Label> textChallangeInfo;
    Own<Node> parentObjectMissions, parentObjectRewards, parentRewards;
    std::array<Own<Node>, 2> addSymbols;
    std::array<Own<Box_Rewards>, 3> allBoxRewards;  // of the battle, of its missions, and the extra bonus
    Own<EnterBattle> entry;
    Own<Popup_Notices> popupLocked, popupGetPower;
    Own<AlignCenter> signs;                         // of the missions that were chosen, when it asks
    float missionsLow = 0;                          // how far the missions come down when there is nothing left to win

private:
    void OnPage(int newPage);
    void ShowSide(const Side& side, int itsPage) const;
    void ShowMissions();
    void ShowRewards(bool isNewPage);
    void ShowBox(int index, bool isShown, int kind, int amount, bool isNew);
    void RefreshPlay();
    void FreePages();

    int page = 0;
    Missions chosen{};
};

void AddChallangeBoard();

}  // namespace orbitfall
