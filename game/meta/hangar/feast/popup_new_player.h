#pragma once

#include "game/framework/audio_manager.h"
#include "game/meta/hangar/feast/set_player_star.h"
#include "game/ui/popup.h"

namespace orbitfall {

class Fireworks;

// The feast for a ship or drone that the player has just got or brought to a new rank: a gate lights up, and it flies out of the sun.
class Popup_NewPlayer : public Popup {
public:
    bool isDrone = false;  // this one presents drones
    Own<Node> parentObjects;
    Own<Label> textHeader, textInfo, textName, textRank;
    Own<Sprite> gate, keystone, banner, shape;
    std::vector<Ref<Sprite>> lights, paleLights;  // in the colours of the rank
    std::array<Own<Node>, 2> fleet;               // the player's ships salute
    Own<SetPlayerStar> stars;
    Own<Clips> feast;

    void SetPopup(int newId);
    void Skip();                                  // to its end
    void OffBoard() override;

    // --- its moments
    void Tick() { Sound(AllClipName::Sfx_ClickDown, 0.5f); }
    void Dawn() { Sound(AllClipName::Sfx_Whoosh1, 0.9f); }
    void Arrive();
    void WriteName();

private:
    void SetColours(int rank);
    void ShowFleet();
    void Sound(AllClipName clip, float volume) const;
    int id = 0;
};

// Over the board of that node. What it presents is the player's already.
void ShowNewUnit(Node& from, int id, const Call<>& onClose = {});
void AddFeast();  // "Boards/Popup_Common/Popup_NewPlayer" and "Popup_NewDrone"

}  // namespace orbitfall
