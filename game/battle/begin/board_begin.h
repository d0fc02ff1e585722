#pragma once

#include <array>
#include <vector>

#include "engine/draw/particles.h"
#include "game/battle/begin/ability_reel.h"
#include "game/battle/begin/board_talents.h"
#include "game/battle/player/gp_state_anim_player.h"
#include "game/battle/begin/popup_buy_more_chance_ability.h"
#include "game/framework/base/date_time.h"
#include "game/framework/base/events.h"
#include "game/battle/begin/ability_event1.h"
#include "game/ui/popup_notices.h"

namespace orbitfall {

// Before a battle: the ship flies in and waits while the player draws abilities, chooses a talent and presses start.
class Board_Begin : public Component {
public:
    static constexpr int stageUnlockAbilities = 4, stageUnlockTalents = 2;  // stages to beat before

    // --- abilities; each of these answers -1 if there is none
    static constexpr SavedAmount ChanceSelectAbility{"CHANCE_SELECT_ABILITY", 3};       // picks beside the free one of each battle
    static constexpr SavedAmount BeginPlayAbilityCount{"BeginPlayAbilityCount"};        // battles that began with a pick
    static constexpr SavedAmount countReset{"COUNT_ABILITIES_RESET_TIME"};              // new draws so far
    static inline int countDefeat = 0;                                                  // in the campaign, in a row
    static std::vector<int> GetListIndex();                                             // what the machine may hold
    static int GetModeAbilityIndex();                                                   // from an enemy of an arena or endless battle
    static int GetDropAbilityIndex();                                                   // from an enemy of the ability event

    // --- the ability event: three days, then one day of rest; victories raise its level
    static constexpr SavedAmount AbilityEventState{"ABILITY_EVENT_STATE"};              // 0 never began, 1 runs, 2 pauses
    static constexpr SavedAmount AbilityEventType{"ABILITY_EVENT_TYPE"};                // 0 abilities are held from the start, 1 enemies drop them
    static constexpr SavedAmount CountSeasonAbilityEvent{"COUNT_ABILITY_EVENT_SEASON"};
    static constexpr const char* KeyEventTime = "KEY_ABILITY_EVENT_TIME";               // when it ends, or begins again
    static constexpr std::array AllLevelNumberSlot{0, 1, 2, 2, 3};                      // abilities, by event level
    static bool IsEventOn();                                                            // and this battle counts for it
    static TimeSpan GetTimeRemain();
    static void CheckEventAbility1Static() { CheckEvent(false); }
    static void SetEventLevelUp(bool victory);

    // --- the board
    Own<Label> textStage, textGems, textReset, textPicks, textAbiForSelect, textAbiSelectInfo, textUnlock;
    std::array<Ref<AbilityReel>, 3> boxes;
    std::array<Ref<Sprite>, 8> allAbiRenderers;      // what a boss fight has brought so far
    Own<Sprite> iconBtnTalentRenderer;
    Own<Node> parentTopUi, parentAbiFollow;          // they leave for the talents, the second one with the ship
    Own<Node> parentSelectAbility, tutObject, panelInfo, pointer, parentSaveAbilities, parentOpenTalents, focusTalent, btnStart;
    Own<Node> parentPicks, parentReset;
    Own<Board_Talents> popupTalents;
    Own<AbilityEvent1> abilityEvent;
    Own<Popup_BuyMoreChanceAbility> popupScript;
    Own<Popup_Notices> popupNotice;
    Own<Clips> leave;                                // of the second one, when play begins
    Own<Clips> banner;                               // of the ability that was applied last; stays when the board has gone
    Own<Label> textNameAbi, textInfoAbi;
    Own<Sprite> iconAbi;
    Own<Node> player;

    void Started() override;
    void OnPressedButtonStartPlay();
    void OnPressedButtonOpenTalents();
    void OnPressedButtonSelectAbility(int index);
    void OnPressedButtonResetAbilities();
    void OnPressedButtonOpentPopupEvent1();

private:
    static bool CheckEvent(bool isInBattle);         // whether there is something to show
    static void StartEvent(bool isInBattle);
    static int GetIndexAbilityLevelUp(int slotIndex, bool isInBattle);
    static int GetCostReset() { return countReset < 3 ? 0 : 10; }

    // --- the machine
    void RandomAbilities();
    Routine RunIcons();
    void SkipRunIcon();
    void ShowChoice();                               // dims what a boss fight leaves behind
    void Describe(int index);
    Routine RunText();
    int CountSelected() const;
    void SpendPick();
    void RefundPick();
    void ShowPicks();
    void ShowCostReset();

    // --- the ship and the talents
    Vec3 HoverPlace() const;
    Routine Arrive(bool hasAbilities);
    Routine ShowPlayer();
    Routine RotatePlayer();
    Routine MovePlayer(bool moveIn);
    Routine OpenTalent();
    Routine CloseTalent();
    void OnTalentsLeft();
    void OnUpdateTalent();
    void InitTalents();
    Routine Slide(Ref<Node> moved, Vec3 place, float speed);

    void ShowMode();
    void ShowHeld();
    void ApplyAbility(int ability);
    void StartPlay();
    void UpdateGems();
    Routine CountGems();

    GP_StateAnimPlayer gpStateAnimPlayer;
    bool isPlayerInitDone = false;                   // the ship has arrived; no button works before
    bool isTalentOpening = false;                    // also while they are open, and closing
    bool runIconDone = false;
    int freeAbilityCount = 1, gems = 0;
    Vec3 topUiHome{};
    Running countingGems, typing, runningIcons;
};

void BuildBoardBegin(Node& scene);  // which has its ship already

}  // namespace orbitfall
