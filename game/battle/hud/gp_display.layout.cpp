#include "game/battle/gp_ui.h"
#include "game/battle/hud/gp_display.h"
#include "game/battle/hud/gp_display_items.h"
#include "game/ui/camera_scaler.h"
#include "game/ui/make.h"

namespace orbitfall {

void BuildHud(Node& scene) {
    GP_Display& display = *scene.Get<GP_Display>();
    GP_UI& ui = *scene.Get<GP_UI>();
    Node& hud = Holder(scene, {0, CameraScaler::Size() - 9.6f, 20});  // behind the boards
    hud.layer = InterfaceLayer;

    Picture(hud, "ui_bar", {-3, 8.95}, {4.2, 0.42});
    display.healthLoss = Picture(hud, "ui_fill_red", {-5, 8.95, -0.05}, {4, 0.3});
    display.healthLoss->anchor = {0, 0.5f};
    display.healthBar = Picture(hud, "ui_fill_green", {-5, 8.95, -0.1}, {4, 0.3});
    display.healthBar->anchor = {0, 0.5f};
    Node& level = Holder(hud, {-4.9, 8.55, -0.1});
    display.levelPoints = level;
    for (int i = 0; i < 10; ++i) Picture(level, "white", {float(i) * 0.4f, 0}, {0.3, 0.12});

    Picture(hud, "ui_pill", {1.1, 8.95}, {2.3, 0.56});
    Picture(hud, "icon_coin", {0.1, 8.95, -0.1}, {0.6, 0.6});
    display.textCoins = Text(hud, "0", {1.25, 8.95, -0.1});
    Picture(hud, "ui_pill", {3.3, 8.95}, {1.9, 0.56});
    Picture(hud, "enemy_rust_nipper", {2.65, 8.95, -0.1}, {0.5, 0.5});
    display.textKills = Text(hud, "0", {3.5, 8.95, -0.1}, 0.32f);
    display.textStage = Text(hud, "", {0, 8.35, -0.1}, 0.28f);
    display.textStage->look.tint = Colour(0xaab6eau);
    ButtonEvents& pause = Button(hud, "ui_button_slate", {4.8, 8.9}, {0.9, 0.9});
    pause.eventClick.Add(ui, &GP_UI::OnPressedButtonPauseGame);
    pause.node.name = "btn_pause";
    pause.touchType = TouchType::Multiple;
    for (const double x : {-0.13, 0.13}) Picture(pause.node, "white", {x, 0.04, -0.1}, {0.13, 0.4});
    display.pauseButton = pause.node;

    BuildBattleButtons(hud, display);
    scene.Add<GP_Display_Items>().display = display;

    Node& boss = Holder(hud, {0, 7.7});
    display.bossGroup = boss;
    Picture(boss, "ui_bar", {0, 0}, {7, 0.44});
    display.bossBar = Picture(boss, "ui_fill_red", {-3.4, 0, -0.1}, {6.8, 0.3});
    display.bossBar->anchor = {0, 0.5f};

    Sprite& hurt = Picture(hud, "fx_glow", {0, -11, 3}, {26, 10});
    hurt.look.tint = Colour(0xf0444au, 0.7f);
    hurt.look.isLight = true;
    display.hurt = hurt.node;

    Node& banner = Holder(hud, {0, 2.5, -3});
    display.banner = banner;
    Sprite& stripe = Picture(banner, "white", {0, 0, 0.2}, {24, 2.6});
    stripe.look.tint = Ink.Faded(0.75f);
    display.textBanner = Text(banner, "", {0, 0}, 1.2f);
    display.textBanner->isLeaning = true;
    display.textBanner->box = {10, 0};
    display.textBanner->smallest = 0.6f;
    Clips& clips = banner.Add<Clips>();
    clips.first = "Show";
    clips.Add("Show", 0.4f)
        .Stretch(stripe.node, {{0, {1, 0}}, {0.2f, {1, 1}, Ease::OutQuad}})
        .Scale(display.textBanner->node, {{0, 2.2f}, {0.25f, 0.95f, Ease::InQuad}, {0.4f, 1}})
        .Fade(display.textBanner->node, {{0, 0}, {0.2f, 1}});
}

}  // namespace orbitfall
