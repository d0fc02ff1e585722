/*
 * Runs the board where the player fits devices into the four slots of a ship, and the popup that
 * asks for a slot. Two values steer it: currentIndexPlayer picks the ship out of listIdPlayers,
 * and chosen holds the instance id of the device in view. Equipping and unequipping go to the
 * saved data first, then Refresh redraws slots, list and details from it. Shown has to run before
 * anything that asks for Ship(), because it fills listIdPlayers.
 */
#include "game/meta/devices/board_devices.h"

#include <algorithm>

#include "engine/draw/text_language.h"
#include "engine/store/store.h"
#include "game/data/devices/player_device_saved_datas.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/language_text.h"
#include "game/ui/screen/home_figures.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

static std::string NameOfShip(int id) {
    return Format("<color=#5EFFED>[{0}]</color>", UpperCase(Say(Key("txt_plane_name_", id))));
}

// --- which slot

void Device_Popup_Equip::SetPopup(int playerIndex, const gear::Device& chosen, const Call<int>& confirm) {
    const std::array<int, 4> slots = Player_Device_Saved_Datas::GetPlayerDevices(playerIndex);
    // A slot holding -1 is empty, and only the first such slot gets the flag. Slots of 12, -1, 30,
    // -1 flag slot 1 alone; with none empty, firstEmpty is the end and matches no slot.
    const auto firstEmpty = std::ranges::find(slots, -1);
    for (size_t slot = 0; slot < slots.size(); ++slot)
        listEquipSlot[slot]->Show(Device_Saved_Data::GetDevice(slots[slot]), -1, false, slots.begin() + slot == firstEmpty);
    ShowHomeUnit(*ship, playerIndex);
    device->Show(&chosen);
    textName->SetText(Device_Get_Data::GetStringName(chosen.id));
    textLevel->SetText(LevelText(Device_Get_Data::GetStringLv(chosen.lv)));
    confirmAction = confirm;
    node.Show();
}

void Device_Popup_Equip::OnPressedButtonSlot(int index) {
    // The action is taken out before it runs, so the popup keeps nothing of it for a later press.
    // The popup closes only once the action has returned.
    std::exchange(confirmAction, {})(index);
    OnPressedButtonExit();
}

// --- the board

void Board_Devices::Created() {
    list->fill = {*this, &Board_Devices::ShowCell};
    list->onPressed = {*this, &Board_Devices::OnPressedButtonCell};
    filter->onChanged = {*this, &Board_Devices::OnFilter};
}

void Board_Devices::Shown() {
    constexpr const char* warnings = "COUNT_SHOW_WARNING_DEVICES";
    constexpr int nearlyFull = 495, mostWarnings = 5;
    const int count = int(Device_Saved_Data::GetAllDevices().size());  // those beyond the limit go now
    listIdPlayers.clear();
    for (const Player_Info& info : Player_Get_Datas::GetListPlayers())
        if (Player_Saved_Datas::IsPlayerUnlocked(info.id)) listIdPlayers.push_back(info.id);
    // A ship asked for through idPlayer counts for one showing, since exchange puts back 0. If it
    // is not among the unlocked ships, the index of the last visit stays.
    const auto wanted = std::ranges::find(listIdPlayers, std::exchange(idPlayer, 0));
    if (wanted != listIdPlayers.end()) currentIndexPlayer = int(wanted - listIdPlayers.begin());
    // The remembered index may lie past a list that has just been rebuilt. Ship() reads the list
    // unchecked, so at least one ship must be unlocked.
    if (currentIndexPlayer >= int(listIdPlayers.size())) currentIndexPlayer = 0;
    btnShip->Show(listIdPlayers.size() > 1);

    filter->Choose(0);
    // Starts with the device in the wanted slot, or in slot 0 if none was asked for. An empty slot
    // gives -1, and RefreshListDevices then falls back to the first listed device.
    chosen = Player_Device_Saved_Datas::GetPlayerDevices(Ship())[size_t(std::exchange(indexDeviceUse, 0))];
    SetPlayerDeviceSlots();
    RefreshListDevices(true);
    Device_Get_Data::SetIsNewDevice(false);
    const int shown = Store::Get(warnings, 0);
    // With 495 devices and 4 warnings stored, the popup comes and 5 is stored; the next visit
    // stops here.
    if (count < nearlyFull || shown >= mostWarnings) return;
    Store::Set(warnings, shown + 1);
    popupWarning->SetPopup(Say("txt_devices_full"), Say("txt_devices_full_desc"),
                           {*this, &Board_Devices::OnPressedButtonBlackBox});
}

void Board_Devices::OnPressedButtonBack() { Post<EventID::OpenBoard>({backBoard, LoadBoardMode::Single}); }
void Board_Devices::OnPressedButtonBlackBox() { Post<EventID::OpenBoard>({BoardID::BoardFusion, LoadBoardMode::Single}); }

// --- the list

// What was just put in or taken out stays in sight.
void Board_Devices::RefreshListDevices(bool isNewList) {
    // Only a new list asks the filter again. After equipping, the same devices stay in the same
    // order, and the scroll position is kept too.
    if (isNewList) devices = filter->Devices();
    // Equip and Unequip change who wears what, so nothing worked out earlier may be kept.
    wearers = {};
    const auto listed = std::ranges::find(devices, chosen, &gear::Device::instanceId);
    if (listed == devices.end()) chosen = devices.empty() ? -1 : devices.front().instanceId;
    Device_Get_Data::SetDeviceNew(chosen, false);
    // One cell more than there are devices: with 20 of them, index 20 is the shop cell.
    list->SetCount(int(devices.size()) + 1);
    if (isNewList) list->MoveTo(listed == devices.end() ? 0 : int(listed - devices.begin()));
    SetDispInfo();
}

// Behind the last device a cell leads to the shop.
void Board_Devices::ShowCell(Node& cell, int index) {
    DeviceCell& shown = *cell.GetBelow<DeviceCell>();
    shown.canAdd = true;
    if (index >= int(devices.size())) return shown.Show(nullptr);
    const gear::Device& device = devices[size_t(index)];
    shown.Show(&device, wearers.ShipOf(device.instanceId), Device_Get_Data::IsDeviceNew(device.instanceId, wearers),
               device.instanceId == chosen);
}

void Board_Devices::Select(int instanceId) {
    chosen = instanceId;
    Device_Get_Data::SetDeviceNew(instanceId, false);
    SetDispInfo();
    // Redraws the cells so that the highlight leaves the old one; the list does not scroll.
    list->Refresh();
}

// The first press on a cell chooses its device, the second acts on it. Worn by this ship, it comes
// off; worn by none, it goes into the first empty slot. If all four are full or another ship wears
// it, OnPressedButtonEquip asks further.
void Board_Devices::OnPressedButtonCell(int index) {
    if (index >= int(devices.size())) return ShopWay::Open(ShopTab::Sale);
    const int pressed = devices[size_t(index)].instanceId, wearer = wearers.ShipOf(pressed);
    if (pressed != chosen) return Select(pressed);
    if (wearer == Ship()) return OnPressedButtonUnequip();
    const std::array<int, 4> slots = Player_Device_Saved_Datas::GetPlayerDevices(Ship());
    const auto empty = std::ranges::find(slots, -1);
    if (wearer == -1 && empty != slots.end()) return PutInto(int(empty - slots.begin()));
    OnPressedButtonEquip();
}

// --- what the ship carries

void Board_Devices::OnPressedButtonEquip() {
    const int wearer = wearers.ShipOf(chosen);
    if (!Chosen() || wearer == Ship()) return;
    if (wearer == -1) return MoveHere();
    const std::string question = Say("txt_unequipdevicequestion", NameOfShip(wearer), NameOfShip(Ship()));
    popupAttention->SetPopup(Device_Get_Data::GetStringName(Chosen()->id), question, {*this, &Board_Devices::MoveHere});
}

// Reached directly for a free device, or after the player agrees to take it from another ship.
void Board_Devices::MoveHere() {
    if (const gear::Device* device = Chosen()) popupEquip->SetPopup(Ship(), *device, {*this, &Board_Devices::OnSlotEquip});
}

void Board_Devices::OnSlotEquip(int slot) {
    // Stored before PutInto, whose refresh ends in SetDispInfo, where this value switches the glow
    // on the equip button off. Putting a device in without the popup leaves the glow on.
    Store::Set("FIRST_INSTALL_DEVICES", 1);
    PutInto(slot);
}

void Board_Devices::PutInto(int slot) {
    Player_Device_Saved_Datas::Equip(Ship(), slot, chosen);
    Refresh();
    lights[size_t(slot)]->Get<Clips>()->Play("Run");
}

void Board_Devices::OnPressedButtonUnequip() {
    Player_Device_Saved_Datas::Unequip(chosen);
    Refresh();
}

// An empty slot takes the chosen device if no ship wears it, and otherwise does nothing. A filled
// slot makes its own device the chosen one.
void Board_Devices::OnPressedButtonSlotDevice(int slot) {
    const int device = Player_Device_Saved_Datas::GetPlayerDevices(Ship())[size_t(slot)];
    const auto listed = std::ranges::find(devices, device, &gear::Device::instanceId);
    if (device == -1 && Chosen() && wearers.ShipOf(chosen) == -1) return PutInto(slot);
    if (device == -1) return;
    if (listed == devices.end()) {  // the filter leaves it out
        // The full list is needed to find the device, so that the refresh can scroll to it.
        filter->Choose(0);
        chosen = device;
        return RefreshListDevices(true);
    }
    Select(device);
    list->MoveTo(int(listed - devices.begin()), true);
}

void Board_Devices::OnPressedButtonPlayer(int step) {
    const int count = int(listIdPlayers.size());
    // Adding count keeps the remainder from going negative: from the first of 3 ships, step -1
    // gives (0 - 1 + 3) % 3 = 2, the last.
    currentIndexPlayer = (currentIndexPlayer + step + count) % count;
    SetPlayerDeviceSlots();
    // The chosen device stays, but which button fits it depends on the ship.
    SetDispInfo();
}

void Board_Devices::Refresh() {
    SetPlayerDeviceSlots();
    RefreshListDevices(false);
}

void Board_Devices::SetPlayerDeviceSlots() {
    const int id = Ship();
    const std::string name = Format("<color=#5EFFED>[{0}]</color>", Say(Key("txt_plane_name_", id)));
    textSelect->SetText(Format("{0} {1}", Say("txt_selectdeviceforplane"), name));
    ShowHomeUnit(*ship, id);
    const std::array<int, 4> slots = Player_Device_Saved_Datas::GetPlayerDevices(id);
    for (size_t slot = 0; slot < slots.size(); ++slot) listSlotCells[slot]->Show(Device_Saved_Data::GetDevice(slots[slot]));
}

// --- the chosen one

void Board_Devices::SetDispInfo() {
    const gear::Device* device = Chosen();
    const int wearer = wearers.ShipOf(chosen);
    dispInfo->Show(device);
    // With a device chosen, exactly one of the two buttons shows; without one, neither does.
    btnEquip->Show(device && wearer != Ship());
    btnUnequip->Show(device && wearer == Ship());
    efxFocusButton.Show(device && !Store::Get("FIRST_INSTALL_DEVICES", 0), *btnEquip, {0, 0, -0.5});
    if (!device) return;
    dispCell->Show(device);
    dispCell->cell->level->node.Parent()->Hide();
    dispRank->Show(device->rank);
    const std::string name = UpperCase(Device_Get_Data::GetStringName(device->id));
    // Equipping or changing the ship also ends up here, and must not type the same name anew.
    if (dispName->Text() != name) TypeText(*dispName, name, 0.03f);
    dispLevel->SetText(LevelText(Device_Get_Data::GetStringLv(device->lv)));
    textUseForPlayer->SetText(wearer == -1 ? Say("txt_filter_1") : Say("txt_device_equip_for", NameOfShip(wearer)));
    stats->Show(device);
}

}  // namespace orbitfall
