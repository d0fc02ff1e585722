/*
 * Declares the board that opens a key box, and the static number by which another board tells it
 * which one. The rules come from KeyBoxes; the board adds the display and the rewards that wait to
 * be shown.
 */
#pragma once

#include "game/data/daily/key_boxes.h"
#include "game/framework/base/board.h"
#include "game/ui/popup_notices.h"
#include "game/ui/widgets/price_tag.h"
#include "game/ui/widgets/progress_bar.h"

namespace orbitfall {

struct KeyBoxWay {
    // Set before the board is opened. It indexes the tables of pictures, prices and effects, so it
    // must stay below KeyBoxes::Kinds.
    static inline int typeBox = 0;
};

// One of the three boxes, to be opened.
class Board_QuestRewards : public Board, public KeyBoxes, public KeyBoxWay {
public:
    Own<Label> textName;
    Own<Sprite> closed, back, front;
    Own<Clips> boxAnimator;
    Own<Sprite> key;
    Own<Label> textKeyCount, textTimeOpenFree;
    Own<ProgressBar> keyBar;
    Own<PriceTag> price;
    Own<Node> btnOpenNow, btnOpenFree, panelKeys;
    Own<Popup_Notices> popupBuyKeys;

    void Created() override;
    void Shown() override;
    void Frame() override;
    void OnPressedButtonBack() override;
    void OnPressedButtonOpenNow();
    void OnPressedButtonOpenFree();
    void ShowContent();  // a moment after it has begun to open

private:
    void Refresh();
    void BuyKeys();
    // Called directly for the first free opening and by the video's callback for later ones.
    void OpenForVideo() { Open(KeyBoxes::OpenFree(typeBox)); }
    void Open(const std::optional<Granted>& granted);
    void CloseBox();
    std::optional<Granted> content;  // is the player's already
    double nextLook = 0;
};

void AddQuestRewardsBoard();

}  // namespace orbitfall
