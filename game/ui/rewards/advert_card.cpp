#include "game/ui/rewards/advert_card.h"

#include "engine/device/device.h"
#include "engine/scene/scenes.h"
#include "engine/time/random.h"
#include "game/framework/base/language_manager.h"
#include "game/online/line/game_analyser.h"

namespace orbitfall {

static void BuildAdvertCard(Node& node) {
    AdvertCard& card = node.Add<AdvertCard>();
    Node& panel = BuildPopup(node, {9, 9.6}, "Orbitfall");
    AddRays(panel, {0, 1.2, -0.05}, 8);
    card.btnCrossAd = Button(panel, "btn_cross_ad", "icon_video", {0, 1.4, -0.1}, {3, 3}, &AdvertCard::OnClickCrossAd).node;
    card.text = Paragraph(panel, "", {0, -1.5, -0.1}, {7.6, 1.4}, 0.46f);
    TextButton(panel, "btn_remove_ads", "txt_removeads", "gold", {0, -3.6, -0.1}, {5.6, 1.34}, &AdvertCard::OnPressedButtonRemoveAds);
}

void AdvertCard::Open(const Call<>& removeAds, const Call<>& onExit) {
    constexpr float overAll = -60;
    Node& root = Scenes::Root();
    AdvertCard* card = root.GetBelow<AdvertCard>();
    if (!card) card = root.MakeHidden(BuildAdvertCard, {0, 0, overAll}).Get<AdvertCard>();
    card->removeAds = removeAds;
    card->onExit = onExit;
    card->DisplayCrossAds();
    card->node.Show();
}

void AdvertCard::DisplayCrossAds() {
    constexpr int oddsOfFirst = 80;
    shown = {"house", "panel", "icon_video", ""};
    if (!datas.empty()) shown = datas[Random::Int(0, 101) < oddsOfFirst ? 0 : size_t(Random::Int(0, int(datas.size())))];
    btnCrossAd->Get<Sprite>()->picture = &Pictures::Get(shown.imageSprites);
    btnCrossAd->Get<Shape>()->Enable(!shown.link.empty());
    text->SetText(datas.empty() ? Say("txt_testad") : shown.adName);
    GameAnalyser::LogEventCrossAdsShow(shown.adPos, shown.adName);
}

void AdvertCard::OnClickCrossAd() {
    GameAnalyser::LogEventCrossAdsClick(shown.adPos, shown.adName);
    Device::OpenLink(shown.link);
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
