#include "engine/scene/templates.h"
#include "game/battle/explosion.h"
#include "game/battle/first_flight.h"
#include "game/framework/pooling_manager.h"
#include "game/framework/scene_base.h"
#include "game/framework/scenes_manager.h"
#include "game/ui/camera_scaler.h"
#include "game/ui/make.h"

namespace orbitfall {

static void BuildFlightBullet(Node& node, int id) {
    struct Row {
        int id;
        const char* picture;
        float radius;
        int damage;
        bool isOurs;
    };
    static constexpr Row rows[] = {{80001, "shot_bolt", 0.12f, 10, true}, {80002, "bullet_orb", 0.11f, 12, false}, {80003, "bullet_needle", 0.09f, 10, false}, {80004, "bullet_star", 0.12f, 8, false}};
    const Row& row = *std::find_if(std::begin(rows), std::end(rows), [id](const Row& r) { return r.id == id; });
    node.layer = row.isOurs ? PlayerBulletLayer : EnemyBulletLayer;
    node.Add<Sprite>(row.picture).look.isLight = row.isOurs;
    Shape& shape = node.Add<Shape>().SetCircle(row.radius);
    shape.mask = MaskOf(row.isOurs ? EnemyLayer : PlayerLayer);
    node.Add<FlightBullet>().damage = row.damage;
}

static void BuildFlightEnemy(Node& node, int kind) {
    static constexpr const char* pictures[] = {"enemy_rust_nipper", "enemy_hive_wasp", "enemy_iron_lancer"};
    static constexpr int health[] = {40, 60, 260};
    node.layer = EnemyLayer;
    node.Add<Sprite>(pictures[kind]);
    node.Add<Shape>().SetCircle(kind == FlightEnemy::Lancer ? 0.6f : 0.42f);
    node.Add<FlightTarget>().fullHealth = health[kind];
    node.Add<FlightEnemy>().kind = FlightEnemy::Kind(kind);
}

static Node& BuildFlightShip(Node& under) {
    Node& node = under.AddChild("ship", {0, -6, 4});
    node.layer = PlayerLayer;
    node.tag = PlayerTag;
    node.Add<FlightTarget>().fullHealth = 200;
    FlightShip& ship = node.Add<FlightShip>();
    ship.body = Holder(node);
    for (int side : {0, 1}) {
        ship.flames[side] = Picture(*ship.body, "fx_flame", {side ? 0.12 : -0.12, -0.62, 0.1});
        ship.flames[side]->look.isLight = true;
    }
    Picture(*ship.body, "ship_kestrel_1", {0, 0});
    Node& heart = Holder(node, {0, -0.1});
    Shape& shape = heart.Add<Shape>().SetCircle(0.16f);
    shape.mask = MaskOf(EnemyLayer);
    shape.hearer = node;
    return node;
}

static Popup& BuildFlightPause(Node& hud) {
    Node& node = hud.AddChild("pause", {0, 0, -25});
    node.Hide();
    Popup& popup = node.Add<Popup>();
    Cover(node, Ink.Faded(0.7f), 1);
    Node& panel = Holder(node);
    Picture(panel, "ui_panel", {0, 0}, {7.6, 5});
    Picture(panel, "ui_header_violet", {0, 2.5, -0.1}, {5.6, 0.84});
    Text(panel, "txt_pause", {0, 2.5, -0.2}, 0.56f).isLeaning = true;
    Text(panel, "txt_pause_desc", {0, 0.9, -0.1}, 0.34f).rim = 0;
    ButtonEvents& resume = Button(panel, "ui_button_gold", {0, -1.1, -0.1}, {4.4, 1.3}, &Popup::OnPressedButtonExit);
    Text(resume.node, "txt_resume", {0, 0.05, -0.1}, 0.56f);
    Button(panel, "ui_close", {3.7, 2.4, -0.3}, {}, &Popup::OnPressedButtonExit);
    AddPopupClips(node, panel);
    return popup;
}

static void BuildFlight(Node& scene) {
    BuildSceneBase(scene);
    FlightGround& ground = Holder(scene, {0, 9.6f - CameraScaler::Size(), 25}).Add<FlightGround>();
    const float wide = std::max(1.f, CameraScaler::Size() * Camera::Aspect() / 5.4f);  // screens broader than the design
    ground.node.SetLocalScale(wide);
    static constexpr const char* sheets[] = {"world_mesa_far", "world_mesa_mid", "world_mesa_near"};
    for (int i = 0; i < 3; ++i) {
        ground.sheets[i] = Picture(ground.node, sheets[i], {0, 0, -i}, {10.8, 2 * CameraScaler::Size() / wide});
        ground.sheets[i]->fit = Sprite::Tile;
        ground.sheets[i]->node.SetLocalPosition(Vec2(0) - ground.sheets[i]->Bounds().Centre());
    }

    FirstFlight& flight = scene.Add<FirstFlight>();
    flight.ship = BuildFlightShip(scene);

    Node& hud = Holder(scene, {0, CameraScaler::Size() - 9.6f, 0});
    hud.layer = InterfaceLayer;
    Picture(hud, "ui_bar", {-3, 8.95}, {4.2, 0.42});
    flight.healthBar = Picture(hud, "ui_fill_green", {-5, 8.95, -0.1}, {4, 0.3});
    flight.healthBar->anchor = {0, 0.5f};
    Picture(hud, "ui_pill", {1.1, 8.95}, {2.3, 0.56});
    Picture(hud, "icon_coin", {0.1, 8.95, -0.1}, {0.6, 0.6});
    flight.textCoins = Text(hud, "0", {1.25, 8.95, -0.1}, 0.38f);
    Picture(hud, "ui_pill", {3.3, 8.95}, {1.7, 0.56});
    Picture(hud, "enemy_rust_nipper", {2.7, 8.95, -0.1}, {0.55, 0.55});
    flight.textKills = Text(hud, "0", {3.5, 8.95, -0.1}, 0.38f);
    ButtonEvents& pause = Button(hud, "ui_button_slate", {4.8, 8.9}, {0.9, 0.9}, &FirstFlight::OnPressedButtonPause);
    pause.node.name = "btn_pause";
    pause.touchType = TouchType::Multiple;  // the other thumb holds the ship
    for (double x : {-0.13, 0.13}) Picture(pause.node, "white", {x, 0.04, -0.1}, {0.13, 0.4});
    flight.pause = BuildFlightPause(hud);
}

void FirstFlight::Register() {
    Scenes::Register(ScenesManager::Game, "Game", BuildFlight);
    for (int id = 80001; id <= 80004; ++id) Templates::Add(PoolingManager::PathOf(id), Builder(BuildFlightBullet, id));
    for (int kind = 0; kind < 3; ++kind) Templates::Add(PoolingManager::PathOf(101 + kind), Builder(BuildFlightEnemy, kind));
    Templates::Add(PoolingManager::PathOf(70001), [](Node& node) {
        node.Add<Sprite>("pickup_coin");
        node.Add<FlightCoin>();
    });
    Templates::Add(PoolingManager::PathOf(91005), [](Node& node) { node.Add<Explosion>(); });
}

}  // namespace orbitfall
