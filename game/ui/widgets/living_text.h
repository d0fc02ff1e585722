// What labels do by themselves. Each is one line for a board, and may be asked again at any time:
//   CountDown(*textTimer, &BigShopRules::TimeLeft, {*this, &Board_Shop::Refresh});
//   CountNumber(*textGems, GameDatas::Gems);
//   TypeText(*textInfo, Say("txt_tip"));
#pragma once

#include <functional>
#include <string>

#include "engine/draw/label.h"
#include "engine/scene/signal.h"
#include "game/framework/base/date_time.h"

namespace orbitfall {

// Rules answer in seconds or as a span, and the formats of MyLibrary take either.
struct TimeLeft {
    TimeLeft(double seconds) : seconds(seconds) {}
    TimeLeft(TimeSpan span) : seconds(span.TotalSeconds()) {}
    operator double() const { return seconds; }
    operator TimeSpan() const { return TimeSpan::Seconds(seconds); }
    double seconds;
};

// Follows what a rule says is left, whatever the clock does. `onEnded` hears once of each end: also of one that passed while the
// application slept or the label was hidden, and of each midnight, when a rule begins anew.
class Countdown : public Component {
public:
    std::function<TimeLeft()> left;
    std::function<std::string(TimeLeft)> format;  // a text may stand around the time
    std::string over;                             // what stands there afterwards
    Call<> onEnded;

    void Follow(const std::function<TimeLeft()>& rule, const Call<>& ended);
    void Late() override;

private:
    double nextLook = 0;
    int64_t end = 0;  // of the time that runs; 0: none
};

Countdown& CountDown(Label& label, const std::function<TimeLeft()>& left, const Call<>& onEnded = {});
Countdown& CountDown(Label& label, double seconds, const Call<>& onEnded = {});  // from now on
void StopCountDown(Label& label);                                                // and leave its text to others

// Runs to its new value, larger meanwhile. Nobody sees it run while it is hidden.
class CountingNumber : public Component {
public:
    int steps = 68;        // that a long way takes, one a frame
    float growth = 1.25f;  // of the letters
    std::function<std::string(int)> format;

    void Set(int number);
    void CountTo(int number);
    void Finish() { Set(target); }
    void HoldBack(int part);  // of what it shall show, until it is let go
    void LetGo() { isHeld = false; }
    bool IsCounting() const { return shown != target; }
    void Frame() override;
    void Hidden() override { Finish(); }

private:
    void Write();
    int shown = 0, target = 0, step = 0;
    float ownSize = 0;
    bool isHeld = false;
};

CountingNumber& SetNumber(Label& label, int number, const std::function<std::string(int)>& format = {});  // at once; a format stays
CountingNumber& CountNumber(Label& label, int number);  // from where it stands; a new label begins at 0

// One letter after the other; a touch anywhere shows the rest.
class TypedText : public Component {
public:
    void Type(std::string_view text, float secondsPerLetter);
    void Skip();
    bool IsTyping() const;
    void Frame() override;
    void Hidden() override { Skip(); }

private:
    double start = 0;
    float pace = 0;
};

TypedText& TypeText(Label& label, std::string_view text, float secondsPerLetter = 1 / 60.f);

}  // namespace orbitfall
