#include "game/battle/hud/time_slider.h"

#include <algorithm>

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"
#include "game/battle/field/gp_states.h"
#include "game/battle/hud/board_pause.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/slider.h"

namespace orbitfall {

constexpr int changesUntilSave = 5;

static const char* SpeedKey() { return Board_Pause::IsRedTime() ? "SAVE_SPEED_RED" : "SAVE_SPEED"; }
float TimeSlider::SaveSpeed() {
    const float speed = Store::Get(SpeedKey(), -1.f);
    const auto speeds = Board_Pause::listTimeScales();
    return speed > 0 ? std::clamp(speed, speeds.front(), speeds.back()) : -1;
}
void TimeSlider::SetSaveSpeed(float speed) { Store::Set(SpeedKey(), speed); }

void TimeSlider::Recall() {
    if (SaveSpeed() > 0) GP_Time::timeMulti = SaveSpeed();
    else GP_Time::timeMulti = std::min(GP_Time::timeMulti, Board_Pause::listTimeScales().back());  // other modes know more
}

void TimeSlider::Created() { sliderTimeScale->onChange.Add(*this, &TimeSlider::OnSpeed); }

void TimeSlider::Shown() {
    isSet = false;
    btnSave->Show(CountChange >= changesUntilSave);
    sliderTimeScale->maxValue = float(Board_Pause::listTimeScales().size() - 1);
    sliderTimeScale->fillRenderer->picture = &Pictures::Get(Board_Pause::IsRedTime() ? "ui_fill_red" : "ui_fill_blue");
    sliderTimeScale->SetValue(float(Board_Pause::IndexOfSpeed()));
    ShowTexts();
    ShowSaved();
    isSet = true;
}

void TimeSlider::OnSpeed(float value) {
    if (!isSet) return;
    const auto speeds = Board_Pause::listTimeScales();
    const float speed = speeds[size_t(std::clamp(int(value), 0, int(speeds.size()) - 1))];
    if (speed == GP_Time::timeMulti) return;
    GP_Time::timeMulti = speed;
    if (SaveSpeed() > 0) SetSaveSpeed(speed);
    if (!std::exchange(isChange, true) && CountChange < changesUntilSave) CountChange = CountChange + 1;
    btnSave->Show(CountChange >= changesUntilSave);
    ShowTexts();
}

void TimeSlider::ShowTexts() {
    textTimeScale->SetText(Board_Pause::SpeedNumber());
    if (textInfo) textInfo->SetText(Say(Key("txt_speed_lv", Board_Pause::IndexOfSpeed())));
}

void TimeSlider::ShowSaved() { boxSave->node.Show(SaveSpeed() > 0); }

void TimeSlider::OnPressedButtonSave() {
    SetSaveSpeed(SaveSpeed() > 0 ? -1 : GP_Time::timeMulti);
    ShowSaved();
}

void Tut_Settings1::Shown() {
    btnAccept->Hide();
    pull->Show();
    GP_Time::SetTimeScale(1);
    GP_Time::timeMulti = SaveSpeed() > 0 ? SaveSpeed() : 1;
    TimeSlider::Shown();
}

void Tut_Settings1::OnSpeed(float value) {
    TimeSlider::OnSpeed(value);
    if (!isSet) return;
    btnAccept->Show();
    pull->Hide();
}

}  // namespace orbitfall
