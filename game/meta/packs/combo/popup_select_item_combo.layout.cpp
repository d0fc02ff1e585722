/*
 * Builds the popup in which the slots of a pack are filled, and stores in its component the pieces
 * that are filled later. BuildSelectItemCombo adds the component first, since the helpers hang
 * their nodes and clicks on it, then works downwards: slots, details, lists, and the button at the
 * foot. Clicks carry plain numbers, a slot's place or a cell's place in the popup's cells, so the
 * order in which cells are made is part of the contract.
 */
#include <algorithm>

#include "game/meta/packs/combo/popup_select_item_combo.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

constexpr float widthOfBuffet = 10.36f;

// Four slots stand at x -3.75, -1.25, 1.25 and 3.75, with 0.36 between them. The 1.5 is half of
// the last index, so another number of slots would need another value to stay centred.
static void BuildSlots(Node& node, Popup_SelectItemCombo& popup, float middle) {
    constexpr float step = 2.5f, size = 2.14f;
    for (int i = 0; i < int(popup.allSlots.size()); ++i) {
        BuffetBox& slot = AddBuffetBox(node, "slot_" + std::to_string(i), {step * (float(i) - 1.5f), middle, -0.1}, size);
        slot.node.Get<ButtonEvents>()->eventClick.Add(popup, &Popup_SelectItemCombo::OnClickSlot, i);
        popup.allSlots[size_t(i)] = slot;
    }
    // Only the height is settled here. At x 0 the pointer stands between the second and the third
    // slot.
    popup.slotSelected = Picture(node, "ui_pointer", {0, middle - 1.42f, -0.1}).node;
}

static void BuildDetails(Node& node, Popup_SelectItemCombo& popup, float middle) {
    const float left = 0.4f - widthOfBuffet / 2, room = widthOfBuffet - 0.8f;
    Node& panel = Holder(node, {0, middle});
    Picture(panel, "ui_panel", {0, 0, 0.1}, {widthOfBuffet, 2.9});
    popup.textName = Heading(panel, "", {left + (room - 1) / 2, 0.94, -0.1}, {room - 1, 0.6}, 0.48f);
    popup.textName->side = Label::Side::Left;
    popup.rank = AddRankBadge(panel, {widthOfBuffet / 2 - 0.76f, 0.94, -0.1});
    popup.textInfo = Paragraph(panel, "", {left + room / 2, -0.3, -0.1}, {room, 1.3}, 0.36f);
    popup.textInfo->side = Label::Side::Left;
    // The stat lines start inside the area of textInfo, so text in both at once would overlap.
    popup.parentStats = AddStatLines(panel, {left - 0.1f, 0.12, -0.1}, room, 2, 0.86f);
}

static void BuildLists(Node& node, Popup_SelectItemCombo& popup, float top, float low) {
    constexpr float size = 1.78f, pitch = 2, left = 0.5f - widthOfBuffet / 2;
    Picture(node, "ui_panel", {0, (top + low) / 2, 0.1}, {widthOfBuffet, top - low});
    const float step = (top - low - 0.2f) / 3;
    // The number bound to a click is the size of cells before the box is added, hence its own
    // index: rewards get 0 to 4, devices 5 to 9, drones 10 to 12.
    const auto cell = [&](Node& under, std::string_view name, At at, float side) -> BuffetBox& {
        BuffetBox& box = AddBuffetBox(under, name, at, side);
        box.node.Get<ButtonEvents>()->eventClick.Add(popup, &Popup_SelectItemCombo::OnPressedButtonCell, int(popup.cells.size()));
        popup.cells.push_back(box);
        return box;
    };
    // Gives the parent of the heading, and the height at which the middle of that row's boxes
    // belongs. The rows share the panel equally.
    const auto list = [&](int row, std::string_view name) -> std::pair<Node&, float> {
        const float first = top - 0.52f - step * float(row);
        return {*SectionHeading(node, name, {0, first, -0.1}, widthOfBuffet - 0.8f).node.Parent(), first - (step - 0.42f) / 2};
    };
    for (const auto& [row, name, key, count] :
         {std::tuple(0, "txt_rewards", "reward_", popup.countRewards), std::tuple(1, "txt_devices", "device_", popup.countDevices)}) {
        const float middle = list(row, name).second;
        for (int i = 0; i < count; ++i) cell(node, key + std::to_string(i), {pitch * (float(i) - 2), middle, -0.1}, size);
    }
    const auto [header, middle] = list(2, "txt_hangar_drones");
    popup.headerDrones = header;
    constexpr float width = (widthOfBuffet - 0.6f) / 3, picture = 1.3f;
    for (int i = 0; i < popup.countDrones; ++i) {
        const At place{left - 0.2f + width * (float(i) + 0.5f), middle, -0.1};
        // The row must be made before its picture: it reads cells.size() while the picture is not
        // yet in, so both carry the same index and a press on either picks the same drone.
        ButtonEvents& row = Button(node, "btn_drone_" + std::to_string(i), "ui_row", place, {width - 0.12f, 1.76},
                                   &Popup_SelectItemCombo::OnPressedButtonCell, int(popup.cells.size()));
        cell(row.node, "drone", {0.8f - width / 2, 0, -0.1}, picture);
        // Text starts 0.1 to the right of the picture and takes what the row has left, about 1.45.
        const float room = width - picture - 0.5f, edge = 0.9f + (picture - width) / 2;
        Label& name = Heading(row.node, "", {edge + room / 2, 0.2, -0.1}, {room, 0.42}, 0.4f);
        name.side = Label::Side::Left;
        name.smallest = 0.2f;
        popup.drones[size_t(i)] = {row.node, name, AddStars(row.node, {edge, -0.3, -0.1}, 0.28f, Label::Side::Left)};
    }
}

void BuildSelectItemCombo(Node& node) {
    Popup_SelectItemCombo& popup = node.Add<Popup_SelectItemCombo>();
    Cover(node, Colour(0x171544u), 1);
    BoardFrame frame = BuildEdges(node, "txt_choosereward", "blue");
    popup.btnExit = frame.foot.back;
    // Spare height, from 0 at 14.78 or less up to 2 at 16.78 or more, is spread over the gaps. At
    // 15.78 it is 1, so the slots lie 1.55 below the top and the lists begin 6.62 below it.
    const float top = frame.room.max.y, low = frame.room.min.y, more = std::clamp(top - low - 14.78f, 0.f, 2.f);
    BuildSlots(node, popup, top - 1.4f - more * 0.15f);
    BuildDetails(node, popup, top - 4.56f - more * 0.4f);
    BuildLists(node, popup, top - 6.12f - more * 0.5f, low + 0.14f);
    ButtonEvents& next = FootButton(frame.foot, "btn_next", "gold", frame.foot.Rest(), &Popup_SelectItemCombo::OnPressedButtonNext);
    popup.textDone = Caption(next, "", 0.66f);
    // The clips get an empty holder instead of a panel, so nothing built above hangs under the
    // node they are given.
    AddPopupClips(node, Holder(node));
}

}  // namespace orbitfall
