#pragma once

#include "game/data/offers/gift_code_rules.h"
#include "game/ui/popup_notices.h"
#include "game/ui/widgets/text_entry.h"

namespace orbitfall {

// A code from our pages brings gifts, once to each device.
class BoardGiftCode : public PopupPanel, public GiftCodeRules {
public:
    Own<TextEntry> giftCodeInput;
    Own<Label> textNotice;
    Own<Node> btnRedeem;
    Own<Clips> form, gift;  // "Refuse"; "Stand", "Wait", "Open"

    void Created() override;
    void Shown() override;
    void OnChangeText(std::string text);
    void GetGiftCode();
    void ShowGifts();       // when the lid has gone
    void OnPressedButtonExitRewardCover() { OffBoard(); }
    void OffBoard() override;
    void OnPressedButtonFanpage();
    void OnPressedButtonFBGroup();

private:
    Routine Redeem();
    void Tell(std::string_view key, bool isWrong);
    std::string codeId;
    bool isAsking = false;  // stays when the player leaves meanwhile: the code is there again then
    Granted gifts;          // the player's already
};

void AddGiftCodeBoard();

}  // namespace orbitfall
