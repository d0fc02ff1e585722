#include "game/battle/match/pvp_endgame.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/popup_notices.h"
#include "game/ui/rewards/confetti.h"
#include "game/ui/screen/camera_scaler.h"
#include "game/ui/widgets/waiting.h"

namespace orbitfall {

static PVPSummaryItem& BuildRow(Node& page, int place) {
    Node& node = Holder(page, {0, -0.34 - 1.02 * place, -0.1});
    PVPSummaryItem& row = node.Add<PVPSummaryItem>();
    row.bgRens = Picture(node, "ui_row", {0, 0}, {10.3, 1});
    row.boxRankNumRen = Picture(node, "place_1", {-4.55, 0, -0.05}, {0.98, 0.76});
    row.textRankNum = Text(node, "", {-4.55, 0.01, -0.1}, 0.4f);
    row.avatarRen = Picture(node, "avatar_0", {-3.45, 0, -0.05}, {0.84, 0.84});
    const auto text = [&](double x, float width, float size, Label::Side side) -> Label& {
        Label& label = Text(node, "", {x, 0, -0.05}, size);
        label.side = side;
        label.box = {width, 0};
        label.smallest = size * 0.6f;
        return label;
    };
    row.textName = text(-1.5, 2.7, 0.4f, Label::Side::Left);
    row.textScore = text(0.95, 1.9, 0.42f, Label::Side::Right);
    Picture(node, "league_star", {2.42, 0, -0.05}, {0.5, 0.5});
    row.textPoints = text(3.2, 0.86, 0.38f, Label::Side::Left);
    Picture(node, "icon_medal_pvp", {3.98, 0, -0.05}, {0.5, 0.56});
    row.textMedals = text(4.72, 0.86, 0.38f, Label::Side::Left);
    return row;
}

PVP_Endgame& BuildMatchResults(Node& board) {
    Node& page = Holder(board, {0, (CameraScaler::Size() - 9.6f) * 0.3f, 1});
    PVP_Endgame& results = page.Add<PVP_Endgame>();
    results.sky = AddLeagueSky(board, 29.95f);
    Sprite& glow = Picture(page, "fx_glow", {0, 4.6, 0.4}, {15, 12});
    glow.look.isLight = true;
    glow.look.tint = Gold.Faded(0.36f);
    results.parentWon = glow.node;
    Confetti(glow.node, {0, 5.4, 0.1});
    results.ribbon = Picture(page, "result_win", {0, 8.24});
    results.textHeader = Heading(page, "", {0, 8.24, -0.1}, {6.6, 1.2}, 1);
    results.textHeader->isLeaning = true;
    results.emblem = LeagueEmblem(page, {0, 4.1, -0.1}, 1.15f);
    results.textRank = Heading(page, "", {0, 1.42, -0.1}, {8, 0.8}, 0.7f);
    results.textRank->isLeaning = true;
    results.slider = AddBar(page, {0, 0.6, -0.1}, {5.8, 0.5}, "ui_fill_gold");
    Picture(page, "league_star", {3.1, 0.62, -0.2}, {0.8, 0.8});
    results.textPoints = Text(page, "", {-3.5, 0.6, -0.1}, 0.46f);
    for (int place = 0; place < LeagueMatch::players; ++place) results.tournamentRankItems[size_t(place)] = BuildRow(page, place);

    results.popupReachPoints = AddNotice(board);
    results.loot = Holder(page, {0, -6.32, -0.1}).Add<AlignCenter>();
    results.loot->distance = 2;

    Node& loading = Holder(board, {0, -7.66, 1});
    results.loading = loading;
    AddWaiting(loading, {0, 0.4});
    Text(loading, "txt_result_saving", {0, -0.5}, 0.38f);
    Clips& entrance = page.Add<Clips>();
    entrance.isRealTime = true;
    entrance.first = "Show";
    Clip& show = entrance.Add("Show", 1);
    for (int place = 0; place < LeagueMatch::players; ++place) {
        Node& row = results.tournamentRankItems[size_t(place)]->node;
        const float from = 0.2f + 0.08f * float(place);
        show.Fade(row, {{0, 0}, {from, 0}, {from + 0.2f, 1}}).MoveBy(row, {{0, {0, -1.2f}}, {from, {0, -1.2f}}, {from + 0.25f, {0, 0}, Ease::OutQuad}});
    }
    return results;
}

}  // namespace orbitfall
