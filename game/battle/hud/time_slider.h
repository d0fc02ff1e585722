#pragma once

#include "engine/scene/signal.h"
#include "engine/store/store.h"

namespace orbitfall {

class Label;
class Slider;
class Sprite;

// Sets the pace of the battle, and can keep it for the battles to come.
class TimeSlider : public Component {
public:
    static inline Pref<int> CountChange{"COUNT_CHANGE_SPEED"};  // sliders that were moved; the fifth may keep its speed
    static float SaveSpeed();                                   // of the list in force; -1: none
    static void SetSaveSpeed(float speed);
    static void Recall();                                       // at the start of a battle

    Own<Slider> sliderTimeScale;
    Own<Label> textTimeScale;
    Ref<Label> textInfo;
    Own<Node> btnSave;
    Own<Sprite> boxSave;

    void OnPressedButtonSave();
    virtual void OnSpeed(float value);
    void Created() override;
    void Shown() override;

protected:
    bool isSet = false;  // from then on the player moves it

private:
    void ShowTexts();
    void ShowSaved();

    bool isChange = false;
};

// The same on a tip: it begins with the saved speed, and is accepted only after the slider was moved.
class Tut_Settings1 : public TimeSlider {
public:
    Own<Node> btnAccept, pull;

    void OnSpeed(float value) override;
    void Shown() override;
};

void BuildTimeSlider(Node& under, TimeSlider& slider);  // 6.8 units wide and 2.2 high

}  // namespace orbitfall
