/*
 * Carries settings between the stored values and the controls. Load copies them into fields and
 * shows them, the controls then change the fields, and Save writes the fields back. Volumes go
 * straight to the audio manager and have no field here.
 */
#include "game/ui/settings/settings_panel.h"

#include "game/data/game_settings.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

void Settings_Panel::Created() {
    sliderMusic->onChange.Add(*this, &Settings_Panel::OnMusic);
    sliderSound->onChange.Add(*this, &Settings_Panel::OnSound);
    sliderAuto->onChange.Add(*this, &Settings_Panel::OnAuto);
    sliderGraphics->onChange.Add(*this, &Settings_Panel::OnGraphics);
    sliderAutoPosition->onChange.Add(*this, &Settings_Panel::OnAutoPosition);
}

void Settings_Panel::Load() {
    center = GameSettings::TypeControl;
    left = GameSettings::UILeftRight;
    isAuto = GameSettings::AutoChangePlayer;
    autoPos = GameSettings::AutoChangePosition;
    graphicsLv = GameSettings::GraphicsLevel();
    isLoaded = true;
    ShowPair(buttonControlRenderers, center);
    ShowPair(buttonControlSchemeRenderers, left);
    // Show rather than SetValue: loading must not fire onChange, or the handlers would write
    // settings back while they are being read.
    sliderMusic->Show(AudioManager::VolumeMusic());
    sliderSound->Show(AudioManager::VolumeSound());
    sliderAuto->Show(float(isAuto));
    sliderGraphics->Show(float(graphicsLv));
    sliderAutoPosition->Show(float(autoPos));
}

void Settings_Panel::Save() {
    // Before the first Load the fields hold only their zero defaults, which would overwrite the
    // player's settings.
    if (!isLoaded) return;
    GameSettings::SetGraphicsLevel(graphicsLv);
    GameSettings::TypeControl = center;
    GameSettings::UILeftRight = left;
    GameSettings::AutoChangePlayer = isAuto;
    GameSettings::AutoChangePosition = autoPos;
}

float Settings_Panel::ShowFingerControl(bool on) {
    constexpr float height = 2.3f;
    fingerControl->Show(on);
    // Without the control row the rest moves up by 2.3, from -1.8 to 0.5 for the next row, which
    // closes the gap exactly. The result is in the parent's units: at a scale of 0.5 it is 1.15.
    belowIt->SetLocalPosition(Vec2{0, on ? 0 : height});
    return on ? 0 : height * node.LocalScale().y;
}

void Settings_Panel::ChooseControl(int choice) {
    if (center == choice) return;
    center = choice;
    ShowPair(buttonControlRenderers, center);
}

void Settings_Panel::ChooseSide(int choice) {
    if (left == choice) return;
    left = choice;
    ShowPair(buttonControlSchemeRenderers, left);
}

void Settings_Panel::ShowPair(std::array<Own<Sprite>, 2>& renderers, int chosen) {
    for (int i : {0, 1}) renderers[size_t(i)]->picture = &Pictures::Get(i == chosen ? "ui_button_blue" : "ui_button_slate");
}

void Settings_Panel::OnMusic(float value) { AudioManager::SetVolumeMusic(value); }
void Settings_Panel::OnSound(float value) { AudioManager::SetVolumeSound(value); }
// The field is set along with the setting, so a later Save writes this value and not the one that
// was loaded.
void Settings_Panel::OnAuto(float value) { GameSettings::AutoChangePlayer = isAuto = int(value); }
void Settings_Panel::OnAutoPosition(float value) { GameSettings::AutoChangePosition = autoPos = int(value); }

}  // namespace orbitfall
