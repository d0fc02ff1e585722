#include <algorithm>

#include "engine/scene/templates.h"
#include "game/home/stage/enter_battle.h"
#include "game/meta/hangar/parts/hangar_parts.h"
#include "game/online/leagues/board_pvp.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

static void BuildLeague(Node& node, Board_PVP& board, float middle, float zoom) {
    Node& league = Holder(node, {0, middle, 0.4});
    board.league = league;
    league.SetLocalScale(zoom);
    AddRays(league, {0, 0.9, 0.5}, 15);
    Light(league, "fx_glow", {0, 0.8, 0.4}, {11, 11}, Colour(0x4dffb0u).Faded(0.35f));
    Fit(Picture(league, "ui_pedestal_violet", {0, -2.4, 0.1}), "ui_pedestal_violet", 7.6f);
    board.parentTournamentRanks = LeagueEmblem(league, {0, 0.5, -0.1}, 1.5f);
    board.textRank = Heading(league, "", {0, -4.3, -0.1}, {9, 1}, 0.9f);
    board.textRank->isLeaning = true;
    board.slider = AddBar(league, {0, -5.15, -0.1}, {5.6, 0.52}, "ui_fill_gold");
    Fit(Picture(league, "league_star", {3, -5.12, -0.2}), "league_star", 0.9f);
    Clips& clips = league.Add<Clips>();
    clips.first = "Show";
    clips.Add("Show", 0.5f).Fade(league, {{0, 0}, {0.2f, 1}}).Scale(board.parentTournamentRanks->node, {{0, 2}, {0.25f, 1.4f, Ease::InQuad}, {0.4f, 1.5f}});
}

static void BuildRules(Node& node) {
    node.Add<Popup>();
    Node& panel = BuildPopup(node, {9.8, 10}, "txt_rules");
    Label& text = Paragraph(panel, "txt_pvp_info", {0, -0.2, -0.1}, {8.6, 8}, 0.44f);
    text.side = LineStart();
}

static void BuildBoardPvp(Node& node) {
    Board_PVP& board = node.Add<Board_PVP>();
    BoardFrame frame = BuildFrame(node, "txt_pvp_mode_0", "violet", 0.3f);
    const float top = frame.room.max.y, low = frame.room.min.y, zoom = std::clamp((top - low) / 13.4f, 0.8f, 1.3f);
    board.textHeader = *frame.title.text;
    board.sky = AddLeagueSky(node, 5.95f);
    board.textSeasonTime = Text(node, "", {0, top - 0.1f, -0.1}, 0.38f);
    BuildContest(node, board, {0, (top + low) / 2});
    BuildLeague(node, board, (top + low) / 2 + 0.6f * zoom, zoom);

    const float side = std::min(frame.room.Size().x, 10.8f) / 2 - 0.9f;
    SideButton(node, "btn_rankings", "icon_trophy", "txt_ranks", "violet", {-side, top - 1.5f, -0.2}, &Board_PVP::OnPressedButtonPVPRankings);
    board.btnRewards = SideButton(node, "btn_rewards", "icon_chest_ss", "txt_rewards", "violet", {-side, top - 3.5f, -0.2}, &Board_PVP::OnPressedButtonPVPRewards).node;
    SideButton(node, "btn_rules", "icon_info", "txt_rules", "blue", {side, top - 1.5f, -0.2}, &Board_PVP::OnPressedButtonInfo);
    SideButton(node, "btn_medals", "icon_cart", "txt_medalshop", "green", {side, top - 3.5f, -0.2}, &Board_PVP::OnPressedButtonShop);
    Node& medals = Holder(node, {side - 0.2f, top - 5.2f, -0.2});
    Picture(medals, "ui_pill", {0.1, 0}, {1.8, 0.56});
    Fit(Picture(medals, "icon_medal_pvp", {-0.62, 0, -0.1}), "icon_medal_pvp", 0.66f);
    board.textMedal = Text(medals, "", {0.3, 0, -0.1}, 0.32f);
    board.textMedal->box = {1.1, 0};
    board.textMedal->smallest = 0.2f;

    ButtonEvents& play = FootButton(frame.foot, "btn_fight", "gold", frame.foot.Rest(), &Board_PVP::OnPressedButtonPlay);
    board.entry = AddEnterBattle(node, play);
    board.entry->cost = Board_PVP::costEnergy;
    board.entry->ask = {board, &Board_PVP::Ask};
    board.entry->onEnter.Add(board, &Board_PVP::Prepare);
    board.popupGetPower = AddNotice(node);
    board.popupInfo = AddPopup<Popup>(node, BuildRules);
    board.popupRankRewards = *BuildLeagueRewards(node).Get<Popup_PVPRewards>();
    board.popupRankings = AddPvpRankings(node);
    board.popupRankings->onRewards = {board, &Board_PVP::OnPressedButtonPVPRewards};
    board.popupShop = AddMedalShop(node, MedalShopRules::PvP);
    board.popupShop->animEventCallback = {board, &Board_PVP::ShowMedals};
    board.popupSeasonRewards = BuildSeasonRewards(node);
}

void AddPvpBoard() { Templates::Add("Boards/Board_PVP", BuildBoardPvp); }

}  // namespace orbitfall
