/*
 * Builds the unboxing popup: the box with its light and rays, one large device view, a row for
 * each of several devices, and the exit button. BuildUnboxing fills the fields that
 * UnboxingBoxDevice later uses, so each one has to be set here before SetDevice runs. The clips
 * made here carry the motion, while Reveal decides when the box opens and when each device is
 * shown.
 */
#include "game/meta/packs/supplies/unboxing_box_device.h"

namespace orbitfall {

// It rises out of the box and turns once; then its rank slams onto its corner, and its words follow.
static void AddRise(NewDevice& device, Vec2 from) {
    // The keys are offsets from where the cell was placed, so the cell ends at its own position
    // whatever the start offset is. The rank stays invisible until 0.4 seconds, when the cell has
    // landed, then shrinks from three times its size to normal by 0.55, which is when the words
    // begin to fade in.
    Node& cell = device.cell->node;
    Clips& clips = device.node.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Rise";
    clips.Add("Rise", 0.9f)
        .MoveBy(cell, {{0, from}, {0.4f, {0, 0}, Ease::OutQuad}})
        .Scale(cell, {{0, 0.1f}, {0.4f, 1, Ease::OutBack}})
        .TurnBy(cell, {{0, -360}, {0.4f, 0, Ease::OutQuad}})
        .Fade(device.rank->node, {{0, 0}, {0.4f, 0}, {0.45f, 1}})
        .Scale(device.rank->node, {{0, 3}, {0.4f, 3}, {0.55f, 1, Ease::InQuad}})
        .Fade(*device.words, {{0, 0}, {0.55f, 0}, {0.8f, 1}});
}

static NewDevice& BuildOneOfSeveral(Node& under) {
    Node& node = Holder(under);
    NewDevice& device = node.Add<NewDevice>();
    device.ground = Picture(node, "ui_offer_c", {0, 0, 0.1}, {9.8, 3.3});
    device.cell = AddDeviceCell(node, {-3.25, 0}, 2.4f);
    device.rank = AddRankBadge(node, {-4.3, 1.05, -0.5}, 0, 0.8f);
    Node& words = Holder(node);
    device.words = words;
    device.textName = Heading(words, "", {0.5, 1.05, -0.1}, {4.4, 0.6}, 0.5f);
    device.textName->side = Label::Side::Left;
    device.textLevel = Text(words, "", {4.5, 1.05, -0.1}, 0.36f);
    device.textLevel->side = Label::Side::Right;
    device.textLevel->look.tint = Colour(0xffdf6cu);
    device.stats = AddStatLines(words, {-1.8, 0.2, -0.1}, 6.5f, 2, 0.98f);
    // The cell stands at x -3.25, so an offset of 3.25 makes it start at x 0, in the middle of the
    // row.
    AddRise(device, {3.25f, -3});
    return device;
}

static void BuildBox(Node& panel, UnboxingBoxDevice& popup) {
    constexpr float size = 4;
    popup.parentBox = Holder(panel, {0, 0, 0.4});
    popup.rays = Holder(*popup.parentBox, {0, 0, 0.3});
    AddRays(*popup.rays, {0, 0}, 26);
    Node& node = Holder(*popup.parentBox);
    popup.box = node.Add<Clips>();
    popup.box->isRealTime = true;
    popup.boxBack = Picture(node, "crate_c_back", {0, 0, 0.2});
    Sprite& light = Picture(node, "fx_glow", {0, 0.5, 0.1}, {size, size});
    light.look.isLight = true;
    popup.boxFront = Picture(node, "crate_c_front", {0, 0});
    popup.boxClosed = Picture(node, "crate_c_closed", {0, 0, -0.1});
    Clip& open = popup.box->Add("Open", 0.6f);
    // Six keys 0.05 seconds apart, from 0 to 0.25, tilt the box by -4 and 4 degrees in turn; the
    // key at 0.3 sets it straight. The closed picture gives way to the open back and front at that
    // same moment, and Reveal's wait of 0.35 seconds ends just after it. The keys at time 0 put
    // the closed box back, so the clip can be played again.
    for (int i = 0; i < 6; ++i) open.TurnBy(node, {{0.05f * float(i), i % 2 ? 4.f : -4.f}});
    open.TurnBy(node, {{0.3f, 0}})
        .Show(0, popup.boxClosed->node)
        .Show(0, popup.boxBack->node, false)
        .Show(0, popup.boxFront->node, false)
        .Show(0.3f, popup.boxClosed->node, false)
        .Show(0.3f, popup.boxBack->node)
        .Show(0.3f, popup.boxFront->node)
        .Scale(light.node, {{0, 0}, {0.3f, 0}, {0.4f, 2.4f, Ease::OutQuad}, {0.6f, 1, Ease::InOutSine}})
        .Scale(node, {{0, 1}, {0.3f, 0.94f}, {0.38f, 1.1f, Ease::OutQuad}, {0.6f, 1}});
}

void BuildUnboxing(Node& node) {
    UnboxingBoxDevice& popup = node.Add<UnboxingBoxDevice>();
    node.layer = InterfaceLayer;
    Cover(node, Ink.Faded(0.9f), 1);
    Node& panel = Holder(node);
    BuildBox(panel, popup);
    popup.single = AddNewDevice(panel, {0, 1.6});
    AddRise(*popup.single, {0, -8.5f});
    for (Own<NewDevice>& device : popup.parentBoxDevices) device = BuildOneOfSeveral(panel);
    popup.btnExit = TextButton(panel, "btn_ok", "txt_ok", "gold", {0, -8, -0.3}, {6, 1.6}, &PopupPanel::OnPressedButtonExit);
    AddPopupClips(node, panel);
}

}  // namespace orbitfall
