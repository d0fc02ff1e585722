#pragma once

#include "game/data/grant.h"
#include "game/ui/popup.h"
#include "game/ui/rewards/gift_behaviour.h"
#include "game/ui/widgets/price_tag.h"

namespace orbitfall {

// What the gate of a zone asks for and gives.
class Popup_Fotification : public PopupPanel {
public:
    Own<Node> btnCollectStars, btnClaim, btnUnlockNow;
    Own<Node> parentGifts, parentAbiUnlock;
    std::array<Own<Gift_Behaviour>, 2> gifts;
    std::array<Own<Sprite>, 2> iconAbilities;
    Own<PriceTag> priceOfGate;
    Own<Label> textCondition, textCondition2, textDesc;
    Ref<Node> pointGift;  // where the rewards fly from

    // Answers once: whether the gate was opened, or the popup just closed.
    void SetPopupInformations(int index, const Call<bool, bool>& confirm);

    void OnPressedButtonExit() override { Answer(false, true); }
    void OnPressedButtonCollectStar() { Answer(false, false); }
    void OnPressedButtonClaim();
    void OnPressedButtonUnlockNow();

private:
    void Display(int index);
    void Answer(bool isClaimed, bool isExit);
    void OnPurchased(const Granted& granted);
    void OpenBought() { Answer(true, false); }
    Call<bool, bool> confirmAction;
    int fIndex = 0;
};

void BuildFotification(Node& node);

}  // namespace orbitfall
