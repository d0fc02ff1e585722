#include "game/home/units/popup_new_player.h"

#include "engine/draw/text_language.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/ships/ship_trial.h"
#include "game/data/ships/unit_rules.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/rewards/confetti.h"
#include "game/ui/screen/home_figures.h"

namespace orbitfall {

// A ship wears the look of its rank from then on.
void Popup_NewPlayer::SetPopup(int id) {
    const bool isDrone = ShipTrial::IsDrone(id);
    const int unitRank = UnitRules::GetRank(id);
    if (!isDrone) Player_Saved_Datas::SetPlayerDefaultSkin(id, unitRank - Player_Saved_Datas::StartRanks[0] + 1);
    ShowHomeUnit(*parentObjects, id);
    textHeader->SetText(UpperCase(LanguageManager::GetText(isDrone ? "txt_newdrone_header" : "txt_newplayer_header")));
    textInfo->SetText(LanguageManager::GetText(isDrone ? "txt_newdrone_info" : "txt_newplayer_info"));
    textName->SetText(UpperCase(UnitRules::GetName(id)));
    rank->Show(unitRank);
    node.Show();
    AudioManager::PlayOneShot(AllClipName::Sfx_CollectPower);
}

static void BuildNewPlayer(Node& node) {
    Popup_NewPlayer& popup = node.Add<Popup_NewPlayer>();
    Node& panel = BuildPopup(node, {9.6, 11.4}, "txt_newplayer_header", false);
    popup.textHeader = *panel.Find("header")->Get<Label>();
    AddRays(panel, {0, 1.5, -0.1}, 8);
    Node& models = Holder(panel, {0, 1.6, -0.3});
    models.SetLocalScale(3);
    popup.parentObjects = models;
    popup.rank = AddRankBadge(panel, {0, -1.5, -0.3}, 0, 0.8f);
    popup.textName = Heading(panel, "", {0, -2.4, -0.3}, {8.6, 0.9}, 0.72f);
    popup.textInfo = Paragraph(panel, "", {0, -3.2, -0.3}, {8.6, 0.8}, 0.38f);
    Confetti(panel, {0, 5, -0.2});
    popup.btnExit = TextButton(panel, "btn_ok", "txt_ok", "gold", {0, -4.5, -0.3}, {4.6, 1.4}, &PopupPanel::OnPressedButtonExit);
}

void AddNewPlayerPopup() { Templates::Add("Boards/Popup_Common/Popup_NewPlayer", BuildNewPlayer); }

}  // namespace orbitfall
