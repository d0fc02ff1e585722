#pragma once

#include <vector>

#include "game/online/line/ads_caller.h"
#include "game/ui/popup.h"

namespace orbitfall {

// Stands between two screens where an advert would: one of our other games, and how to be rid of adverts.
class AdvertCard : public PopupPanel {
public:
    static inline std::vector<CrossAdData> datas;  // the first one is shown most often; none: it says what it stands for
    Own<Node> btnCrossAd;
    Own<Label> text;

    static void Open(const Call<>& removeAds, const Call<>& onExit);
    void OnPressedButtonRemoveAds();
    void OnClickCrossAd();
    void OffBoard() override;

private:
    void DisplayCrossAds();
    CrossAdData shown;
    Call<> removeAds, onExit;
};

}  // namespace orbitfall
