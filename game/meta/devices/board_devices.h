#pragma once

#include "engine/draw/line.h"
#include "game/framework/base/board.h"
#include "game/meta/hangar/parts/device_parts.h"
#include "game/ui/lists/list_filler.h"
#include "game/ui/marker.h"
#include "game/ui/ways.h"

namespace orbitfall {

class HomeShip;

// Asks into which of a ship's four slots a device goes.
class Device_Popup_Equip : public PopupPanel {
public:
    std::array<Own<DeviceCell>, 4> listEquipSlot;
    Own<Node> ship;
    Own<DeviceCell> device;
    Own<Label> textName, textLevel;
    Call<int> confirmAction;
    void SetPopup(int playerIndex, const gear::Device& chosen, const Call<int>& confirm);
    void OnPressedButtonSlot(int index);
};

// The four slots of a ship, the device that is chosen, and all others.
class Board_Devices : public Board, public DevicesWay {
public:
    void Created() override;
    void Shown() override;
    void OnPressedButtonBack() override;

    void OnPressedButtonCell(int index);
    void OnPressedButtonEquip();
    void OnPressedButtonUnequip();
    void OnPressedButtonSlotDevice(int slot);
    void OnPressedButtonPlayer(int step);
    void OnPressedButtonBlackBox();
    void OnFilter() { RefreshListDevices(true); }
    void ShowCell(Node& cell, int index);
    void OnSlotEquip(int slot);
    void MoveHere();

    Own<Label> textSelect;
    Own<Node> ship;
    std::array<Own<DeviceCell>, 4> listSlotCells;
    std::array<Own<Node>, 4> lights;     // run to the ship along their cables
    Own<DeviceCell> dispCell;
    Own<RankBadge> dispRank;
    Own<Label> dispName, dispLevel, textUseForPlayer;
    Own<Node> dispInfo;
    Own<StatLines> stats;
    Own<DeviceFilter> filter;
    Own<ListFiller> list;
    Own<Node> btnEquip, btnUnequip, btnShip;
    Own<Popup_Notices> popupWarning, popupAttention;
    Own<Device_Popup_Equip> popupEquip;

private:
    int Ship() const { return listIdPlayers[size_t(currentIndexPlayer)]; }
    const gear::Device* Chosen() const { return Device_Saved_Data::GetDevice(chosen); }
    void RefreshListDevices(bool isNewList);
    void Select(int instanceId);
    void PutInto(int slot);
    void SetPlayerDeviceSlots();
    void SetDispInfo();
    void Refresh();

    std::vector<int> listIdPlayers;      // the owned ones
    int currentIndexPlayer = 0;
    std::vector<gear::Device> devices;   // of the list
    DeviceWearers wearers;
    int chosen = -1;                     // its number in the inventory
    Marker efxFocusButton{Marker::ButtonGlow};
};

void AddDevicesBoards();

}  // namespace orbitfall
