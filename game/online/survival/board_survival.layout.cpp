/*
 * Builds the boards of both endless modes from one function, with a moving scene on top: a swarm
 * round the ship, or a course of walls. Everything below is measured from the scene's lower edge
 * down to the foot. The ranks and the note for those without a room take the same space, and
 * Board_Survival decides which is seen. The play button is tied to EnterBattle, which calls back
 * into the board before a run.
 */
#include <algorithm>
#include <cmath>

#include "engine/scene/templates.h"
#include "engine/time/time.h"
#include "game/home/stage/enter_battle.h"
#include "game/online/survival/board_survival.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

// Enemies creep towards the ship, and are pushed back every three seconds.
class Swarm : public Component {
public:
    void Frame() override {
        constexpr double beat = 3;
        // The remainder is taken in double, so the movement stays smooth however long the clock
        // has run. At the start of a beat the scale is 0.94 + 0.1 + 0.04 = 1.08; halfway it is
        // about 0.96, and just before the next beat about 0.94.
        const float since = float(std::fmod(Time::Real(), beat)), push = std::exp(-since * 3), creep = since / float(beat);
        node.SetLocalScale(0.94f + 0.1f * push + 0.04f * (1 - creep));
    }
};

static void BuildSwarm(Node& scene) {
    constexpr std::string_view foes[] = {"enemy_hive_wasp", "enemy_rust_nipper", "enemy_hive_beetle", "enemy_hive_moth", "enemy_rust_saw"};
    Node& swarm = Holder(scene);
    swarm.Add<Swarm>();
    for (int ring = 0; ring < 2; ++ring) {
        const int count = ring ? 9 : 13;
        for (int i = 0; i < count; ++i) {
            // The inner ring is shifted by half a step: its 9 foes stand 40 degrees apart and
            // begin at 20.
            const float angle = 360 / float(count) * (float(i) + 0.5f * float(ring));
            const Vec2 way = Turned({1, 0}, angle), at = way * (ring ? Vec2{3.4f, 1.75f} : Vec2{5.2f, 2.7f});
            // Steps of 3 through 5 pictures reach all of them, and neighbours always differ, even
            // where the ring closes.
            Node& foe = Picture(swarm, foes[size_t(i * 3 + ring) % std::size(foes)], {at.x, at.y, ring ? -0.1 : 0}).node;
            // The pictures look down when unturned, hence the 90: a foe on the right gets 180 + 90
            // = 270 and looks left, towards the ship.
            foe.SetLocalAngle(AngleOf(-way) + 90);
            foe.SetLocalScale(ring ? 1.2f : 0.95f);
            if (!ring) foe.opacity = 0.5f;
        }
    }
    Light(scene, "fx_glow", {0, 0, -0.15}, {5, 5}, Colour(0x2fe0ffu).Faded(0.7f));
    Picture(scene, "ship_kestrel_1", {0, 0, -0.2}).node.SetLocalScale(1.3f);
}

// Walls slide past, and the ship finds its way.
static void BuildCourse(Node& scene) {
    Clips& clips = scene.Add<Clips>();
    clips.first = "Fly";
    Clip& fly = clips.Add("Fly", 4);
    for (int i = 0; i < 2; ++i) {
        const float y = i ? -1.5f : 1.3f;
        for (const int side : {-1, 1}) {
            Node& wall = Holder(scene, {0, y});
            // The inner end of each wall. The upper gap runs from -0.7 to 2.5 and the lower one
            // from -3 to 1.4, so the ship has to swing from side to side.
            const float inner = float(side) * (i ? 2.2f : 1.6f) + (i ? -0.8f : 0.9f);
            for (int piece = 0; piece < 6; ++piece) Picture(wall, "wall_piece", {inner + float(side) * (0.6f + 1.0f * float(piece)), 0});
            Node& end = Picture(wall, "wall_end", {inner, 0, -0.05}).node;
            if (side > 0) end.SetLocalAngle(180);
            const float way = 0.5f * float(side);
            // Both walls of a row move outwards by 0.5 and come back, so the upper gap grows from
            // 3.2 to 4.2. First and last keys are equal, which lets the clip loop without a jump.
            fly.Move(wall, {{0, {0, y}}, {2, {way, y}, Ease::InOutSine}, {4, {0, y}, Ease::InOutSine}});
        }
    }
    Light(scene, "fx_glow", {0, 0, -0.15}, {4, 4}, Colour(0x2fe0ffu).Faded(0.8f));
    Node& ship = Picture(scene, "ship_kestrel_1", {0, -0.1, -0.2}).node;
    ship.SetLocalScale(1.2f);
    // Turns and drifts in step with the walls and also ends as it began.
    fly.Turn(ship, {{0, -18}, {2, 18, Ease::InOutSine}, {4, -18, Ease::InOutSine}}).Move(ship, {{0, {-0.7f, -0.1f}}, {2, {0.7f, -0.1f}, Ease::InOutSine}, {4, {-0.7f, -0.1f}, Ease::InOutSine}}).Loop();
}

static void BuildBoardSurvival(Node& node, int type) {
    Board_Survival& board = node.Add<Board_Survival>(EndlessType(type));
    const bool isCourse = board.endlessType == EndlessType::Obstacle;
    BoardFrame frame = BuildFrame(node, isCourse ? "txt_obstacle" : "txt_survival", isCourse ? "blue" : "red", 0.4f);
    // The scene takes about a third of the height within limits: 4.76 of a room 14 high, but 5.6
    // of one 20 high, where a third would be 6.8.
    const float top = frame.room.max.y, low = frame.room.min.y, width = std::min(frame.room.Size().x, 10.7f), scene = std::clamp((top - low) * 0.34f, 4.f, 5.6f);
    (isCourse ? BuildCourse : BuildSwarm)(Holder(node, {0, top - scene / 2 + 0.3f, 0.6}));
    const float edge = top - scene;
    // Reaches from 0.7 above the scene's edge to 2.1 below `low`, and so covers what hangs down
    // from the scene.
    Sprite& shade = Picture(node, "white", {0, (edge + low) / 2 - 0.7f, 0.4}, {40, edge - low + 2.8f});
    shade.look.tint = Colour(0x141236u, 0.94f);
    Label& text = Paragraph(node, "txt_survival_info", {-1.55, edge - 0.1f, -0.1}, {7, 1.1}, 0.35f);
    text.side = LineStart();
    TextButton(node, "btn_rewards", "txt_rewards", "violet", {width / 2 - 1.5f, edge - 0.1f, -0.1}, {2.9, 1.08}, &Board_Survival::OnPressedButtonRewards);

    const float line = edge - 1.1f;
    board.textTimer = AddContestNote(node, -width / 4, line, width);
    board.textRoom = AddContestNote(node, width / 4, line, width);
    BuildContest(node, board, {0, (line + low) / 2}, width);
    Node& ranks = Holder(node);
    board.parentRanks = ranks;
    board.ranks = AddRankList(ranks, frame.List(line - 0.4f));
    board.ranks->isTime = isCourse;

    Node& none = Holder(node, {0, (line + low) / 2, -0.1});
    board.noPointObject = none;
    // The panel leaves some air on low screens and stops at 8.6 on high ones; icon and text stand
    // 1.4 below its upper edge.
    const float height = std::min(line - low - 0.9f, 8.6f), head = height / 2 - 1.4f;
    Picture(none, "ui_panel", {0, 0, 0.05}, {width, height});
    Fit(Picture(none, "icon_trophy", {-width / 2 + 1.5f, head}), "icon_trophy", 1.7f);
    Paragraph(none, "txt_noentry", {0.9, head, -0.1}, {width - 3.6f, 1.5}, 0.46f);
    board.tableRewards = AddPlaceTable(none, {0, -1.1f, -0.1}, width - 0.7f);

    Icon(FootButton(frame.foot, "btn_upgrades", "blue", 1.4f, &Board_Survival::OnPressedButtonUpgrade), "icon_ability_11");
    ButtonEvents& play = FootButton(frame.foot, "btn_fight", "gold", frame.foot.Rest(), &Board_Survival::OnPressedButtonPlay);
    board.btnPlay = play.node;
    // Needs the finished button, so the foot is built first.
    board.entry = AddEnterBattle(node, play);
    board.entry->cost = SurvivalRules::costEnergy;
    board.entry->ask = {board, &Board_Survival::Ask};
    board.entry->onEnter.Add(board, &Board_Survival::Prepare);
    board.popupRewards = AddPlaceRewards(node);
    board.popupSummaryRewards = BuildSeasonRewards(node);
}

void AddSurvivalBoards() {
    // The bound number arrives as `type` and settles the title, the colour, the scene and whether
    // the list shows times.
    Templates::Add("Boards/Board_Survival", Builder(BuildBoardSurvival, int(EndlessType::Normal)));
    Templates::Add("Boards/Board_Obstacle", Builder(BuildBoardSurvival, int(EndlessType::Obstacle)));
}

}  // namespace orbitfall
