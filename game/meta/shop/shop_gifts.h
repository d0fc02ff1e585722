#pragma once

#include "game/data/offers/gift_pack_rules.h"
#include "game/meta/packs/pack_button.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

// The membership, and the packs that are on sale.
class Shop_Gifts : public Component, public GiftPackRules {
public:
    struct Section {
        Own<Node> heading;
        Own<Label> time;
        std::vector<Own<Pack_Button>> cells;
    };
    Own<ScrollView> scrollView;
    Own<Node> premium;
    Own<Label> textPremiumName, textPremiumTimer;
    std::array<Own<Label>, 4> textInfos;         // what members have
    Section events, weekly, daily;               // the day's first cell are the videos
    Own<Label> textVideo;                        // what they bring, where that is no bundle
    static constexpr float premiumHeight = 4.3f, cellHeight = 2.46f, headingHeight = 0.68f, gap = 0.16f;

    void Created() override;
    void Shown() override;
    void OnBuy(const Pack& pack);
    void OnPressedButtonPremium();

private:
    void Refresh();
    void Put(Node& part, float height);
    void PutSection(Section& section, const std::vector<Pack>& packs, size_t firstCell = 0);
    void PutVideos();
    int VideoState() const;
    Routine Watch();
    Routine CheckGoodDealButtonStates();
    void FocusOn(Node& cell);
    void OpenPopup(std::string_view path, Node& cell);
    void OnPopupClosed();
    void OnPurchased(const Granted& granted);
    void OnPremium(bool isBought);

    float end = 0;                               // of what the list holds so far
    Ref<Node> cellOpened;                        // whose popup was opened last
    static inline bool isShowPremium = false;    // was offered by itself, in this process
};

void BuildShopGifts(const BoardFrame& page);

}  // namespace orbitfall
