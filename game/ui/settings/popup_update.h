#pragma once

#include "game/ui/popup.h"

namespace orbitfall {

class Popup_Update : public Popup {
public:
    Own<Label> textUpdate;
    Own<Node> btnUpdate, btnLater;

    void SetOnlyUpdate(bool onlyUpdate);  // true: there is no way around it
    void OnPressedButtonUpdate();
    void OnPressedButtonLater() { OnPressedButtonExit(); }
};

void BuildPopupUpdate(Node& node);

}  // namespace orbitfall
