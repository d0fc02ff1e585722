#include "engine/motion/clips.h"
#include "engine/scene/templates.h"
#include "game/battle/hud/board_endgame.h"
#include "game/framework/scene_base.h"
#include "game/framework/scenes_manager.h"
#include "game/home/title.h"
#include "game/ui/make.h"

namespace orbitfall {

static Label& ResultsCaption(ButtonEvents& button, std::string_view key, float width) {
    Label& label = Text(button.node, key, {0, 0.05, -0.1}, 0.5f);
    label.box = {width, 0};
    label.smallest = 0.28f;
    return label;
}

static void BuildResults(Node& node) {
    Board_Endgame& board = node.Add<Board_Endgame>();
    BuildVista(node);
    Node& panel = Holder(node, {0, 0, 2});
    Picture(panel, "ui_panel", {0, 0.5}, {8.8, 7});
    board.textResult = Text(panel, "", {0, 6.2, -0.1}, 1.15f);
    board.textResult->isLeaning = true;
    board.textResult->box = {10, 0};
    board.textResult->smallest = 0.6f;
    board.textStage = Text(panel, "", {0, 4.9, -0.1}, 0.42f);
    for (int i = 0; i < 3; ++i) {
        Node& star = Holder(panel, {(i - 1) * 2.3, i == 1 ? 2.4 : 2.0, -0.1});
        Picture(star, "icon_star", {0, 0, 0.05}, {1.9, 1.9}).look.grey = 1;
        Sprite& lit = Picture(star, "icon_star", {0, 0}, {1.9, 1.9});
        board.stars[size_t(i)] = lit.node;
        Clips& clips = lit.node.Add<Clips>();
        clips.first = "Land";
        const float start = 0.4f + 0.3f * float(i);
        clips.Add("Land", start + 0.3f).Scale(lit.node, {{0, 0}, {start, 0}, {start + 0.01f, 2.2f}, {start + 0.16f, 0.9f, Ease::InQuad}, {start + 0.3f, 1}}).Call(start + 0.16f, &Board_Endgame::OnStarLanded);
    }
    const auto row = [&](std::string_view icon, std::string_view key, float y) -> Label& {
        Picture(panel, "ui_row", {0, y, -0.05}, {7.8, 0.95});
        Picture(panel, icon, {-3.3, y, -0.1}, {0.7, 0.7});
        Label& name = Text(panel, key, {-2.7, y, -0.1}, 0.36f);
        name.side = Label::Side::Left;
        name.box = {3.6f, 0};
        name.smallest = 0.24f;
        name.node.SetLocalPosition(Vec2{-0.9f, y});
        Label& value = Text(panel, "", {3.5, y, -0.1}, 0.44f);
        value.side = Label::Side::Right;
        return value;
    };
    board.textKills = row("enemy_rust_nipper", "txt_enemies", 0.1f);
    board.textCoins = row("icon_coin", "txt_coins", -1);
    board.textExp = row("icon_drone_exp", "txt_droneexp", -2.1f);
    ButtonEvents& next = Button(panel, "ui_button_gold", {0, -4.7, -0.1}, {5, 1.7}, &Board_Endgame::OnPressedButtonNext);
    next.node.name = "btn_next";
    board.textNext = ResultsCaption(next, "txt_next", 4.4f);
    ButtonEvents& home = Button(panel, "ui_button_slate", {0, -6.5, -0.1}, {3.4, 1.1}, &Board_Endgame::OnPressedButtonHome);
    home.node.name = "btn_home";
    ResultsCaption(home, "txt_home", 3);
}

static void BuildEndgame(Node& scene) {
    BuildSceneBase(scene);
    scene.Add<Endgame_Loader>();
}

void AddResults() {
    Scenes::Register(ScenesManager::Endgame, "Endgame", BuildEndgame);
    Templates::Add("Boards/Board_Endgame", BuildResults);
}

}  // namespace orbitfall
