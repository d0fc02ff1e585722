#pragma once

#include "game/data/ships/droid_data_balance.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/board.h"
#include "game/meta/hangar/parts/hangar_parts.h"
#include "game/ui/marker.h"
#include "game/ui/popup_notices.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/price_tag.h"
#include "game/ui/widgets/progress_bar.h"
#include "game/ui/widgets/unit_cell.h"

namespace orbitfall {

// What a droid takes before its sign can drop: stars, and then gems or a video.
class Popup_UnlockDroid : public PopupPanel {
public:
    Own<Sprite> icon;
    Own<Label> name;
    Own<ProgressBar> stars;
    Own<PriceTag> price;
    Own<Popup_Notices> popupNoVideo;
    Call<> onUnlocked;
    int id = 0;

    void SetPopup(int droid);
    void OnPressedButtonUnlock();

private:
    void OnVideo(bool isDue);
};

// The three helpers that come when their sign is caught in a battle.
class Board_Droids : public Board, public DroidsWay {
public:
    void Created() override;
    void Shown() override;
    void OnPressedButtonBack() override;
    void OnPressedButtonCell(int id);
    void OnPressedButtonUpgrade(int isForGems);
    void OnPressedButtonOpenPopupUnlock() { popupUnlock->SetPopup(idDroid); }
    void OnUnlocked();
    void Refresh();

    Own<UnitTitle> title;
    Own<Sprite> avatar;
    Own<Label> textDispLevel, textDispDamage, textDispInfo;
    Own<ProgressBar> levelBar;
    std::array<Own<UnitCell>, 3> cells;
    Own<PriceTag> btnUpByGems, btnUpByCoins;
    Own<Node> btnUnlock, complete;
    std::array<Own<Node>, 3> fires;      // shots and flames of those that are owned
    Own<Popup_UnlockDroid> popupUnlock;

private:
    void Celebrate(AllClipName sound);
};

void AddDroidsBoard();

}  // namespace orbitfall
