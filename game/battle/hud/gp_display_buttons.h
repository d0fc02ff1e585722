#pragma once

#include <array>

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"
#include "game/framework/events.h"

namespace orbitfall {

// The battle's buttons: ship change, talent, and the skills of ship and drones, with how long they last and rest.
class GP_Display_Buttons : public Component {
public:
    Own<Node> buttons, changeButton, skillButton, talentButton;
    Own<Label> textOverdrive;
    std::array<Ref<Node>, 2> droneButtons;
    std::array<Ref<Sprite>, 2> droneTimers;
    bool lockUiTut = false;

    void SetStateButtonPowerup();
    void HideSkillButtons();
    void ShowSkillButtons();
    void ShowDroneSkillButtons();
    void ShowUI() { ShowChangeButton(); }
    void OffButtons();
    void ResetDroneTimer() { droneEnds = {}; }
    void HoldPlayer(Vec3) {}
    void ReleasePlayer(Vec3 position);
    void HoverUI(bool hover) { isHovered = hover; }
    void HideChangeButton() { changeButton->Hide(); }
    void ShowChangeButton();
    void UsePlayerSkill();
    void SetDroneTimer(int slot, float duration);

    void Created() override;
    void Frame() override;

private:
    void OnTalentPoints(int points);
    void HideSkillsFor(float seconds);

    int talentPoints = 0;
    std::array<double, 2> droneStarts{}, droneEnds{};
    bool isHovered = false, areButtonsOff = false, areSkillsShown = false;
};

void BuildBattleButtons(Node& hud, GP_Display_Buttons& display);

}  // namespace orbitfall
