// The settings as sliders, switches and pairs of buttons, for every screen that offers them.
#pragma once

#include <array>

#include "game/ui/make.h"
#include "game/ui/slider.h"

namespace orbitfall {

// Volumes and the automatic ship change count and are saved at once, everything else when `Save` is called.
class Settings_Panel : public Component {
public:
    Own<Slider> sliderMusic, sliderSound, sliderAuto, sliderGraphics, sliderAutoPosition;
    std::array<Own<Sprite>, 2> buttonControlRenderers;        // centre, offset
    std::array<Own<Sprite>, 2> buttonControlSchemeRenderers;  // left, right
    Own<Node> fingerControl, belowIt;
    int graphicsLv = 0;
    int center = 0;   // 0 centre, 1 offset
    int left = 0;     // 0 left, 1 right
    int isAuto = 0, autoPos = 0;

    void Load();
    void Save();      // only what was loaded
    float ShowFingerControl(bool on);  // not yet for beginners; how much lower the panel is without it

    void OnPressedButtonControlCenter() { ChooseControl(0); }
    void OnPressedButtonControlOffset() { ChooseControl(1); }
    void OnPressedButtonControlSchemeLeft() { ChooseSide(0); }
    void OnPressedButtonControlSchemeRight() { ChooseSide(1); }

    void Created() override;

private:
    void ChooseControl(int choice);
    void ChooseSide(int choice);
    void OnMusic(float value);
    void OnSound(float value);
    void OnAuto(float value);
    void OnGraphics(float value) { graphicsLv = int(value); }
    void OnAutoPosition(float value);
    static void ShowPair(std::array<Own<Sprite>, 2>& renderers, int chosen);

    bool isLoaded = false;
};

// All of them under each other; `at` is the middle of the whole, which is 9 units wide and 11.6 high.
Settings_Panel& BuildSettingsPanel(Node& under, At at);

}  // namespace orbitfall
