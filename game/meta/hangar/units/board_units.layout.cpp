/*
 * Builds the node trees of the ship board and the drone board, and hands the parts to the fields
 * that the board classes change later. Both boards go through one shared builder, which measures
 * the frame and stacks bay, numbers panel and list from the top down, then adds the abilities
 * panel, foot and popups. Each board then adds what only its kind has, placed from the switch
 * button the shared part has just made, so the shared builder must run first. Presses are bound by
 * member function here, but no game state is read or shown.
 */
#include "game/data/ships/drone_get_datas.h"
#include "game/data/ships/ship_trial.h"
#include "game/meta/hangar/units/board_units.h"
#include "game/ui/language_text.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

// --- popups

static void BuildCraftPopup(Node& node) {
    Popup_DroneCraft& popup = node.Add<Popup_DroneCraft>();
    Node& panel = BuildPopup(node, {9.8, 9.6}, "");
    // The popup is built with an empty title, so its header label is looked up and kept, to be
    // given a text later. The result is used unchecked: BuildPopup must make a child named
    // "header".
    popup.textHeader = *panel.Find("header")->Get<Label>();
    // Side 0 is the left cell and side 1 the right one, matching now and then in the popup's
    // arrays. These cells get no click handler, and their shape is switched off.
    for (const size_t side : {0u, 1u}) {
        UnitCell& cell = AddUnitCell(panel, {side ? 2.6 : -2.6, 2.7, -0.1}, 2.4);
        cell.node.Get<Shape>()->Enable(false);
        popup.slots[side] = cell;
        popup.ranks[side] = AddRankBadge(cell.node, {-1.1, 1.05, -0.3}, 0, 0.66f);
    }
    Node& arrows = Holder(panel, {0, 2.7, -0.1});
    popup.evolveEffect = arrows;
    for (int i = 0; i < 3; ++i) Fit(Picture(arrows, "icon_next", {0.6 * (i - 1), 0}), "icon_next", 0.6f);
    popup.textUpgradeHeader = Heading(panel, "", {0, 0.95, -0.1}, {8, 0.6}, 0.5f);

    // Each tuple carries the address of a popup field, so the assignment through label fills the
    // popup itself. Text is 0.1 lower than its row: the 0.7 row holds a 0.6 paragraph.
    for (const auto& [label, y, height] : {std::tuple(&popup.textMaxLvl, 0.15f, 0.7f), std::tuple(&popup.textAbility, -0.9f, 1.2f)}) {
        Node& row = Picture(panel, "ui_row", {0, y}, {9, height}).node;
        *label = Paragraph(row, "", {0, 0, -0.1}, {8.5, height - 0.1f}, 0.34f);
    }
    // This is the row behind textMaxLvl, reached as its parent. Hiding it takes the label along
    // but leaves the ability row standing, and it holds only while Paragraph puts its label
    // directly under the row.
    popup.parentGains = *popup.textMaxLvl->node.Parent();
    // Icon, bar, count and the button for more cards share this holder, so they can be hidden in
    // one go. The craft button hangs on the panel instead and is not touched by that.
    Node& cards = Holder(panel);
    popup.parentCards = cards;
    popup.iconCards = Picture(cards, "white", {-4.1, -2.05, -0.1});
    popup.progress = AddBar(cards, {-1, -2.05, -0.1}, {5.2, 0.46});
    popup.textToCraft = Paragraph(cards, "", {3.2, -2.05, -0.1}, {2.7, 0.6}, 0.3f);
    Caption(Button(cards, "btn_cards", "ui_button_blue", {-2.9, -3.55, -0.1}, {3.3, 1.5}, &Popup_DroneCraft::OnPressedButtonGetMoreCards),
            "txt_getcards", 0.36f);
    popup.btnCraft = AddPrice(Button(panel, "btn_craft", "ui_button_gold", {1.75, -3.55, -0.1}, {5.7, 1.5},
                                     &Popup_DroneCraft::OnPressedButtonCraft));

    popup.popupNoGems = AddNotice(node);

    // The offer is a plate of its own beneath the popup. The main panel is 9.6 high and ends at
    // -4.8; this one is 2.6 high around -6.3, so it starts at -5 and leaves a gap of 0.2.
    Node& offer = Holder(panel, {0, -6.3, -0.1});
    popup.parentCraftNow = offer;
    Picture(offer, "ui_panel", {0, 0}, {9.8, 2.6});
    popup.textNoCards = Text(offer, "txt_withoutspendcards", {-2.2, 0.4, -0.1}, 0.4f);
    popup.textVipPoint = Text(offer, "", {-2.2, -0.3, -0.1}, 0.32f);
    popup.textVipPoint->look.tint = Colour(0xffdf6cu);
    popup.textTimeOffer = Text(offer, "", {3.4, 1.05, -0.1}, 0.32f);
    popup.btnCraftNow = AddPrice(Button(offer, "btn_craft_now", "ui_button_green", {2.6, -0.1, -0.1}, {4, 1.5},
                                        &Popup_DroneCraft::OnPressedButtonCraftNow));
}

static void BuildSlotsPopup(Node& node) {
    Popup_Slots& popup = node.Add<Popup_Slots>();
    Node& panel = BuildPopup(node, {9, 5.4}, "txt_chooseslot");
    for (const size_t slot : {0u, 1u}) {
        UnitCell& cell = AddUnitCell(panel, {slot ? 2.2 : -2.2, 0.5, -0.1}, 2.9);
        cell.node.name = "slot_" + std::to_string(slot);
        // The slot number is bound into the handler, so it must stay the same index as in cells
        // and names. Slot 0 is on the left here.
        cell.node.Get<ButtonEvents>()->eventClick.Add(popup, &Popup_Slots::OnPressedButtonSlotSelect, int(slot));
        popup.cells[slot] = cell;
        popup.names[slot] = Heading(panel, "", {slot ? 2.2 : -2.2, -1.55, -0.1}, {3.8, 0.6}, 0.44f);
    }
    Fit(Picture(panel, "icon_swap", {0, 0.5, -0.1}), "icon_swap", 0.8f);
}

// --- who stands there, in numbers

static void BuildPanel(Node& node, Board_Units& board, float middle, float width, bool areDrones) {
    Node& panel = Holder(node, {0, middle, -0.1});
    // Everything in the panel is measured from these two edges, so it follows the width. At a
    // width of 10.36, left is -4.86, with a margin of 0.32 inside, while right is 5.18, the very
    // edge.
    const float left = 0.32f - width / 2, right = width / 2;
    Picture(panel, "ui_panel", {0, 0}, {width, 2.52});
    const auto text = [&](float x, float y, float size) -> Label& {
        Label& label = Text(panel, "", {x, y, -0.1}, size);
        label.side = Label::Side::Left;
        return label;
    };
    board.textLevel = text(left, 0.7f, 0.38f);
    // Bars are placed by their middle and left-sided texts by their start. The bar is 2.8 wide, so
    // left + 1.4 makes it begin exactly under the level text. The card bar does the same: right -
    // 3.03 less half of 1.64 is right - 3.85, where textCards starts.
    board.levelBar = AddBar(panel, {left + 1.4, 0.2, -0.1}, {2.8, 0.34}, "ui_fill_blue");
    Label& attack = text(left + 3.1f, 0.72f, 0.3f);
    attack.node.Add<LanguageText>("txt_atk");
    attack.look.tint = Colour(0xaab6eau);
    board.textPower = text(left + 3.1f, 0.22f, 0.48f);
    board.textPower->look.tint = Colour(0xffdf6cu);
    Node& cards = Holder(panel);
    const std::string_view card = areDrones ? "icon_drone_card" : "icon_ship_card";
    Fit(Picture(cards, card, {right - 4.3, 0.46, -0.1}), card, 0.7f);
    board.textCards = Text(cards, "", {right - 3.85, 0.7, -0.1}, 0.36f);
    board.textCards->side = Label::Side::Left;
    board.cardBar = AddBar(cards, {right - 3.03, 0.2, -0.1}, {1.64, 0.34});

    ButtonEvents& rank = Button(panel, "btn_rank", "ui_button_violet", {right - 1.14, 0.46, -0.1}, {1.84, 1.24},
                                &Board_Units::OnPressedButtonOpenCraftPopup);
    board.btnRank = rank.node;
    board.badges = {AddRankBadge(rank.node, {-0.46, 0.2, -0.1}, 0, 0.42f), AddRankBadge(rank.node, {0.46, 0.2, -0.1}, 0, 0.42f)};
    Sprite& rise = Picture(rank.node, "icon_next", {0, 0.2, -0.1});
    Fit(rise, "icon_next", 0.26f);
    board.iconRise = rise;
    board.textRank = Heading(rank.node, "", {0, -0.3, -0.1}, {1.56, 0.36}, 0.28f);
    board.textRank->isLeaning = false;
    board.textRank->smallest = 0.17f;

    // Drones give up the right part of this row to the experience bar. Their text ends at right -
    // 4.28, and the bar with its icon begins just after it. Ships use the whole row, with 0.32
    // free on both sides.
    const float room = areDrones ? width - 4.6f : width - 0.64f;
    board.textDesc = Paragraph(panel, "", {left + room / 2, -0.66, -0.1}, {room, 0.86}, 0.3f);
    board.textDesc->side = Label::Side::Left;
    board.textDesc->look.tint = Colour(0xc4cdf5u);
    // For ships expBar stays unset, so shared board code must check it before use.
    if (!areDrones) return;
    board.expBar = AddBar(panel, {right - 2, -0.66, -0.1}, {3.2, 0.42}, "ui_fill_gold");
    Fit(Picture(board.expBar->node, "icon_drone_exp", {-1.7, 0, -0.2}), "icon_drone_exp", 0.66f);
}

// --- what its ranks bring

static void BuildAbilities(Node& node, Board_Units& board, float top, float low, float width) {
    Node& panel = Holder(node, {0, (top + low) / 2, -0.2});
    board.abilities = panel;
    // Stretches the rows on a tall panel, but never squeezes them below the plain spacing. A
    // height of 5.6 gives 1 and a height of 7 gives 1.25. At 5.6 the cells stand at 1 and the skin
    // button at -2.25; being 1.1 high, it ends at -2.8, just on the panel's lower edge, so a lower
    // panel would let it stick out.
    const float height = top - low, spread = std::clamp(height / 5.6f, 1.f, 1.6f);
    Picture(panel, "ui_panel", {0, 0}, {width, height});
    Heading(panel, "txt_abilities", {0, height / 2 - 0.5, -0.1}, {6, 0.5}, 0.4f);
    const float cells = height / 2 - 1.8f * spread;
    for (size_t i = 0; i < board.ranksShown.size(); ++i) {
        UnitCell& cell = AddUnitCell(panel, {2 * (double(i) - 2), cells, -0.1}, 1.7f);
        cell.node.name = "btn_rank_" + std::to_string(i);
        cell.node.Get<ButtonEvents>()->eventClick.Add(board, &Board_Units::OnPressedButtonAbility, int(i));
        // The badge shows a rank, counted from LowestRank, while the click handler above gets the
        // bare step from 0 to 4. The two differ by LowestRank and must not be mixed.
        AddRankBadge(cell.node, {-0.66, 0.66, -0.3}, int(i) + UnitProgress::LowestRank, 0.46f);
        board.ranksShown[i] = cell;
    }
    board.textAbiName = Text(panel, "", {0, cells - 1.35f * spread, -0.1}, 0.42f);
    board.textAbiInfo = Paragraph(panel, "", {0, cells - 2.1f * spread, -0.1}, {width - 1.4f, 0.9}, 0.36f);
    board.btnUseSkin = TextButton(panel, "btn_use_skin", "txt_use_skin", "blue", {0, cells - 3.25f * spread, -0.1}, {4.4, 1.1},
                                  &Board_Units::OnPressedButtonUseSkin);
}

static void BuildFootOfUnits(Board_Units& board, BoardFoot& foot) {
    board.textNothing = AddFootNote(foot);
    // The number given to each handler is the index of its tag in foot, so both must change
    // together. This one fills the rest of the foot by itself; the green and the gold one are made
    // to stand side by side.
    board.foot[2].tag = AddPrice(Button(foot.node, "btn_get", "ui_button_gold", {foot.Middle(), 0, -0.1}, {foot.Rest(), 1.44},
                                        &Board_Units::OnPressedButtonFoot, 2));
    board.foot[0].tag = AddGreenPrice(foot, &Board_Units::OnPressedButtonFoot, 0);
    board.foot[1].tag = AddGoldPrice(foot, &Board_Units::OnPressedButtonFoot, 1);
    // All three tags must be set by now, since the loop goes through each of them. The clip ends
    // at scale 1, where it began, so playing it again leaves the button's size as it was.
    for (const Board_Units::FootPrice& price : board.foot) {
        Clips& clips = price.tag->node.Add<Clips>();
        clips.isRealTime = true;
        clips.Add("Point", 0.4f).Scale(price.tag->node, {{0, 1}, {0.12f, 1.08f}, {0.24f, 0.98f}, {0.4f, 1}});
    }
    Sprite& time = Picture(foot.node, "ui_tag_red", {foot.right - 1.5, 0.86, -0.3}, {2.6, 0.42});
    board.textTimeStars = Text(time.node, "", {0, 0, -0.1}, 0.3f);
}

static void BuildShipCell(Node& node) { AddUnitCell(node); }

// All drones at once, as large as they can be.
static float PitchOfDrones(int columns) { return 2 * (std::min(CameraScaler::Size() * Camera::Aspect(), 6.8f) - 0.22f) / float(columns); }
static void BuildDroneCell(Node& node, int columns) { AddUnitCell(node, {}, 0.93f * PitchOfDrones(columns)); }
static int ColumnsOfDrones(float height) {
    // Fewer columns mean larger cells, so 3 is tried before 4, and the first whose rows stay under
    // the height less 0.4 wins. Six is the last resort and is taken without measuring.
    for (const int columns : {3, 4})
        if (float(Drone_Get_Datas::CountDrones / columns) * PitchOfDrones(columns) < height - 0.4f) return columns;
    return 6;
}

// The bay is higher where the list is short.
static void BuildUnits(Node& node, Board_Units& board, bool areDrones) {
    BoardFrame frame = BuildEdges(node, "");
    frame.title.node.Hide();
    const float top = frame.room.max.y, low = frame.room.min.y, width = std::min(frame.room.Size().x, 10.36f);
    // Heights hang on each other from the top down. With a zoom of 1, a ship's platform is at top
    // - 4.68, the middle of the panel at top - 6.92 and the list's upper edge at top - 8.32. For
    // drones all three lie 1.22 lower, which shortens their list.
    const float zoom = ZoomOfBay(frame), platform = top - zoom * (areDrones ? 5.9f : 4.68f), panel = platform - zoom - 1.24f;
    Node& stand = BuildBay(node, "hangar", platform, zoom);
    Node& model = Holder(stand, {0, areDrones ? 2.4 : 0.9, -0.5});
    const float scale = areDrones ? 5.4f : 1.7f;  // ships leave room for what they fire
    model.SetLocalScale(scale);
    board.model = model;
    Clips& clips = model.Add<Clips>();
    clips.isRealTime = true;
    // The clip sets the scale outright, so it must end on the model's own scale. Ships go from
    // 1.904 back to 1.7.
    clips.Add("Grow", 0.35f).Scale(model, {{0, scale * 1.12f}, {0.35f, scale, Ease::OutBack}});
    board.range = AddFiringRange(node, model, {{-3.6f * zoom, areDrones ? platform : platform - zoom}, {3.6f * zoom, top + 1.35f}});
    board.title = AddUnitTitle(node, 6.6f);

    const float side = std::min(frame.room.Size().x / 2 - 0.82f, 5.4f);
    SideButton(node, "btn_abilities", "icon_ability_11", "txt_abilities", "violet", {-side, top - 1.3, -0.3},
               &Board_Units::OnPressedButtonTip);
    ButtonEvents& take = SideButton(node, "btn_switch", "icon_swap", "txt_used", "blue", {-side, top - 3.1, -0.3},
                                    &Board_Units::OnPressedButtonSwitch);
    board.btnSwitch = take.node;
    // SideButton gives back only the button, so icon and label are fetched by their order among
    // its children. Another child put before them would break both lines.
    board.iconSwitch = *take.node.Child(0).Get<Sprite>();
    board.textSwitch = *take.node.Child(1).Get<Label>();
    BuildPanel(node, board, panel, width, areDrones);

    const float edge = panel - 1.4f;
    ScrollView& list = frame.List(edge);
    if (areDrones) {
        const int columns = ColumnsOfDrones(edge - low);
        // The cell builder works out the same pitch from the same column count and fills 93
        // percent of it, which leaves the gaps between drones. Both must get the same number of
        // columns.
        const float pitch = PitchOfDrones(columns);
        board.list = FillList(list, Builder(BuildDroneCell, columns), {pitch, pitch + 0.08f}, columns, {0, -0.2});
    } else {
        board.list = FillList(list, BuildShipCell, {2.05f, 2.04f}, int(frame.room.Size().x / 2.05f), {0, -0.2});
    }
    // The abilities take the very area of the list, 0.1 inside it above and below.
    BuildAbilities(node, board, edge - 0.1f, low + 0.1f, width);
    BuildFootOfUnits(board, frame.foot);
    board.popupCraft = AddPopup<Popup_DroneCraft>(node, BuildCraftPopup);
    board.popupSlots = AddPopup<Popup_Slots>(node, BuildSlotsPopup);
    board.popupNotice = AddNotice(node);
    node.Add<CheckTrial>();
}

static void BuildBoardPlayers(Node& node) {
    Board_Players& board = node.Add<Board_Players>();
    BuildUnits(node, board, false);
    // The column starts 2.66 above the switch button, which BuildUnits has set. Four cells at
    // steps of 1.18 reach 3.54 below the first, and the info button follows at 4.6.
    const float side = std::min(CameraScaler::Size() * Camera::Aspect() - 0.8f, 5.4f), first = board.btnSwitch->LocalPosition().y + 2.66f;
    for (size_t slot = 0; slot < board.listCellDevices.size(); ++slot) {
        DeviceCell& cell = AddDeviceCell(node, {side, first - 1.18 * double(slot), -0.3}, 1.06f);
        cell.node.name = "device_" + std::to_string(slot);
        cell.node.Get<ButtonEvents>()->eventClick.Add(board, &Board_Players::OnPressedButtonDeviceSlot, int(slot));
        board.listCellDevices[slot] = cell;
    }
    IconButton(node, "btn_devices_sum", "icon_info", "slate", {side, first - 4.6, -0.3}, {1.06, 0.78},
               &Board_Players::OnPressedButtonDeviceInfo);
    board.popupInfoDevices = AddInfoDevices(node);
}

// The ship between its left and its right drone: who flies where.
static void BuildBoardDrones(Node& node) {
    Board_Drones& board = node.Add<Board_Drones>();
    BuildUnits(node, board, true);
    const float side = std::min(CameraScaler::Size() * Camera::Aspect() - 1, 5.2f), middle = board.btnSwitch->LocalPosition().y + 0.4f;
    Node& wing = Holder(node, {side, middle, -0.3});
    Picture(wing, "ui_panel", {0, 0, 0.1}, {1.8, 5});
    board.ship = Holder(wing);
    board.ship->SetLocalScale(0.8f);
    // Slot 0 is the upper cell and slot 1 the lower, with the ship's holder at the middle between
    // them. In the slots popup the same two stand left and right.
    for (const size_t slot : {0u, 1u}) {
        UnitCell& cell = AddUnitCell(wing, {0, slot ? -1.6 : 1.6}, 1.36f);
        cell.node.Get<Shape>()->Enable(false);
        board.flying[slot] = cell;
    }
}

void AddUnitBoards() {
    Templates::Add("Boards/Board_Players", BuildBoardPlayers);
    Templates::Add("Boards/Board_Drones", BuildBoardDrones);
}

}  // namespace orbitfall
