#include "game/ui/widgets/living_text.h"

#include <algorithm>
#include <cmath>

#include "engine/input/touches.h"
#include "engine/time/clock.h"
#include "engine/time/time.h"
#include "game/framework/base/my_library.h"
#include "game/ui/rewards/resource_bar.h"

namespace orbitfall {

template <class T>
static T& LabelPart(Label& label) {
    T* part = label.node.Get<T>();
    return part ? *part : label.node.Add<T>();
}

// --- a time that runs out

void Countdown::Follow(const std::function<TimeLeft()>& rule, const Call<>& ended) {
    left = rule;
    onEnded = ended;
    nextLook = 0;
    end = 0;
}

void Countdown::Late() {
    if (!left || Time::Real() < nextLook) return;
    nextLook = Time::Real() + 0.2;
    const int64_t now = Clock::Utc();
    const double seconds = left();
    const bool hasEnded = end && (now >= end || seconds <= 0);
    end = seconds > 0 ? now + int64_t(seconds * double(Clock::Second)) : 0;
    node.Get<Label>()->SetText(seconds <= 0 ? over : format ? format(seconds) : MyLibrary::GetStringTimeSpanNoChar(TimeLeft(seconds)));
    if (hasEnded) onEnded();
}

Countdown& CountDown(Label& label, const std::function<TimeLeft()>& left, const Call<>& onEnded) {
    Countdown& countdown = LabelPart<Countdown>(label);
    countdown.Follow(left, onEnded);
    return countdown;
}

Countdown& CountDown(Label& label, double seconds, const Call<>& onEnded) {
    const int64_t end = Clock::Utc() + int64_t(seconds * double(Clock::Second));
    return CountDown(label, [end] { return std::ceil(double(end - Clock::Utc()) / double(Clock::Second)); }, onEnded);
}

void StopCountDown(Label& label) {
    if (Countdown* countdown = label.node.Get<Countdown>()) countdown->Follow({}, {});
}

// --- a number that changes

void CountingNumber::Set(int number) {
    shown = target = number;
    step = 0;
    Write();
}

void CountingNumber::CountTo(int number) {
    if (!node.IsActive()) return Set(number);
    if (number == target && IsCounting()) return;
    target = number;
    step = 0;
    Write();
}

void CountingNumber::HoldBack(int part) {
    shown = std::max(0, (isHeld ? shown : target) - part);
    isHeld = true;
    step = 0;
    Write();
}

void CountingNumber::Frame() {
    if (shown == target || isHeld) return;
    const int64_t way = int64_t(target) - shown;
    if (step == 0) step = int(std::max<int64_t>(1, std::abs(way) / steps));
    shown += int(std::clamp<int64_t>(way, -step, step));
    Write();
}

void CountingNumber::Write() {
    Label& label = *node.Get<Label>();
    if (ownSize == 0) ownSize = label.size;
    label.size = IsCounting() && !isHeld ? ownSize * growth : ownSize;
    label.SetText(format ? format(shown) : Resource_Bar::GetLongNumber(shown));
}

CountingNumber& SetNumber(Label& label, int number, const std::function<std::string(int)>& format) {
    CountingNumber& counting = LabelPart<CountingNumber>(label);
    if (format) counting.format = format;
    counting.Set(number);
    return counting;
}

CountingNumber& CountNumber(Label& label, int number) {
    CountingNumber& counting = LabelPart<CountingNumber>(label);
    counting.CountTo(number);
    return counting;
}

// --- a text that writes itself

void TypedText::Type(std::string_view text, float secondsPerLetter) {
    Label& label = *node.Get<Label>();
    label.SetText(text);
    label.shownLetters = 1;
    start = Time::Real();
    pace = secondsPerLetter;
}

bool TypedText::IsTyping() const { return node.Get<Label>()->shownLetters >= 0; }

void TypedText::Skip() { node.Get<Label>()->shownLetters = -1; }

void TypedText::Frame() {
    Label& label = *node.Get<Label>();
    if (!IsTyping()) return;
    label.shownLetters = 1 + int((Time::Real() - start + Time::Tolerance) / pace);
    if (Pointer::WentDown() || label.shownLetters >= label.LetterCount()) Skip();
}

TypedText& TypeText(Label& label, std::string_view text, float secondsPerLetter) {
    TypedText& typed = LabelPart<TypedText>(label);
    typed.Type(text, secondsPerLetter);
    return typed;
}

}  // namespace orbitfall
