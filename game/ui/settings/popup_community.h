#pragma once

#include "game/ui/popup.h"

namespace orbitfall {

class Popup_Community : public Popup {
public:
    Call<> eventExit;  // after it has closed

    void OnPressedButtonFanpage();
    void OnPressedButtonFBGroup();
    void OffBoard() override;

    static inline std::vector<std::string> installedPackages;  // of this device, where it tells them
    static bool checkPackageAppIsPresent(std::string_view package);
    static void OpenPage();   // in the social network's application, where it is installed
    static void OpenGroup();
};

void BuildPopupCommunity(Node& node);

}  // namespace orbitfall
