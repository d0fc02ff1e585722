/*
 * Lets the player fill the slots of a pack from cells with rewards, devices and drones.
 * SetPopupItems takes over the pack and its choices, then OnClickSlot picks a slot and offers the
 * drones that fit it. A press on a cell puts its choice into the current slot, and Refresh redraws
 * slots, marks, button and details. The choices stay in allSlotIndexs until Next is pressed with
 * all slots full, and only then go to the pack.
 */
#include "game/meta/packs/combo/popup_select_item_combo.h"

#include <algorithm>

#include "engine/draw/text_language.h"
#include "engine/motion/glide.h"
#include "engine/store/store.h"
#include "game/data/ships/unit_rules.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/rewards/data_shop.h"

namespace orbitfall {

// --- a box

void BuffetBox::Show(const BuffetRules& pack, int newChoice) {
    // The choice is kept for empty boxes as well, since the popup reads it from the cell when it
    // is pressed or marked.
    choice = newChoice;
    const bool isEmpty = choice == BuffetRules::Empty;
    frame->Enable(isEmpty);
    box->node.Show(!isEmpty);
    if (isEmpty) return;
    const std::string_view ground = BuffetRules::IsReward(choice) ? DataShopPack::GetBoxSpriteGeneral(choice)
                                                                  : DataShopPack::allRankSprites[size_t(pack.RankOf(choice))];
    // What is neither reward nor device counts as a drone here. Drone pictures are numbered from
    // Spike, so the id two after it takes index 2.
    const std::string icon = BuffetRules::IsReward(choice)   ? std::string(DataShopPack::allSpriteRewards[size_t(choice)])
                             : BuffetRules::IsDevice(choice) ? DataShopPack::allDeviceIcons(choice)
                                                             : std::string(DataShopPack::listSpriteDrones[size_t(choice - DroneId::Spike)]);
    box->SetInfo(ground, icon, pack.AmountOf(choice));
}

void BuffetBox::FlyFrom(const Node& other) {
    // A flight still under way would pull the box along with the new one, so it is stopped first.
    // The box then jumps to the cell's place, reckoned in the slot's own space, and glides back to
    // its rest.
    StopRoutines();
    box->node.SetLocalPosition(node.ToLocal(other.Position()));
    Start(Fly());
}

Routine BuffetBox::Fly() { co_await GlideTo(box->node, {0, 0, -0.1}, 0.18f, Ease::OutQuad, Tempo::Real); }

BuffetBox& AddBuffetBox(Node& under, std::string_view name, At at, float size) {
    constexpr float ownSize = 1.58f;
    Node& node = Button(under, name, "ui_slot_add", at, {size, size}).node;
    BuffetBox& box = node.Add<BuffetBox>();
    box.frame = *node.Get<Sprite>();
    box.box = RewardBox(node, {0, 0, -0.1});
    // The reward box is laid out for a size of 1.58, so a slot of 1.48 scales it to about 0.94.
    box.box->node.SetLocalScale(size / ownSize);
    // Larger by 0.26 and behind the button, so 0.13 of it shows on each side.
    box.chosen = Picture(node, "ui_chosen", {0, 0, 0.05}, {size + 0.26f, size + 0.26f}).node;
    box.chosen->Hide();
    return box;
}

// --- the popup

void Popup_SelectItemCombo::SetPopupItems(const BuffetRules& newPack, int slot, const std::vector<int>& dronesOffered) {
    pack = newPack;
    allSlotIndexs = pack.Choices();
    allDronePacks = dronesOffered;
    // The cells hold rewards first, then devices, then drones. The drones are left to OnClickSlot,
    // as they depend on the slot.
    for (int i = 0; i < countRewards; ++i) cells[size_t(i)]->Show(pack, pack.Rewards()[size_t(i)]);
    for (int i = 0; i < countDevices; ++i) cells[size_t(countRewards + i)]->Show(pack, pack.Devices()[size_t(i)]);
    node.Show();
    OnClickSlot(slot);
}

bool Popup_SelectItemCombo::IsFull() const { return std::ranges::find(allSlotIndexs, int(BuffetRules::Empty)) == allSlotIndexs.end(); }

void Popup_SelectItemCombo::OnClickSlot(int slot) {
    currentSlot = slot;
    const std::vector<int> free = BuffetRules::DronesFor(slot, allSlotIndexs, allDronePacks);
    headerDrones->Show(!free.empty());
    for (size_t i = 0; i < drones.size(); ++i) {
        drones[i].row->Show(i < free.size());
        // Rows beyond the free drones are hidden, and their cells keep the choice they had.
        if (i >= free.size()) continue;
        cells[countRewards + countDevices + i]->Show(pack, free[i]);
        drones[i].name->SetText(UpperCase(UnitRules::GetName(free[i])));
        drones[i].stars->count = UnitRules::GetStars(free[i]);
    }
    Refresh();
}

void Popup_SelectItemCombo::Refresh() {
    const int choice = allSlotIndexs[size_t(currentSlot)];
    for (int i = 0; i < int(allSlots.size()); ++i) {
        allSlots[size_t(i)]->Show(pack, allSlotIndexs[size_t(i)]);
        allSlots[size_t(i)]->chosen->Show(i == currentSlot);
    }
    slotSelected->SetLocalPosition(Vec2{allSlots[size_t(currentSlot)]->node.LocalPosition().x, slotSelected->LocalPosition().y});
    // An empty slot marks no cell, even one that holds Empty itself.
    for (const Own<BuffetBox>& cell : cells) cell->chosen->Show(cell->choice == choice && choice != BuffetRules::Empty);
    // With four slots and one of them empty, the button says next with 3/4.
    const int count = int(allSlotIndexs.size() - size_t(std::ranges::count(allSlotIndexs, int(BuffetRules::Empty))));
    textDone->SetText(UpperCase(IsFull() ? Say("txt_ok") : Format("{0} {1}/{2}", Say("txt_next"), count, allSlotIndexs.size())));
    ShowDetails();
}

void Popup_SelectItemCombo::ShowDetails() {
    const int choice = allSlotIndexs[size_t(currentSlot)];
    const bool isDevice = BuffetRules::IsDevice(choice), isDrone = BuffetRules::IsDrone(choice);
    // Built for whatever the choice is, but handed on only when it is a device.
    const gear::Device device(choice, BuffetRules::LevelOfDevices, pack.rankDevice, -1);
    parentStats->Show(isDevice ? &device : nullptr);
    rank->node.Show(isDevice || isDrone);
    if (rank->node.IsShown()) rank->Show(pack.RankOf(choice));
    const auto tell = [this](const std::string& name, const std::string& info) {
        textName->SetText(UpperCase(name));
        textInfo->SetText(info);
    };
    if (isDevice) tell(Device_Get_Data::GetStringName(choice), "");
    else if (isDrone) tell(UnitRules::GetName(choice), Say(Key("txt_drone_desc_", choice)));
    else if (choice == BuffetRules::Empty) tell("", Say("txt_supply_depot_desc"));
    else tell(Say("txt_rewards"), Say("txt_desc_items"));
}

void Popup_SelectItemCombo::OnPressedButtonCell(int cell) {
    const BuffetBox& source = *cells[size_t(cell)];
    allSlotIndexs[size_t(currentSlot)] = source.choice;
    // The slot must show the new choice before its box flies, or the old picture would be seen
    // moving.
    Refresh();
    allSlots[size_t(currentSlot)]->FlyFrom(source.node);
}

void Popup_SelectItemCombo::OnPressedButtonNext() {
    if (!IsFull()) return OnClickSlot(BuffetRules::NextEmpty(currentSlot, allSlotIndexs));
    // The pack takes the choices before onConfirmed runs, because the card behind reads them again
    // in that call.
    pack.Choose(allSlotIndexs);
    onConfirmed();
    PlayHide();
}

}  // namespace orbitfall
