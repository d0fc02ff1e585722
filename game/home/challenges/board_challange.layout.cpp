#include <algorithm>

#include "engine/scene/templates.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/home/challenges/board_challange.h"
#include "game/home/stage/enter_battle.h"
#include "game/home/stage/inrerest_watch.h"
#include "game/ui/lists/scroll_view_fixed.h"
#include "game/ui/rewards/box_rewards.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/widgets/land_window.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

// --- the scenes

struct ScenePiece {
    std::string_view picture;
    float x, y, size = 1, angle = 0;
    bool isLight = false;
};
struct ChallangeScene {
    std::string_view land;
    float night;  // over the land
    std::array<ScenePiece, 16> pieces;
};
static constexpr ChallangeScene challangeScenes[] = {
    {"map_city", 0.4f,
     {{{"fx_glow", 0, 0.2, 4, 0, true}, {"escort_freighter", 0, 0.25, 0.96},
       {"enemy_hive_wasp", -2.5, 1.3, 1.15, 20}, {"enemy_hive_wasp", -3, -0.1, 1.15, 8}, {"enemy_hive_wasp", -2.2, -1.1, 1.15, -6},
       {"enemy_rust_nipper", 2.6, 1.2, 1.2, -24}, {"enemy_rust_nipper", 3, -0.2, 1.2, -10},
       {"bullet_orb", -1.9, 0.95}, {"bullet_orb", -1.62, 0.73}, {"bullet_orb", -1.34, 0.51}, {"bullet_orb", 1.95, 0.85},
       {"bullet_orb", 1.67, 0.6},
       {"bullet_orb", 1.39, 0.35}, {"shot_lance", 1.66, 1.4, 1, 0, true}, {"ship_kestrel_1", 1.66, -0.7, 0.9}}}},
    {"map_canopy", 0.35f,
     {{{"fx_glow", -1.6, 0.6, 3.4, 0, true}, {"fx_glow", 1.7, 0.1, 3.4, 0, true}, {"supply_carrier", -1.6, 0.6, 1.5},
       {"supply_carrier", 1.7, 0.1, 1.5},
       {"supply_load", -1.6, 0.6, 1.5, 12}, {"supply_load", 1.7, 0.1, 1.5, 12}, {"enemy_hive_beetle", -3, 1.4, 1, 20},
       {"enemy_hive_beetle", 3, 1.5, 1, -20},
       {"supply_parcel", 0.1, 1.3, 0.8, -8}, {"ship_kestrel_1", 0.1, -0.9, 0.9}}}},
    {"map_reef", 0.84f,
     {{{"fx_glow", 0, -0.3, 5.2, 0, true}, {"fx_glow", 0, -0.3, 2.6, 0, true}, {"enemy_hive_moth", -1.7, 0.7, 0.9, 24},
       {"enemy_hive_moth", 1.6, 0.9, 0.9, -20},
       {"bullet_orb", -1.1, 0.35}, {"bullet_orb", 1, 0.5}, {"bullet_orb", 2.5, -0.3}, {"bullet_orb", -2.6, 1.2},
       {"shot_lance", 0, 1.3, 1, 0, true},
       {"ship_kestrel_1", 0, -0.4, 0.9}}}},
    {"map_cinder", 0.35f,
     {{{"fx_flare", -0.4, 0.4, 4.4, 0, true}, {"enemy_shard_cluster", -0.4, 0.4, 0.9}, {"enemy_shard_chip", 1.4, 0.7, 1.2, -60},
       {"enemy_shard_chip", 0.7, 1.5, 1.2, -30},
       {"enemy_shard_chip", -1.2, 1.5, 1.2, 20}, {"enemy_shard_chip", -2.2, 0.7, 1.2, 60}, {"enemy_shard_chip", -2, -0.5, 1.2, 110},
       {"enemy_shard_chip", -0.7, -1.2, 1.2, 170}, {"ship_kestrel_1", 1.9, -0.7, 0.9, 14}}}}};

static Challange& BuildChallange(Node& pages, int page, float pitch, Vec2 size) {
    const ChallangeScene& scene = challangeScenes[size_t(ChallangeRules::indexModes[size_t(page)])];
    Node& node = Holder(pages, {pitch * float(page), 0});
    Challange& challange = node.Add<Challange>();
    LandWindow& land = Holder(node, {0, 0, 0.3}).Add<LandWindow>(size, std::vector{scene.land});
    land.veil = scene.night;
    Node& inside = Holder(node, {0, 0, 0.2});
    const float zoom = std::min(size.y / 4.24f, 1.1f);
    inside.SetLocalScale(zoom);
    inside.Add<ClipArea>((size - 0.1f) / zoom);
    float depth = 0;
    for (const ScenePiece& piece : scene.pieces) {
        if (piece.picture.empty()) break;
        Sprite& sprite = Picture(inside, piece.picture, {piece.x, piece.y, depth -= 0.005f});
        sprite.look.isLight = piece.isLight;
        if (piece.isLight) sprite.look.tint = piece.picture == "fx_flare" ? Gold : Colour(0x5fd8ffu, 0.5f);
        if (piece.picture == "fx_glow") sprite.size = {piece.size, piece.size};
        else sprite.node.SetLocalScale(piece.size);
        sprite.node.SetLocalAngle(piece.angle);
    }
    challange.cover = Holder(node).Add<LandWindow>(size, std::vector<std::string_view>());
    challange.cover->foot = 1.7f;
    challange.textName = Heading(node, "", {0, 0.5f - size.y / 2, -0.1}, {size.x - 0.8f, 0.8}, 0.62f);
    return challange;
}

// The neighbours of the page in the middle turn to it.
static Board_Challange::Side BuildSide(Node& view, std::string_view name, int step, float height) {
    constexpr float aside = 4.52f;
    ButtonEvents& press = Button(view, name, "white", {aside * float(step), 0, -1}, {1.7, height},
                                 &Board_Challange::OnPressedButtonPage, step);
    press.node.Get<Sprite>()->look.tint.a = 0;
    Sprite& arrow = Picture(press.node, "ui_button_blue", {0, 0}, {0.96, 1.16});
    Picture(arrow.node, step < 0 ? "icon_back" : "icon_next", {0, 0.05, -0.1}, {0.54, 0.58});
    return {press.node, arrow.node, Picture(press.node, "icon_lock", {0, 0}, {1.05, 1.16}).node};
}

static void BuildPages(Node& node, Board_Challange& board, float middle, Vec2 size) {
    constexpr float pitch = 5.66f;
    Node& view = Holder(node, {0, middle});
    ScrollViewFixed& scroll = view.Add<ScrollViewFixed>();
    board.scrollViewScript = scroll;
    scroll.moveParent = Holder(view);
    scroll.twoObjectsDistance = pitch;
    scroll.workField = {7, size.y / 2};
    for (int page = 0; page < ChallangeRules::NumberChallanges; ++page)
        board.allChallanges.push_back(BuildChallange(*scroll.moveParent, page, pitch, size));
    board.previous = BuildSide(view, "btn_previous", -1, size.y * 0.86f);
    board.next = BuildSide(view, "btn_following", 1, size.y * 0.86f);
    for (int page = 0; page < ChallangeRules::NumberChallanges; ++page)
        board.marks[size_t(page)] = Picture(view, "ui_page", {0.46f * (float(page) - 1.5f), -size.y / 2 - 0.93f});
    board.textChallangeInfo = Text(view, "", {0, -size.y / 2 - 0.5f, -0.1}, 0.38f);
    board.textChallangeInfo->box = {10, 0.56};
    board.textChallangeInfo->smallest = 0.26f;
}

// --- missions and rewards

static Challange_Mission& BuildMission(Node& under, int number, At at, float width) {
    ButtonEvents& press = Button(under, "btn_mission_" + std::to_string(number), "ui_row", at, {width, 1},
                                 &Board_Challange::OnPressedMission, number);
    press.ratioScale = 0.98f;
    Node& node = press.node;
    Challange_Mission& mission = node.Add<Challange_Mission>();
    const float left = -width / 2, right = width / 2;
    mission.frameRenderer = Picture(node, "ui_slot_c", {left + 0.56f, 0, -0.05}, {0.92, 0.92});
    mission.iconRenderer = Picture(node, "white", {left + 0.56f, 0.02, -0.1});
    Fit(*mission.iconRenderer, Key("icon_mission_", number), 0.7f);
    const float room = width - 4.1f;
    mission.textName = Text(node, Key("txt_challange_mission_", number), {left + 1.2f + room / 2, 0.01, -0.1}, 0.37f);
    mission.textName->side = Label::Side::Left;
    mission.textName->box = {room, 0.86};
    mission.textName->smallest = 0.26f;
    mission.taken = Picture(node, "mark_taken", {right - 2.36f, 0, -0.1}).node;
    mission.toggleSwitch = Picture(node, "ui_switch", {right - 0.94f, 0, -0.1});
    return mission;
}

static void BuildSum(Node& panel, Board_Challange& board, At at) {
    constexpr float step = 2.32f;
    Node& sum = Holder(panel, at);
    board.parentRewards = sum;
    for (int i = 0; i < 3; ++i) {
        Node& place = Holder(sum, {step * float(i - 1), 0});
        if (i == 2) {
            Sprite& glow = Picture(place, "fx_glow", {0, 0, 0.05}, {3.6, 3.6});
            glow.look.tint = Gold.Faded(0.7f);
            glow.look.isLight = true;
        }
        Box_Rewards& box = RewardBox(place);
        box.node.SetLocalScale(1.1f);
        board.allBoxRewards[size_t(i)] = box;
        Clips& clips = place.Add<Clips>();
        clips.isRealTime = true;
        clips.Add("Flick", 0.3f).Scale(place, {{0, 1}, {0.1f, 1.18f, Ease::OutQuad}, {0.3f, 1, Ease::OutBack}}).Fade(place, {{0, 1}});
        clips.Add("Pop", 0.32f)
            .Scale(place, {{0, i == 2 ? 1.9f : 0.3f}, {0.2f, i == 2 ? 0.92f : 1.12f, Ease::OutQuad}, {0.32f, 1, Ease::InOutSine}})
            .Fade(place, {{0, 0}, {0.12f, 1}});
        if (i) board.addSymbols[size_t(i) - 1] = Text(sum, "+", {step * (float(i) - 1.5f), 0, -0.1}, 0.8f).node;
    }
}

static void BuildQuestion(Node& node, Board_Challange& board) {
    board.popupGetPower = AddNotice(node);
    Label& info = *board.popupGetPower->textInfo;
    info.box.y = 1.6f;
    board.signs = Holder(*info.node.Parent(), {0, 1.75, -0.1}).Add<AlignCenter>();
    board.signs->distance = 1.3f;
    for (int i = 0; i < ChallangeRules::NumberMissions; ++i) {
        Node& frame = Picture(board.signs->node, "ui_slot_s", {0, 0}, {1.1, 1.1}).node;
        Fit(Picture(frame, "white", {0, 0.02, -0.1}), Key("icon_mission_", i), 0.84f);
    }
}

static std::string ChallangeTimer(TimeLeft left) {
    return Format("<sprite=icon_time> {0}: <color=#ffd75a>{1}</color>", Say("txt_quest_reset"), MyLibrary::GetStringTimeSpanNoChar(left));
}

// --- the board

static void BuildBoardChallange(Node& node) {
    Board_Challange& board = node.Add<Board_Challange>();
    BoardFrame frame = BuildFrame(node, "txt_challenges");
    // What a long screen has more is shared out.
    const float more = std::max(frame.room.Size().y - 14.78f, 0.f), width = frame.room.Size().x;
    const float top = frame.room.max.y, low = frame.room.min.y;
    CountDown(Text(node, "", {0, top - 0.2f}, 0.34f), &ChallangeRules::TimeToRenewal).format = &ChallangeTimer;

    const Vec2 card{7.16f, 4.24f + more * 0.5f};
    const float middle = top - 0.56f - card.y / 2;
    BuildPages(node, board, middle, card);

    const float step = 1.1f + more * 0.07f, rewards = 2.66f, space = 0.24f + more * 0.05f;
    Node& missions = Holder(node);
    board.parentObjectMissions = missions;
    board.missionsLow = -1.5f;
    const float first = low + rewards + 2 * space + 0.5f + step * float(ChallangeRules::NumberMissions - 1);
    for (int i = 0; i < ChallangeRules::NumberMissions; ++i)
        board.allMissions[size_t(i)] = BuildMission(missions, i, {0, first - step * float(i)}, width);

    Node& panel = Holder(node, {0, low + space + rewards / 2});
    board.parentObjectRewards = panel;
    Picture(panel, "ui_panel", {0, 0}, {width, rewards});
    Heading(panel, "txt_rewards", {0, 0.94, -0.1}, {6, 0.5}, 0.36f).isLeaning = false;
    BuildSum(panel, board, {0, -0.24, -0.1});

    ButtonEvents& play = FootButton(frame.foot, "btn_fight", "gold", frame.foot.Rest(), &Board_Challange::OnPressedButtonPlay);
    board.entry = AddEnterBattle(node, play);
    board.entry->cost = ChallangeRules::costEnergy;
    board.entry->isOfferCounted = false;
    board.entry->ask = {board, &Board_Challange::Ask};
    board.entry->onEnter.Add(board, &Board_Challange::Prepare);
    board.popupLocked = AddNotice(node);
    BuildQuestion(node, board);
    node.Add<InrerestWatch>();
}

void AddChallangeBoard() { Templates::Add("Boards/Board_Challange", BuildBoardChallange); }

}  // namespace orbitfall
