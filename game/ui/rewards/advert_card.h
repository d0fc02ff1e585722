#pragma once

#include "game/ui/popup.h"

namespace orbitfall {

// Stands in for an advert between two screens, and tells how to be rid of them.
class AdvertCard : public PopupPanel {
public:
    static void Open(const Call<>& removeAds, const Call<>& onExit);
    void OnPressedButtonRemoveAds();
    void OffBoard() override;

private:
    Call<> removeAds, onExit;
};

}  // namespace orbitfall
