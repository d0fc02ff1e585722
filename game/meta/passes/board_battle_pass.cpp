/*
 * Shows the kill pass: the current and next level, the kills still needed, the membership prize
 * and the reward tracks. Shown lets the common board do its part first and may then open the
 * purchase offer by itself. Refresh redraws the header from killPass, and collecting the
 * membership prize hands Refresh on to the reward screen. The builder at the end creates the node
 * tree and fills the fields that Refresh writes to.
 */
#include "game/meta/passes/board_battle_pass.h"

#include <algorithm>

#include "engine/scene/templates.h"
#include "game/data/offers/unasked.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/ui/offers/reward_cover.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/screen/safe_area.h"
#include "game/ui/screen/title.h"
#include "game/ui/screen/ui_object_anchors.h"

namespace orbitfall {

// The VIP track is offered unasked now and then.
void Board_BattlePass::Shown() {
    PassBoard::Shown();
    // IsDue is asked last, so it is consulted only when the VIP track is still locked and the
    // day's count is below mostPromos.
    if (killPass.IsVipUnlocked() || KillPass::DailyShowPromoIAP >= KillPass::mostPromos || !Unasked::IsDue()) return;
    KillPass::DailyShowPromoIAP += 1;
    OnPressedButtonOffer();
}

void Board_BattlePass::Refresh() {
    PassBoard::Refresh();
    // Levels count from 0 here and from 1 on the screen, so level 4 shows as 5 with 6 as the next.
    // At the last level next stays equal to level, and that equality selects the text for the
    // highest level below.
    const int level = killPass.Level(), next = std::min(level + 1, killPass.levels - 1);
    const int kills = killPass.Progress(), needed = killPass.Needed(next);
    textLvMax->SetText(std::to_string(level + 1));
    textNext->SetText(std::to_string(next + 1));
    // The kills are capped at the need, so the text can't go past a full count such as 500/500.
    process->text->SetText(Format("{0}/{1}", Resource_Bar::GetLongNumber(std::min(kills, needed)), Resource_Bar::GetLongNumber(needed)));
    textKills->SetText(level == next ? Say("txt_battlepass_maxlvreached") : Say("txt_battlepass_killmore", needed - kills));
    textKills->node.Show(killPass.IsSeasonOpen());
    parentFreePremium->Show(!KillPass::HadMembership());
    btnGetFreePremium->Show(killPass.HasMembership());
}

void Board_BattlePass::OnPressedButtonGetPremiumFree() {
    // TakeMembership returns nothing when there is nothing to hand out, and the press then has no
    // effect.
    if (const std::optional<Granted> granted = killPass.TakeMembership()) ShowRewards(node, *granted, {*this, &Board_BattlePass::Refresh});
}

// --- how it looks

static void BuildBoardBattlePass(Node& node) {
    Board_BattlePass& board = node.Add<Board_BattlePass>();
    node.layer = InterfaceLayer;
    BuildVista(node, 6);
    Picture(node, "white", {0, 0, 5.5}, {40, 40}).look.tint = Colour(0x2a0c3cu, 0.7f);
    BoardFoot foot = BuildFoot(node);
    constexpr float header = 4.36f;
    const float top = SafeArea::top();

    Node& head = Holder(node, {0, top, -1});
    // The picture is 2 units taller than the header and moved up by 1, so its lower edge lies at
    // -4.36 and its upper edge 2 units above the safe area.
    Picture(head, "ui_top", {0, 1 - header / 2, 0.1}, {15, header + 2});
    Fit(Picture(head, "icon_elite", {-4.04, -1.9, -0.1}), "icon_elite", 2.1f);
    TitleRibbon(head, "txt_killpass", {0, -0.74, -0.1}, 6, "red");
    constexpr float middle = 0.8f;
    board.textTimeReset = Text(head, "", {middle, -1.6, -0.1}, 0.33f);
    board.textTimeReset->box = {7, 0.5};
    board.textTimeReset->smallest = 0.2f;
    board.process = AddBar(head, {middle, -2.34, -0.1}, {5, 0.6}, "ui_fill_red");
    const auto stop = [&](std::string_view picture, float x) -> Label& {
        Node& sign = Picture(head, picture, {x, -2.34, -0.3}).node;
        return Text(sign, "", {0, 0.02, -0.1}, 0.44f);
    };
    board.textLvMax = stop("ui_stop_on", middle - 2.7f);
    board.textNext = stop("ui_stop", middle + 2.7f);
    board.textKills = Text(head, "", {middle, -3.14, -0.1}, 0.31f);
    board.textKills->box = {7, 0.5};
    board.textKills->smallest = 0.2f;
    IconButton(head, "btn_info", "icon_info", "slate", {4.68, -2.34, -0.1}, {1, 0.96}, &Board_BattlePass::OnPressedButtonOpenInfo);
    Node& prize = Holder(head, {0, -3.74, -0.1});
    Fit(Picture(prize, "icon_premium", {-4.04, 0}), "icon_premium", 0.8f);
    Label& promise = Text(prize, "txt_killpass_premium", {-0.3, 0}, 0.35f);
    promise.box = {6.3, 0.5};
    promise.smallest = 0.2f;
    promise.look.tint = Colour(0xffdf6cu);
    board.parentFreePremium = prize;
    board.btnGetFreePremium = TextButton(head, "btn_membership", "txt_collect", "gold", {4.1, -3.7, -0.2}, {2.2, 0.9},
                                         &Board_BattlePass::OnPressedButtonGetPremiumFree);

    // The tracks get the room between the foot and the header, so a change to either height moves
    // them along.
    board.tracks = BuildPassTracks(node, killPass, {{-5.4f, SafeArea::bot() + BoardFoot::Height}, {5.4f, top - header}});
    board.BuildOffer(foot);
}

void AddBattlePassBoard() { Templates::Add("Boards/Board_BattlePass", BuildBoardBattlePass); }

}  // namespace orbitfall
