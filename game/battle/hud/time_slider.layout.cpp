#include "game/battle/hud/time_slider.h"
#include "game/ui/popup.h"
#include "game/ui/slider.h"

namespace orbitfall {

void BuildTimeSlider(Node& under, TimeSlider& slider) {
    Picture(under, "icon_time", {-2.9, 0, -0.1}, {0.7, 0.7});
    slider.textTimeScale = Text(under, "", {-2, 0, -0.1}, 0.46f);
    slider.textInfo = Heading(under, "", {0.7, 0.78, -0.1}, {5, 0.6}, 0.4f);
    Slider& bar = SliderBar(under, {1, 0, -0.1}, 4.4f);
    bar.step = 1;
    slider.sliderTimeScale = bar;

    ButtonEvents& save = Button(under, "btn_keepspeed", "ui_pill", {0, -0.95, -0.1}, {6.4, 0.76}, &TimeSlider::OnPressedButtonSave);
    slider.btnSave = save.node;
    Picture(save.node, "ui_pill", {-2.75, 0, -0.05}, {0.56, 0.5});
    slider.boxSave = Picture(save.node, "icon_check", {-2.75, 0, -0.1}, {0.5, 0.5});
    Paragraph(save.node, "txt_keepspeed", {0.35, 0, -0.1}, {5.2, 0.6}, 0.36f);
}

}  // namespace orbitfall
