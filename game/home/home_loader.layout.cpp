#include "engine/scene/templates.h"
#include "game/framework/scene_base.h"
#include "game/home/fade_screen.h"
#include "game/home/home_loader.h"
#include "game/home/menu_bar.h"
#include "game/home/resource_bar.h"
#include "game/home/title.h"
#include "game/data/stage_datas.h"
#include "game/framework/events.h"
#include "game/meta/premium/ship_trial.h"
#include "game/ui/language_manager.h"
#include "game/ui/make.h"

namespace orbitfall {

// Stands where the home board will be.
class PlainHome : public Board {
public:
    Own<Label> textStage;

    void OpenBoard() override {
        node.Show();
        textStage->SetText(Format("{0} {1}", LanguageManager::GetText("txt_stage"), Stage_Datas::StageTarget() + 1));
    }
    void CloseBoard() override { node.Hide(); }
    void Escape() override {}
    void OnPressedButtonPlay() {
        Stage_Datas::StageCurrent = Stage_Datas::StageTarget();
        FadeScreen::ToScene(ScenesManager::Game);
    }
    void OnPressedButtonSettings() { Post<EventID::OpenBoard>({BoardID::BoardSettings, LoadBoardMode::Single}); }
};

static void BuildPlainHome(Node& node) {
    node.Add<PlainHome>();
    BuildVista(node);
    BuildTitle(node, {-0.4, 7.1, 2});
    BuildBigShip(node, "ship_bastion_2", {2.16, 3.2, 6}, 2.2f, {0.41f, -0.62f});
    BuildBigShip(node, "ship_kestrel_1", {-1.78, 1.6, 5}, 2.85f, {0.125f, -0.63f});
    ButtonEvents& play = Button(node, "ui_button_gold", {0, -5.2}, {4.8, 2}, &PlainHome::OnPressedButtonPlay);
    play.node.name = "btn_play";
    Text(play.node, "txt_play", {0, 0.05, -0.1}, 0.9f).isLeaning = true;
    ButtonEvents& settings = Button(node, "ui_button_slate", {4.58, 7.4, 1}, {1.12, 1.08}, &PlainHome::OnPressedButtonSettings);
    settings.node.name = "btn_settings";
    Picture(settings.node, "icon_gear", {0, 0.05, -0.1}, {0.74, 0.74});
    Label& stage = Text(play.node, "", {0, -0.62, -0.1}, 0.34f);
    node.Get<PlainHome>()->textStage = stage;
    play.node.Find("text")->SetLocalPosition(Vec2{0, 0.25f});
    BuildResourceBar(node);
}

static void BuildHome(Node& scene) {
    BuildSceneBase(scene);
    scene.Add<Home_Loader>();
    scene.Add<TrialManager>();
}

void AddHomeScenes() {
    Scenes::Register(ScenesManager::Home, "Home", BuildHome);
    Templates::Add("Boards/Board_Home", BuildPlainHome);
    Templates::Add("Boards/Menu", BuildMenu);
    AddMarkers();
}

}  // namespace orbitfall
