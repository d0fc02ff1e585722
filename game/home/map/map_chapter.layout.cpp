/*
 * Lays out one chapter of the campaign map as a tree of nodes, at the places that a MapPlan has
 * worked out. BuildChapter makes the strip and hands it to the other builders together with the
 * plan. Lands, walls, stages, gates and portals are entered in one shared MapStrip with their
 * reach below and above, which decides what is near the screen. The order of building counts:
 * builders look up the tree for the Chapter and its Board_Maps, and branches ask for stages that
 * must exist by then. Presses on gates go straight to Board_Maps, those on stages pass through
 * Stage_Behaviour first.
 */
#include <algorithm>

#include "engine/draw/particles.h"
#include "game/data/stages/stage_boss.h"
#include "game/data/stages/stage_datas.h"
#include "game/home/map/board_maps.h"
#include "game/home/map/map_chapter.h"
#include "game/home/map/map_plan.h"
#include "game/ui/popup.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

// Depths on the strip.
constexpr float GroundDepth = 24, SceneryDepth = 16, PatrolDepth = 13, StageDepth = 8, GateDepth = 6, TargetDepth = 3, SignDepth = 0;
// A smaller depth is nearer to the eye. Added to StageDepth this gives 12, so roads run behind the
// stages at 8, yet in front of patrols at 13 and scenery at 16.
constexpr float RoadBehindStage = 4;

// How much wider the view is than the 10.8 units the map is drawn for, never less than 1. A half
// height of 9.6 at an aspect of 0.75 gives 7.2 / 5.4 = 1.33; at 0.5625 it is exactly 1.
static float WideScreen() { return std::max(1.f, CameraScaler::Size() * Camera::Aspect() / 5.4f); }

static Sprite& Glow(Node& under, At at, float size, Colour colour) {
    Sprite& glow = Picture(under, "fx_glow", at, {size, size});
    glow.look.tint = colour;
    glow.look.isLight = true;
    return glow;
}

// --- the country

static void BuildPatrol(Node& strip, MapStrip& near, const MapPlan::Patrol& patrol) {
    // The outer node stays at its place, which is what MapStrip measures. Only the flight inside
    // it moves, so circling never changes when the patrol counts as near.
    Node& node = Holder(strip, {patrol.place.x, patrol.place.y, PatrolDepth});
    Node& flight = Holder(node);
    for (const int i : {-1, 0, 1}) {
        // Gives -0.75, 0 and 0.75 across, with the outer two 0.45 higher: a V that points down the
        // road, towards the player.
        const Vec2 place{0.75 * i, i ? 0.45 : 0};
        Sprite& shadow = Picture(flight, MapPlan::CountryOf(patrol.zone).patrol, {place.x + 0.15, place.y - 0.55, 0.1});
        shadow.look.tint = Ink.Faded(0.4f);
        shadow.look.fill = 1;
        Node& flyer = Picture(flight, MapPlan::CountryOf(patrol.zone).patrol, {place.x, place.y}).node;
        shadow.node.SetLocalScale(0.68f);
        flyer.SetLocalScale(0.74f);
    }
    Clips& clips = flight.Add<Clips>();
    clips.first = "Circle";
    constexpr Ease soft = Ease::InOutSine;
    // The last key equals the first, so the loop closes without a jump.
    clips.Add("Circle", 12)
        .MoveBy(flight, {{0, {-1.3, 0}}, {3, {0, 0.6}, soft}, {6, {1.3, 0}, soft}, {9, {0, -0.6}, soft}, {12, {-1.3, 0}, soft}})
        .Loop();
    MapPatrol& guard = node.Add<MapPatrol>();
    // The plan counts stages from the start of the chapter, the guard needs the campaign's own
    // number. The Chapter must therefore sit above the strip with its chapterIndex set before any
    // patrol is built.
    guard.stage = node.GetAbove<Chapter>()->FirstStage() + patrol.ahead;
    guard.flight = flight;
    near.Add(node, 3, 3);
}

// Puts down the lands first, then what stands on them, then the patrols that fly over it.
static void BuildGrounds(Node& strip, MapStrip& near, const MapPlan& plan) {
    const float wide = WideScreen();
    for (const MapPlan::Ground& ground : plan.grounds) {
        // The node is scaled by the same factor below, so the height is divided by it here. A land
        // 40 long at a factor of 1.25 gets a height of 32, which is shown as 40 again, while the
        // width grows to 13.5.
        const Vec2 size{10.8f, (ground.to - ground.from) / wide};
        Sprite& sprite = Picture(strip, MapPlan::CountryOf(ground.zone).ground, {0, ground.from, GroundDepth}, size);
        sprite.fit = Sprite::Tile;
        // Anchored at its lower edge, the land reaches upwards from ground.from. That is why it is
        // entered with 0 below and its whole length above.
        sprite.anchor = {0.5f, 0};
        sprite.look.tint = Colour(MapPlan::CountryOf(ground.zone).light);
        sprite.node.SetLocalScale(wide);
        near.Add(sprite.node, 0, ground.to - ground.from);
    }
    for (const MapPlan::Scenery& scenery : plan.sceneries) {
        Node& node = Holder(strip, {scenery.place.x, scenery.place.y, SceneryDepth + scenery.place.y * 0.001f});  // lower ones stand in front
        node.SetLocalScale(scenery.size);
        // The glow lies a hair behind its own picture. A larger step would push it behind scenery
        // that stands a little higher on the strip.
        Glow(node, {0, 0.2, 0.0005}, 3.4f, Colour(scenery.glow, 0.4f));
        Picture(node, scenery.picture, {0, 0});
        near.Add(node, 2, 2);
    }
    for (const MapPlan::Patrol& patrol : plan.patrols) BuildPatrol(strip, near, patrol);
}

// Between the towers of a gate.
static void AddLintel(Node& gate, std::string_view text) {
    Picture(gate, "ui_pill", {0, 2.1}, {3.3, 0.56});
    Heading(gate, text, {0, 2.1, -0.1}, {2.96, 0.5}, 0.34f);
}

// Its towers and walls stay when the gate is open. They shine in the colour of the land behind them.
static void BuildRampart(Node& strip, MapStrip& near, Vec2 place, int zoneBehind) {
    const MapCountry& behind = MapPlan::CountryOf(zoneBehind);
    Node& wall = Holder(strip, {place.x, place.y, GateDepth});
    // Half the width of the view; at least 5.4, so the walls below always have a width above zero.
    const float half = 5.4f * WideScreen();
    // Works out at depth 6 + 4 + 3 = 13, one behind the roads at 12, so that the road is seen to
    // cross the rift.
    Sprite& rift = Picture(wall, "map_rift", {0, -1.5, RoadBehindStage + 3}, {half * 2, 2.4});
    rift.fit = Sprite::Tile;
    for (const float side : {-1.f, 1.f}) {
        // Each wall spans from 2.2 to the edge of the view. With half at 5.4 its centre is at 3.8
        // and its width 3.2. The 4.4 left free in the middle is for the doors.
        Sprite& rampart = Picture(wall, "map_rampart", {side * (2.2f + half) / 2, -0.9, 0.4}, {half - 2.2f, 2.06});
        rampart.fit = Sprite::Tile;
        rampart.anchor = {0.5f, 0.5f};
        Glow(wall, {side * 2.25f, 1.95, 0.2}, 4, Colour(behind.glow, 0.8f));
        Sprite& tower = Picture(wall, side < 0 ? "map_tower_l" : "map_tower_r", {side * 2.25f, 0, 0.1});
        tower.look.tint = rampart.look.tint = Mix(White, Colour(behind.glow), 0.3f);
    }
    // Behind the last gate of the campaign there is no zone with a name of its own. CountryOf
    // still answers with the last country there, so the text has to be chosen separately.
    AddLintel(wall, zoneBehind > Stage_Datas::MAX_ZONE_INDEX ? "txt_fortification" : behind.name);
    near.Add(wall, 3, 3);
}

// Fills one gate: doors, seal, plate with the condition, gift, finger, and the clips that Zone
// plays on them. The gate has to hang under the board already, since Board_Maps is looked up and
// used at once. The walls are separate nodes, so nothing done to the gate touches them.
static void BuildGate(Node& gate) {
    Zone& zone = gate.Add<Zone>();
    Node& doors = Holder(gate);
    Node& left = Picture(doors, "map_door_l", {-1.52, -0.45}).node;
    Node& right = Picture(doors, "map_door_r", {1.52, -0.45}).node;
    Node& seal = Holder(doors, {0, 0.1, -0.1});
    Sprite& glow = Glow(seal, {0, 0, 0.05}, 4.2f, Colour(0xffc52e, 0.7f));
    Picture(seal, "map_seal", {0, 0});
    Node& plate = Holder(gate, {0, -1.75, -0.3});
    Picture(plate, "ui_pill", {0, 0}, {2.9, 0.62});
    zone.textCondition = Text(plate, "", {0, 0, -0.1}, 0.4f);

    // One unseen button covers the whole gate and lies in front of doors, seal and plate. Its
    // sprite is made fully transparent instead of being hidden, so the node itself stays shown.
    ButtonEvents& press = Button(gate, "btn_gate", "white", {0, 0, -0.35}, {4, 4.6});
    press.node.Get<Sprite>()->look.tint.a = 0;
    press.type = ButtonType::None;
    press.btnStatic = false;
    press.eventClick.Add(*gate.GetAbove<Board_Maps>(), &Board_Maps::OnPressedButtonZoneLock, &zone);
    zone.boxBtn = press.node;

    Node& gift = Holder(gate, {1.35, -1, -0.4});
    Picture(gift, "icon_gift", {0, 0}, {0.95, 0.95});
    Clips& giftClips = gift.Add<Clips>();
    giftClips.first = "Wait";
    giftClips.Add("Wait", 1.6f).MoveBy(gift, {{0, {0, 0}}, {0.8f, {0, 0.1}, Ease::InOutSine}, {1.6f, {0, 0}, Ease::InOutSine}}).Loop();
    giftClips.Add("Unlock", 0.5f).Scale(gift, {{0, 1}, {0.2f, 1.5f, Ease::OutBack}, {0.5f, 0, Ease::InBack}});
    zone.boxGift = giftClips;

    Node& finger = Picture(gate, "icon_hand", {0.75, -0.75, -0.5}).node;
    finger.Hide();
    zone.objFinger = finger;

    Spray stars{.picture = "icon_star", .burst = 36, .life = {0.7f, 1.2f}, .speed = {2, 8}, .size = {0.25f, 0.6f}, .spin = {-300, 300}};
    stars.gravity = 9;
    stars.drag = 1;
    // Hidden until the Unlock clip shows it, so that the stars fly when the seal bursts and not
    // when the map is built.
    Node& burst = Holder(gate, {0, 0.1, -0.6});
    burst.Hide();
    burst.Add<Particles>(stars);

    // Unlike the gift's clips, these name no first one. Idle and Focus loop, Unlock runs once.
    Clips& clips = gate.Add<Clips>();
    clips.Add("Idle", 3).Fade(glow.node, {{0, 0.35f}, {1.5f, 0.6f, Ease::InOutSine}, {3, 0.35f, Ease::InOutSine}}).Loop();
    clips.Add("Focus", 0.9f)
        .Scale(seal, {{0, 1}, {0.25f, 1.14f, Ease::OutQuad}, {0.9f, 1, Ease::InOutSine}})
        .Fade(glow.node, {{0, 0.5f}, {0.25f, 1}, {0.9f, 0.5f}})
        .MoveBy(finger, {{0, {0, 0}}, {0.45f, {0.12, -0.16}}, {0.9f, {0, 0}}})
        .Loop();
    // The steps overlap on purpose: the plate is gone at 0.2, the stars come at 0.3 while the seal
    // shrinks, it is gone at 0.4, and the doors narrow from 0.35 to 0.95. All keys have to fit
    // into the clip's length of 1.
    clips.Add("Unlock", 1)
        .Scale(seal, {{0, 1}, {0.2f, 1.35f, Ease::OutBack}, {0.4f, 0, Ease::InBack}})
        .Show(0.3f, burst)
        .Scale(plate, {{0, 1}, {0.2f, 0, Ease::InBack}})
        .Stretch(left, {{0.35f, {1, 1}}, {0.95f, {0.04f, 1}, Ease::InCubic}})
        .Stretch(right, {{0.35f, {1, 1}}, {0.95f, {0.04f, 1}, Ease::InCubic}});
    zone.anim = clips;
}

// --- the stages

static StageType TypeOf(int stage) {
    // Counts from 0 within each ten: 4, 14 and 24 are mini bosses, 9, 19 and 29 are bosses. Stage
    // 0 is a boss as an exception.
    if (stage == 0 || stage % 10 == 9) return StageType::Boss;
    return stage % 10 == 4 ? StageType::MiniBoss : StageType::Normal;
}

// Shared by main stages and branches; a branch comes as StageType::Combat and gets smaller writing
// and higher stars. The callers have to add onClick and the road, which differ between the two.
static Stage_Behaviour& BuildStage(Node& node, StageType type, std::string_view label) {
    Stage_Behaviour& stage = node.Add<Stage_Behaviour>();
    stage.stageType = type;
    const bool isBoss = type == StageType::Boss || type == StageType::MiniBoss;
    ButtonEvents& press = Button(node, "stage " + std::string(label), isBoss ? "ui_node_boss" : "ui_node_done", {0, 0}, {});
    press.btnStatic = false;
    press.eventClick.Add(stage, &Stage_Behaviour::OnPressedButtonStage);
    stage.stageRenderer = *press.node.Get<Sprite>();
    stage.textStageIndex = Text(press.node, label, {0, 0.07, -0.1}, isBoss ? 0.56f : type == StageType::Combat ? 0.3f : 0.48f);
    stage.parentStars = Holder(node, {0, type == StageType::Combat ? 0.12 : isBoss ? -0.08 : 0, -0.2}).Add<StageStars>();
    return stage;
}

// The way is given in places on the strip, but the road hangs under its stage. Moving the holder
// back by the stage's own place cancels that: for a stage at (2, 10) it sits at (-2, -10), and a
// point (1, 12) of the way appears at (1, 12) on the strip. This holds as long as the stage node
// is neither scaled nor turned.
static StageRoad& AddRoad(Node& stage, const FlightPath& way) {
    const Vec2 place = stage.LocalPosition();
    StageRoad& road = Holder(stage, {-place.x, -place.y, RoadBehindStage}).Add<StageRoad>();
    road.way = way;
    return road;
}

// Shows the boss above its stage, gently bobbing. Below a gate the portrait is shrunk and lowered
// to stay under the wall: one 3.6 high becomes 2.9, its middle goes to 2.5 - 1.45 = 1.05, and its
// top ends at 2.5. One 2 high keeps its size and the usual middle of 1.2.
static void AddBoss(Stage_Behaviour& stage, const StageBoss& boss, bool isBelowGate) {
    Glow(stage.node, {0, 0.5, 0.2}, 4, Colour(0xff5a5a, 0.55f));
    constexpr float top = 2.5f, tallest = 2.9f;  // the gate's wall hides what is higher
    Vec2 size = Pictures::Get(boss.portrait).size;
    if (isBelowGate) size = size * std::min(1.f, tallest / size.y);
    const float middle = isBelowGate ? std::min(1.2f, top - size.y / 2) : 1.2f;
    Sprite& picture = Picture(stage.node, boss.portrait, {0, middle, 0.1}, size);
    stage.bossObj = picture;
    Clips& clips = picture.node.Add<Clips>();
    clips.first = "Wait";
    clips.Add("Wait", 2.4f).MoveBy(picture.node, {{0, {0, 0}}, {1.2f, {0, 0.08}, Ease::InOutSine}, {2.4f, {0, 0}, Ease::InOutSine}}).Loop();
}

// Main stages come first, since each branch asks the chapter for the stage it springs from. Places
// in the plan count from 0 in each chapter, while stage and branch numbers run on through the
// campaign.
static void BuildStages(Chapter& chapter, MapStrip& near, const MapPlan& plan) {
    Board_Maps& board = *chapter.node.GetAbove<Board_Maps>();
    const int first = chapter.FirstStage();
    for (int place = 0; place < int(plan.stages.size()); ++place) {
        const int stageIndex = first + place;
        Node& node = Holder(*chapter.parentStages, Vec3(plan.stages[size_t(place)], 0));
        // The plan can hold one stage more than the campaign has; it is shown as a question mark.
        const std::string label = stageIndex > Stage_Datas::MAX_STAGE_INDEX ? "?" : std::to_string(stageIndex + 1);
        Stage_Behaviour& stage = BuildStage(node, TypeOf(stageIndex), label);
        stage.onClick = {board, &Board_Maps::OnClickStageButton};
        if (const std::optional<StageBoss> boss = StageBoss::Of(stageIndex)) AddBoss(stage, *boss, stageIndex % 10 == 9);
        float above = 2.6f;
        if (place + 1 < int(plan.stages.size())) {
            // The road to the next stage hangs under this one, so this one must stay shown until
            // the road's upper end is out of view. Across a gate that is about 9 units instead of
            // 2.6. The last stage has no road.
            above = std::max(above, plan.stages[size_t(place) + 1].y - plan.stages[size_t(place)].y);
            stage.lineTransform = AddRoad(node, plan.roads[size_t(place)]);
        }
        near.Add(node, 2.2f, above);
    }
    for (int i = 0; i < int(plan.branches.size()); ++i) {
        // Turns the place in the plan into the campaign's branch number. For a chapter starting at
        // zone 10 the first branch is 2 * 10 - 1 = 19, labelled E-20. In the first chapter both
        // numbers are the same.
        const int branch = i + (chapter.chapterIndex ? 2 * Stage_Datas::GetStartZoneOfChapter(chapter.chapterIndex) - 1 : 0);
        Stage_Behaviour& root = chapter.Stage(Stage_Datas::GetStageIndexRootOfBranch(branch));
        Node& node = Holder(*chapter.parentSubStages, Vec3(plan.branches[size_t(i)], 0));
        Stage_Behaviour& stage = BuildStage(node, StageType::Combat, "E-" + std::to_string(branch + 1));
        stage.rootLine = root;
        stage.onClick = {board, &Board_Maps::OnClickSubStageButton};
        // Root and branch have different parents, but both parents stand at the strip's origin, so
        // their local places can be joined directly.
        stage.lineTransform = AddRoad(node, FlightPath::Straight(std::array{Vec2(root.node.LocalPosition()), Vec2(node.LocalPosition())}));
        near.Add(node, 2, 1);
    }
}

// --- signs

static Node& AddSign(Node& strip, std::string_view text, Colour colour) {
    Node& sign = strip.MakeHidden([](Node&) {}, {0, 0, SignDepth});
    Picture(sign, "ui_panel", {0, 0}, {4.6, 1.3});
    Paragraph(sign, text, {0, 0, -0.1}, {4, 1}, 0.34f).look.tint = colour;
    Clips& clips = sign.Add<Clips>();
    clips.first = "Pop";
    // The sign fades from 2.6 on and hides itself at 3, so whoever shows it need not put it away.
    clips.Add("Pop", 3)
        .Scale(sign, {{0, 0.6f}, {0.16f, 1.06f, Ease::OutQuad}, {0.24f, 1}})
        .Fade(sign, {{0, 1}, {2.6f, 1}, {3, 0}})
        .Show(3, sign, false);
    return sign;
}

static MapTarget& AddTarget(Node& strip) {
    Node& node = Holder(strip, {0, 0, TargetDepth});
    MapTarget& target = node.Add<MapTarget>();
    // 8 - 3 + 0.5 = 5.5 puts the ring at 8.5, just behind the stages but before the roads,
    // although it hangs under the target at 3. The ship stays in front of the stages, with its
    // glow behind the ring at 9.5.
    constexpr float behindStage = StageDepth - TargetDepth + 0.5f;
    target.ring = Holder(node, {0, 0, behindStage});
    // The clip scales this picture, while target.ring is the holder around it, so the holder's own
    // scale stays free.
    Node& ring = Picture(*target.ring, "map_target", {0, 0}).node;
    Node& ship = Holder(node);
    target.ship = ship;
    Glow(ship, {0, 0, behindStage + 1}, 3, Colour(0x2fe0ff, 0.9f));
    target.shipRenderer = Picture(ship, "ship_kestrel_1", {0, 0});
    Clips& clips = node.Add<Clips>();
    clips.first = "Wait";
    clips.Add("Wait", 1.2f).Scale(ring, {{0, 1.05f}, {0.6f, 1.2f, Ease::InOutSine}, {1.2f, 1.05f, Ease::InOutSine}}).Loop();
    return target;
}

// The chapter given is the one the portal leads to, counted from 0 and shown from 1.
static void AddPortal(Node& strip, MapStrip& near, Vec2 place, int chapter) {
    Node& node = Holder(strip, {place.x, place.y, StageDepth});
    Glow(node, {0, 0, 0.1}, 5, Colour(0x9458ff, 0.9f));
    ButtonEvents& portal = Button(node, "btn_portal", "map_portal", {0, 0}, {}, &Board_Maps::OnPressedButtonChapter, chapter);
    portal.btnStatic = false;
    Heading(portal.node, "txt_chapter", {0, 0.25, -0.1}, {1.9, 0.5}, 0.32f);
    Text(portal.node, std::to_string(chapter + 1), {0, -0.3, -0.1}, 0.7f);
    CheckUnlockNewChapter& mark = node.Add<CheckUnlockNewChapter>();
    mark.chapter = chapter;
    mark.focus = Picture(node, "ui_dot", {1.1, 1.1, -0.2}).node;
    near.Add(node, 3, 3);
}

// --- all of it

void BuildChapter(Node& root, int chapterIndex) {
    // The Chapter gets its index before anything is built, because the patrols and stages below
    // ask it for its first stage. The plan needs at least one gate: the last one sets the length
    // of the strip.
    const MapPlan plan(chapterIndex);
    Chapter& chapter = root.Add<Chapter>();
    chapter.chapterIndex = chapterIndex;
    Node& strip = root.AddChild("View Port");
    MapStrip& near = strip.Add<MapStrip>();

    constexpr float belowFirst = 7, aboveLast = 9;
    const float half = CameraScaler::Size(), length = plan.gates.back().y + aboveLast + belowFirst;
    ScrollView& scroll = root.Add<ScrollView>();
    scroll.viewPort = strip;
    scroll.boxBound = root.AddChild("BoundImage", {0, -root.LocalPosition().y}).Add<Shape>().SetBox({10.8f * WideScreen(), half * 2});
    // The box reaches from 7 below the first stage, which is at height 0, to 9 above the last
    // gate. With that gate at 100 the length is 116 and the middle 51, so it spans -7 to 109.
    scroll.boxContent = strip.AddChild("Content").Add<Shape>().SetBox({10.8f, length}, {0, length / 2 - belowFirst});
    scroll.boxBound->node.layer = scroll.boxContent->node.layer = WorldLayer;  // nobody presses them
    scroll.speedAutoScroll = 5;
    scroll.friction = 0.05f;  // a long way
    chapter.scrollView = scroll;

    BuildGrounds(strip, near, plan);
    // The plan has one land more than gates, and land i ends at gate i. So i + 1 is the land
    // behind it.
    for (size_t i = 0; i < plan.gates.size(); ++i) BuildRampart(strip, near, plan.gates[i], plan.grounds[i + 1].zone);
    chapter.parentStages = Holder(strip, {0, 0, StageDepth});
    chapter.parentSubStages = Holder(strip, {0, 0, StageDepth});
    chapter.parentZones = Holder(strip, {0, 0, GateDepth});
    BuildStages(chapter, near, plan);
    // The gates come after the ramparts as nodes of their own, each entered in the strip a second
    // time with the same reach.
    for (const Vec2 gate : plan.gates) near.Add(Holder(*chapter.parentZones, Vec3(gate, 0)).Make(BuildGate), 3, 3);
    chapter.stageTarget = AddTarget(strip);
    chapter.requireLevels = AddSign(strip, "txt_requirelevel", White);
    chapter.requireCommingSoonLevels = AddSign(strip, "txt_commingsoon", Gold);
    // Both places lie inside the scroll box: 4 of the 7 units below the first stage, or 5 of the 9
    // above the last gate. Only the first chapter leads onwards, the others lead back.
    if (chapterIndex) AddPortal(strip, near, {0, -4}, chapterIndex - 1);
    else AddPortal(strip, near, plan.gates.back() + Vec2{0, 5}, chapterIndex + 1);
}

}  // namespace orbitfall
