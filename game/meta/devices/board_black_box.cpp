#include "game/meta/devices/board_black_box.h"

#include <algorithm>

#include "engine/draw/text_language.h"
#include "engine/store/store.h"
#include "engine/time/time.h"
#include "game/data/devices/player_device_saved_datas.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/board_id.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/rewards/bonus_effect.h"
#include "game/ui/rewards/resource_bar.h"

namespace orbitfall {

// --- the bar

void ChanceBar::Frame() {
    constexpr float seconds = 0.2f, gap = 0.08f;
    float left = -width / 2;
    hint->Show(std::ranges::count(chances, 0.f) == int(chances.size()));
    for (size_t rank = parts.size(); rank-- > 0;) {  // the best one first
        shown[rank] = Toward(shown[rank], chances[rank], float(Time::Delta()) / seconds);
        const Part& part = parts[rank];
        const float length = width * shown[rank];
        part.node->Show(length > 2 * gap);
        part.plate->size.x = std::max(length - gap, 0.2f);
        part.node->SetLocalPosition(Vec2{left + length / 2, 0});
        part.text->box = {std::max(0.3f, length - gap - 0.08f), 0.5};
        left += length;
    }
}

// --- the result

void FusionResult::OffBoard() {
    PopupPanel::OffBoard();
    onClosed();
}

// --- the chamber

void Board_BlackBox::Created() {
    list->fill = {*this, &Board_BlackBox::ShowCell};
    list->onPressed = {*this, &Board_BlackBox::OnPressedButtonCell};
    filter->onChanged = {*this, &Board_BlackBox::RefreshList};
    result->onClosed = {*this, &Board_BlackBox::OnPressedButtonFusionExit};
}

void Board_BlackBox::Shown() {
    Clear();
    filter->Choose(0);
    OnPressedButtonFusionExit();
}

void Board_BlackBox::OnPressedButtonBack() { Post<EventID::OpenBoard>({BoardID::BoardDevices, LoadBoardMode::Single}); }
void Board_BlackBox::OnPressedButtonSell() { Post<EventID::OpenBoard>({BoardID::BoardTradeDevices, LoadBoardMode::Single}); }

void Board_BlackBox::RefreshList() {
    if (IsFusing()) return;  // the list is made anew after it
    listDevices = filter->Devices();
    wearers = {};
    list->SetCount(int(listDevices.size()));
    list->list->SetPosition({});
    Refresh();
}

void Board_BlackBox::ShowCell(Node& cell, int index) {
    const gear::Device& device = listDevices[size_t(index)];
    DeviceCell& shown = *cell.GetBelow<DeviceCell>();
    shown.Show(&device, wearers.ShipOf(device.instanceId));
    ShowTaken(shown.node, PlaceOf(device.instanceId) >= 0);
}

void Board_BlackBox::OnPressedButtonCell(int index) {
    if (IsFusing()) return;
    const gear::Device& device = listDevices[size_t(index)];
    if (PlaceOf(device.instanceId) >= 0) {
        TakeOut(device.instanceId);
    } else if (countFusion() == Places) {
        return;
    } else if (const int ship = wearers.ShipOf(device.instanceId); ship != -1) {
        asked = device.instanceId;
        const std::string name = Format("<color=#5EFFED>[{0}]</color>", UpperCase(Say(Key("txt_plane_name_", ship))));
        return popupAttention->SetPopup(Device_Get_Data::GetStringName(device.id),
                                        Say("txt_unequiptofusionquestion", name),
                                        {*this, &Board_BlackBox::FreeAndPlace});
    } else {
        Place(device.instanceId);
    }
    Refresh();
}

void Board_BlackBox::FreeAndPlace() {
    Player_Device_Saved_Datas::Unequip(asked);
    Place(asked);
    wearers = {};
    Refresh();
}

void Board_BlackBox::OnPressedButtonPlace(int place) {
    if (IsFusing()) return;
    TakeOut(listFusionDevices[size_t(place)]);
    Refresh();
}

void Board_BlackBox::Refresh() {
    for (size_t place = 0; place < Places; ++place) listCellFusions[place]->Show(Device_Saved_Data::GetDevice(listFusionDevices[place]));
    chanceBar->chances = rankQuality();
    for (size_t rank = 0; rank < maxRank; ++rank)
        chanceBar->parts[rank].text->SetText(
            Format("{0}: {1}", Device_Get_Data::GetStringRank(int(rank)), PercentText(chanceBar->chances[rank] * 100, {.most = 1})));
    const bool isReady = countFusion() == Places;
    btnFusion->node.Get<Sprite>()->picture = &Pictures::Get(isReady ? "ui_button_gold" : "ui_button_slate");
    textFusion->SetText(UpperCase(Format("{0} {1}/{2}", Say("txt_fusion"), countFusion(), Places)));
    list->Refresh();
}

// The four are gone and the new one is saved before anything moves.
void Board_BlackBox::OnPressedButtonFusion() {
    if (countFusion() < Places || IsFusing()) return;
    newDevice = Fuse();
    animatorFusion->Play("Fusion");
    AudioManager::PlayOneShot(AllClipName::Sfx_Transform1);
}

void Board_BlackBox::ShowResult() {
    result->device->Show(newDevice);
    result->node.Show();
}

void Board_BlackBox::OnPressedButtonFusionExit() {
    animatorFusion->Play("Setup");
    RefreshList();
}

// --- the sale

void Board_SellDevices::Created() {
    list->fill = {*this, &Board_SellDevices::ShowCell};
    list->onPressed = {*this, &Board_SellDevices::OnPressedButtonCell};
    filter->onChanged = {*this, &Board_SellDevices::RefreshList};
}

void Board_SellDevices::Shown() {
    filter->Choose(0);
    RefreshList();
}

void Board_SellDevices::OnPressedButtonBack() { Post<EventID::OpenBoard>({BoardID::BoardDevices, LoadBoardMode::Single}); }

void Board_SellDevices::RefreshList() {
    listDevices = filter->Devices(true);
    if (rankFilter >= 0) std::erase_if(listDevices, [&](const gear::Device& device) { return device.rank != rankFilter; });
    listSelected.assign(listDevices.size(), false);
    list->SetCount(int(listDevices.size()));
    list->list->SetPosition({});
    textNone->SetText(listDevices.empty() ? Format("{0}: 0", Say("txt_filter_1")) : "");
    for (int sign = 0; sign < ranks->ChildCount(); ++sign)
        ranks->Child(sign).Get<Sprite>()->picture = &Pictures::Get(sign == rankFilter + 1 ? "ui_button_blue" : "ui_button_slate");
    Refresh();
}

void Board_SellDevices::ShowCell(Node& cell, int index) {
    DeviceCell& shown = *cell.GetBelow<DeviceCell>();
    shown.Show(&listDevices[size_t(index)]);
    ShowTaken(shown.node, listSelected[size_t(index)]);
}

void Board_SellDevices::OnPressedButtonCell(int index) {
    listSelected[size_t(index)].flip();
    Refresh();
}

void Board_SellDevices::OnPressedButtonFilterRanks(int sign) {
    rankFilter = sign - 1;
    RefreshList();
}

void Board_SellDevices::OnPressedButtonSelectAll() {
    listSelected.assign(listSelected.size(), Picked().size() < listDevices.size());
    Refresh();
}

std::vector<gear::Device> Board_SellDevices::Picked() const {
    std::vector<gear::Device> picked;
    for (size_t i = 0; i < listDevices.size(); ++i)
        if (listSelected[i]) picked.push_back(listDevices[i]);
    return picked;
}

void Board_SellDevices::Refresh() {
    const std::vector<gear::Device> picked = Picked();
    const int coins = GetPrice(picked);
    const bool isAll = !picked.empty() && picked.size() == listDevices.size();
    textTradeOff->SetText(Format("<sprite=icon_coin> {0}", Resource_Bar::GetLongNumber(coins)));
    textLabelSelectAll->SetText(UpperCase(Say(isAll ? "txt_uncheckall" : "txt_checkall")));
    btnSell->node.Get<Sprite>()->picture = &Pictures::Get(coins ? "ui_button_gold" : "ui_button_slate");
    list->Refresh();
}

void Board_SellDevices::OnPressedButtonTradeOff() {
    const int coins = GetPrice(Picked());
    if (!coins) return;
    const std::string question = Format("{0}:\n<color=green>{1} <sprite=icon_coin></color>",
                                        Say("txt_confirm_sell_devices"), Resource_Bar::GetLongNumber(coins));
    popupConfirmTradeOff->SetPopup(Say("txt_sell"), question, {*this, &Board_SellDevices::SellNow});
}

void Board_SellDevices::SellNow() {
    if (!Sell(Picked())) return;
    Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp::Gcoin, btnSell->node);
    RefreshList();
}

}  // namespace orbitfall
