#include "engine/scene/templates.h"
#include "game/meta/hangar/items/board_items.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

static Tab_Item& BuildItemRow(Node& node, int place, At at, Vec2 size) {
    constexpr float slot = 1.22f;
    Node& row = Picture(node, "ui_row", at, size).node;
    Tab_Item& tab = row.Add<Tab_Item>();
    tab.index = ItemRules::items[size_t(place)];
    const float left = -size.x / 2, pitch = (size.x - 2) / 5;
    Fit(Picture(row, "white", {left + 1.08, 0.2, -0.15}), DataShopPack::listItems[size_t(place)], 1.05f);
    if (tab.index > 100)
        Button(row, "btn_droid_" + std::to_string(tab.index), "ui_button_blue", {left + 1.08, 0.2, -0.1}, {1.36, 1.36},
               &Board_Items::OnPressedButtonDroid, tab.index);
    Label& name = Text(row, ItemRules::GetItemName(tab.index), {left + 1.08, -0.68, -0.1}, 0.29f);
    name.box = {1.9, 0.4};
    name.smallest = 0.2f;
    for (int stat = 0; stat < 5; ++stat) {
        const float x = left + 2.1f + pitch * (float(stat) + 0.5f);
        Tab_Item::StatCell& step = tab.steps[size_t(stat)];
        if (stat) step.link = Picture(row, "white", {x - pitch / 2, 0.2, -0.05}, {pitch - slot, 0.08});
        ButtonEvents& press = Button(row, "btn_item_" + std::to_string(tab.index) + "_" + std::to_string(stat), "ui_slot_c",
                                     {x, 0.2, -0.1}, {slot, slot}, &Board_Items::OnSelectStat, place * 5 + stat);
        Node& cell = press.node;
        step.slot = *cell.Get<Sprite>();
        step.icon = Picture(cell, "white", {0, 0.02, -0.05});
        Fit(*step.icon, "icon_item_" + std::to_string(tab.index) + "_" + std::to_string(stat), 0.94f);
        if (ItemRules::IsGraded(tab.index, stat)) {
            MarkRow& points = AddPips(row, {x, -0.68, -0.1}, 5);
            points.side = Label::Side::Centre;
            points.size = 0.2f, points.step = 0.25f;
            step.points = points;
        }
        Sprite& level = Picture(cell, "ui_pill", {0.3, 0.56, -0.15}, {0.86, 0.36});
        step.level = Text(level.node, "", {0, 0, -0.05}, 0.27f);
        step.level->look.tint = Colour(0xffdf6cu);
        Clips& clips = cell.Add<Clips>();
        clips.isRealTime = true;
        clips.Add("Grow", 0.35f).Scale(step.icon->node, {{0, 1.5f}, {0.35f, 1, Ease::OutBack}});
    }
    return tab;
}

static void BuildChosenStep(Node& node, Board_Items& board, At at, float width) {
    Node& panel = Picture(node, "ui_panel", at, {width, 2.5}).node;
    const float left = -width / 2, text = left + 2.6f, room = width - 3;
    Picture(panel, "ui_slot_a", {left + 1.32, 0, -0.1}, {1.9, 1.9});
    board.iconStatRenderer = Picture(panel, "white", {left + 1.32, 0.02, -0.15}, {1.44, 1.44});
    board.textStatName = Heading(panel, "", {text + 2.6, 0.72, -0.1}, {5.2, 0.6}, 0.5f);
    board.textStatName->side = Label::Side::Left;
    board.textStatLevel = Text(panel, "", {text + room - 1.1, 0.72, -0.1}, 0.36f);
    board.textStatLevel->look.tint = Colour(0xaab6eau);
    board.textStatInfo = Paragraph(panel, "", {text + room / 2, 0.02, -0.1}, {room, 0.8}, 0.35f);
    board.textStatInfo->side = Label::Side::Left;
    board.points = AddPips(panel, {text, -0.74, -0.1}, 5);
    board.points->step = 0.5f, board.points->size = 0.36f;
    board.textPoints = Text(panel, "", {text + 3.2, -0.74, -0.1}, 0.42f);
    board.textPoints->look.tint = Colour(0xffdf6cu);
}

static void BuildBoardItems(Node& node) {
    Board_Items& board = node.Add<Board_Items>();
    BoardFrame frame = BuildFrame(node, "txt_menu_items", "violet", 0.62f);
    const float top = frame.room.max.y, low = frame.room.min.y, width = std::min(frame.room.Size().x, 10.4f);
    Node& wallet = Button(node, "btn_wing_coins", "ui_pill", {width / 2 - 1.2, top + 0.7, -0.1}, {2.3, 0.62},
                          &Board_Items::OnPressedButtonWingCoins).node;
    Fit(Picture(wallet, "white", {-1.05, 0.02, -0.1}), "icon_wing_coin", 0.8f);
    Picture(wallet, "ui_plus", {0.96, 0, -0.1});
    board.textWingCoins = Text(wallet, "", {0.08, 0, -0.1}, 0.38f);
    board.textWingCoins->box = {1.24, 0.5};
    BuildChosenStep(node, board, {0, top - 1.25f}, width);
    board.selectObject = Picture(node, "ui_chosen", {0, 0}, {1.44, 1.44}).node;

    const float first = top - 2.65f, pitch = std::min((first - low) / 6, 3.f);
    for (int place = 0; place < 6; ++place)
        board.allTabs[size_t(place)] = BuildItemRow(node, place, {0, first - pitch * (float(place) + 0.5f)},
                                                    {width, std::min(pitch - 0.06f, 2.5f)});

    const BoardFoot& foot = frame.foot;
    const float middle = foot.Middle(), rest = foot.Rest();
    ButtonEvents& upgrade = Button(foot.node, "btn_upgrade", "ui_button_gold", {middle, 0, -0.1}, {rest, 1.44},
                                   &Board_Items::OnPressedButtonStatUpgrade);
    board.btnUpgrade = upgrade.node;
    board.price = AddPrice(upgrade);
    board.price->onMissing = {board, &Board_Items::OnMissing};
    board.popupNotice = AddNotice(node);
    Node& why = Button(foot.node, "btn_why", "ui_button_slate", {middle, 0, -0.1}, {rest, 1.34}, &Board_Items::OnPressedButtonWhy).node;
    board.textComplete = Text(why, "", {0, 0.04, -0.1}, 0.42f);
    board.textComplete->box = {rest - 0.8f, 1};
}

void AddItemsBoard() { Templates::Add("Boards/Board_Items", BuildBoardItems); }

}  // namespace orbitfall
