#pragma once

#include "game/online/accounts/data_struct.h"
#include "game/ui/popup.h"

namespace orbitfall {

// Two saved games, one of which can stay. Only a choice closes it:
//   popup->Setup(flow->ServerSave(), deviceSave, {*this, &Board_Mine::OnChosen});
class Popup_ChooseVersionDatas : public Popup {
public:
    enum Choice { Server = 1, Device = 2 };
    struct Side {
        Own<Node> card;
        Own<Label> textVersion, textGems, textCoins, textStars, textVipLvl;
        Own<Sprite> badge;
    };
    std::array<Side, 2> sides;  // the online save, and this device's

    void Setup(const DataStruct& serverDatas, const DataStruct& deviceDatas, const Call<int>& newCallback);
    void OnPressedButtonChooseDataOnServer() { Choose(Server); }
    void OnPressedButtonChooseDataOnDevice() { Choose(Device); }

private:
    void Choose(Choice choice);
    Call<int> callback;
};

void BuildPopupChooseVersionDatas(Node& node);

}  // namespace orbitfall
