/*
 * Builds the node tree of the devices board and of its slot popup, and hands the parts to the
 * fields that the board's methods fill later. BuildBoardDevices stacks ship, chosen device, filter
 * row and list downwards from the top edge of the frame's room, with the equip buttons in its
 * foot. The slot numbers bound to the buttons here come back as the arguments of the press
 * methods, so they must match the order of the arrays.
 */
#include "engine/scene/templates.h"
#include "game/meta/devices/board_black_box.h"
#include "game/meta/devices/board_devices.h"
#include "game/meta/hangar/parts/hangar_parts.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

// --- the ship between its slots

static Node& BuildCable(Node& under, Vec2 from) {
    // The cable runs level towards the middle first, then slants to the core. From x = -3.34 the
    // bend lies at -2.3, at the same height.
    const Vec2 bend{from.x - (from.x > 0 ? 1.04f : -1.04f), from.y}, core{0, -0.1f};
    // Three lines on the same points, from wide and dark to thin and pale. The width serves as
    // depth as well, so the thinner one lies in front.
    for (const auto& [width, colour] : {std::pair(0.15f, Ink), {0.08f, Colour(0x2f6fd8u)}, {0.03f, Colour(0x9fe8ffu)}}) {
        Line& line = Holder(under, {0, 0, width}).Add<Line>("white", width);
        line.isInWorld = false;
        line.look.tint = colour;
        line.points = {from, bend, core};
    }
    Sprite& light = Picture(under, "fx_flare", Vec3(from, -0.1f), {1.6, 1.6});
    light.look.tint = Colour(0x9fe8ffu);
    light.look.isLight = true;
    light.node.opacity = 0;
    Clips& clips = light.node.Add<Clips>();
    clips.isRealTime = true;
    // The light reaches the bend after 0.16 s and the core after 0.4 s, then fades out. Until
    // PutInto plays this clip it stays invisible.
    clips.Add("Run", 0.5f).Move(light.node, {{0, from}, {0.16f, bend}, {0.4f, core}}).Fade(light.node, {{0, 1}, {0.4f, 1}, {0.5f, 0}});
    return light.node;
}

static void BuildShip(Node& node, Board_Devices& board, float middle) {
    Node& place = Holder(node, {0, middle, 2});
    board.ship = Holder(place, {0, 0, -0.5});
    board.ship->SetLocalScale(2.3f);
    for (size_t slot = 0; slot < 4; ++slot) {
        // Slots 0 and 1 are on the left, 2 and 3 on the right, the odd ones below. BuildEquipPopup
        // uses the same arrangement, so a number means the same place in both.
        const Vec2 at{slot < 2 ? -3.34f : 3.34f, slot % 2 ? -0.92f : 1.16f};
        board.lights[slot] = BuildCable(place, at);
        DeviceCell& cell = AddDeviceCell(place, Vec3(at, -1), 1.68f);
        cell.node.name = "slot_" + std::to_string(slot);
        cell.node.Get<ButtonEvents>()->eventClick.Add(board, &Board_Devices::OnPressedButtonSlotDevice, int(slot));
        cell.canAdd = true;
        board.listSlotCells[slot] = cell;
    }
    // Both arrows hang under one node, so that Shown can hide them together when there is only one
    // ship.
    Node& arrows = Holder(place);
    board.btnShip = arrows;
    for (const int side : {-1, 1}) {
        // The side is both the sign of the position and the step: -1 stands left and goes back, 1
        // stands right and goes on.
        ButtonEvents& arrow = Button(arrows, side < 0 ? "btn_ship_before" : "btn_ship_next", "ui_button_blue", {4.92 * side, 0.12, -1},
                                     {0.84, 1.5}, &Board_Devices::OnPressedButtonPlayer, side);
        Icon(arrow, side < 0 ? "icon_back" : "icon_next", 0.5f);
    }
}

// --- the chosen device

static void BuildChosen(Node& node, Board_Devices& board, float middle, float width) {
    constexpr float height = 2.96f;
    Node& panel = Holder(node, {0, middle});
    Picture(panel, "ui_panel", {0, 0}, {width, height});
    // Everything about the device hangs below info, so hiding it leaves the empty panel standing.
    Node& info = Holder(panel, {0, 0, -0.1});
    board.dispInfo = info;
    const float left = -width / 2, text = left + 2.62f, room = width - 2.9f;
    board.dispCell = AddDeviceCell(info, {left + 1.34, 0.24}, 1.8f);
    board.dispCell->node.Get<Shape>()->Enable(false);
    board.dispLevel = Text(info, "", {left + 1.34, -1.14}, 0.34f);
    board.dispRank = AddRankBadge(info, {text + 0.3, 0.94}, 0, 0.56f);
    // Boxes are placed by their centre. At a width of 10.36, text is -2.56 and room 7.46, so the
    // name runs from -1.82 to 1.84, and the wearer's line beside it from 1.9 to 4.9.
    board.dispName = Heading(info, "", {text + 0.74 + (room - 3.8) / 2, 0.94}, {room - 3.8f, 0.5}, 0.44f);
    board.dispName->side = Label::Side::Left;
    board.textUseForPlayer = Paragraph(info, "", {text + room - 1.5, 0.94}, {3, 0.4}, 0.27f);
    board.textUseForPlayer->smallest = 0.17f;
    board.textUseForPlayer->side = Label::Side::Right;
    board.textUseForPlayer->look.tint = Colour(0xaab6eau);
    board.stats = AddStatLines(info, {text, 0.2}, room);
}

// --- which slot

static void BuildEquipPopup(Node& node) {
    Device_Popup_Equip& popup = node.Add<Device_Popup_Equip>();
    Node& panel = BuildPopup(node, {9, 9}, "txt_chooseslot");
    popup.ship = Holder(panel, {0, 0.5, -0.2});
    popup.ship->SetLocalScale(1.85f);
    for (size_t slot = 0; slot < 4; ++slot) {
        DeviceCell& cell = AddDeviceCell(panel, {slot < 2 ? -2.9 : 2.9, slot % 2 ? -0.8 : 2, -0.3}, 2);
        cell.node.name = "equip_" + std::to_string(slot);
        // The popup passes this number to confirmAction, which ends in PutInto.
        cell.node.Get<ButtonEvents>()->eventClick.Add(popup, &Device_Popup_Equip::OnPressedButtonSlot, int(slot));
        cell.canAdd = true;
        popup.listEquipSlot[slot] = cell;
    }
    Node& named = Picture(panel, "ui_pill", {0, -3.4, -0.2}, {6.6, 0.96}).node;
    popup.device = AddDeviceCell(named, {-2.6, 0, -0.1}, 0.8f);
    popup.device->node.Get<Shape>()->Enable(false);
    popup.textName = Text(named, "", {-0.2, 0, -0.1}, 0.4f);
    popup.textName->side = Label::Side::Left;
    popup.textName->box = {3.6, 0.6};
    popup.textName->smallest = 0.26f;
    popup.textLevel = Text(named, "", {2.4, 0, -0.1}, 0.34f);
    popup.textLevel->look.tint = Colour(0xffdf6cu);
}

// --- the board

static void BuildDeviceCell(Node& node) { AddDeviceCell(node); }

ListFiller& AddDeviceList(const BoardFrame& frame, float top) {
    constexpr Vec2 pitch{2.05f, 2.04f};
    ScrollView& list = frame.List(top);
    // Rounding down keeps the last column inside: a room 10.36 wide holds 5 columns, one 10.2 wide
    // only 4.
    return FillList(list, BuildDeviceCell, pitch, int(frame.room.Size().x / pitch.x), {0, -0.2});
}

static void BuildBoardDevices(Node& node) {
    Board_Devices& board = node.Add<Board_Devices>();
    BoardFrame frame = BuildEdges(node, "");
    const float top = frame.room.max.y, width = std::min(frame.room.Size().x, 10.36f);
    // The frame starts with an empty title, which SetPlayerDeviceSlots writes with the ship's
    // name.
    board.textSelect = frame.title.text;
    BuildBay(node, "hangar", top - 4.24f);
    BuildShip(node, board, top - 2.24f);
    BuildChosen(node, board, top - 6.2f, width);

    const float row = top - 8.3f;
    board.filter = AddDeviceFilter(node, {0, row, -0.2}, width, 3.5f);
    // Its centre lies half its own width inside the edge: at a width of 10.36 it stands at 3.43
    // and ends at 5.18, flush with the panel above.
    ButtonEvents& fusion = Button(node, "btn_fusion", "ui_button_violet", {width / 2 - 1.75, row, -0.1}, {3.5, 1},
                                  &Board_Devices::OnPressedButtonBlackBox);
    Fit(Picture(fusion.node, "white", {-1.2, 0.05, -0.1}), "icon_fusion", 0.7f);
    Heading(fusion.node, "txt_fusion", {0.3, 0.05, -0.1}, {2.2, 0.6}, 0.36f).isLeaning = false;
    board.list = AddDeviceList(frame, row - 0.62f);

    const float middle = (frame.foot.left + frame.foot.right) / 2, rest = frame.foot.Rest();
    // Both buttons take the same place and size, which works because SetDispInfo shows at most
    // one.
    board.btnEquip = TextButton(frame.foot.node, "btn_equip", "txt_equip", "gold", {middle, 0, -0.1}, {rest, 1.44},
                                &Board_Devices::OnPressedButtonEquip);
    board.btnUnequip = TextButton(frame.foot.node, "btn_unequip", "txt_unequip", "slate", {middle, 0, -0.1}, {rest, 1.44},
                                  &Board_Devices::OnPressedButtonUnequip);
    board.popupWarning = AddNotice(node);
    board.popupAttention = AddNotice(node);
    board.popupEquip = AddPopup<Device_Popup_Equip>(node, BuildEquipPopup);
}

void AddDevicesBoards() {
    Templates::Add("Boards/Board_Devices", BuildBoardDevices);
    AddFusionBoards();
}

}  // namespace orbitfall
