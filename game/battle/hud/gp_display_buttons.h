#pragma once

#include <array>

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"
#include "game/framework/base/events.h"

namespace orbitfall {

// The battle's buttons, and at the left edge the column of what runs for a while or was collected.
class GP_Display_Buttons : public Component {
public:
    Own<Node> buttons, changeButton, talentButton, skillButton;
    std::array<Ref<Node>, 2> droneButtons;
    Own<Sprite> changeIcon, talentIconRenderer, overdriveIconRenderer;
    Own<Label> textTalentPoint, textNumberPowerup;
    bool lockUiTut = false;  // a lesson holds the buttons where they are
    bool isPointedAt = false;  // and wants one of them pressed

    // A drone after its skill.
    struct DroneRest {
        Ref<Sprite> icon, shade, rim;
        Ref<Label> seconds;
        Ref<Node> lock;      // it rests for good
        double ready = 0;
        float cooldown = 0;
    };
    std::array<DroneRest, 2> droneRests;

    // Of the column, from its top. Only what is shown takes a place.
    enum Row { EventCoins, LuckyStar, DroneCards, SuperPower, PlayerSkill, DroneSkill, DroidShield, Heal, RowCount };
    struct Timer {
        Ref<Node> node;
        Ref<Sprite> icon, rim;
        Ref<Label> count;
        double end = 0;
        float duration = 0;  // 0: it stays
    };
    std::array<Timer, RowCount> itemTimers;
    Own<Node> uiTimer;

    // --- the buttons
    void ShowUI();                     // they slide in
    void HoldPlayer(Vec3 ship);
    void ReleasePlayer(Vec3 ship);     // they may follow it
    void HoverUI(bool hover) { isHovered = hover; }
    void ShowSkillButtons();
    void HideSkillButtons();
    void OnUnlockSkills();
    double skillsRestUntil = 0;
    void ShowDroneSkillButtons();
    void ShowChangeButton();
    void HideChangeButton() { changeButton->Hide(); }
    void OffButtons();                 // for good
    void SetStateButtonPowerup();
    void SetStateButtonTalent(int points);
    void UsePlayerSkill();
    void SetDroneTimer(int slot, float cooldown);
    void ResetDroneTimer();

    // --- the column
    void SetItemTimer(float duration, float late);  // waits for its turn while another super power-up runs
    void SetDroid1Timer(float duration) { StartTimer(DroidShield, duration); }
    void SetHealTimer(float duration) { StartTimer(Heal, duration); }
    void SetBox(Row row, int count);
    Vec2 GetPosition(Row row) const;   // also of one that is still to come

    void Created() override;
    void Frame() override;

private:
    static bool HasDrone(int slot);
    Vec2 Dock() const;
    void ReturnToDock();
    void SetPlayerButtons();
    Routine SlideIn();
    void HideSkillsFor(float seconds);
    void OnPlayerDie();
    void OnPlayerChanged(int ship);
    void ShowTalent();
    void ShowRest(int slot);

    void StartTimer(Row row, float duration);
    void ShowRow(Row row);
    void EndTimer(Row row);
    void ShowQueue();
    void SetTimerPositions();

    Running sliding;
    bool hasCome = false, isHovered = false, isOff = false, isAtShip = false;
    int countTimeSuper = 0;            // super power-ups that wait
    float superDuration = 0;
};

void BuildBattleButtons(Node& hud, GP_Display_Buttons& display);

}  // namespace orbitfall
