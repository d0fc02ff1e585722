#include "engine/draw/particles.h"
#include "engine/scene/templates.h"
#include "game/battle/battle.h"
#include "game/battle/begin/board_begin.h"
#include "game/battle/field/effects.h"
#include "game/battle/field/gp_datas.h"
#include "game/battle/gp_controller.h"
#include "game/battle/gp_effects.h"
#include "game/battle/gp_endgame.h"
#include "game/battle/gp_loader.h"
#include "game/battle/gp_manager.h"
#include "game/battle/gp_spawner.h"
#include "game/battle/gp_starter.h"
#include "game/battle/gp_tutorials.h"
#include "game/battle/hud/board_pause.h"
#include "game/battle/hud/gp_display.h"
#include "game/battle/hud/gp_ui.h"
#include "game/battle/items/items.h"
#include "game/battle/items/items_manager.h"
#include "game/battle/match/board_room_pvp.h"
#include "game/battle/match/gp_pvp_manager.h"
#include "game/battle/player/player.h"
#include "game/battle/player/player_controller.h"
#include "game/battle/result/board_endgame.h"
#include "game/battle/revive/board_reborn.h"
#include "game/bosses/bosses.h"
#include "game/bosses/turnkey/mothership.h"
#include "game/bullets/bullets.h"
#include "game/data/game_mode.h"
#include "game/enemies/barriers/barriers.h"
#include "game/enemies/enemies.h"
#include "game/enemies/gear/gear.h"
#include "game/enemies/lands/lands.h"
#include "game/framework/base/scenes_manager.h"
#include "game/ui/make.h"
#include "game/ui/screen/camera_scaler.h"
#include "game/ui/screen/scene_base.h"
#include "game/ui/screen/vibrate_camera.h"
#include "game/waves/waves.h"
#include "game/weapons/weapons.h"

namespace orbitfall {

static void BuildBattle(Node& scene) {
    BuildSceneBase(scene);
    GP_Manager& manager = scene.Add<GP_Manager>();
    GP_Datas& datas = scene.Add<GP_Datas>();
    GP_UI& ui = scene.Add<GP_UI>();
    GP_Loader& loader = scene.Add<GP_Loader>();
    GP_Starter& starter = scene.Add<GP_Starter>();
    GP_Spawner& spawner = scene.Add<GP_Spawner>();
    GP_Endgame& endgame = scene.Add<GP_Endgame>();
    GP_Controller& controller = scene.Add<GP_Controller>();
    GP_Display& display = scene.Add<GP_Display>();
    scene.Add<GP_Tutorials>();
    GP_Effects& effects = scene.Add<GP_Effects>();
    scene.Add<GP_SoundTracks>();
    scene.Add<VibrateCamera>();
    scene.Add<Items_Manager>();
    manager.gpDatas = datas, manager.gpUi = ui, manager.gpLoader = loader, manager.gpStarter = starter, manager.gpSpawner = spawner;
    manager.gpEndgame = endgame, manager.gpController = controller, manager.gpDisplay = display;

    spawner.parentMaps = scene.AddChild("maps");
    Node& player = BuildPlayerShip(scene);
    player.SetLocalScale(1.5f);
    const Player_Controller& ship = *player.Get<Player_Controller>();
    datas.player = player;
    loader.parentPlayers = *ship.parentPlayers;
    loader.parentDrones = *ship.parentDrones;
    starter.player = player;
    endgame.player = player;
    endgame.gpDisplay = display;
    controller.player = player;
    controller.droneParent = *ship.parentDrones;
    controller.gpDisplay = display;
    BuildHud(scene);
    BuildBoardBegin(scene);
    BuildTutorials(scene);
    if (GameMode::playMode == PlayMode::PVP) {
        BuildMatch(scene);
        BuildRoom(scene, player);
    }

    Sprite& cover = Picture(scene, "white", {0, 0, 9}, {40, 60});
    effects.coverRenderer = cover;
    cover.look.tint = Ink.Faded(0);
    Node& waits = Holder(player, {0, 0, -0.5});
    Text(waits, "txt_touchtomove", {0, 0}, 0.5f);
    waits.Hide();
    controller.sleepObject = waits;
    Node& start = Holder(player);
    Spray wind{.picture = "fx_spark", .rate = 40, .life = 0.5f, .speed = {10, 16}, .size = {0.4f, 0.9f}, .angle = -90, .spread = 0, .radius = 3};
    wind.isLight = wind.isAlong = wind.staysWithNode = true;
    for (const bool isBossStage : {true, false}) {
        const Colour colour(isBossStage ? 0xff8a5cu : 0x8ff4ffu);
        wind.colour = {colour.Faded(0), colour.Faded(0.6f), colour.Faded(0)};
        Node& effects = start.AddChild("wind", {0, 4, 0.5});
        effects.Add<Particles>(wind);
        starter.parentEffects[!isBossStage] = effects;
    }
    Clips& fade = start.Add<Clips>();
    fade.Add("Fade", 0.5f).Fade(start, {{0, 1}, {0.5f, 0}}).Show(0.5f, start, false);
    starter.startFxAnimator = fade;
}

void AddBattle() {
    AddBullets();
    AddOwnFire();
    AddEnemies();
    AddGear();
    AddLandEnemies();
    AddBarriers();
    AddBosses();
    AddMothership();
    AddWaves();
    AddWeapons();
    AddItems();
    AddPlayerEffects();
    Scenes::Register(ScenesManager::Game, "Game", BuildBattle);
    AddHud();
    AddPauseBoard();
    AddRebornBoard();
    AddResults();
}

}  // namespace orbitfall
