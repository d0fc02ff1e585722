#include "game/data/ships/ship_ids.h"
#include "game/framework/base/scenes_manager.h"
#include "game/framework/start/menu_manager.h"
#include "game/ui/make.h"
#include "game/ui/screen/camera_scaler.h"
#include "game/ui/screen/fade_screen.h"
#include "game/ui/screen/home_figures.h"
#include "game/ui/screen/loading_tip_text.h"
#include "game/ui/screen/scene_base.h"
#include "game/ui/screen/title.h"

namespace orbitfall {

static void BuildMenu(Node& scene) {
    BuildSceneBase(scene);
    scene.MakeHidden(BuildFadeScreen).Show();
    Node& screen = Holder(scene);
    screen.layer = InterfaceLayer;
    BuildVista(screen);
    const float edge = CameraScaler::Size(), headroom = edge - 9.6f;
    BuildTitle(screen, {0, edge - 2.5f, 2});
    Node& ships = Holder(screen, {0, headroom * 0.5f, 5});
    ships.SetLocalScale(1 + headroom * 0.08f);
    AddHomeShip(ships, ShipId::Bastion, {2.16, 3.2, 1}, 2.2f, 2);
    AddHomeShip(ships, ShipId::Kestrel, {-1.78, 1.6, 0}, 2.85f, 1);

    Menu_Manager& menu = screen.Add<Menu_Manager>();
    Node& panel = Holder(screen, {0, 2.4f - edge});
    menu.parentProgress = panel;
    menu.progress = AddBar(panel, {0, 0}, {9.3, 0.4}, "ui_fill_gold");
    menu.textStatus = Text(panel, "", {-4.5, 0.62, -0.1}, 0.36f);
    menu.textStatus->side = Label::Side::Left;
    menu.textProgress = Text(panel, "0%", {4.5, 0.62, -0.1}, 0.36f);
    menu.textProgress->side = Label::Side::Right;

    Picture(panel, "ui_pill", {0, 1.85}, {9.4, 1.1});
    Paragraph(panel, "", {0, 1.85, -0.1}, {8.8, 0.9}, 0.36f).node.Add<TipText>();

    Node& cover = Holder(screen, {0, 0.9f - edge});
    menu.coverBottom = cover;
    menu.textVersion = Text(screen, "", {0, 0.5f - edge}, 0.28f);
    menu.textVersion->look.tint = Colour(0xaab6eau);
    menu.notice = AddNotice(screen);
}

void AddMenuScene() { Scenes::Register(ScenesManager::Menu, "Menu", BuildMenu); }

}  // namespace orbitfall
