#pragma once

#include "game/online/accounts/account_flow.h"
#include "game/ui/popup_notices.h"

namespace orbitfall {

// Whoever has played before on another phone need not fly the first battles again: his account brings the saved game back.
class SkipTutorial : public Component {
public:
    Own<AccountFlow> flow;
    Own<Node> btnObject;
    Own<Clips> loadingObject;  // "Work", "Rest"
    Own<Popup_Notices> popupNotice;

    void Shown() override;
    void OnPressedButtonIPlayedBefore();

private:
    Routine GetGameConfigs();
    Routine IESignInOrRestoreYourDatas();
    void ShowWork(bool isOn);
    Running running;
};

SkipTutorial& BuildSkipTutorial(Node& under, At at);

}  // namespace orbitfall
