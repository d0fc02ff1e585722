/*
 * Leads to the game's social pages and tells a listener when the popup has closed. Page and group
 * links can go to the installed application or to the web address.
 */
#include "game/ui/settings/popup_community.h"

#include <algorithm>

#include "engine/device/device.h"
#include "game/online/line/game_hyperlinks.h"

namespace orbitfall {

static void OpenSocial(const std::string& inItsApplication, const std::string& address) {
    Device::OpenLink(Popup_Community::checkPackageAppIsPresent("com.facebook.katana") ? inItsApplication : address);
}

void Popup_Community::OpenPage() { OpenSocial(GameHyperlinks::LinkFacebookPageApp(), GameHyperlinks::LinkFacebookPageAddress()); }
void Popup_Community::OpenGroup() { OpenSocial(GameHyperlinks::LinkFacebookGroupApp(), GameHyperlinks::LinkFacebookGroupAddress()); }

void Popup_Community::OnPressedButtonFanpage() { OpenPage(); }
void Popup_Community::OnPressedButtonFBGroup() { Device::OpenLink(GameHyperlinks::LinkFacebookGroupAddress()); }

// The base call may end this popup's life, so a reference is taken first and tested before the
// member event is touched.
void Popup_Community::OffBoard() {
    const Ref<Popup_Community> self = *this;
    Popup::OffBoard();
    if (self) eventExit();
}

bool Popup_Community::checkPackageAppIsPresent(std::string_view package) {
    return std::find(installedPackages.begin(), installedPackages.end(), package) != installedPackages.end();
}

}  // namespace orbitfall
