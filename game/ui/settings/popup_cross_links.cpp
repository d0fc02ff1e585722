/*
 * Advertises one other game at a time, from the list for the device's platform. Shown picks the
 * entry and keeps its index, which the button later uses for the click event and the link.
 */
#include "game/ui/settings/popup_cross_links.h"

#include "engine/device/device.h"
#include "engine/time/random.h"
#include "game/online/line/game_analyser.h"

namespace orbitfall {

const std::vector<CrossAdData>& Popup_CrossLinks::Datas() { return Device::IsApple() ? iosDatas : androidDatas; }

void Popup_CrossLinks::Shown() {
    const int count = int(Datas().size());
    // Apple devices draw from the whole list. Elsewhere a draw of 80 to 99 does so, 20 in 100, and
    // otherwise the first entry is taken.
    const bool isAny = Device::IsApple() || Random::Int(0, 100) > 79;
    adIndex = count == 0 ? -1 : isAny ? Random::Int(0, count) : 0;
    adImage->picture = &Pictures::Get(count ? Datas()[size_t(adIndex)].imageSprites : "icon_pad");
    textNone->node.Show(count == 0);
    // With an empty list the index is -1, so the button must stay hidden: its handler reads the
    // entry unchecked.
    btnLink->Show(count > 0);
    if (count) GameAnalyser::LogEventCrossAdsShow(Datas()[size_t(adIndex)].adPos, Datas()[size_t(adIndex)].adName);
}

void Popup_CrossLinks::OnPressedButtonLinks() {
    const CrossAdData& shown = Datas()[size_t(adIndex)];
    GameAnalyser::LogEventCrossAdsClick(shown.adPos, shown.adName);
    Device::OpenLink(shown.link);
}

void BuildPopupCrossLinks(Node& node) {
    Popup_CrossLinks& popup = node.Add<Popup_CrossLinks>();
    Node& panel = BuildPopup(node, {9, 6}, "txt_ourgames");
    popup.adImage = Picture(panel, "icon_pad", {0, 1.1, -0.1}, {1.9, 1.9});
    popup.textNone = Paragraph(panel, "txt_ourgames_desc", {0, -1.2, -0.1}, {7.8, 2.2}, 0.42f);
    popup.btnLink = TextButton(panel, "btn_link", "txt_play", "gold", {0, -1.7, -0.1}, {4.4, 1.4}, &Popup_CrossLinks::OnPressedButtonLinks);
}

}  // namespace orbitfall
