#include "engine/scene/templates.h"
#include "game/data/ships/ship_trial.h"
#include "game/framework/base/scenes_manager.h"
#include "game/home/board_home.h"
#include "game/home/home_loader.h"
#include "game/home/menu_bar.h"
#include "game/ui/screen/home_figures.h"
#include "game/ui/screen/scene_base.h"

namespace orbitfall {

static void BuildHome(Node& scene) {
    BuildSceneBase(scene);
    scene.Add<Home_Loader>();
    scene.Add<TrialManager>();
}

void AddHomeScenes() {
    Scenes::Register(ScenesManager::Home, "Home", BuildHome);
    Templates::Add("Boards/Menu", BuildMenu);
    AddHomeBoard();
    AddHomeFigures();
    AddMarkers();
}

}  // namespace orbitfall
