#pragma once

#include "game/ui/popup.h"

namespace orbitfall {

// A plain question with OK and cancel.
class Popup_Confirm : public PopupPanel {
public:
    Own<Label> titleText, describeText;
    Call<> callBack;

    void Confirm(std::string_view title, std::string_view describe, const Call<>& newCallBack);
    void OnOk();      // runs the callback once the panel is gone
    void OnCancel() { OnPressedButtonExit(); }
    void OffBoard() override;

private:
    bool isConfirmed = false;
};

void BuildPopupConfirm(Node& node);

}  // namespace orbitfall
