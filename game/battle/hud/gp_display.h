#pragma once

#include <array>

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"
#include "game/framework/events.h"
#include "game/ui/button_events.h"

namespace orbitfall {

class GP_UI;

// What the player sees around the battle: health, power, coins, skills and the verdict. It also applies what items bring, once
// their icon has reached its gauge.
class GP_Display : public Component {
public:
    Own<GP_UI> gpUi;
    Own<Sprite> healthBar, healthLoss, bossBar;
    Own<Node> levelPoints, bossGroup;
    Own<Label> textCoins, textKills, textOverdrive, textBanner, textStage;
    Own<Node> buttons, changeButton, skillButton, talentButton, pauseButton, banner, hurt;
    std::array<Ref<Node>, 2> droneButtons;
    std::array<Ref<Sprite>, 2> droneTimers;
    Ref<Node> map;
    bool lockUiTut = false;

    void SetStateButtonPowerup();
    void HideSkillButtons();
    void ShowSkillButtons();
    void ShowDroneSkillButtons();
    void ShowUI();
    void StartPlay();
    void Summary();
    void SetEndgame(bool victory);
    void HidePause();
    void ShowBoss(float health);  // a share; none hides its bar
    void OffButtons();
    void OnPauseGame();
    void ResetDroneTimer() { droneEnds = {}; }
    void HideMap();
    void HoldPlayer(Vec3 position);
    void ReleasePlayer(Vec3 position);
    void HoverUI(bool hover) { isHovered = hover; }
    void HideChangeButton() { changeButton->Hide(); }
    void ShowChangeButton();
    void UsePlayerSkill();
    void SetDroneTimer(int slot, float duration);

    void Created() override;
    void Frame() override;

private:
    void OnLevel(int level);
    void OnTalentPoints(int points);
    void OnTakeDamage();
    void OnKill(int count);
    void OnGetItemHp(Vec3 at);
    void OnGetItemLvUp(Vec3 at);
    void OnGetItemOverdrive(Vec3 at);
    void OnGetDropAbility(int ability);
    void SkillsBack();
    enum class Gauge { Health, Level, Overdrive };
    Routine FlyIn(Vec3 from, Gauge gauge);
    void Apply(Gauge gauge);
    void LevelUp(int times);

    float shownHealth = 1, lossHealth = 1, shownCoins = 0, hurtLight = 0;
    int talentPoints = 0;
    std::array<double, 2> droneStarts{}, droneEnds{};
    bool isHovered = false, areButtonsOff = false, areSkillsShown = false;
};

void BuildHud(Node& scene);  // which has its components already

}  // namespace orbitfall
