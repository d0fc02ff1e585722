#pragma once

#include <algorithm>
#include <array>
#include <vector>

#include "engine/draw/particles.h"
#include "game/battle/begin/ability_event1.h"
#include "game/battle/begin/ability_reel.h"
#include "game/battle/begin/board_talents.h"
#include "game/battle/begin/popup_buy_more_chance_ability.h"
#include "game/battle/begin/skip_tutorial.h"
#include "game/battle/items/ability_rules.h"
#include "game/battle/player/gp_state_anim_player.h"
#include "game/framework/base/date_time.h"
#include "game/framework/base/events.h"
#include "game/ui/popup_notices.h"

namespace orbitfall {

// Before a battle: the ship flies in and waits while the player draws abilities, chooses a talent and presses start.
class Board_Begin : public Component, public AbilityRules {
public:
    static constexpr int stageUnlockAbilities = 4, stageUnlockTalents = 2;  // stages to beat before

    // --- the board
    Own<Label> textStage, textGems, textPicks, textAbiForSelect, textAbiSelectInfo, textUnlock;
    std::array<Ref<AbilityReel>, 3> boxes;
    std::array<Ref<Sprite>, 8> allAbiRenderers;      // what a boss fight has brought so far
    Own<Sprite> iconBtnTalentRenderer;
    Own<Node> parentTopUi, parentAbiFollow;          // they leave for the talents, the second one with the ship
    Own<Node> parentSelectAbility, tutObject, panelInfo, pointer, parentSaveAbilities, parentOpenTalents, focusTalent, btnStart;
    Own<Node> parentPicks;
    Own<PriceTag> priceReset;
    Own<Board_Talents> popupTalents;
    Own<AbilityEvent1> abilityEvent;
    Own<Popup_BuyMoreChanceAbility> popupScript;
    Own<SkipTutorial> skipTutorial;
    LazyPopup<PopupPanel> popupEvent1{"Boards/Popup_Common/Popup_AbilityEvent1"};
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
    static constexpr int freeAbilityCountMax = 1;    // picks that each battle brings along
    static int GetCostReset() { return countReset < 3 ? 0 : 10; }

    // --- the machine
    void RandomAbilities();
    Routine RunIcons();
    void SkipRunIcon();
    void ShowChoice();                               // dims what a boss fight leaves behind
    void Describe(int index);
    int CountSelected() const;
    int CountPaid() const { return std::max(CountSelected() - freeAbilityCountMax, 0); }  // saved picks; spent when play begins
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

    GP_StateAnimPlayer gpStateAnimPlayer;
    bool isPlayerInitDone = false;                   // the ship has arrived; no button works before
    bool isTalentOpening = false;                    // also while they are open, and closing
    bool runIconDone = false;
    Vec3 topUiHome{};
    Running runningIcons;
};

void BuildBoardBegin(Node& scene);  // which has its ship already

}  // namespace orbitfall
