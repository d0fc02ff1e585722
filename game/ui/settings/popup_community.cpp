#include "game/ui/settings/popup_community.h"

#include <algorithm>

#include "engine/device/device.h"
#include "game/online/line/game_hyperlinks.h"

namespace orbitfall {

void Popup_Community::OnPressedButtonFanpage() {
    const bool hasApplication = checkPackageAppIsPresent("com.facebook.katana");
    Device::OpenLink(hasApplication ? GameHyperlinks::LinkFacebookPageApp() : GameHyperlinks::LinkFacebookPageAddress());
}

void Popup_Community::OnPressedButtonFBGroup() { Device::OpenLink(GameHyperlinks::LinkFacebookGroupAddress()); }

void Popup_Community::OffBoard() {
    const Ref<Popup_Community> self = *this;
    Popup::OffBoard();
    if (self) eventExit();
}

bool Popup_Community::checkPackageAppIsPresent(std::string_view package) {
    return std::find(installedPackages.begin(), installedPackages.end(), package) != installedPackages.end();
}

}  // namespace orbitfall
