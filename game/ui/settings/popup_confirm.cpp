/*
 * OK only sets a flag and starts the hiding; OffBoard then hides the node, clears the flag and
 * runs the callback, which cancelling never reaches.
 */
#include "game/ui/settings/popup_confirm.h"

namespace orbitfall {

void Popup_Confirm::Confirm(std::string_view title, std::string_view describe, const Call<>& newCallBack) {
    isConfirmed = false;
    callBack = newCallBack;
    node.Show();
    titleText->SetText(title);
    describeText->SetText(describe);
}

void Popup_Confirm::OnOk() {
    isConfirmed = true;
    PlayHide();
}

void Popup_Confirm::OffBoard() {
    const bool isOk = std::exchange(isConfirmed, false);
    node.Hide();
    if (isOk) callBack();
}

}  // namespace orbitfall
