// A board on which players measure themselves against others. It asks at the gate first, and says in one sentence what is missing; what
// it is about comes in afterwards.
//   class Board_Arena : public ContestBoard {
//       GateRules Gate() const override { return {...}; }
//       Routine Enter() override;   // the gate is open: read, fill, and SetLoading(false)
#pragma once

#include "game/framework/base/board.h"
#include "game/framework/base/saved_amount.h"
#include "game/online/accounts/online_gate.h"
#include "game/online/profile/popup_ban.h"
#include "game/ui/make.h"

namespace orbitfall {

class ContestBoard : public Board {
public:
    Own<OnlineGate> gate;
    Own<Node> rankLoading;
    Own<Popup_Notices> popupNotice, popupFirstOpen;
    Own<Popup_Ban> popupBan;
    Own<Node> coverSummary;              // a season is over, and nobody plays until its results are added up
    Own<Label> textSummaryTime;

    void Shown() override { Refresh(); }
    void Focus(bool hasFocus) override;
    void Refresh();                      // from the gate on

protected:
    struct Consent {
        std::string_view title;
        std::string text;                // what joining means
        const SavedAmount* isGiven;      // none: nobody is asked
    };
    virtual GateRules Gate() const = 0;
    virtual Consent Joining() const = 0;
    virtual Routine Enter() = 0;
    virtual void Join();
    virtual bool IsOpenAlone() const { return false; }  // it is of use also while the gate is closed
    void SetLoading(bool isLoading) { rankLoading->Show(isLoading); }
    void TellError();                    // the service does not answer: back
    void ShowEnd(Label& label, int64_t seconds, std::string_view words = "txt_end_in");  // then the board comes anew
    void ShowSummary(Label& label, int64_t seconds);

private:
    Routine Pass();
    void Tell(GateResult result);
    void Notice(std::string_view title, std::string_view text, void (ContestBoard::*confirm)() = nullptr);
    Call<> LeaveAfterwards();
    void Leave() { OnPressedButtonBack(); }
    void LeaveToUpdate();
    Running passing;
};

// Loading wheel, notices, the gate, and the cover between two seasons; the board has its component already.
void BuildContest(Node& node, ContestBoard& board, Vec2 middle, float width = 10.6f);

// One of the two notes above a list: at its left or its right edge.
Label& AddContestNote(Node& node, float x, float y, float width);

}  // namespace orbitfall
