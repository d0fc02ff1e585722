/*
 * Builds the nodes of the two popups for the leagues' rewards and hands the parts that change to
 * the fields of their components. Texts and states are filled in later by ShowRow, Refresh,
 * ShowLeague and ShowPlace, so both popups start hidden. The list takes BuildLevel to make its
 * rows and ShowRow to fill them; whatever ShowRow touches has to be set in BuildLevel.
 */
#include "game/online/leagues/popup_pvp_rewards.h"
#include "game/ui/rewards/confetti.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/screen/title.h"

namespace orbitfall {

static void BuildLevel(Node& node) {
    PVP_TabReward& row = node.Add<PVP_TabReward>();
    row.ground = Picture(node, "ui_row", {0, 0}, {10.3, 1.8});
    row.parentRanks = LeagueEmblem(node, {-4.16, 0.02, -0.1}, 0.48f);
    row.textRank = Heading(node, "", {-1.1, 0.42, -0.1}, {4.2, 0.6}, 0.42f);
    row.textRank->side = Label::Side::Left;
    // Puts an icon at x and its number 1.24 to the right: medals at -2.8 and -1.56, gems at -0.3
    // and 0.94.
    const auto amount = [&](Node& under, std::string_view icon, double x) -> Label& {
        Fit(Picture(under, icon, {x, -0.36, -0.1}), icon, 0.74f);
        Label& text = Text(under, "", {x + 1.24, -0.36, -0.1}, 0.48f);
        text.side = Label::Side::Left;
        text.box = {1.6, 0};
        return text;
    };
    row.textMedals = amount(node, "icon_medal_pvp", -2.8);
    // Icon and number share a holder, so ShowRow hides both at once for a level without gems.
    row.gems = Holder(node);
    row.textGems = amount(*row.gems, "icon_gem", -0.3);
    // Button, lock and mark share the row's right end, and ShowRow decides which is seen. The
    // button is given no action of its own: presses arrive through the list's onPressed.
    row.btnCollect = TextButton(node, "btn_collect", "txt_collect", "gold", {3.5, 0, -0.1}, {2.7, 1.24});
    Sprite& lock = Picture(node, "icon_lock", {3.7, 0, -0.1});
    Fit(lock, "icon_lock", 0.86f);
    row.lock = lock.node;
    row.taken = Picture(node, "mark_taken", {3.7, 0, -0.1}, {0.9, 0.9}).node;
}

Node& BuildLeagueRewards(Node& board) {
    return board.MakeHidden([](Node& node) {
        Popup_PVPRewards& popup = node.Add<Popup_PVPRewards>();
        BoardFrame frame = BuildFullPopup(node, "txt_pvp_rewards", "violet", 0.6f);
        const float top = frame.room.max.y;
        Text(node, "txt_pvp_rewards_desc", {0, top - 0.16f, -0.1}, 0.36f).box = {10, 0.6};
        // Rows take 1.94 each and their picture is 1.8 high, which leaves 0.14 between them.
        ListFiller& list = FillList(frame.List(top - 0.7f), BuildLevel, {10.3, 1.94});
        popup.list = list;
        list.fill = {popup, &Popup_PVPRewards::ShowRow};
        list.onPressed = {popup, &Popup_PVPRewards::OnPressedRow};
        Node& medals = Holder(frame.foot.node, {frame.foot.right - 1.7f, 0, -0.1});
        Picture(medals, "ui_pill", {0, 0}, {3.3, 0.84});
        Fit(Picture(medals, "icon_medal_pvp", {-1.4, 0, -0.1}), "icon_medal_pvp", 0.94f);
        popup.textMedal = Text(medals, "", {0.2, 0, -0.1}, 0.52f);
    });
}

static void BuildSeasonOver(Node& node) {
    Popup_SeasonRewards& popup = node.Add<Popup_SeasonRewards>();
    BuildVista(node, 6);
    popup.sky = AddLeagueSky(node, 5.95f);
    Cover(node, Colour(0x0d0b2cu, 0.3f), 1);
    AddRays(node, {0, 2.6, 0.5}, 17);
    Confetti(node, {0, 5, 0.3});
    Picture(node, "result_sum", {0, 7, -0.1});
    popup.textHeader = Heading(node, "", {0, 7, -0.2}, {6.6, 1.2}, 0.8f);
    popup.textHeader->isLeaning = true;
    // The standing and the wreath lie at the same spot, so only one may be shown at a time.
    Node& standing = Holder(node, {0, 2.5});
    popup.standing = standing;
    Fit(Picture(standing, "ui_pedestal_violet", {0, -2.5, 0.1}), "ui_pedestal_violet", 6.4f);
    popup.emblem = LeagueEmblem(standing, {0, 0, -0.1}, 1.4f);
    popup.textRank = Heading(standing, "", {0, -4, -0.1}, {8, 0.9}, 0.7f);
    Node& wreath = Holder(node, {0, 2.5});
    popup.wreath = wreath;
    Fit(Picture(wreath, "ui_wreath", {0, 0}), "ui_wreath", 6.4f);
    Fit(Picture(wreath, "ui_stop_on", {0, 0, -0.1}), "ui_stop_on", 3.4f);
    popup.textPlace = Text(wreath, "", {0, 0, -0.2}, 1.6f);
    popup.textPlace->box = {2.4, 0};
    popup.textPlace->smallest = 0.6f;
    popup.textInfo = Paragraph(node, "", {0, -2.4, -0.1}, {9, 1}, 0.42f);
    popup.rewards = AddRewardRow(node, {0, -4.5, -0.1}, 10, 2.69f, true);
    // The button is the popup's btnExit as well; OnClaim plays the closing and books nothing.
    popup.btnExit = TextButton(node, "btn_collect", "txt_collect", "gold", {0, -7.6, -0.1}, {7, 1.7}, &Popup_SeasonRewards::OnClaim);
    AddPopupClips(node, standing);
}

Popup_SeasonRewards& BuildSeasonRewards(Node& board) { return *board.MakeHidden(BuildSeasonOver, {0, 0, -20}).Get<Popup_SeasonRewards>(); }

}  // namespace orbitfall
