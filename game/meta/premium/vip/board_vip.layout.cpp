#include "engine/scene/templates.h"
#include "engine/store/store.h"
#include "game/meta/premium/vip/board_vip.h"
#include "game/ui/popup.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/screen/safe_area.h"
#include "game/ui/screen/title.h"

namespace orbitfall {

// Heights are those of the design frame; a longer screen draws them apart.
class VipSpread {
public:
    float operator()(float y) const { return low + (y - designLow) * Factor(); }
    float Factor() const { return (SafeArea::top() - low) / (designTop - designLow); }

private:
    static constexpr float designTop = 9.6f, designLow = -7.22f, menu = 2.38f;
    float low = SafeArea::bot() + menu;
};

static void BuildPlayer(Node& node, Board_Vip& board, const VipSpread& at) {
    const float middle = at(6.42f);
    AddRays(node, {-3.5, middle, 0.2f}, 7);
    board.badge = Picture(node, "vip_0", {-3.5, middle});
    Node& badge = board.badge->node;
    badge.SetLocalScale(1.3f);
    Clips& clips = badge.Add<Clips>();
    clips.isRealTime = true;
    clips.Add("Action", 0.4f).Scale(badge, {{0, 1}, {0.2f, 1.42f, Ease::OutQuad}, {0.4f, 1.3f, Ease::OutBack}}).MoveBy(badge, {{0, {0, 0}}});
    clips.Add("New", 0.9f)
        .MoveBy(badge, {{0, {0, 5}}, {0.5f, {0, 0}, Ease::OutBounce}})
        .Scale(badge, {{0, 1.9f}, {0.5f, 1.3f}})
        .Change(*board.badge, &Look::flash, {{0, 1}, {0.5f, 1}, {0.9f, 0}});

    board.textLevel = Heading(node, "", {0.2, middle + 0.94f, -0.1}, {3.7, 0.9}, 0.84f);
    board.textLevel->side = Label::Side::Left;
    board.textLevel->foot = Colour(0xffc94au);
    board.progress = AddBar(node, {0.26, middle + 0.04f, -0.1}, {3.8, 0.54}, "ui_fill_gold");
    board.textTip = Text(node, "", {0.2, middle - 0.56f, -0.1}, 0.32f);
    board.textTip->side = Label::Side::Left;
    board.textTip->box = {3.7, 0.66};
    board.textTip->smallest = 0.22f;
    TextButton(node, "btn_topup", "txt_vip_topup", "blue", {3.78, middle - 0.16f, -0.1}, {2.76, 1.12}, &Board_Vip::OnPressedButtonVipTopUp);
    Button(node, "btn_exit", "ui_close", {4.64, middle + 1.08f, -0.2}, {}, &Board_Vip::OnPressedButtonBack);
}

static void BuildCrowns(Node& node, Board_Vip& board, const VipSpread& at) {
    const float middle = at(3.82f), height = 2.22f * at.Factor();
    Picture(node, "white", {0, middle, 0.3}, {10.08, height}).look.tint = Colour(0x4a22a6u, 0.5f);
    VipCrowns& crowns = Holder(node, {0, middle + 0.3f}).Add<VipCrowns>();
    board.parentVipPreview = crowns;
    for (int i = 0; i < VipRules::Levels; ++i) crowns.crowns[size_t(i)] = Picture(crowns.node, Key("vip_", i + 1), {0, 0}).node;
    board.textPreview = Heading(node, "", {0, middle - 0.84f, -0.1}, {2.6, 0.56}, 0.46f);
    board.btnPrev = IconButton(node, "btn_previous", "icon_back", "blue", {-4.4, middle, -0.1}, {1.08, 1.26}, &Board_Vip::OnPressedButtonPage, -1);
    board.btnNext = IconButton(node, "btn_following", "icon_next", "blue", {4.4, middle, -0.1}, {1.08, 1.26}, &Board_Vip::OnPressedButtonPage, 1);
}

static void BuildLine(Node& under, Board_Vip::Line& line, float height) {
    Node& row = Picture(under, "ui_row", {0, height}, {9.84, 0.86}).node;
    line.icon = Picture(row, "icon_vip", {-4.42, 0, -0.05});
    line.text = Text(row, "", {0.1, 0, -0.05}, 0.35f);
    line.text->side = Label::Side::Left;
    line.text->isHeadline = false;
    line.text->rim = 0;
    line.text->box = {8, 0.8};
    line.text->smallest = 0.24f;
    line.mark = Picture(row, "mark_taken", {4.5, 0, -0.05});
}

static Label& SmallHeading(Node& under, std::string_view text, At at) {
    Label& heading = Heading(under, text, at, {4.4, 0.5}, 0.4f);
    heading.side = Label::Side::Left;
    return heading;
}

static void BuildOffers(Node& under, Board_Vip& board, const VipSpread& at) {
    constexpr float left = -4.8f, price = 3.22f, tile = 1.4f, room = 6;
    SmallHeading(under, "txt_vip_pack", {left + 2.2f, at(-2.02f), -0.1f});
    board.textOnce = Text(under, "", {price - 1.8f, at(-2.02f), -0.1f}, 0.31f);
    board.textOnce->side = Label::Side::Right;
    board.textOnce->look.tint = Colour(0xaab6eau);
    board.parentRewardsSpecial = AddRewardRow(under, {left, at(-3.1f), -0.1f}, room, tile);
    board.textOldPrice = Text(under, "", {price, at(-2.34f), -0.1f}, 0.34f);
    board.textOldPrice->look.tint = Colour(0xff9580u);
    board.btnPack = AddPrice(Button(under, "btn_pack", "ui_button_green", {price, at(-3.28f), -0.1f}, {3.16, 1.22}, &Board_Vip::OnPressedButtonPack), 0.5f);
    board.btnPack->text->box.y = 0.6f;  // in one line

    Picture(under, "white", {0, at(-4.28f)}, {9.7, 0.03}).look.tint = Colour(0x5c57b8u, 0.5f);
    SmallHeading(under, "txt_vip_free", {left + 2.2f, at(-4.78f), -0.1f}).look.tint = Colour(0x7fe9a4u);
    board.parentRewardsFree = AddRewardRow(under, {left, at(-5.82f), -0.1f}, room, tile);
    ButtonEvents& claim = Button(under, "btn_claim", "ui_button_gold", {price, at(-5.72f), -0.1f}, {3.16, 1.38}, &Board_Vip::OnPressedButtonVipBuyRewardsFree);
    board.btnFree = *claim.node.Get<Sprite>();
    board.textFree = Caption(claim, "", 0.52f);
}

static void BuildBoardVip(Node& node) {
    Board_Vip& board = node.Add<Board_Vip>();
    node.layer = InterfaceLayer;
    BuildVista(node, 6);
    Cover(node, Colour(0x0d0b2cu, 0.46f), 5.5f);
    BuildResourceBar(node);
    const VipSpread at;
    BuildPlayer(node, board, at);
    Picture(node, "ui_panel", {0, at(-1.08f), 0.5f}, {10.32f, 12.12f * at.Factor()});
    BuildCrowns(node, board, at);
    Node& content = Holder(node);
    board.content = content;
    for (size_t i = 0; i < board.allTextInfo.size(); ++i) BuildLine(content, board.allTextInfo[i], at(2.08f - 0.98f * float(i)));
    BuildOffers(content, board, at);
    Clips& clips = content.Add<Clips>();
    clips.isRealTime = true;
    clips.Add("Turn", 0.2f).Fade(content, {{0, 0.1f}, {0.2f, 1}});
}

void AddVipBoard() { Templates::Add("Boards/Board_Vip", BuildBoardVip); }

}  // namespace orbitfall
