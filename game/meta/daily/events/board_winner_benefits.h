#pragma once

#include "game/data/daily/winner_benefits_rules.h"
#include "game/framework/base/board.h"
#include "game/ui/offers/premium_offer.h"
#include "game/ui/popup_notices.h"
#include "game/ui/rewards/box_rewards.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/price_tag.h"
#include "game/ui/widgets/progress_bar.h"

namespace orbitfall {

// What every victory shall bring.
class Popup_SelectBenefits : public PopupPanel, public WinnerBenefitsRules {
public:
    std::array<Own<Box_Rewards>, 5> parentSlots;
    Own<Node> objectSelect, objectX10;
    Own<Label> textInfo;
    Own<PriceTag> priceX10;
    Call<int> onSelectBennefit;

    void Shown() override;
    void OnPressedButtonSlot(int slot);
    void OnPressedButtonConfirm();
    void OnPressedButtonBuyX10();

private:
    void Refresh();
    int currentIndex = -1;
};

// The winner's bonus: one of five, and a clock that has to be kept going.
class Board_WinnerBenefits : public Board, public WinnerBenefitsRules, public BenefitsWay {
public:
    Own<Label> textTimeEvent, textBenefitDuration, textBonus, textInfo;
    Own<Sprite> icon;
    Own<Line> ring;          // as long as the time that is left
    Own<Node> btnSelect, parentPremium;
    struct Option {
        Own<Label> left;
        Own<Node> button;
    };
    std::array<Option, 3> options;
    Own<Popup_SelectBenefits> popupSelectBenefits;

    void Created() override;
    void Shown() override { SelectBennefit(IndexBenefit); }
    void Frame() override;
    void OnPressedButtonBack() override;
    void OnPressedButtonSelectBenefits() { popupSelectBenefits->node.Show(); }
    void OnPressedButtonTime(int way);
    void OnPressedButtonOpenPremium() { OfferPremium(node); }
    void SelectBennefit(int benefit);

private:
    void Refresh();
    void AddVideoTime();
    void CheckEnd();
};

void ShowBenefit(Box_Rewards& box, int benefit);
std::string BenefitText(int benefit);  // +200%, 15
void AddWinnerBenefitsBoard();

}  // namespace orbitfall
