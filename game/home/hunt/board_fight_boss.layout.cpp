#include <algorithm>

#include "engine/scene/templates.h"
#include "game/data/stages/fight_boss_rules.h"
#include "game/home/hunt/board_fight_boss.h"
#include "game/home/stage/enter_battle.h"
#include "game/home/stage/inrerest_watch.h"
#include "game/home/stage/stage_view.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

static Node& BuildPrizes(Node& node, Board_FightBoss& board, At at, Vec2 size) {
    Node& panel = Holder(node, at);
    Picture(panel, "ui_panel", {0, 0}, size);
    Heading(panel, "txt_rewards", {0, size.y / 2 - 0.42f, -0.1}, {6, 0.5}, 0.4f).isLeaning = false;
    board.parentRewards = AddRewardRow(panel, {0, -0.3, -0.1}, size.x - 0.4f, 1.96f, true);
    return panel;
}

// The boss drops in and lands, the ships rise to meet it; when the fight is paid, they fly at it.
static void AddFightClips(Node& node, Node& foot, Node& prizes, Node& title, const Stage_View& view) {
    Clips& clips = node.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Open";
    Node& boss = *view.crowd;
    clips.Add("Open", 0.85f)
        .MoveBy(foot, {{0, {0, -2.4f}}, {0.22f, {0, 0}, Ease::OutQuad}})
        .MoveBy(title, {{0, {0, 2.5f}}, {0.3f, {0, 0}, Ease::OutBack}})
        .Scale(boss, {{0, 1.5f}, {0.28f, 1, Ease::InQuad}})
        .Fade(boss, {{0, 0}, {0.14f, 1}})
        .MoveBy(boss, {{0, {0, 3}}, {0.28f, {0, -0.12f}, Ease::InQuad}, {0.34f, {0, 0.08f}}, {0.4f, {0, -0.05f}}, {0.46f, {0, 0}}})
        .MoveBy(*view.ships, {{0, {0, -5}}, {0.24f, {0, -5}}, {0.6f, {0, 0}, Ease::OutQuad}})
        .MoveBy(prizes, {{0, {0, -1.6f}}, {0.1f, {0, -1.6f}}, {0.35f, {0, 0}, Ease::OutBack}})
        .Fade(prizes, {{0, 0}, {0.1f, 0}, {0.25f, 1}});
    clips.Add("Leave", 0.3f).MoveBy(*view.ships, {{0, {0, 0}}, {0.3f, {0, 8}, Ease::InQuad}});
}

static void BuildBoardFightBoss(Node& node) {
    Board_FightBoss& board = node.Add<Board_FightBoss>();
    node.layer = InterfaceLayer;
    const float half = CameraScaler::Size(), gap = 0.1f + (half - 9.6f) * 0.1f;
    const float width = std::min(2 * half * Camera::Aspect(), 13.6f) - 0.44f;

    BoardFoot foot = BuildFoot(node);
    Icon(FootButton(foot, "btn_upgrades", "blue", 1.4f, &Board_FightBoss::OnPressedButtonUpgrade), "icon_ability_11");
    ButtonEvents& play = FootButton(foot, "btn_fight", "gold", foot.Rest(), &Board_FightBoss::OnPressedButtonPlay);
    board.entry = AddEnterBattle(node, play);
    board.entry->cost = FightBossRules::costEnergy;
    board.entry->onEnter.Add(board, &Board_FightBoss::OnEnter);

    constexpr float prizes = 2.9f;
    const float low = BoardFoot::Height - half + gap, edge = low + prizes, top = half - 2.4f;
    Node& panel = BuildPrizes(node, board, {0, low + prizes / 2}, {width, prizes});
    Stage_View& view = BuildStageView(node, {0, (top + edge) / 2, 3}, {width, top - edge});
    const Ribbon& title = TitleRibbon(node, "", {0, half - 1.95f}, 9, "red");
    board.textBossName = title.text;
    AddFightClips(node, foot.node, panel, title.node, view);
    BuildResourceBar(node);
    node.Add<InrerestWatch>().onReset.Add(*board.entry, &EnterBattle::Refresh);
}

void AddFightBossBoard() { Templates::Add("Boards/Board_FightBoss", BuildBoardFightBoss); }

}  // namespace orbitfall
