/*
 * Builds the lab board from nodes, sprites, labels and buttons, and stores the parts that change
 * in Board_TechLab, AbilityPanel, Tech_Popup, Stat_Upgrade and StatLine. Places come from the free
 * room of the frame: the head and the ship hang from its top, the abilities stand on its bottom,
 * and the rows share the space between. What depends on the player starts as an empty text or a
 * white picture for those components to fill. Buttons are given the method they call and, for a
 * row or an ability, its index. In depth, a smaller z lies nearer to the viewer.
 */
#include <algorithm>

#include "engine/scene/templates.h"
#include "game/meta/hangar/lab/board_tech_lab.h"
#include "game/meta/hangar/parts/hangar_parts.h"
#include "game/ui/lists/scroll_view.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

// --- rows

Stat_Upgrade& AddStatRow(Node& under, int stat, At at, float width) {
    constexpr float height = 1.26f;
    // The whole row is the button that chooses its stat. The lock and the buying button are its
    // children, lie nearer at -0.2 and have handlers of their own.
    ButtonEvents& press = Button(under, "btn_stat_" + std::to_string(stat), "ui_row", at, {width, height},
                                 &Board_TechLab::OnSelectTechStat, stat);
    press.ratioScale = 0.98f;
    press.btnStatic = false;
    Node& node = press.node;
    Stat_Upgrade& row = node.Add<Stat_Upgrade>();
    const float left = -width / 2, right = width / 2;
    row.statIndex = stat;
    row.frame = *node.Get<Sprite>();
    row.slot = Picture(node, "ui_slot_a", {left + 0.72, 0, -0.05}, {1.04, 1.04});
    row.icon = Picture(node, "white", {left + 0.72, 0.02, -0.1});
    Fit(*row.icon, PictureOfStat(stat), 0.76f);
    // A text is placed by the middle of its box, so 1.4 + 2.6 starts the 5.2 wide box 1.4 from the
    // row's edge. If the box changes, 2.6 must stay half of it.
    row.textName = Text(node, Key("txt_techstat_label_", stat), {left + 1.4f + 2.6f, 0.26, -0.1}, 0.38f);
    row.textName->side = Label::Side::Left;
    row.textName->box = {5.2, 0.5};
    row.textName->smallest = 0.26f;
    row.points = AddPips(node, {left + 1.44, -0.3, -0.1}, 10);
    row.textLevel = Text(node, "", {left + 5.9, -0.3, -0.1}, 0.42f);
    Node& pill = Picture(node, "ui_pill", {right - 1.4, 0, -0.1}, {2.4, 0.62}).node;
    row.priceParent = pill;
    row.textPrice = Text(pill, "", {0, 0, -0.05}, 0.36f);
    row.textPrice->box = {2.2, 0.5};
    // The lock, the price pill and the buying button share the right end of the row and would
    // cover each other. Stat_Upgrade::SetInfo shows at most one of them.
    row.lock = Button(node, "btn_vip_" + std::to_string(stat), "ui_button_violet", {right - 1.56, 0, -0.2}, {2.9, 1.02},
                      &Board_TechLab::OnPressedButtonVip).node;
    Picture(*row.lock, "icon_lock", {-0.84, 0.05, -0.1}, {0.5, 0.56});
    row.textVip = Text(*row.lock, "", {0.36, 0.05, -0.1}, 0.42f);

    ButtonEvents& buy = Button(node, "btn_upgrade_" + std::to_string(stat), "ui_button_gold", {right - 1.56, 0, -0.2}, {2.9, 1.12},
                               &Board_TechLab::OnUpgradeTechStat, stat);
    row.btnUpgrade = buy.node;
    row.price = AddPrice(buy, 0.46f);
    Clips& clips = node.Add<Clips>();
    clips.isRealTime = true;
    row.anim = clips;
    // The button starts 2.4 to the right and slides back to an offset of 0, so the clip leaves it
    // where it was built. The fade is over at 0.1, halfway through the slide.
    clips.Add("Choose", 0.22f).MoveBy(buy.node, {{0, {2.4f, 0}}, {0.2f, {0, 0}, Ease::OutBack}}).Fade(buy.node, {{0, 0}, {0.1f, 1}});
    // Points and icon start enlarged and end at scale 1, so the row keeps its normal size
    // afterwards.
    clips.Add("Grow", 0.3f).Scale(row.points->node, {{0, 1.25f}, {0.3f, 1, Ease::OutBack}})
        .Scale(row.icon->node, {{0, 1.3f}, {0.3f, 1, Ease::OutBack}});
    return row;
}

// --- abilities

static void BuildAbilities(Node& node, Board_TechLab& board, float low, float width) {
    // The panel is 1.7 high and placed by its middle, so 0.85 above low makes its bottom edge lie
    // on low.
    Node& panel = Holder(node, {0, low + 0.85f, -0.6});
    AbilityPanel& abilities = panel.Add<AbilityPanel>();
    board.abilities = abilities;
    const float left = -width / 2;
    Picture(panel, "ui_panel", {0, 0}, {width, 1.7});
    Text(panel, "txt_abilities", {left + 0.3, 0.48, -0.1}, 0.32f).side = Label::Side::Left;
    abilities.textCount = Text(panel, "", {-left - 0.3, 0.48, -0.1}, 0.32f);
    abilities.textCount->side = Label::Side::Right;
    abilities.textCount->look.tint = Colour(0xffdf6cu);
    const auto cell = [](Node& under, At at, float size) {
        Sprite& slot = Picture(under, "ui_slot_c", at, {size, size});
        return AbilityPanel::Cell{slot, Picture(slot.node, "white", {0, 0, -0.05})};
    };
    // The 2 taken off leaves room for the margin and the unfold button. At a width of 10.36 the
    // pitch is 0.836, which leaves 0.056 between cells of 0.78; below a width of 9.8 they would
    // overlap.
    const float pitch = (width - 2) / 10;
    for (int i = 0; i < 10; ++i) abilities.folded[size_t(i)] = cell(panel, {left + 0.75f + pitch * float(i), -0.22, -0.1}, 0.78f);
    ButtonEvents& unfold = Button(panel, "btn_abilities", "ui_button_violet", {-left - 0.8, -0.22, -0.1}, {1, 0.88},
                                  &AbilityPanel::OnPressedButtonTip);
    abilities.btnUnfold = unfold.node;
    Icon(unfold, "icon_unfold", 0.56f);

    constexpr float height = 7;
    // The unfolded list stands on the same bottom edge as the folded panel: its middle is at (7 -
    // 1.7) / 2 = 2.65, its bottom at 2.65 - 3.5 = -0.85. So it grows only upwards, and -1.5 brings
    // it in front of the rows.
    Node& list = Holder(panel, {0, (height - 1.7f) / 2, -1.5});
    abilities.list = list;
    Cover(list, Ink.Faded(0.55f), 0.2f);
    Picture(list, "ui_panel", {0, 0}, {width, height});
    Heading(list, "txt_abilities", {0, 2.9, -0.1}, {6, 0.6}, 0.44f);
    // Folding and unfolding call the same method without an argument, so OnPressedButtonTip has to
    // find out for itself whether the list is open.
    Icon(Button(list, "btn_fold", "ui_button_slate", {-left - 0.8, 2.9, -0.1}, {1, 0.84}, &AbilityPanel::OnPressedButtonTip),
         "icon_fold", 0.56f);
    // It lies between the panel and the cells, and at 1.8 against 1.58 it shows as a rim of 0.11
    // around the chosen cell.
    abilities.abiSelected = Picture(list, "ui_chosen", {0, 0, -0.05}, {1.8, 1.8}).node;
    for (int i = 0; i < 10; ++i) {
        const At at{1.96f * float(i % 5 - 2), 1.55f - 1.86f * float(i / 5), -0.1};
        ButtonEvents& button = Button(list, "btn_ability_" + std::to_string(i), "ui_slot_c", at, {1.58, 1.58},
                                      &AbilityPanel::OnSelectTechStatAbility, i);
        abilities.unfolded[size_t(i)] = {*button.node.Get<Sprite>(), Picture(button.node, "white", {0, 0, -0.05})};
        // The player counts from 1, while the handler and the arrays count from 0.
        Text(button.node, std::to_string(i + 1), {-0.54, 0.48, -0.1}, 0.32f);
    }
    abilities.textAbiName = Text(list, "", {0, -1.85, -0.1}, 0.5f);
    abilities.textAbiName->look.tint = Colour(0xffdf6cu);
    abilities.textAbiInfo = Paragraph(list, "", {0, -2.6, -0.1}, {width - 1.6f, 1}, 0.36f);
    list.Hide();
}

// --- popups

static void BuildTechPopup(Node& node) {
    Tech_Popup& popup = node.Add<Tech_Popup>();
    Node& panel = BuildPopup(node, {9.2, 8.6}, "");
    // BuildPopup gets an empty title, and its label is fetched by the node name "header" so that
    // the popup can write it for each notice.
    popup.textHeader = *panel.Find("header")->Get<Label>();
    Sprite& slot = Picture(panel, "ui_slot_s", {0, 2.3, -0.1}, {2, 2});
    popup.iconAbility = Picture(slot.node, "white", {0, 0, -0.05});
    popup.textNotice = Text(panel, "", {0, 0.72, -0.1}, 0.5f);
    popup.textNotice->box = {8, 0.8};
    popup.textNotice->smallest = 0.3f;
    popup.textNotice->look.tint = Colour(0xffdf6cu);
    popup.textDescr = Paragraph(panel, "", {0, -0.5, -0.1}, {8, 1.6}, 0.38f);
    // This holder lets the part about the lab level be shown or hidden as one. Its condition lies
    // where the ability's icon is and its gem button where the OK button is, so the two forms of
    // the popup must not be shown together.
    Node& lab = Holder(panel, {0, 0, -0.1});
    popup.parentUpgradeTechLab = lab;
    popup.textCondition = Text(lab, "", {0, 2.3}, 0.44f);
    Clips& clips = popup.textCondition->node.Add<Clips>();
    clips.isRealTime = true;
    clips.Add("Refuse", 0.3f).Scale(popup.textCondition->node, {{0, 1.3f}, {0.3f, 1, Ease::OutBack}});
    popup.btnUpgradeGems = AddPrice(Button(lab, "btn_lab_gems", "ui_button_gold", {0, -2.9}, {5, 1.5},
                                           &Tech_Popup::OnPressedButtonConfirm));
    popup.btnOk = TextButton(panel, "btn_ok", "txt_ok", "gold", {0, -2.9, -0.1}, {4, 1.4}, &PopupPanel::OnPressedButtonExit);
}

// --- the board

static void BuildFootOfLab(Node& node, Board_TechLab& board, BoardFoot& foot) {
    board.btnBack = foot.back;
    constexpr float button = 3.26f;
    // Text and bar are placed by their middle, so half the room plus 0.1 starts them 0.1 from the
    // left of the foot, whatever its width.
    const float room = foot.Rest() - button - 0.5f, middle = foot.left + room / 2 + 0.1f;
    board.textTechLevel = Text(foot.node, "", {middle, 0.3, -0.1}, 0.36f);
    board.textTechLevel->side = Label::Side::Left;
    board.textTechLevel->box = {room, 0.5};
    board.textTechLevel->smallest = 0.26f;
    board.starProgress = AddBar(foot.node, {middle, -0.24, -0.1}, {room, 0.48}, "ui_fill_gold");
    ButtonEvents& up = Button(foot.node, "btn_lab", "ui_button_violet", {foot.right - button / 2, 0, -0.1}, {button, 1.34},
                              &Board_TechLab::OnPressedButtonUpgrageTechLab);
    board.btnTLUpgrade = up.node;
    board.textUpgrade = Caption(up, "", 0.36f);
    board.textUpgrade->box.y = 1.06f;
    board.techPopupScript = AddPopup<Tech_Popup>(node, BuildTechPopup);
    board.popupNoCoins = AddNotice(node);
}

static void BuildDemo(Node& node, Board_TechLab& board, float middle) {
    Node& demo = Holder(node, {0, middle, 2});
    board.ship = Holder(demo, {0, 0, 0.2});
    board.talentDemo = AddTalentDemo(demo, {0, Board_TechLab::talentShip, -0.1}, *board.ship, 2.5f);
    // Both marks hang under one node, so they can be switched together when the line reaches them.
    // Each glow is a child of its ring and moves with it.
    Node& lit = Holder(demo, {0, 0, -0.2});
    board.lit = lit;
    for (const size_t side : {0u, 1u}) {
        board.marks[side] = Picture(lit, "fx_ring", {0, 0}, {0.96, 0.96});
        board.marks[side]->look.tint = Colour(0x2fe0ffu);
        Sprite& glow = Picture(board.marks[side]->node, "fx_glow", {0, 0, 0.05}, {1.5, 1.5});
        glow.look.tint = Colour(0x2fe0ffu, 0.8f);
        glow.look.isLight = true;
    }
}

static StatLine& BuildStatLine(Node& node, float edge) {
    Node& place = Holder(node, {0, 0, 1});
    StatLine& line = place.Add<StatLine>();
    line.edge = edge;
    // Widest and darkest first: each further layer is thinner and 0.05 nearer, which gives a dark
    // rim, a blue line and a bright core. There must be as many entries as StatLine has lines,
    // since the loop counts by the latter.
    const std::pair<float, Colour> layers[] = {{0.13f, Ink}, {0.07f, Colour(0x2fe0ffu)}, {0.026f, Colour(0xf4ffffu)}};
    for (size_t i = 0; i < line.lines.size(); ++i) {
        line.lines[i] = Holder(place, {0, 0, -0.05 * double(i)}).Add<Line>("white", layers[i].first);
        line.lines[i]->isInWorld = false;
        line.lines[i]->look.tint = layers[i].second;
    }
    return line;
}

static void BuildBoardTechLab(Node& node) {
    Board_TechLab& board = node.Add<Board_TechLab>();
    BoardFrame frame = BuildEdges(node, "");
    frame.title.node.Hide();
    // On a wide screen the content stops at 10.36 and stays in the middle.
    const float top = frame.room.max.y, low = frame.room.min.y, width = std::min(frame.room.Size().x, 10.36f);
    const float more = std::max(top - low - 14.78f, 0.f);  // of a long screen: half of it is the bay's
    // With a room 16.78 high, more is 2, so the bay moves down by 0.9, the ship by 0.7 and the
    // first row by 1.
    BuildBay(node, "lab", top - 5.14f - 0.45f * more);

    Picture(node, "ui_slot_a", {0.68 - width / 2, top - 0.5, -0.1}, {1.24, 1.24});
    board.iconStat = Picture(node, "white", {0.68 - width / 2, top - 0.48, -0.15});
    board.textName = Heading(node, "", {1.5 - width / 2 + 3.2, top - 0.28, -0.1}, {6.4, 0.7}, 0.58f);
    board.textName->side = Label::Side::Left;
    board.textLevel = Text(node, "", {width / 2 - 0.1, top - 0.28, -0.1}, 0.42f);
    board.textLevel->side = Label::Side::Right;
    board.textLevel->look.tint = Colour(0xffdf6cu);
    board.textDescr = Paragraph(node, "", {1.5 - width / 2 + 4.2, top - 0.86, -0.1}, {8.4, 0.5}, 0.32f);
    board.textDescr->side = Label::Side::Left;
    BuildDemo(node, board, top - 3.3f - 0.35f * more);

    // Rows fill what the abilities leave.
    const float first = top - 6.2f - 0.5f * more, pitch = (first - low - 2.1f) / 4.55f;
    Node& basics = Holder(node);
    // With a room 14.78 high the pitch is (8.58 - 2.1) / 4.55, about 1.42, so rows 1.26 high keep
    // a gap of 0.16 and the last one ends about 0.4 above the abilities. The vector starts empty,
    // so each basic stat lands at its own index.
    for (int stat = 0; stat < LabRules::NumberBasics; ++stat)
        board.allStatUpgrade.push_back(AddStatRow(basics, stat, {0, first - pitch * float(stat)}, width));
    BuildAbilities(basics, board, low + 0.14f, width);
    board.lineRenderer = BuildStatLine(node, -width / 2 - 0.05f);

    Node& talents = Holder(node);
    // The list reaches from the bottom of the room to 0.7 above the middle of the first basic row,
    // which leaves the button for using a talent just clear of it.
    ScrollView& list = ScrollList(talents, {0, (first + 0.7f + low) / 2}, {width + 0.3f, first + 0.7f - low});
    // This has to follow the basic rows, because push_back after it would add them behind the new
    // empty places.
    board.allStatUpgrade.resize(size_t(Tech_Datas::NumberTechStats()));
    int place = 0;
    // The sorted order decides where a row stands, but it is stored under its stat index. The
    // third talent shown stands at -0.72 - 2.76 = -3.48, whatever its index is.
    for (const TalentSort& talent : Tech_Talent::allTalentSort())
        board.allStatUpgrade[size_t(talent.indexTalent)] = AddStatRow(*list.parentView, talent.indexTalent,
                                                                      {0, -0.72f - 1.38f * float(place++)}, width);
    list.SetContent(1.38f * float(place) + 0.2f);
    ButtonEvents& use = Button(talents, "btn_use", "ui_button_blue", {width / 2 - 1.6, first + 1.3, -0.2}, {3.1, 1.1},
                               &Board_TechLab::OnPressedButtonUseTalent);
    board.textUse = Caption(use, "", 0.34f);

    board.parentTabs = {basics, talents};
    // Tab names, pages and parentTabs must keep the same order: 0 is the basics, 1 the talents.
    board.tabs = TabBar(node, {0, top + 0.66f}, {width, 0.84f}, {"txt_tech_basic", "txt_tech_talents"});
    board.tabs->SetPages({basics, talents});
    BuildFootOfLab(node, board, frame.foot);
}

// Nothing is built here; the builder is only handed over under the board's name.
void AddTechLabBoard() { Templates::Add("Boards/Board_TechLab", BuildBoardTechLab); }

}  // namespace orbitfall
