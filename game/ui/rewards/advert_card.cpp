#include "game/ui/rewards/advert_card.h"

#include "engine/scene/scenes.h"
#include "game/online/line/game_analyser.h"

namespace orbitfall {

static void BuildAdvertCard(Node& node) {
    node.Add<AdvertCard>();
    Node& panel = BuildPopup(node, {9, 9.6}, "Orbitfall");
    AddRays(panel, {0, 1.2, -0.05}, 8);
    Picture(panel, "icon_video", {0, 1.4, -0.1}, {3, 3});
    Paragraph(panel, "txt_testad", {0, -1.5, -0.1}, {7.6, 1.4}, 0.46f);
    TextButton(panel, "btn_remove_ads", "txt_removeads", "gold", {0, -3.6, -0.1}, {5.6, 1.34}, &AdvertCard::OnPressedButtonRemoveAds);
}

void AdvertCard::Open(const Call<>& removeAds, const Call<>& onExit) {
    constexpr float overAll = -60;
    Node& root = Scenes::Root();
    AdvertCard* card = root.GetBelow<AdvertCard>();
    if (!card) card = root.MakeHidden(BuildAdvertCard, {0, 0, overAll}).Get<AdvertCard>();
    card->removeAds = removeAds;
    card->onExit = onExit;
    card->node.Show();
    GameAnalyser::LogEventCrossAdsShow("panel", "house");
}

void AdvertCard::OnPressedButtonRemoveAds() {
    onExit = std::exchange(removeAds, {});  // it goes on from there
    PlayHide();
}

void AdvertCard::OffBoard() {
    PopupPanel::OffBoard();
    removeAds = {};
    std::exchange(onExit, {})();
}

}  // namespace orbitfall
