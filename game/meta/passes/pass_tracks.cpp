/*
 * Draws the two reward tracks of a pass, sells the second one and lists what the levels need. The
 * list hands ShowLevel a cell and a place, LevelAt turns the place into a level, and
 * PassLevel::Show draws both tiles from the states that PassRules gives. A press climbs from the
 * tile to the PassTracks above it, which asks for the state again before it collects and then
 * reports through onCollected. The owner sets onCollected and onLocked; the builder sets `pass`,
 * which has to outlive the tracks.
 */
#include "game/meta/passes/pass_tracks.h"

#include <algorithm>

#include "engine/draw/text_language.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/ui/offers/offer_card.h"
#include "game/ui/offers/reward_cover.h"
#include "game/ui/offers/reward_row.h"
#include "game/ui/offers/watch_video.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/rewards/iap_manager.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/widgets/living_text.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

constexpr Vec2 tileSize{4.04f, 1.88f};
constexpr float levelPitch = 2.12f, tileAside = 2.9f;

// --- one level

void PassLevel::ShowTile(const Tile& tile, const PassRules& pass, bool isVip) const {
    using State = PassRules::State;
    const State state = pass.StateOf(level, isVip);
    const bool isReached = level <= pass.Level(), isTaken = state == State::Taken;
    // Only the first item is shown, so a level must bring at least one on each track.
    const Granted::Item reward = ItemsOf(pass.Reward(level, isVip)).front();
    const std::string kind = isVip ? "vip" : isReached ? "free" : "off";
    // Four plates come out of this: "vip" and "vip_off" for the VIP track, "free" and "off" for
    // the other, by whether the level is reached.
    tile.plate->picture = &Pictures::Get("ui_tile_" + (isVip && !isReached ? "vip_off" : kind));
    Fit(*tile.icon, DataShopPack::allSpriteRewards[size_t(reward.kind)], 1.06f);
    tile.icon->look.tint.a = isTaken ? 0.4f : isReached ? 1 : 0.7f;
    tile.number->SetText(Resource_Bar::GetLongNumber(reward.amount));
    tile.number->look.tint = isReached ? White : Colour(0xc3c9eau);
    tile.number->node.Show(!isTaken);
    // A ready tile lifts its number to 0.36 to clear the collect plate, whose top edge is at -0.42
    // + 0.38 = -0.04.
    tile.number->node.SetLocalPosition(Vec2{0.72f, state == State::Ready ? 0.36f : 0.04f});
    // Show can be called again on the same row with another level or state, so each mark is set in
    // both directions, never just switched on.
    tile.collect->Show(state == State::Ready);
    tile.glow->Show(state == State::Ready);
    ShowLock(tile.plate->node, state == State::Locked);
    ShowTaken(tile.plate->node, isTaken);
    ShowTag(tile.plate->node, state == State::Bonus ? "X2" : "", "green", {0.9f, 0});
    ShowVideo(tile.plate->node, state == State::Bonus);
}

// Levels count from 0 inside and from 1 on the screen.
void PassLevel::Show(const PassRules& pass, int newLevel, bool isUpwards) {
    level = newLevel;
    ShowTile(free, pass, false);
    ShowTile(vip, pass, true);
    const int reached = pass.Level();
    stop->picture = &Pictures::Get(level <= reached ? "ui_stop_on" : "ui_stop");
    textLevel->SetText(std::to_string(level + 1));
    textLevel->look.tint = level <= reached ? White : Colour(0xaab6eau);
    const auto colour = [](bool isOn) { return isOn ? Gold : Colour(0x3b4273u); };
    // `before` is the half line towards the lower level. It points down when the first level
    // stands below, otherwise up.
    const Own<Sprite>&before = isUpwards ? lineDown : lineUp, &after = isUpwards ? lineUp : lineDown;
    // Two halves that meet take the same colour. With level 4 reached, the line after 4 is dark (4
    // < 4 fails) and so is the line before 5 (5 <= 4 fails), while the line before 4 is gold.
    before->look.tint = colour(level <= reached);
    after->look.tint = colour(level < reached);
    // The first level has nothing before it and the last nothing after it.
    before->node.Show(level > 0);
    after->node.Show(level < pass.levels - 1);
}

// The row keeps no pointer to its tracks, so it must stand somewhere below their node.
void PassLevel::OnPressedButtonFree() { node.GetAbove<PassTracks>()->OnClickFree(level); }
void PassLevel::OnPressedButtonPro() { node.GetAbove<PassTracks>()->OnClickVip(level); }

static PassLevel::Tile BuildTile(Node& node, std::string_view name, float x, void (PassLevel::*press)()) {
    // The glow belongs to the row and not to the button; its depth of 0.1 puts it behind the tile.
    Sprite& glow = Picture(node, "fx_glow", {x, 0, 0.1}, {6.4, 4});
    glow.look.tint = Gold.Faded(0.7f);
    glow.look.isLight = true;
    ButtonEvents& button = Button(node, name, "ui_tile_free", {x, 0}, tileSize, press);
    button.ratioScale = 0.97f;
    button.btnStatic = false;
    Node& tile = button.node;
    Label& number = Text(tile, "", {0.72, 0.04, -0.1}, 0.52f);
    number.box = {1.96, 0.7};
    number.smallest = 0.36f;
    Node& collect = Picture(tile, "ui_button_gold", {0.74, -0.42, -0.1}, {2.14, 0.76}).node;
    Heading(collect, "txt_collect", {0, 0.02, -0.05}, {1.8, 0.5}, 0.36f).isLeaning = false;
    // The order follows the fields of Tile: plate, icon, number, collect, glow.
    return {*tile.Get<Sprite>(), Picture(tile, "icon_gem", {-0.94, 0.06, -0.1}), number, collect, glow.node};
}

static void BuildPassLevel(Node& node) {
    PassLevel& row = node.Add<PassLevel>();
    const auto line = [&](float side) -> Sprite& {
        // Each half is 2.12 / 2 + 0.04 = 1.1 long and centred at 0.53, so it reaches 0.02 over the
        // edge of its row and leaves no gap to the next one.
        Sprite& line = Picture(node, "white", {0, side * levelPitch / 4, 0.15}, {0.2, levelPitch / 2 + 0.04f});
        // Wider by 0.07 on both sides and set behind, it makes a dark rim.
        Picture(line.node, "white", {0, 0, 0.05}, {0.34, levelPitch / 2 + 0.04f}).look.tint = Ink;
        return line;
    };
    row.lineUp = line(1);
    row.lineDown = line(-1);
    row.free = BuildTile(node, "btn_free", -tileAside, &PassLevel::OnPressedButtonFree);
    row.vip = BuildTile(node, "btn_vip_reward", tileAside, &PassLevel::OnPressedButtonPro);
    row.stop = Picture(node, "ui_stop", {0, 0, -0.1});
    row.textLevel = Text(row.stop->node, "", {0, 0.02, -0.1}, 0.42f);
    row.textLevel->box = {0.8, 0.6};
}

// --- all levels

void PassTracks::Refresh() { levels->SetCount(pass->levels); }

// The level is clamped because it may lie past the last row: of 30 levels, 30 becomes 29. In an
// upward list that is place 30 - 1 - 29 = 0, the reverse of LevelAt. A pass needs at least one
// level for this.
void PassTracks::GoToLevel(bool glides) {
    const int level = std::clamp(pass->Level(), 0, pass->levels - 1);
    levels->MoveTo(isUpwards ? pass->levels - 1 - level : level, glides);
}

// A ready level is collected at once, one with a bonus asks for a video first, and the other
// states ignore the press. The -1 stands for no video.
void PassTracks::OnClickFree(int level) {
    const PassRules::State state = pass->StateOf(level, false);
    if (state == PassRules::State::Ready) return CollectAll(-1);
    if (state != PassRules::State::Bonus) return;
    // The callback of the video carries no argument, so the level waits here until CollectForVideo
    // reads it.
    asked = level;
    WatchVideo(node, AdPos::BattlePass, {*this, &PassTracks::CollectForVideo});
}

// A closed track answers any press with onLocked, whatever the state of the level; the board opens
// its offer there.
void PassTracks::OnClickVip(int level) {
    if (!pass->IsVipUnlocked()) return onLocked();
    if (pass->StateOf(level, true) == PassRules::State::Ready) CollectAll(-1);
}

// One press takes everything that is due.
void PassTracks::CollectAll(int videoLevel) {
    const Granted granted = pass->Collect(videoLevel);
    // The board is told before the rewards cover it, and also when nothing was granted, so it
    // shows the state after the collection.
    onCollected();
    if (!granted.items.empty()) ShowRewards(node, granted);
}

// Depth sets the order: the two grounds lie behind the list, while the fade at -0.6 and the heads
// at -0.8 lie in front, so that rows scroll away beneath them. Rows are counted only with the
// first Refresh.
PassTracks& BuildPassTracks(Node& under, const PassRules& pass, const Box& room, bool isUpwards, float above) {
    Node& node = Holder(under);
    PassTracks& tracks = node.Add<PassTracks>();
    tracks.pass = &pass;
    tracks.isUpwards = isUpwards;
    const Vec2 size = room.Size();
    Picture(node, "white", {0, room.Centre().y, 0.5}, {15, size.y}).look.tint = Colour(0x141236u, 0.55f);
    // Centred at 3.75 and 7.5 wide, it tints only the right half, where the VIP tiles stand.
    Picture(node, "white", {3.75, room.Centre().y, 0.45}, {7.5, size.y}).look.tint = Colour(0x6b2a08u, 0.26f);
    constexpr float heads = 0.9f;
    ScrollView& list = ScrollList(node, room.Centre(), {15, size.y});
    // The first row starts below the heads: with `above` at 0.5 it is moved down by 1.4.
    tracks.levels = FillList(list, BuildPassLevel, {10.2f, levelPitch}, 1, {0, -heads - above});
    tracks.levels->fill = {tracks, &PassTracks::ShowLevel};
    const struct {
        std::string_view picture, text;
        float x;
    } rows[] = {{"ui_head_free", "txt_free", -tileAside}, {"ui_head_vip", "txt_viprewards", tileAside}};
    for (const auto& [picture, text, x] : rows) {
        Node& head = Picture(node, picture, {x, room.max.y - 0.36f, -0.8}).node;
        Heading(head, text, {0, 0, -0.1}, {3.3, 0.56}, 0.4f);
    }
    Picture(node, "ui_fade", {0, room.min.y + 0.35f, -0.6}, {15, 0.7}).look.tint = Colour(0x141236u);
    return tracks;
}

// --- the second track

void Popup_PassOffer::OnPressedButtonBuy() {
    IAP_Manager::Buy(node, {.product = offer->product, .deed = std::string(offer->deed)}, {*this, &Popup_PassOffer::Close});
}

// The board refreshes first, as the track is open by now. Rewards are shown only if the purchase
// also raised the VIP level.
void Popup_PassOffer::Close(const Granted& granted) {
    onBought();
    PlayHide();
    if (granted.vipLevel > 0) ShowRewards(node, granted);
}

static void BuildPassOffer(Node& node) {
    node.Add<Popup_PassOffer>();
    Node& panel = BuildPopup(node, {9.2, 8}, "txt_viprewards");
    AddRays(panel, {0, 1.7, 0.1}, 7);
    Fit(Picture(panel, "icon_vip", {0, 1.7, -0.1}), "icon_vip", 2.8f);
    Label& info = Paragraph(panel, "", {0, -0.9, -0.1}, {8, 1.8}, 0.4f);
    info.node.name = "info";
    Button(panel, "btn_buy_pass", "ui_button_green", {0, -2.8, -0.1}, {4.8, 1.5}, &Popup_PassOffer::OnPressedButtonBuy);
}

// The popup keeps a pointer to the offer and reads it again when the player buys, so the offer
// must live as long as the popup. Both offers in the header are static.
Popup_PassOffer& AddPassOffer(Node& board, const PassOffer& offer, const Call<>& onBought) {
    Popup_PassOffer& popup = AddPopup<Popup_PassOffer>(board, BuildPassOffer);
    popup.offer = &offer;
    popup.onBought = onBought;
    // The exit button sits directly on the panel, which makes its parent the place to look for the
    // named parts.
    Node& panel = *popup.btnExit->Parent();
    panel.Find("info")->Get<Label>()->SetText(Say(offer.info));
    ButtonEvents& buy = *panel.Find("btn_buy_pass")->Get<ButtonEvents>();
    AddPrice(buy, 0.56f).SetMoney(IAP_Manager::GetPriceText(offer.product));
    ShowVipPoints(buy.node, VipPrices::GetVipPoint(offer.product));
    return popup;
}

// --- what each level needs

class Popup_PassLevels : public PopupPanel {
public:
    const PassRules* pass = nullptr;
    Own<ListFiller> levels;
    // Child numbers follow the order in BuildNeed: 0 is the picture, 1 the level, 2 what it needs.
    // A part added there in between would shift them.
    void ShowLevel(Node& cell, int level) {
        cell.Child(1).Get<Label>()->SetText(std::to_string(level + 1));
        cell.Child(2).Get<Label>()->SetText(Resource_Bar::GetLongNumber(pass->Needed(level)));
    }
};

static void BuildNeed(Node& node) {
    Fit(Picture(node, "ui_stop_on", {0, 0.24}), "ui_stop_on", 0.9f);
    Text(node, "", {0, 0.26, -0.1}, 0.34f);
    Text(node, "", {0, -0.46, -0.1}, 0.32f).look.tint = Colour(0xffdf6cu);
}

static void BuildPassLevels(Node& node) {
    Popup_PassLevels& popup = node.Add<Popup_PassLevels>();
    Node& panel = BuildPopup(node, {9.4, 11}, "txt_level");
    Paragraph(panel, "", {0, 4, -0.1}, {8.4, 1.4}, 0.35f).node.name = "info";
    ScrollView& list = ScrollList(panel, {0, -1, -0.1}, {8.8, 8.2});
    // Five cells of 1.72 take 8.6 of the 8.8 in width.
    popup.levels = FillList(list, BuildNeed, {1.72f, 1.5f}, 5);
    popup.levels->fill = {popup, &Popup_PassLevels::ShowLevel};
}

// A board builds this popup once and finds it again later, so pass and text are set on each call.
// `pass` comes before SetCount because ShowLevel reads it to fill the cells.
void ShowPassLevels(Node& board, const PassRules& pass, std::string_view info) {
    Popup_PassLevels* popup = FindPopup<Popup_PassLevels>(board);
    if (!popup) popup = &AddPopup<Popup_PassLevels>(board, BuildPassLevels);
    popup->pass = &pass;
    popup->btnExit->Parent()->Find("info")->Get<Label>()->SetText(Say(info));
    popup->node.Show();
    popup->levels->SetCount(pass.levels);
}

}  // namespace orbitfall
