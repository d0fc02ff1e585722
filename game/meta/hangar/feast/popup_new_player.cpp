/*
 * Presents a ship or drone in a popup that is kept on the board and reused. ShowNewUnit finds or
 * makes it, SetPopup fills it, and the clip in feast then calls Arrive, WriteName and the sounds
 * at their moments. The speed of that clip is shared state: 1 is the normal run, and other values
 * tell those methods to cut things short.
 */
#include "game/meta/hangar/feast/popup_new_player.h"

#include <algorithm>

#include "engine/draw/text_language.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/ships/ship_trial.h"
#include "game/data/ships/unit_progress.h"
#include "game/data/ships/unit_rules.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/screen/home_figures.h"
#include "game/ui/widgets/living_text.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

// A ship wears the look of its rank from then on.
void Popup_NewPlayer::SetPopup(int newId) {
    if (node.IsShown()) OffBoard();  // the last one ends first
    id = newId;
    const int rank = UnitRules::GetRank(id);
    // The rank in StartRanks[0] gives look 1, the next rank look 2.
    if (!isDrone) Player_Saved_Datas::SetPlayerDefaultSkin(id, rank - Player_Saved_Datas::StartRanks[0] + 1);
    textHeader->SetText(UpperCase(Say(isDrone ? "txt_newdrone_header" : "txt_newplayer_header")));
    textInfo->SetText(Say(isDrone ? "txt_newdrone_info" : "txt_newplayer_info"));
    // WriteName fills it in once the banner opens; the last name would show until then.
    textName->SetText("");
    textRank->SetText(Player_Get_Datas::listRankStrings[size_t(rank)]);
    stars->indexPlayer = id;
    ShowHomeUnit(*parentObjects, id);
    shape->picture = &Pictures::Get(DataShopPack::PictureOfUnit(id) + "_big");
    SetColours(rank);
    ShowFleet();
    // A feast that was skipped leaves 1000 behind.
    feast->speed = 1;
    node.Show();
}

// What belongs to gold stands out from it in blue.
void Popup_NewPlayer::SetColours(int rank) {
    constexpr std::pair<unsigned, unsigned> colours[] = {
        {0x2388ffu, 0x8fd0ffu}, {0x9455ffu, 0xd8bcffu}, {0xffac1cu, 0xffe9a0u}, {0xf0444au, 0xffb09au}, {0x8fe8f4u, 0xffffffu}};
    constexpr int lowest = UnitProgress::LowestRank, gold = 4;
    // Lower ranks borrow the colours of the lowest. Five pairs follow from there, so the rank may
    // be at most four above it.
    rank = std::max(rank, lowest);
    gate->picture = &Pictures::Get(RankPicture("feast_gate_", rank));
    keystone->picture = &Pictures::Get(RankPicture("feast_key_", rank));
    banner->picture = &Pictures::Get(RankPicture("feast_banner_", rank == gold ? lowest : rank));
    const auto& [strong, pale] = colours[size_t(rank - lowest)];
    const auto tint = [](std::vector<Ref<Sprite>>& sprites, Colour colour) {
        // The transparency set by FeastLight is kept, so colouring can be repeated for each new
        // rank.
        for (const Ref<Sprite>& sprite : sprites) sprite->look.tint = colour.Faded(sprite->look.tint.a);
    };
    tint(lights, Colour(strong));
    tint(paleLights, Colour(pale));
    textHeader->foot = Colour(pale);
}

void Popup_NewPlayer::ShowFleet() {
    for (const int slot : {0, 1}) {
        const int ship = Player_Saved_Datas::GetPlayerUsed(slot);
        Node& place = *fleet[size_t(slot)];
        // A ship that is itself being presented does not also salute.
        place.Show(ship != id);
        if (ship != id) ShowHomeUnit(place, ship);
    }
}

void Popup_NewPlayer::Skip() {
    if (feast->Playing().empty()) return;
    // At this speed what is left of a clip under 3 s passes in a few milliseconds. The stars run
    // apart from it and are finished on their own.
    feast->speed = 1000;
    stars->Finish();
}

void Popup_NewPlayer::OffBoard() {
    // Taken out first and called last: the callback may open this popup again with a callback of
    // its own, which clearing or hiding afterwards would undo.
    const Call<> closed = std::exchange(animEventCallback, {});
    node.Hide();
    closed();
}

// --- its moments

void Popup_NewPlayer::Sound(AllClipName clip, float volume) const {
    if (feast->speed == 1) AudioManager::PlayOneShot(clip, volume);
}

void Popup_NewPlayer::Arrive() {
    // Played directly, so the fanfare is heard even when the feast is skipped; the blast is not.
    AudioManager::PlayOneShot(AllClipName::Sfx_Victory);
    Sound(AllClipName::Sfx_Destroy5, 0.4f);
}

void Popup_NewPlayer::WriteName() {
    const std::string name = UpperCase(UnitRules::GetName(id));
    if (feast->speed == 1) TypeText(*textName, name, 0.04f);
    else textName->SetText(name);
}

void ShowNewUnit(Node& from, int id, const Call<>& onClose) {
    Node& board = BoardOf(from);
    const bool isDrone = ShipTrial::IsDrone(id);
    Popup_NewPlayer* popup = nullptr;
    for (const Ref<Node>& child : board.Children())
        if (Popup_NewPlayer* known = child->Get<Popup_NewPlayer>(); known && known->isDrone == isDrone) popup = known;
    if (!popup)
        popup = Templates::MakeHidden(isDrone ? "Boards/Popup_Common/Popup_NewDrone" : "Boards/Popup_Common/Popup_NewPlayer", board)
                    ->Get<Popup_NewPlayer>();
    popup->SetPopup(id);
    // Set after SetPopup, which may close the last feast and would call and clear this one with
    // it.
    popup->animEventCallback = onClose;
}

}  // namespace orbitfall
