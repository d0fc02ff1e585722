#pragma once

#include "engine/motion/clips.h"
#include "game/battle/hud/boss_bar.h"
#include "game/battle/hud/gp_display_buttons.h"
#include "game/ui/widgets/progress_bar.h"

namespace orbitfall {

class Popup_EventLevelUp;

// What the player sees around the battle: health, power, coins, what is still to do, and how it ended.
class GP_Display : public GP_Display_Buttons {
public:
    static constexpr int PassingGift = 95001;  // in the pool

    // --- the ship
    Own<Node> parentHp, hpLowFxActive, parentPointLv;  // a level's first child is its filled mark
    Own<ProgressBar> hpBar;
    Own<Clips> hpHitFxActive, alertScreenAnimator;

    // --- what is collected, and what is to be done
    Own<Label> textCoins, textGoal, textSurvivalPoints, textSurvivalTime;
    Own<Node> goalPanel, scorePanel, uiPVPLife;
    Own<Sprite> goalIcon;
    Own<Clips> animCoins, animTextGoal;
    std::array<Ref<Node>, 4> starObjects;  // three missions, and the single one of a stage's higher levels

    // --- the fight
    Own<BossBar> bossBar;
    Own<Label> textWave, textBanner;
    Own<Clips> animTextWave;
    Own<Node> btnPause, banner, cheer;
    Own<Popup_EventLevelUp> popupEventLvUp;
    Own<Node> lightParent, lightFar, lightNear;  // of the challenge in the dark

    void StartPlay();
    void Summary();
    void SetEndgame(bool victory);
    void HidePause() { btnPause->Hide(); }
    void OnPauseGame();
    void SetHealthBar(float currentHealth);
    void UpLevel(int level);
    void ShowPointsLv();          // as many as the ship can reach

    void Created() override;
    void Started() override;
    void Frame() override;

private:
    // What a stage asks for beside surviving it.
    enum class Goal { None, Kills, Elites, Supplies, Stars };
    static Goal GoalOfBattle();
    struct Counted { int now, wanted; };
    Counted CountGoal() const;
    void ShowGoal();
    void ShowStars();
    void OnCounted();
    void OnKill();

    // A number that runs to its new value.
    struct RunningNumber {
        int shown = 0, value = 0;
        bool Run();  // whether it has moved
    };
    void ShowScore();
    void OnChangeCoins();
    void OnChangePoints(int score);
    void OnChangePlayer(int ship);
    void OnPlayerTakeDamage();
    void ShowLives();
    void ShowWave();
    Routine ShowHealthPanel();
    Routine CountSurvivalTime();

    Goal goal = Goal::None;
    bool missionDone = false;
    RunningNumber coins, score;
    double timeSurvival = 0;
};

void BuildHud(Node& scene);  // which has its components already
void AddHud();

}  // namespace orbitfall
