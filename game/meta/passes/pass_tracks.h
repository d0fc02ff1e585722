// What both passes show: each level with its two rewards, the line between them, and the offer of the second track.
#pragma once

#include "game/data/passes/pass_rules.h"
#include "game/ui/lists/list_filler.h"
#include "game/ui/popup.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/widgets/price_tag.h"

namespace orbitfall {

// One level.
class PassLevel : public Component {
public:
    struct Tile {
        Own<Sprite> plate, icon;
        Own<Label> number;
        Own<Node> collect, glow;
    };
    Tile free, vip;
    Own<Sprite> stop, lineUp, lineDown;  // the line towards both neighbours
    Own<Label> textLevel;

    void Show(const PassRules& pass, int newLevel, bool isUpwards);
    void OnPressedButtonFree();
    void OnPressedButtonPro();

private:
    void ShowTile(const Tile& tile, const PassRules& pass, bool isVip) const;
    int level = 0;
};

class PassTracks : public Component {
public:
    const PassRules* pass = nullptr;
    bool isUpwards = false;         // the first level stands below
    Own<ListFiller> levels;
    Call<> onCollected, onLocked;   // the board refreshes; the VIP track is wanted, but closed

    void Refresh();
    void GoToLevel(bool glides);    // that the player has reached
    void OnClickFree(int level);
    void OnClickVip(int level);
    void ShowLevel(Node& cell, int place) { cell.Get<PassLevel>()->Show(*pass, LevelAt(place), isUpwards); }
    int LevelAt(int place) const { return isUpwards ? pass->levels - 1 - place : place; }

private:
    void CollectAll(int videoLevel);
    void CollectForVideo() { CollectAll(asked); }
    int asked = -1;                 // whose video runs
};
// `above` is free room in the list over its first row.
PassTracks& BuildPassTracks(Node& under, const PassRules& pass, const Box& room, bool isUpwards = false, float above = 0);

// The VIP track, as it is sold, and the popup that does.
struct PassOffer {
    std::string_view deed, info, help;  // `help` tells how the pass grows
    int product;
};
class Popup_PassOffer : public PopupPanel {
public:
    static constexpr PassOffer kills{"KillPass", "txt_killpass_vip_desc", "txt_killpass_info", 66},
                               points{"PointsPass", "txt_pointspass_vip_desc", "txt_pointspass_info", 67};
    const PassOffer* offer = nullptr;
    Call<> onBought;
    void OnPressedButtonBuy();

private:
    void Close(const Granted& granted);
};
Popup_PassOffer& AddPassOffer(Node& board, const PassOffer& offer, const Call<>& onBought);

// What each level needs.
void ShowPassLevels(Node& board, const PassRules& pass, std::string_view info);

}  // namespace orbitfall
