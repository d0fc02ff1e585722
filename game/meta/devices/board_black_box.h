#pragma once

#include "game/data/devices/fusion_rules.h"
#include "game/framework/base/board.h"
#include "game/meta/hangar/parts/device_parts.h"
#include "game/ui/lists/list_filler.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

// The chances of the ranks, each as long on the bar as it is likely.
class ChanceBar : public Component {
public:
    struct Part {
        Own<Node> node;
        Own<Sprite> plate;
        Own<Label> text;
    };
    std::array<Part, FusionRules::maxRank> parts;
    float width = 9.6f;
    Own<Node> hint;              // while nothing is chosen
    std::array<float, FusionRules::maxRank> chances{}, shown{};
    void Frame() override;
};

// What came out of the chamber.
class FusionResult : public PopupPanel {
public:
    Own<NewDevice> device;
    Call<> onClosed;
    void OffBoard() override;
};

// Four devices go into the chamber, and one comes out.
class Board_BlackBox : public Board, public FusionRules {
public:
    void Created() override;
    void Shown() override;
    void OnPressedButtonBack() override;
    void OnPressedButtonSell();
    void OnPressedButtonFusion();
    void OnPressedButtonCell(int index);
    void OnPressedButtonPlace(int place);  // takes it out again
    void ShowCell(Node& cell, int index);
    void RefreshList();
    void FreeAndPlace();
    void ShowResult();
    void OnPressedButtonFusionExit();  // ready for the next four

    std::array<Own<DeviceCell>, Places> listCellFusions;
    Own<ChanceBar> chanceBar;
    Own<DeviceFilter> filter;
    Own<ListFiller> list;
    Own<ButtonEvents> btnFusion;
    Own<Label> textFusion;
    Own<Clips> animatorFusion;
    Own<Popup_Notices> popupAttention;
    Own<FusionResult> result;

private:
    void Refresh();
    bool IsFusing() const { return animatorFusion->Playing() == "Fusion"; }
    std::vector<gear::Device> listDevices;
    DeviceWearers wearers;
    int asked = -1;                        // a device on a ship, that was pressed
    gear::Device newDevice;
};

// Devices on no ship go for coins.
class Board_SellDevices : public Board, public DeviceSale {
public:
    void Created() override;
    void Shown() override;
    void OnPressedButtonBack() override;
    void OnPressedButtonCell(int index);
    void OnPressedButtonFilterRanks(int sign);  // 0: all, then C to SS
    void OnPressedButtonSelectAll();
    void OnPressedButtonTradeOff();
    void ShowCell(Node& cell, int index);
    void RefreshList();
    void SellNow();

    Own<DeviceFilter> filter;
    Own<ListFiller> list;
    Own<Node> ranks;
    Own<Label> textNone, textTradeOff, textLabelSelectAll;
    Own<ButtonEvents> btnSell;
    Own<Popup_Notices> popupConfirmTradeOff;

private:
    std::vector<gear::Device> Picked() const;
    void Refresh();
    std::vector<gear::Device> listDevices;
    std::vector<bool> listSelected;
    int rankFilter = -1;
};

ListFiller& AddDeviceList(const BoardFrame& frame, float top);
void AddFusionBoards();

}  // namespace orbitfall
