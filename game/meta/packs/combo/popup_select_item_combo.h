#pragma once

#include "game/data/offers/buffet_rules.h"
#include "game/meta/hangar/parts/device_parts.h"
#include "game/ui/popup.h"
#include "game/ui/rewards/box_rewards.h"

namespace orbitfall {

// What a slot of a buffet holds, or could hold. It is a button.
class BuffetBox : public Component {
public:
    Own<Sprite> frame;
    Own<Box_Rewards> box;
    Own<Node> chosen;
    int choice = BuffetRules::Empty;
    void Show(const BuffetRules& pack, int newChoice);
    void FlyFrom(const Node& other);  // what it shows comes from there

private:
    Routine Fly();
};
BuffetBox& AddBuffetBox(Node& under, std::string_view name, At at, float size);

// Fills the slots of a pack: one of them is being filled, and all that may go there lies below. Nothing is kept until it is confirmed.
class Popup_SelectItemCombo : public PopupPanel {
public:
    static constexpr int countRewards = 5, countDevices = 5, countDrones = 3;

    std::array<Own<BuffetBox>, 4> allSlots;
    Own<Node> slotSelected;
    Own<Label> textName, textInfo, textDone;
    Own<RankBadge> rank;
    Own<StatLines> parentStats;
    std::vector<Own<BuffetBox>> cells;  // rewards, devices, drones
    struct Drone {
        Own<Node> row;
        Own<Label> name;
        Own<MarkRow> stars;
    };
    std::array<Drone, countDrones> drones;
    Own<Node> headerDrones;
    Call<> onConfirmed;

    void SetPopupItems(const BuffetRules& newPack, int slot, const std::vector<int>& dronesOffered);
    void OnClickSlot(int slot);
    void OnPressedButtonCell(int cell);
    void OnPressedButtonNext();         // to the next empty slot, or done

private:
    void Refresh();
    void ShowDetails();
    bool IsFull() const;

    BuffetRules pack = BuffetRules::OfItems();
    std::vector<int> allSlotIndexs, allDronePacks;
    int currentSlot = 0;
};
void BuildSelectItemCombo(Node& node);

}  // namespace orbitfall
