/*
 * Builds the node trees of two popups that give rewards for videos and hands their parts to the
 * popup components, whose methods the buttons call. The newer one stacks, from the bottom up, a
 * tip, an info plate and a machine with gift pods round a hub; the older one is a panel of three
 * rows. Both take the tip and its button from the same helpers. Labels made with an empty text get
 * no words here, so the components must fill them. The builders run by template name, once
 * AddVideoGifts has registered them.
 */
#include <algorithm>

#include "engine/store/store.h"
#include "game/meta/premium/popup_watch_videos.h"
#include "game/ui/offers/reward_row.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/screen/title.h"
#include "game/ui/widgets/price_tag.h"

namespace orbitfall {

// --- the machine

static Popup_WatchVideos::Gift BuildGiftPod(Node& machine, int slot) {
    // Pods and lights both take their places from PlaceOf, so a change there moves them together.
    const Vec2 place = Popup_WatchVideos::PlaceOf(slot);
    ButtonEvents& press = Button(machine, "btn_gift_" + std::to_string(slot), "spin_pod_free", {place.x, place.y, -0.1f}, {},
                                 &Popup_WatchVideos::OnPressedButtonSlot, slot);
    Node& node = press.node;
    Popup_WatchVideos::Gift gift;
    gift.button = node;
    gift.icon = Picture(node, "icon_gift", {0, 0.14, -0.05});
    gift.value = Text(node, "", {0, -0.5, -0.1}, 0.42f);
    gift.taken = Picture(node, "mark_taken", {0, 0.06, -0.1}, {1.1, 1.1}).node;
    gift.namePlate = Picture(node, "ui_pill", {0, -1.2, -0.1}, {2, 0.44});
    gift.name = Text(gift.namePlate->node, "", {0, 0, -0.05}, 0.28f);
    gift.name->box = {2.7, 0.74};
    gift.name->smallest = 0.2f;
    gift.name->rim = 0;

    // The padlock and the price plate hang on one holder, so showing or hiding that single node
    // switches both.
    gift.lock = Holder(node, {0, 0, -0.15});
    Fit(Picture(*gift.lock, "icon_lock", {0.62, 0.66}), "icon_lock", 0.7f);
    gift.price = Text(Picture(*gift.lock, "ui_button_green", {0, -1.16}, {2.3, 0.96}).node, "", {0, 0.04, -0.05}, 0.3f);
    gift.price->box = {2, 0.84};
    gift.price->smallest = 0.2f;

    // The pop swells to 1.26 within 0.12 seconds and is back at 1 after half a second. It ends at
    // the scale it began with, so it can be played again and again without the pod growing.
    Clips& clips = node.Add<Clips>();
    clips.isRealTime = true;
    clips.Add("Pop", 0.5f).Scale(node, {{0, 1}, {0.12f, 1.26f, Ease::OutQuad}, {0.5f, 1, Ease::OutBack}});
    return gift;
}

static void AddGlow(Node& under, Colour colour, float size, float depth) {
    Sprite& glow = Picture(under, "fx_glow", {0, 0, depth}, {size, size});
    glow.look.tint = colour;
    glow.look.isLight = true;
}

// Puts three lights between each pod and the next. They are pushed gap by gap, so light i belongs
// to the gap after slot i / 3, and code that runs along the list relies on this order.
static void BuildLights(Node& machine, Popup_WatchVideos& popup) {
    for (int slot = 0; slot < SpinRules::NumberSlots; ++slot) {
        // The remainder closes the ring: after the last slot comes slot 0.
        const Vec2 from = Popup_WatchVideos::PlaceOf(slot), to = Popup_WatchVideos::PlaceOf((slot + 1) % SpinRules::NumberSlots);
        for (const float along : {-0.56f, 0.f, 0.56f}) {
            // The offset is in units and not a share of the gap, because the direction is
            // normalized. The lights stand 0.56 apart whatever the distance between the pods.
            const Vec2 place = Mix(from, to, 0.5f) + Normalized(to - from) * along;
            popup.lights.push_back(Light(machine, "fx_glow", {place.x, place.y, -0.05f}, {1.6f, 1.6f}, Colour(0xffe48au)));
        }
    }
}

static void BuildMachine(Node& machine, Popup_WatchVideos& popup) {
    AddGlow(machine, Colour(0x9455ffu, 0.6f), 14, 0.2f);
    Picture(machine, "spin_machine", {0, 0});
    AddGlow(machine, Colour(0xffd25au, 0.5f), 3.6f, -0.02f);
    BuildLights(machine, popup);
    for (int slot = 0; slot < SpinRules::NumberSlots; ++slot) popup.gifts[size_t(slot)] = BuildGiftPod(machine, slot);
    // Glow and picture share this holder, so moving the lamp to a slot means moving one node. Its
    // depth of -0.3 puts it before the pods, which lie at -0.1.
    popup.lamp = Holder(machine, {0, 0, -0.3});
    AddGlow(*popup.lamp, Colour(0xffd25au, 0.5f), 4, 0);
    Picture(*popup.lamp, "spin_lamp", {0, 0, -0.05});

    Line& ring = Holder(machine, {0, 0, -0.05}).Add<Line>("white", 0.2f);
    ring.isInWorld = false;
    ring.look.tint = Colour(0xffb01fu);
    popup.ring = ring;
    popup.hubIcon = Picture(machine, "icon_gift", {0, 0.4, -0.4});
    popup.hubText = Text(machine, "", {0, -0.42, -0.2}, 0.42f);
    popup.hubText->box = {2.7, 1};
    popup.hubText->smallest = 0.24f;
    popup.textTime = Text(machine, "", {0, -0.98, -0.2}, 0.64f);
}

// --- below it

static Node& BuildTip(Node& under, At at, float width) {
    Node& row = Picture(under, "ui_row", at, {width, 1.32}).node;
    Fit(Picture(row, "icon_premium", {0.72f - width / 2, 0, -0.1f}), "icon_premium", 1);
    // The text must fit between icon and button, both placed from the edges of the row. With a
    // width of 10.32 the box is 5.42 wide and runs from -3.61 to 1.81, while the button of
    // BuildPremiumButton begins at 2.26. With 9.2 it ends at 1.25 and the button begins at 1.7.
    Label& text = Paragraph(row, "txt_tip_premium", {-0.9, 0, -0.1}, {width - 4.9f, 1.1}, 0.32f);
    text.side = Label::Side::Left;
    return row;
}

// The popup type is deduced from the method passed in, which lets both popups use this button with
// a handler of their own.
template <class T>
static void BuildPremiumButton(Node& row, float width, void (T::*press)()) {
    TextButton(row, "btn_premium", "txt_premium", "violet", {width / 2 - 1.56f, 0, -0.1f}, {2.68, 0.98}, press);
}

static void BuildSpinFoot(Popup_WatchVideos& popup, BoardFoot foot) {
    // Copied before the first button takes its share of the foot. Each copy still has the full
    // width, so the buttons for members and for going lie over the pair of coins and video, and
    // the popup must show just one of these sets at a time.
    BoardFoot second = foot, third = foot;
    ButtonEvents& coins = FootButton(foot, "btn_coins", "green", 3.4f, &Popup_WatchVideos::OnPressedButtonSpinWithCoins);
    popup.btnCoins = coins.node;
    AddPrice(coins).SetPrice({.Gcoins = SpinRules::priceCoins});
    ButtonEvents& video = FootButton(foot, "btn_video", "gold", foot.Rest(), &Popup_WatchVideos::OnPressedButtonSpinWithVideo);
    popup.btnVideo = video.node;
    popup.textVideo = Caption(video, "", 0.7f);
    // Has the same handler as the video button, so that handler serves members and others alike.
    ButtonEvents& member = FootButton(second, "btn_member", "gold", second.Rest(), &Popup_WatchVideos::OnPressedButtonSpinWithVideo);
    popup.btnMember = member.node;
    Caption(member, "txt_free", 0.7f);
    ButtonEvents& go = FootButton(third, "btn_go", "gold", third.Rest(), &Popup_WatchVideos::OnPressedButtonGo);
    popup.btnGo = go.node;
    Caption(go, "txt_go", 0.7f);
}

static void BuildWatchVideos(Node& node) {
    Popup_WatchVideos& popup = node.Add<Popup_WatchVideos>();
    Cover(node, Ink, 1.1f);
    BuildVista(node, 0.9f);
    Picture(node, "white", {0, 0, 0.6}, {40, 40}).look.tint = Colour(0x0d0b2cu, 0.5f);
    BoardFrame frame = BuildEdges(node, "txt_packname_daily0");
    const float width = 10.32f, low = frame.room.min.y;
    // Heights here are counted up from the lower edge of the room. The tip reaches from 0.24 to
    // 1.56 above it, the info plate from 1.76 to 3.36, and the machine's space begins at 3.5.
    // Whoever makes one taller has to move those above it.
    popup.parentTip = BuildTip(node, {0, low + 0.9f}, width);
    BuildPremiumButton(*popup.parentTip, width, &Popup_WatchVideos::OnPressedButtonOpenPremium);
    popup.infoPlate = Picture(node, "ui_row", {0, low + 2.56f}, {width, 1.6});
    popup.textInfo = Paragraph(popup.infoPlate->node, "", {0, 0, -0.1}, {width - 1, 1.4}, 0.35f);

    const float top = frame.room.max.y + 0.1f, foot = low + 3.5f, height = 11.1f;
    Node& machine = Holder(node, {0, (top + foot) / 2 + 0.14f, -0.1});
    // The machine is laid out for a height of 11.1 and shrinks or grows to the space left. A space
    // of 8.88 gives a scale of 0.8; the limit of 1.16 is reached at about 12.9 and keeps it from
    // growing further on tall screens.
    machine.SetLocalScale(std::min(1.16f, (top - foot) / height));
    BuildMachine(machine, popup);
    BuildSpinFoot(popup, frame.foot);

    // Lies before the rest at depth -0.9, with a shape larger than the screen's contents to catch
    // presses while the light runs. The shape itself is not drawn.
    popup.coverButton = Holder(node, {0, 0, -0.9});
    popup.coverButton->layer = InterfaceLayer;
    popup.coverButton->Add<Shape>().SetBox({40, 40});
    // The dark part is 20 high and its middle lies 10 below its upper edge, which is therefore at
    // low + 1.74. That is just under the info plate, so machine and info stay bright while the tip
    // is dimmed.
    Picture(*popup.coverButton, "white", {0, low + 1.74f - 10}, {40, 20}).look.tint = Ink.Faded(0.62f);
    popup.popupInfo = AddNotice(node);
    popup.popupNoGems = AddNotice(node);
    AddPopupClips(node, machine);
}

// --- the older list

static Popup_WatchVideosOld::Row BuildRow(Node& panel, int pack, float y) {
    Node& row = Picture(panel, "ui_row", {0, y, -0.05f}, {9.2, 2.3}).node;
    // Text keys count from 1 while packs count from 0: pack 0 has the title txt_watch_video_1.
    Label& title = Heading(row, Key("txt_watch_video_", pack + 1), {-1.4, 0.78, -0.1}, {5.8, 0.5}, 0.36f);
    title.side = Label::Side::Left;
    AddRewardRow(row, {-4.3, -0.3, -0.1}, 5.6f, 1.3f).Show(Shop_Pack::PackDailyVideo[size_t(pack)]);
    ButtonEvents& button = Button(row, "btn_pack_" + std::to_string(pack), "ui_button_gold", {3, 0, -0.1}, {2.8, 1.3}, &Popup_WatchVideosOld::OnBuy, pack);
    return {button.node, Caption(button, "")};
}

static void BuildVideoList(Node& node) {
    Popup_WatchVideosOld& popup = node.Add<Popup_WatchVideosOld>();
    Node& panel = BuildPopup(node, popup.size, "txt_packname_daily0");
    // Relies on BuildPopup making the ground its first child, with a Sprite on it. Another child
    // placed before it would end up here instead.
    popup.ground = *panel.Child(0).Get<Sprite>();
    // Rows are 2.3 high and 2.46 apart, which leaves 0.16 between them. Their middles are at 3.5,
    // 1.04 and -1.42, so the last one ends at -2.57, above the tip that begins at -3.44.
    for (int pack = 0; pack < int(popup.rows.size()); ++pack) popup.rows[size_t(pack)] = BuildRow(panel, pack, 3.5f - 2.46f * float(pack));
    popup.parentTip = BuildTip(panel, {0, -4.1, -0.05}, 9.2f);
    BuildPremiumButton(*popup.parentTip, 9.2f, &Popup_WatchVideosOld::OnPressedButtonOpenPremium);
}

void AddVideoGifts() {
    // The name with New at its end belongs to Popup_WatchVideos, the plain name to the older list.
    // Whoever opens a popup by name must not go by the class name.
    Templates::Add("Boards/Popup_Common/Popup_WatchVideosNew", BuildWatchVideos);
    Templates::Add("Boards/Popup_Common/Popup_WatchVideos", BuildVideoList);
}

}  // namespace orbitfall
