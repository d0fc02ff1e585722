#pragma once

#include "game/battle/hud/gp_display_buttons.h"

namespace orbitfall {

// What the player sees around the battle: health, power, coins, goals and the verdict.
class GP_Display : public GP_Display_Buttons {
public:
    Own<Sprite> healthBar, healthLoss, bossBar;
    Own<Node> levelPoints, bossGroup;
    Own<Label> textCoins, textKills, textBanner, textStage;
    Own<Node> pauseButton, banner, hurt;
    Ref<Node> map;

    void StartPlay();
    void Summary();
    void SetEndgame(bool victory);
    void HidePause();
    void ShowBoss(float health);  // a share; none hides its bar
    void OnPauseGame();
    void HideMap();

    void Created() override;
    void Frame() override;

private:
    void OnLevel(int level);
    void OnTakeDamage();
    void OnKill(int count);

    float shownHealth = 1, lossHealth = 1, shownCoins = 0, hurtLight = 0;
};

void BuildHud(Node& scene);  // which has its components already

}  // namespace orbitfall
