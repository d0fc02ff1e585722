#include "game/data/ships/ship_ids.h"
#include "game/ui/popup.h"
#include "game/ui/screen/camera_scaler.h"
#include "game/ui/screen/fade_screen.h"
#include "game/ui/screen/home_figures.h"
#include "game/ui/screen/loading_tip_text.h"
#include "game/ui/screen/title.h"
#include "game/ui/screen/ui_object_anchors.h"

namespace orbitfall {

static Sprite& Glow(Node& under, At at, Vec2 size, Colour colour) {
    Sprite& glow = Picture(under, "fx_glow", at, size);
    glow.look.tint = colour;
    glow.look.isLight = true;
    return glow;
}

// Red dusk, and who waits behind it.
static void BuildBossTheme(Node& under, LoadingTipText& loading) {
    Node& theme = Holder(under, {0, 0, 0.4});
    Picture(theme, "white", {0, 0, 0.1}, {40, 40}).look.tint = Colour(0x3a0620u, 0.72f);
    Glow(theme, {0, 1.2, 0.05}, {17, 17}, Colour(0xf0444au, 0.75f));
    Node& figure = Holder(theme, {0, 0.9});
    loading.boss = Picture(figure, "white", {0, 0});
    figure.SetLocalScale(2.5f);
    Clips& clips = figure.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Loom";
    clips.Add("Loom", 2).Scale(figure, {{0, 2.3f}, {2, 2.75f, Ease::OutQuad}});
    loading.fxBoss = theme;
}

static void BuildLoading(Node& node) {
    LoadingTipText& loading = node.Add<LoadingTipText>();
    BuildVista(node, 0.8f);
    BuildTitle(Holder(node, {0, CameraScaler::Size() - 3.4f}), {});
    Node& friends = Holder(node, {0, 0.6, 0.3});
    loading.allFriends = friends;
    AddHomeShip(friends, ShipId::Kestrel, {}, 3.4f, 1);
    BuildBossTheme(node, loading);

    Node& foot = Holder(node, {0, 1.6f - CameraScaler::Size()});
    Picture(foot, "ui_pill", {0, 1.6}, {9.6, 1.5});
    loading.textTip = Paragraph(foot, "", {0, 1.6, -0.1}, {8.8, 1.2}, 0.4f);
    Node& hand = Picture(foot, "icon_hand", {0, 3.2, -0.1}, {1.5, 1.5}).node;
    Clips& clips = hand.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Drag";
    clips.Add("Drag", 1.6f).Move(hand, {{0, {-1.6f, 3.2f}}, {0.8f, {1.6f, 3.4f}, Ease::InOutSine}, {1.6f, {-1.6f, 3.2f}, Ease::InOutSine}}).Loop();
    loading.imageTip = hand;
    Heading(foot, "txt_sceneloading", {0, 0.2, -0.1}, {8, 0.7}, 0.46f);
}

void BuildFadeScreen(Node& node) {
    FadeScreen& fade = node.Add<FadeScreen>();
    node.layer = InterfaceLayer;
    node.SetDepth(-95);
    Sprite& cover = Picture(node, "white", {0, 0}, {40, 40});
    cover.look.tint = Ink.Faded(0);
    cover.node.Hide();
    fade.fadeRenderer = cover;
    Node& blocker = Holder(node, {0, 0, 0.5});
    fade.col2d = blocker.Add<Shape>().SetBox({40, 40});
    blocker.Hide();
    fade.loading = node.MakeHidden(BuildLoading, {0, 0, 2});
}

}  // namespace orbitfall
