/*
 * Runs the points pass board, which has a tab of reward levels and a tab of missions. Mission rows
 * find this board above them and pass their slot to OnClaim, OnGo or OnChange; these act through
 * PassMissions, and a successful claim or change ends in a Refresh. The mission list is one flat
 * sequence of headings and slots made by MissionLines, and the row count, the row heights and the
 * filling of cells all rely on it. CheckShipReward runs when the board is shown and after each
 * successful claim, as either may be the moment the final prize is due.
 */
#include "game/meta/passes/board_battle_pass_pro.h"

#include <algorithm>

#include "engine/draw/text_language.h"
#include "engine/scene/templates.h"
#include "game/data/ships/unit_rules.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/board_id.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/meta/hangar/feast/popup_new_player.h"
#include "game/ui/offers/reward_cover.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/screen/home_figures.h"
#include "game/ui/screen/safe_area.h"
#include "game/ui/screen/title.h"
#include "game/ui/widgets/living_text.h"
#include "game/ui/widgets/marks.h"
#include "game/ui/widgets/toast.h"

namespace orbitfall {

// --- the list of missions: their rows, and a heading over each group

struct MissionLine {
    int slot;                  // -1: a heading
    // The key of the heading's text; empty on a mission's line.
    std::string_view heading;
};
// Puts a heading in front of slot 0, WeekSlot and PurchaseSlot, so a group gets its heading only
// if AllSlots contains that first slot. A place in the list is an index into this result: with
// slot 0 first, place 0 is the daily heading and place 1 is slot 0.
static std::vector<MissionLine> MissionLines() {
    std::vector<MissionLine> lines;
    for (const int slot : PassMissions::AllSlots()) {
        if (slot == 0) lines.push_back({-1, "txt_missions_daily"});
        if (slot == PassMissions::WeekSlot) lines.push_back({-1, "txt_missions_week"});
        if (slot == PassMissions::PurchaseSlot) lines.push_back({-1, "txt_missions_season"});
        lines.push_back({slot, {}});
    }
    return lines;
}
// Has to follow the same lines as ShowRow, or cells would get the height of the other kind. A
// mission takes 1.78 + 0.12 = 1.9 units.
static float LengthOfLine(int place) { return MissionLines()[size_t(place)].slot < 0 ? 0.82f : missionSize.y + 0.12f; }

// A cell can be either.
class MissionCell : public Component {
public:
    Own<Node> row, heading;
    Own<Label> name, time;
};

static void BuildMissionCell(Node& node) {
    MissionCell& cell = node.Add<MissionCell>();
    cell.row = node.Make(BuildMissionRow);
    Node& heading = Holder(node);
    cell.heading = heading;
    cell.time = SectionHeading(heading, "", {0, 0}, missionSize.x);
    // SectionHeading returns only its time label, so the name is looked up under its first child;
    // this relies on the order in which the heading is built.
    cell.name = *heading.Child(0).GetBelow<Label>();
}

// Fills a cell for one place of the list. The cell holds both a mission row and a heading, so each
// call sets the visibility of both before it fills the one in use.
void Board_BattlePassPro::ShowRow(Node& node, int place) {
    const auto [slot, heading] = MissionLines()[size_t(place)];
    const MissionCell& cell = *node.Get<MissionCell>();
    cell.row->Show(slot >= 0);
    cell.heading->Show(slot < 0);
    if (slot >= 0) {
        const std::vector<int> slots = PassMissions::AllSlots();
        // Only the first ready slot in list order is marked as next: if slots 2 and 5 are ready, 2
        // is marked. The test against end() has to come before the iterator is read.
        const auto next = std::ranges::find_if(slots, &PassMissions::IsReady);
        return cell.row->Get<Tab_BattlePassMission>()->Show(slot, next != slots.end() && *next == slot);
    }
    cell.name->SetText(UpperCase(Say(heading)));
    // The cell may still run the countdown of another heading. The season heading starts none of
    // its own, so without this stop it could go on showing the old time.
    StopCountDown(*cell.time);
    cell.time->SetText("");
    if (heading == "txt_missions_daily") CountDown(*cell.time, &MyLibrary::GetDailyTimeSpanToReset, {*this, &Board_BattlePassPro::Refresh});
    if (heading == "txt_missions_week") CountDown(*cell.time, &PassMissions::SecondsToNewWeek, {*this, &Board_BattlePassPro::CheckWeek});
}

// --- the board

void Board_BattlePassPro::Created() {
    PassBoard::Created();
    Listen<EventID::NewDay>(*this, &Board_BattlePassPro::OnNewDay);
    tabs->onTabIndexOpen = {*this, &Board_BattlePassPro::OnTab};
    TellSeason(*textRest);
}

void Board_BattlePassPro::Shown() {
    // The week is checked before the tab opens, so the list is filled with missions that belong to
    // the current week. The ship prize comes last, so that its popup opens over a finished board.
    CheckWeek();
    tabs->OpenTabIndex(currentTab);
    PassBoard::Shown();
    CheckShipReward();
}

void Board_BattlePassPro::CheckWeek() {
    PassMissions::CheckWeek();
    Refresh();
}

void Board_BattlePassPro::Refresh() {
    PassBoard::Refresh();
    // A need of zero means there is no further level, and the bar then shows the text for the
    // highest level.
    const auto [done, needed] = pointsPass.ToNextLevel();
    // The cap matters because Level can reach the number of levels: with 30 levels, 29 and 30 both
    // show as 30.
    textBPLevel->SetText(std::to_string(std::min(pointsPass.Level() + 1, pointsPass.levels)));
    process->text->SetText(needed ? Format("{0}/{1}", done, needed) : Say("txt_battlepass_maxlvreached"));
    // Found by the name that BuildPrize gives it, so the two strings have to stay the same.
    parentShipPack->Find("promise")->Show(pointsPass.PrizeState() == PointsPass::Prize::Waiting);
    // Between seasons the list is emptied rather than hidden, and textRest takes its place.
    missionRows->SetCount(pointsPass.IsSeasonOpen() ? int(MissionLines().size()) : 0);
    textRest->node.Show(!pointsPass.IsSeasonOpen());
    tabs->SetFocus(0, pointsPass.HasReward());
    tabs->SetFocus(1, PassMissions::IsHasMissionDone());
}

void Board_BattlePassPro::OnNewDay() {
    if (popupNotice->node.IsShown()) popupNotice->Dismiss();  // it may ask about a mission of yesterday
    Refresh();
}

void Board_BattlePassPro::OnTab(int tab) {
    currentTab = tab;
    tracks->node.Show(tab == 0);
    missions->Show(tab == 1);
    // The mission list starts from its beginning each time its tab is opened.
    if (tab == 1) missionRows->list->SetPosition({});
}

// An arrow leads back to the player's level.
void Board_BattlePassPro::Frame() {
    // The list runs from the highest level down to the lowest. With 30 levels, level 0 is at place
    // 29 and level 29 at place 0; a level of 30 is clamped to 29 and also gives place 0. The arrow
    // shows when that place has no cell at the moment.
    const int place = pointsPass.levels - 1 - std::clamp(pointsPass.Level(), 0, pointsPass.levels - 1);
    btnFocus->Show(currentTab == 0 && !tracks->levels->CellOf(place));
}

void Board_BattlePassPro::OnPressedButtonBack() {
    // Going back selects the levels tab again, whereas the way to the shop in OnGo leaves
    // currentTab as it is.
    currentTab = 0;
    PassBoard::OnPressedButtonBack();
}

void Board_BattlePassPro::CheckShipReward() {
    const PointsPass::Prize prize = pointsPass.TakePrize();
    // While the prize is still waiting nothing is shown. After that, Ship opens the new unit's
    // popup, and any other result shows the notice about the trade bonus, whose amounts are
    // written out in the text and have to be kept equal to what is granted.
    if (prize == PointsPass::Prize::Waiting) return;
    Refresh();
    if (prize == PointsPass::Prize::Ship) return ShowNewUnit(node, PointsPass::idShipReward);
    const std::string ship = Format("<color=green>{0}</color>", UpperCase(UnitRules::GetName(PointsPass::idShipReward)));
    popupNotice->SetPopup(Say("txt_bp_header_reward"), Say("txt_bp_trade_bonus", ship)
                          + "\n<size=7><sprite=1> 1,000  <sprite=0> 100,000</size>");
}

// --- missions

void Board_BattlePassPro::OnClaim(int slot) {
    // Claim can raise the level, so the old one has to be read first for the comparison below.
    const int before = pointsPass.Level();
    if (!PassMissions::Claim(slot)) return;
    AudioManager::PlayOneShot(AllClipName::Sfx_CollectPower);
    const int level = pointsPass.Level();
    Refresh();
    if (level > before)
        DropMessage(Say("txt_levelup"), Format("{0} {1}", Say("txt_level"), std::min(level + 1, pointsPass.levels)));
    CheckShipReward();
}

void Board_BattlePassPro::OnGo(int slot) {
    // Every mission except the purchase one is played outside this board, so its button simply
    // goes back.
    if (slot != PassMissions::PurchaseSlot) return OnPressedButtonBack();
    // The way back and the tab are set before the event is posted, so the shop finds them when it
    // opens.
    ShopWay::backBoard = BoardID::BoardBattlePass2;
    ShopWay::tab = ShopTab::Gems;
    Post<EventID::OpenBoard>({BoardID::BoardShopBig, LoadBoardMode::Single});
}

void Board_BattlePassPro::OnChange(int slot) {
    // The notice calls ChangeMission without an argument, so the slot is kept here until the
    // player confirms.
    asked = slot;
    const std::string price = Format("\n<size=8><sprite=1> {0}</size>", PassMissions::GetCostChange(slot));
    popupNotice->SetPopup(PassMissions::Name(slot), Say("txt_bp_change_desc") + price,
                          {*this, &Board_BattlePassPro::ChangeMission});
}

void Board_BattlePassPro::ChangeMission() {
    // Only Done leaves the switch and reaches Refresh; the two refusals return with their own
    // message.
    switch (PassMissions::ResetMission(asked)) {
        case PassMissions::Change::TooFewGems: return popupNotice->NoGems();
        case PassMissions::Change::SameTarget: return Toast(Say("txt_resuft_change_failled"), Colour(0xff7a6au));
        case PassMissions::Change::Done: Toast(Say("txt_resuft_change_successed"), Colour(0x86f2b4u));
    }
    Refresh();
}

// --- how it looks

// The ship stands over the last level.
static Node& BuildPrize(Board_BattlePassPro& board, float height) {
    // The prize hangs in the scrolled content of the levels, so it moves with them, and the tracks
    // have to exist before this is called. A height of 5.6 puts its centre at -0.9 - 2.8 = -3.7.
    Node& prize = Holder(*board.tracks->levels->list->parentView, {0, -0.9f - height / 2});
    AddRays(prize, {0, 0.6, 0.1}, 8);
    Picture(prize, "ui_pedestal_violet", {0, -1.5, 0}, {5.6, 1.8});
    Node& ship = Holder(prize, {0, 0.5, -0.1});
    ShowHomeUnit(ship, PointsPass::idShipReward, 1);
    ship.SetLocalScale(1.9f);
    Node& promise = Picture(prize, "ui_pill", {0, -2.3, -0.2}, {7.8, 0.66}).node;
    promise.name = "promise";
    Label& words = Text(promise, "txt_pointspass_ship", {0, 0, -0.1}, 0.34f);
    words.box = {7.4, 0.5};
    words.smallest = 0.26f;
    return prize;
}

static void BuildBoardPointsPass(Node& node) {
    Board_BattlePassPro& board = node.Add<Board_BattlePassPro>();
    node.layer = InterfaceLayer;
    BuildVista(node, 6);
    Picture(node, "white", {0, 0, 5.5}, {40, 40}).look.tint = Colour(0x0d0b2cu, 0.6f);
    BoardFoot foot = BuildFoot(node);
    constexpr float header = 2.2f, tabs = 0.86f;
    const float top = SafeArea::top(), low = SafeArea::bot() + BoardFoot::Height;

    Node& head = Holder(node, {0, top, -1});
    Picture(head, "ui_top", {0, 1 - header / 2, 0.1}, {15, header + 2});
    Node& stop = Picture(head, "ui_stop_on", {-4.24, -1.14, -0.1}, {1.7, 1.6}).node;
    board.textBPLevel = Text(stop, "", {0, 0.02, -0.1}, 0.6f);
    constexpr float middle = 0.2f;
    Heading(head, "txt_pointspass", {middle, -0.54, -0.1}, {6.4, 0.7}, 0.56f).look.tint = Colour(0xffdf6cu);
    board.process = AddBar(head, {middle, -1.26, -0.1}, {5.6, 0.52}, "ui_fill_gold");
    board.textTimeReset = Text(head, "", {middle, -1.82, -0.1}, 0.32f);
    board.textTimeReset->box = {6.4, 0.5};
    board.textTimeReset->smallest = 0.2f;
    IconButton(head, "btn_info", "icon_info", "slate", {4.56, -1.14, -0.1}, {1, 0.96}, &Board_BattlePassPro::OnPressedButtonOpenInfo);
    board.tabs = TabBar(node, {0, top - header - 0.12f - tabs / 2, -1}, {10.4f, tabs}, {"txt_pointspass", "txt_missions"});

    // The room ends 3.26 units below the safe top: 2.2 for the header, 0.86 for the tabs and 0.2
    // of gap. Both tabs share it, and OnTab shows one at a time.
    const Box room{{-5.4f, low}, {5.4f, top - header - tabs - 0.2f}};
    constexpr float prize = 5.6f;
    // The same prize height goes to the tracks and to BuildPrize, so the two stay in step when it
    // changes.
    board.tracks = BuildPassTracks(node, pointsPass, room, true, prize);
    board.parentShipPack = BuildPrize(board, prize);
    board.btnFocus = IconButton(node, "btn_my_level", "icon_locate", "blue", {4.6, low + 1.2f, -2}, {1.04, 1.04},
                                &Board_BattlePassPro::OnPressedButtonFocus);

    Node& missions = Holder(node);
    board.missions = missions;
    Picture(missions, "white", {0, room.Centre().y, 0.5}, {15, room.Size().y}).look.tint = Colour(0x141236u, 0.55f);
    ScrollView& list = ScrollList(missions, room.Centre(), {15, room.Size().y});
    board.missionRows = FillList(list, BuildMissionCell, missionSize, 1, {0, -0.14f});
    // Headings are lower than missions, so the list asks for each line's length instead of using
    // one height for all.
    board.missionRows->lengthOf = &LengthOfLine;
    board.missionRows->fill = {board, &Board_BattlePassPro::ShowRow};
    board.textRest = Text(missions, "", {0, room.Centre().y, -0.1}, 0.5f);
    board.textRest->box = {9.6f, 0.8f};

    board.BuildOffer(foot);
    board.popupNotice = AddNotice(node);
}

void AddPointsPassBoard() { Templates::Add("Boards/Board_BattlePassPro", BuildBoardPointsPass); }

}  // namespace orbitfall
