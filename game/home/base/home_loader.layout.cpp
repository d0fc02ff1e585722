#include "engine/scene/templates.h"
#include "game/data/ships/ship_trial.h"
#include "game/framework/base/scenes_manager.h"
#include "game/home/base/board_home.h"
#include "game/home/base/home_loader.h"
#include "game/home/base/menu_bar.h"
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
