/*
 * Drives the scrolling lists, page row, map camera, slider, layout helpers, screen anchors and
 * reward boxes with simulated fingers, and checks where things come to rest. A test builds its
 * nodes under root, sends touches through Drag and Tap, which run frames between the steps, and
 * then reads positions or what a ListListener has recorded. The touch state and the screen size
 * are shared statics, so the order of calls within a test matters. The last part builds a gallery
 * of reward rows, draws it and compares picture points outside the list's window before and after
 * scrolling.
 */
#include "engine/input/touches.h"
#include "engine/scene/templates.h"
#include "game/framework/gestures_manager.h"
#include "game/ui/align.h"
#include "game/ui/lists/camera_move_map.h"
#include "game/ui/lists/free_scroll_view.h"
#include "game/ui/lists/grid_layout_manager.h"
#include "game/ui/lists/item_scroll_view.h"
#include "game/ui/lists/scroll_view.h"
#include "game/ui/lists/scroll_view_fixed.h"
#include "game/ui/make.h"
#include "game/ui/rewards/box_rewards.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/screen/follow_transform.h"
#include "game/ui/screen/object_scaler.h"
#include "game/ui/screen/safe_area.h"
#include "game/ui/screen/title.h"
#include "game/ui/slider.h"
#include "tests/engine/picture.h"

namespace orbitfall {

// Records what the widgets report, in the order it arrives. Click and Screen share one vector, so
// a test that uses both kinds of report has to empty it in between.
struct ListListener : Component {
    std::vector<int> clicks;
    std::vector<float> values;
    void Click(int cell) { clicks.push_back(cell); }
    void Change(float value) { values.push_back(value); }
    void Screen(int screen) { clicks.push_back(screen); }
};

// The root carries the GesturesManager and the listener that the tests' widgets report to. The
// tests give places in world units, with the middle of the screen as the origin.
class ListsTest : public World {
protected:
    ListsTest() {
        Camera& camera = root.AddChild({}, {0, 0, -100}).Add<Camera>();
        root.Add<GesturesManager>().camera = camera;
        listener = root.Add<ListListener>();
    }
    // Touches is static and outlives the world. A finger still down at the end of one test would
    // otherwise be found pressed by the next one.
    ~ListsTest() override { Touches::Clear(); }

    // A window 10 high round the middle, with 20 cells of 2 units, each a button.
    ScrollView& MakeList() {
        // Cell i has its centre 1 + 2i below the top of the content, and the window's top lies at
        // y = 5. Unscrolled, cell 0 is therefore at y = 4 and cell 5 at y = -6, already below the
        // window. The content of 40 less the window of 10 leaves 30 units of way.
        ScrollView& list = ScrollList(Holder(root), {0, 0}, {10, 10});
        for (int i = 0; i < 20; ++i) Button(*list.parentView, "white", {0, -1 - 2 * i}, {8, 1.9}, &ListListener::Click, i);
        list.SetContent(40);
        Run();
        return list;
    }
    // Turns world units into pixels of a 1080 by 1920 screen: 100 pixels to the unit, with y
    // turned round because pixels count downwards. At(0, 4) gives (540, 560).
    static Vec2 At(float x, float y) { return {540 + x * 100, 960 - y * 100}; }
    // Presses at one place, moves along a straight way in equal steps with a frame after each, and
    // lets go at the end. The number of frames sets the speed: 4 units in 20 frames are 0.2 a
    // frame. With staysDown, finger 1 remains pressed and the test must lift it itself.
    void Drag(Vec2 from, Vec2 way, int frames, bool staysDown = false) {
        Touches::Down(1, At(from.x, from.y));
        Run();
        for (int i = 1; i <= frames; ++i) {
            // Each place is worked out from the start and not from the place before, so rounding
            // does not add up and the last step lands on the end of the way.
            const Vec2 now = from + way * (float(i) / float(frames));
            Touches::Move(1, At(now.x, now.y));
            Run();
        }
        if (staysDown) return;
        Touches::Up(1, At(from.x + way.x, from.y + way.y));
        Run(2);
    }
    // One move to the same place, so the press lasts two frames and has no way that could count as
    // a drag.
    void Tap(Vec2 place) { Drag(place, {0, 0}, 1); }
    // Grows as the list is scrolled towards its end: 0 is the top, and GetBottom is the furthest
    // place.
    static float Y(const ScrollView& list) { return list.viewPort->LocalPosition().y; }

    Ref<ListListener> listener;
};

TEST_F(ListsTest, ATapPressesAndADragScrolls) {
    ScrollView& list = MakeList();
    EXPECT_FLOAT_EQ(list.GetTop(), 0);
    EXPECT_FLOAT_EQ(list.GetBottom(), 30);
    Tap({0, 4});
    EXPECT_EQ(listener->clicks, std::vector<int>{0});
    // The whole way of 0.15 stays below what starts a drag, so the list must not move at all.
    Drag({0, -3}, {0, 0.15f}, 3);
    EXPECT_FLOAT_EQ(Y(list), 0) << "a finger that shakes";
    listener->clicks.clear();

    // Steps of 0.2. The first one starts the drag and is not followed, which leaves 3.8 of the 4
    // units.
    Drag({0, -3}, {0, 4}, 20, true);
    EXPECT_NEAR(Y(list), 4 - 0.2f, 0.01f) << "from where the drag began, without a jump";
    EXPECT_FLOAT_EQ(root.AllBelow<ButtonEvents>()[4]->node.LocalScale().x, 1) << "the button is not held any more";
    // Without these frames of rest the last step would count as a flick, and the list would drift
    // on from 3.8.
    Run(5);  // the finger rests before it leaves
    Touches::Up(1, At(0, 1));
    Run(60);
    EXPECT_NEAR(Y(list), 3.8f, 0.01f);
    EXPECT_TRUE(listener->clicks.empty());
    // At 3.8 the place y = 4 lies 4.8 below the top of the content, and cell 2 covers 4 to 6.
    Tap({0, 4});
    EXPECT_EQ(listener->clicks, std::vector<int>{2}) << "the cell that is there now";
}

TEST_F(ListsTest, AFlickDriftsOnAndAPressStopsIt) {
    ScrollView& list = MakeList();
    Drag({0, -4}, {2, 2}, 4);  // half a unit in a frame, slantwise
    Run(200);
    // Of the four steps of 0.5 the first only starts the drag, so 1.5 are followed. The drift then
    // adds 0.5 * 6 = 3, which makes 4.5.
    EXPECT_NEAR(Y(list), 1.5f + 0.5f * 6, 0.01f) << "six times the last frame's way";
    EXPECT_FLOAT_EQ(list.viewPort->LocalPosition().x, 0);
    Drag({0, -4}, {0, 4}, 4);
    Run(2);
    // The list is still drifting here. The new press has to stop it, and it must stay stopped for
    // as long as the finger is down.
    Touches::Down(1, At(0, 0));
    Run(2);
    const float held = Y(list);
    Run(10);
    EXPECT_FLOAT_EQ(Y(list), held);
}

TEST_F(ListsTest, ItsEndsHoldOrSpringBack) {
    ScrollView& list = MakeList();
    // Pulled past its top, the list follows the finger at full rate: ten steps of 0.3 less the
    // first give -2.7. Only letting go brings it back to 0.
    Drag({0, 0}, {0, -3}, 10, true);
    EXPECT_NEAR(Y(list), -2.7f, 0.01f);
    Touches::Up(1, At(0, -3));
    Run(120);
    EXPECT_NEAR(Y(list), 0, 0.001f);

    Drag({0, 0}, {0, -3}, 3);
    // The cells are 8 wide in a window of 10, so x = 4.9 is inside the window but beside the
    // buttons. The press halts the way back, and lifting the finger must set it going again.
    Tap({4.9f, 0});  // stops it on its way back
    Run(120);
    EXPECT_NEAR(Y(list), 0, 0.001f) << "it never stays beyond its end";

    list.lockBound = true;
    Drag({0, 0}, {0, -3}, 10, true);
    EXPECT_NEAR(Y(list), 0, 0.001f);
    // The finger is 3 units past the end and comes back by 1. The list moves by that 1 at once, so
    // the way made beyond a locked end is not stored up and need not be undone first.
    Touches::Move(1, At(0, -2));
    Run();
    EXPECT_NEAR(Y(list), 1, 0.001f) << "it turns back at once";
    Touches::Up(1, At(0, -2));
}

TEST_F(ListsTest, AListThatGetsShorterStaysWithinItsEnds) {
    ScrollView& list = MakeList();
    const struct {
        // The window is 10 high. A length of 24 allows 14, so a list at 30 is pulled back to 14
        // and one at 10 stays. A length of 6 fits into the window whole and leaves only 0.
        float place, length, after;
    } rows[] = {{30, 24, 14}, {10, 24, 10}, {14, 6, 0}};
    for (const auto& [place, length, after] : rows) {
        // The full length comes first in each round, since the place would otherwise be held
        // within the shorter content of the round before.
        list.SetContent(40);
        list.SetPosition({0, place, 0});
        list.SetContent(length);
        EXPECT_NEAR(Y(list), after, 0.001f) << place << ", " << length;
    }
}

TEST_F(ListsTest, FingersThatJoinDoNotMakeItJump) {
    ScrollView& list = MakeList();
    Drag({0, 0}, {0, 2}, 10, true);
    const float before = Y(list);
    // Neither the second finger's arrival nor its leaving may shift the list, although it is far
    // from the first finger.
    Touches::Down(2, At(3, -4));
    Run(3);
    EXPECT_FLOAT_EQ(Y(list), before);
    Touches::Up(2, At(3, -4));
    Run(3);
    EXPECT_FLOAT_EQ(Y(list), before);
    Touches::Down(2, At(3, -4));
    Touches::Down(3, At(-3, -4));
    Run(2);
    // With three fingers down, even a move of the finger that began the drag is ignored.
    Touches::Move(1, At(0, 4));
    Run(2);
    EXPECT_FLOAT_EQ(Y(list), before) << "three fingers are none";
    for (int finger : {1, 2, 3}) Touches::Up(finger, At(0, 4));
    Run(200);
    EXPECT_FALSE(list.IsDragging());
    const float rest = Y(list);
    // The window ends at y = -5 and the press begins at -6. Where a press begins decides whether
    // the list takes it, so sliding in to -2 scrolls nothing.
    Drag({0, -6}, {0, 4}, 5);
    EXPECT_FLOAT_EQ(Y(list), rest) << "a press below the window that slides into it";
    EXPECT_TRUE(listener->clicks.empty());
}

TEST_F(ListsTest, NothingIsPressedOutsideTheWindowOrThroughAPopup) {
    ScrollView& list = MakeList();
    Tap({0, -6});  // a cell lies there, unseen
    EXPECT_TRUE(listener->clicks.empty());
    // The same tap now has a button to find behind the list. That it gets the press shows that the
    // unseen cell does not swallow it either.
    Node& behind = Holder(root, {0, 0, 5});
    Button(behind, "white", {0, -6}, {8, 1.9}, &ListListener::Click, 77);
    Tap({0, -6});
    EXPECT_EQ(std::exchange(listener->clicks, {}), std::vector<int>{77});

    // The camera looks from z = -100, so z = -25 puts the cover in front of the list, where it
    // takes both the drag and the tap.
    Node& popup = Holder(root, {0, 0, -25});
    Cover(popup, Ink, 0);
    Drag({0, 0}, {0, 3}, 5);
    Tap({0, 4});
    EXPECT_FLOAT_EQ(Y(list), 0);
    EXPECT_TRUE(listener->clicks.empty());
    popup.Destroy();

    Drag({0, 0}, {0, 3}, 5, true);
    // Switching the list off in the middle of a drag ends that drag. Finger 1 is still down when
    // the list is switched on again, but must not take hold until it is pressed anew.
    list.EnableScrollView(false);
    const float held = Y(list);
    Touches::Move(1, At(0, 0));
    Run(5);
    EXPECT_FLOAT_EQ(Y(list), held);
    list.EnableScrollView(true);
    Run(5);
    EXPECT_FLOAT_EQ(Y(list), held) << "the old press is forgotten";
    Touches::Up(1, At(0, 0));
}

TEST_F(ListsTest, BoardsMoveIt) {
    ScrollView& list = MakeList();
    list.SetPosition({0, 12, 0});
    EXPECT_FLOAT_EQ(Y(list), 12);
    list.SetPosition({0, 99, 0});
    // The place asked for is held within the ends: 99 becomes 30.
    EXPECT_FLOAT_EQ(Y(list), 30);
    list.node.Parent()->SetLocalPosition(Vec2{0.5f, -1});
    list.SetPosition({0, 0, 0});
    EXPECT_FLOAT_EQ(Y(list), 0) << "wherever the list is";
    list.SetPosition({0, 99, 0});
    list.MoveToPosition({0, 10, 0}, 10, 0.5f);
    // The last argument is a wait of half a second. These 28 frames end within it, so the list has
    // not set out yet.
    Run(28);
    EXPECT_FLOAT_EQ(Y(list), 30);
    Run(120);
    EXPECT_NEAR(Y(list), 10, 0.001f);
    // The bounds are places in the world: the content's top comes to rest at y = 3 although the
    // list's holder was moved down by 1. The window is now 8 high.
    list.SetBound(3, -5);
    list.SetContent(0);
    list.SetPosition({0, 0, 0});
    EXPECT_NEAR(list.parentView->Position().y, 3, 1e-5f);
    EXPECT_FLOAT_EQ(list.GetTop(), list.GetBottom()) << "a short list has no way to go";
    // Unlike SetPosition, this one is not held within the ends. With no content the only allowed
    // place would be 0, yet the list goes to 4.
    list.SetPositionForced({0, 4, 0});
    EXPECT_FLOAT_EQ(Y(list), 4);

    list.SetContent(12);
    list.autoScroll = true;
    list.speedAutoScroll = 2;
    list.timeDelay = 1;
    // Hiding and showing starts the scrolling by itself from the top. After 2 seconds, one of them
    // spent waiting, a speed of 2 has brought it to 2. The content of 12 in a window of 8 ends it
    // at 4.
    list.node.Hide();
    list.node.Show();
    EXPECT_FLOAT_EQ(Y(list), 0);
    RunFor(2);
    EXPECT_NEAR(Y(list), 2, 0.1f);
    RunFor(3);
    EXPECT_NEAR(Y(list), 4, 0.001f);
}

TEST_F(ListsTest, PagesTurnByTheWayOfTheFinger) {
    ScrollViewFixed& row = Holder(root).Add<ScrollViewFixed>();
    row.moveParent = Holder(row.node);
    row.twoObjectsDistance = 4;
    row.workField = {5, 2};
    row.indexMaxScreens = 3;
    row.onChangedScreen.Add(*listener, &ListListener::Screen);
    // One of the five pages is hidden, so the last page that can be reached has the index 3.
    for (int i = 0; i < 5; ++i) Holder(*row.moveParent, {4 * i, 0}).Show(i != 2);
    struct Case {
        Vec2 from, way;
        int page;
    };
    // The cases build on each other, each starting from the page the one before left. A way of 1
    // is too short to turn and 1.2 is enough; 6 units over pages 4 apart turn two. The fifth press
    // begins at y = 2, outside the work field, and turns nothing. The last way would lead two
    // pages on but is held at 3.
    const Case cases[] = {{{0, 0}, {-1, 0}, 0}, {{0, 0}, {-1.2f, 1}, 1}, {{0, 0}, {2, 0}, 0},
                          {{4, 0}, {-6, 0}, 2}, {{0, 2}, {-3, 0}, 2},    {{4, 0}, {-8, 0}, 3}};
    for (const Case& c : cases) {
        Drag(c.from, c.way, 10);
        Run(120);
        EXPECT_EQ(row.CurrentScreen(), c.page) << c.way.x;
        EXPECT_FLOAT_EQ(row.moveParent->LocalPosition().x, -4.f * float(c.page));
    }
    // Each page passed is reported, so the drag from 0 to 2 gives 1 and then 2. Drags that end on
    // the page they began on report nothing.
    EXPECT_EQ(std::exchange(listener->clicks, {}), (std::vector<int>{1, 0, 1, 2, 3}));
    row.SetToScreen(9, false);
    EXPECT_EQ(listener->clicks, std::vector<int>{3});
    row.LerpToScreen(0);
    Run(5);
    // A press in the middle of a glide leaves the row between pages. When the finger is gone it
    // must still settle on a multiple of 4.
    Tap({0, 0});  // stops the glide
    Run(200);
    EXPECT_FLOAT_EQ(std::fmod(row.moveParent->LocalPosition().x, 4), 0) << "never between two pages";
}

TEST_F(ListsTest, ItemsComeToRestOnAWholeStep) {
    Node& node = Holder(root);
    // The node stays hidden until the fields and the popup condition are set, so the list does not
    // start with half of them missing.
    node.Hide();
    scr::ScrollView& list = node.Add<scr::ScrollView>();
    list.type = TypeScroll::horizoltal;
    list.fixedStep = true;
    list.distanceStep = 2;
    list.boundImage = Picture(list.node, "white", {0, 0}, {6, 6});
    list.viewPort = Holder(list.node);
    // 16 wide round x = 5, the content reaches from -3 to 13, so its left edge meets that of the 6
    // wide window and it can only go to the left.
    list.content = Picture(*list.viewPort, "white", {5, 0}, {16, 6});
    Node& popup = Holder(root);
    node.Add<ConditionScrollView>().allPopup = {popup};
    node.Show();
    Run();
    Drag({0, 0}, {-2, 0}, 4);
    Run(100);
    EXPECT_FLOAT_EQ(list.viewPort->LocalPosition().x, 0) << "a popup is open";
    popup.Hide();
    // A fast way of 1.5 ends on the next step, -2, instead of drifting further.
    Drag({2, 0}, {-1.5f, 0}, 2);
    Run(100);
    EXPECT_NEAR(list.viewPort->LocalPosition().x, -2, 0.001f) << "a flick, one step";
    // At 0.05 a frame this is no flick. The drag leads from -2 towards -5, and what decides is the
    // step nearest to where it ends.
    Drag({2, 0}, {-3, 0}, 60);
    Run(100);
    EXPECT_NEAR(list.viewPort->LocalPosition().x, -4, 0.001f) << "slowly, to the nearest";
}

TEST_F(ListsTest, FreeContentFollowsAndWhatFollowsIt) {
    Brask::ScrollView& view = Holder(root).Add<Brask::ScrollView>();
    view.m_Content = Holder(view.node);
    view.m_MovementType = Brask::ScrollView::Clamped;
    Follow_Transform& ground = Holder(view.node).Add<Follow_Transform>();
    ground.target = *view.m_Content;
    Node& shadow = Holder(root);
    shadow.Add<ConstraintTransform>().m_target = *view.m_Content;
    // The finger goes mostly upwards, yet only x may change. The content ends beyond 2 for a way
    // of 1 because it drifts on after the finger has left.
    Drag({0, 0}, {1, 4}, 10);
    RunFor(1);
    const float x = view.m_Content->LocalPosition().x;
    EXPECT_GT(x, 2);
    EXPECT_FLOAT_EQ(view.m_Content->LocalPosition().y, 0);
    view.m_Content->SetLocalPosition(Vec2{7, 8});
    // Ends the drift before the next frame, which could otherwise move the content away from the
    // place just written.
    view.StopRoutines();
    Run();
    // The two followers differ: the ground takes x whole but only 4 of the 8 in y, while the
    // shadow stands exactly where the content is.
    EXPECT_EQ(Vec2(ground.node.LocalPosition()), Vec2(7, 4));
    EXPECT_EQ(Vec2(shadow.Position()), Vec2(7, 8));
}

TEST_F(ListsTest, TheMapFollowsOneFingerWithinItsBounds) {
    Node& map = Holder(root);
    Camera& camera = root.AddChild({}, {0, 0, -50}).Add<Camera>();
    CameraMoveMap& mover = camera.node.Add<CameraMoveMap>();
    mover.cameraView = camera;
    // The view is 19.2 high, half of it 9.6. The outer box lets the camera go to 39.2 / 2 - 9.6 =
    // 10, and the inner one to 37.2 / 2 - 9.6 = 9.
    mover.boxMax = Holder(map).Add<Shape>().SetBox({20.8f, 39.2f});
    mover.boxMin = Holder(map).Add<Shape>().SetBox({18.8f, 37.2f});
    mover.horizontal = false;
    Run();
    const auto y = [&] { return camera.node.Position().y; };
    Drag({0, 0}, {1, -4}, 20, true);
    EXPECT_NEAR(y(), 3.8f, 0.01f) << "the camera goes the other way";
    EXPECT_FLOAT_EQ(camera.node.Position().x, 0);
    Touches::Down(2, At(3, 3));
    Run(2);
    // Finger 1 leaves far from where it was last seen. As the second finger has already ended the
    // drag, that leap must not move the camera.
    Touches::Up(1, At(0, -9));
    Touches::Up(2, At(3, 3));
    Run(60);
    EXPECT_NEAR(y(), 3.8f, 0.01f) << "a second finger ends it, without drift";
    // Two units a frame would carry the camera well past its bounds. It may reach 10 while it is
    // moving, but comes to rest at 9.
    Drag({0, 9}, {0, -18}, 9);
    EXPECT_LE(y(), 10.001f);
    Run(400);
    EXPECT_NEAR(y(), 9, 0.01f) << "back inside the inner bound";
}

TEST_F(ListsTest, SlidersStepAndSwitchesSwitch) {
    Slider& slider = SliderBar(Holder(root), {0, 0}, 5.62f);  // 5 units of way for the handle
    slider.onChange.Add(*listener, &ListListener::Change);
    Run();
    // 0.25 and 0.35 lie half way between two tenths and are kept as 0.2 and 0.4, the even ones.
    // 1.5 stays as it is: SetValue does not hold a value within 0 to 1 as dragging does.
    for (const auto& [written, kept] : {std::pair{0.25f, 0.2f}, {0.35f, 0.4f}, {1.5f, 1.5f}, {0.f, 0.f}}) {
        slider.SetValue(written);
        EXPECT_FLOAT_EQ(slider.value, kept);
    }
    EXPECT_FALSE(slider.fillRenderer->IsEnabled());
    listener->values.clear();
    // The handle's way is 5 units from -2.5 to 2.5, so one unit to the right adds 0.2. The 3 units
    // upwards count for nothing.
    Drag({-2.4f, 0}, {1, 3}, 2);
    EXPECT_FLOAT_EQ(slider.value, 0.2f) << "held where the finger took it";
    EXPECT_GE(listener->values.size(), 3u);
    // A press on the track brings the handle there: (1.6 + 2.5) / 5 = 0.82, kept as 0.8.
    Tap({1.6f, 0});
    EXPECT_FLOAT_EQ(slider.value, 0.8f) << "the track";
    Drag({1.5f, 0}, {9, 0}, 2);
    EXPECT_FLOAT_EQ(slider.value, 1);
    Cover(Holder(root, {0, 0, -25}), Ink, 0);
    Tap({0, 0});
    EXPECT_FLOAT_EQ(slider.value, 1);

    // Stands at z = -30, in front of the cover put up just before at -25, so it still gets its
    // tap.
    Slider& power = SwitchBar(Holder(root, {0, 3, -30}), {0, 0});
    Run();
    EXPECT_FALSE(power.leftObj->IsShown());
    Tap({0.6f, 3});
    EXPECT_TRUE(power.leftObj->IsShown());
}

TEST_F(ListsTest, RowsColumnsAndGrids) {
    const auto placesOf = [](const Node& parent) {
        std::vector<Vec2> places;
        for (int i = 0; i < parent.ChildCount(); ++i)
            if (parent.Child(i).IsShown()) places.push_back(parent.Child(i).LocalPosition());
        return places;
    };
    Node& parent = Holder(root);
    for (int i = 0; i < 4; ++i) Holder(parent, {1, 5 - i});
    parent.Child(1).Hide();
    Align& align = parent.Add<Align>();
    align.distance = 2;
    // The first child keeps its place and the others line up from it. The hidden child takes no
    // room here, so the shown ones are 2 apart without a gap.
    align.SetAlign(false);
    EXPECT_EQ(placesOf(parent), (std::vector<Vec2>{{1, 5}, {3, 5}, {5, 5}}));
    align.verticle = true;
    align.direction = -1;
    // Now the hidden child keeps its room: the third child stands two steps below the first, 5 - 2
    // * 2 = 1. Only y is written, and x stays as the row before left it.
    align.SetAlign(true, true);
    EXPECT_EQ(placesOf(parent), (std::vector<Vec2>{{1, 5}, {3, 1}, {5, -1}}));
    AlignCenter& centre = parent.Add<AlignCenter>();
    centre.distance = 2;
    centre.SetAlign();
    EXPECT_EQ(placesOf(parent), (std::vector<Vec2>{{-2, 0}, {0, 0}, {2, 0}}));

    ScrollView& list = ScrollList(Holder(root), {0, 0}, {10, 4});
    GridLayoutManager& grid = list.parentView->Add<GridLayoutManager>();
    list.parentView->Make([](Node&) {});
    for (int i = 0; i < 8; ++i) ListEntry(grid.node, i);
    grid.node.Child(1).Hide();
    grid.cellSize = {2, 2};
    grid.spacing = {0.5f, 0};
    grid.padding = {1, 0, 0.8f};
    grid.boxContent = *list.boxContent;
    grid.fixedBound = *list.boxBound;
    // Seven entries are shown, which makes two rows of four columns. Columns are 2 + 0.5 apart and
    // centred, hence 3.75 = 1.5 * 2.5 at the edge. The first row's centre is 1 of padding and half
    // a cell down.
    EXPECT_EQ(grid.UpdateGridLayout(), 2);
    EXPECT_EQ(grid.fixedColumnCount, 4);
    EXPECT_EQ(placesOf(grid.node),
              (std::vector<Vec2>{{-3.75f, -2}, {-1.25f, -2}, {1.25f, -2}, {3.75f, -2}, {-3.75f, -4}, {-1.25f, -4}, {1.25f, -4}}));
    // The grid also sets the length of the list: 1 of padding and two rows of 2 make 5, one more
    // than the window's 4. With a single row left there is no way to go.
    EXPECT_FLOAT_EQ(list.GetBottom(), 1);
    HideEntries(grid.node, 1);
    EXPECT_EQ(grid.UpdateGridLayout(), 1);
    EXPECT_FLOAT_EQ(list.GetBottom(), 0);
}

TEST_F(ListsTest, ScreensOfOtherShapes) {
    // Makes a new anchored node each time, so every call shows how a node made on the present
    // screen is placed.
    const auto anchored = [&](Anchor anchor, bool isFixed = false) {
        UIObjectAnchors& anchors = root.AddChild({}, {-5, -9, 3}).Add<UIObjectAnchors>(anchor);
        anchors.isFixedScreenMaxSize = isFixed;
        Run();
        anchors.ObjectAnchor();
        return anchors.node.Position();
    };
    EXPECT_EQ(anchored(Anchor::BottomLeft), Vec3(-5, -9, 3));
    const Node& earlier = Anchored(root, {0, -9}, Anchor::Bottom);
    const Sprite& sky = VistaSky(root, 0);
    Run();
    // The width keeps its 10.8 units, so 100 pixels are still one unit and the half height grows
    // from 9.6 to 12. The safe area leaves out 60 pixels at the top and 50 at the bottom, which
    // gives 11.4 and -11.5.
    Device::SetScreen({1080, 2400});  // half height 12
    Device::safeArea = {{0, 60}, {1080, 2350}};
    Run();
    // An anchored node keeps its distance from the safe edge: -9 was 0.6 above -9.6 and becomes
    // -11.5 + 0.6. This node was made before the screen changed and has to move as well.
    EXPECT_NEAR(earlier.Position().y, -10.9f, 1e-4f);
    EXPECT_NEAR(sky.size.y, 24, 1e-4f);
    EXPECT_NEAR(SafeArea::top(), 11.4f, 1e-4f);
    EXPECT_NEAR(SafeArea::bot(), -11.5f, 1e-4f);
    EXPECT_NEAR(anchored(Anchor::BottomLeft).y, -10.9f, 1e-4f);
    EXPECT_EQ(anchored(Anchor::Left), Vec3(-5, -9, 3));
    Device::SetScreen({1536, 1536});
    // On a square screen the half width is 9.6, and the distance of 0.4 from the edge gives -9.2.
    // With the fixed largest size the edge is taken to be at 7.2, which gives -6.8.
    EXPECT_NEAR(anchored(Anchor::BottomLeft).x, -9.2f, 1e-4f);
    EXPECT_NEAR(anchored(Anchor::BottomLeft, true).x, -6.8f, 1e-4f);
    ScaleObject& wide = Holder(root).Add<ScaleObject>();
    wide.objectScale = wide.node.Add<Sprite>("white");
    Device::SetScreen({1000, 2600});
    ObjectScaler& tall = Holder(root).Add<ObjectScaler>();
    tall.objectScale = tall.node.Add<Sprite>("white", Vec2{1, 1});
    Run();
    EXPECT_NEAR(tall.objectScale->size.y, 24.84f, 1e-4f);
}

TEST_F(ListsTest, RewardBoxes) {
    // Numbers are written in full up to 999,999. From a million on they are shortened, and a
    // fraction is kept: 1,234,567 becomes 1234.567K. Zero shows neither text nor border.
    for (const auto& [number, text] : {std::pair{0, ""}, {5, "x5"}, {999'999, "x999999"}, {1'000'000, "x1000K"}, {1'234'567, "x1234.567K"},
                                      {150'000'000, "x150M"}, {2'000'000'000, "x2B"}}) {
        Box_Rewards& box = RewardBox(root);
        box.xChar = 0.26f;
        box.SetNumber(number);
        EXPECT_EQ(box.textNumber->Text(), text);
        EXPECT_EQ(box.borderNumber->IsEnabled(), number > 0);
        // The border grows with the text, one character wider than it, and stops at 2. "x5" gives
        // 0.1 + 0.26 * 3 = 0.88, while the ten characters of "x1234.567K" would need 2.96.
        EXPECT_NEAR(box.borderNumber->size.x, std::min(0.1f + 0.26f * float(std::string_view(text).size() + 1), 2.f), 1e-5f);
    }
    Box_Rewards& box = RewardBox(root);
    box.SetInfo("ui_slot_a", "icon_gem", 3, true, 0.8f, "+20%");
    EXPECT_TRUE(box.textBonus->node.IsActive());
    // The same box is filled again with fewer arguments. Nothing of the first call, neither bonus
    // nor cards nor box picture, may be left over.
    box.SetInfo("", "icon_gem", 3);
    EXPECT_FALSE(box.textBonus->node.IsActive() || box.objCards->IsActive() || box.boxRenderer->picture);
    EXPECT_EQ(DataShopPack::GetBoxSpriteGeneral(14), "ui_slot_s");
    EXPECT_EQ(DataShopPack::GetBoxSpriteGeneral(19), "ui_slot_ss");
    EXPECT_EQ(DataShopPack::allDeviceIcons(5015), "icon_device_5_ss");
    // Both numbers lie just outside the known ones, which are type * 1000 + 11 to 15 for types 1
    // to 5.
    EXPECT_EQ(DataShopPack::allDeviceIcons(5016) + DataShopPack::allDeviceIcons(6011), "");
}

// --- how it looks

static void BuildGalleryRow(Node& row, int kind) {
    Picture(row, "ui_row", {0, 0}, {8.6, 1.7});
    Box_Rewards& box = RewardBox(row, {-3.4, 0, -0.1});
    const std::string_view icon = DataShopPack::allSpriteRewards[size_t(kind)];
    // The number grows with the cube of the kind, from 5 to 123,485 at kind 14, so the rows show
    // short and long texts. Cards, the bonus and the grey look each appear on one chosen kind.
    box.SetInfo(DataShopPack::GetBoxSpriteGeneral(kind), icon, 5 + 45 * kind * kind * kind, kind == 14, 0.9f, kind == 1 ? "+20%" : "");
    box.SetGrayScale(kind == 3);
    Label& text = Text(row, "Reward of kind " + std::to_string(kind), {-2.4, 0, -0.1}, 0.34f);
    text.side = Label::Side::Left;
    text.rim = 0;
    ButtonEvents& take = Button(row, "ui_button_green", {3.1, 0, -0.1}, {1.9, 0.9});
    Text(take.node, "GET", {0, 0.05, -0.1}, 0.4f);
}

static void BuildListGallery(Node& root) {
    Picture(root, "white", {0, 0, 5}, {20, 30}).look.tint = Colour(0x141236u);
    Picture(root, "ui_panel", {0, 1, 1}, {9.6, 13});
    Picture(root, "ui_header_violet", {0, 7.5, -1}, {5.6, 0.84});
    Text(root, "REWARDS", {0, 7.5, -1.1}, 0.56f).isLeaning = true;
    ScrollView& list = ScrollList(root, {0, 1}, {9.2, 11.6});
    list.node.name = "rewards";
    // Rows are 1.7 high and 1.85 apart. The last one ends 1.85 * KindCount below the top, so the
    // content length leaves 0.2 free under it.
    for (int kind = 0; kind < Shop_Pack::KindCount; ++kind) list.parentView->Make(Builder(BuildGalleryRow, kind), {0, -1 - 1.85f * float(kind)});
    list.SetContent(0.2f + 1.85f * Shop_Pack::KindCount);
    SliderBar(root, {0, -6.6}, 7).SetValue(0.7f);
    SwitchBar(root, {-2, -8}).SetValue(1);
    SwitchBar(root, {2, -8});
}

// The gallery is registered as a template under a name that outlives the test, so the destructor
// takes it out again.
class ListPictures : public PictureWorld {
protected:
    ListPictures() {
        root.Add<GesturesManager>().camera = *camera;
        Templates::Add("Tests/ListGallery", BuildListGallery);
    }
    ~ListPictures() override { Templates::Remove("Tests/ListGallery"); }
};

TEST_F(ListPictures, EveryRewardHasAPicture) {
    for (std::string_view name : DataShopPack::allSpriteRewards) EXPECT_TRUE(Pictures::Find(name)) << name;
    for (int index = 0; index < Shop_Pack::KindCount; ++index) EXPECT_TRUE(Pictures::Find(DataShopPack::GetBoxSpriteGeneral(index))) << index;
    for (int type = 1; type <= 5; ++type)
        for (int rank = 0; rank < 5; ++rank) EXPECT_TRUE(Pictures::Find(DataShopPack::allDeviceIcons(1000 * type + 11 + rank))) << type << rank;
}

TEST_F(ListPictures, CellsAreSeenOnlyThroughTheWindow) {
    Node& gallery = *Templates::Make("Tests/ListGallery", root);
    gallery.Show();
    Run(2);
    Draw("lists");
    // The window reaches from y = -4.8 to 6.8, and all three points lie just above or below it. A
    // row drawn past the edge would change one of them once the list is scrolled.
    const auto pixels = [&] { return std::array{At({-3, 7.3f}), At({-3, -5.2f}), At({3.1f, -5.6f})}; };
    const auto outside = pixels();
    ScrollView& list = *gallery.GetBelow<ScrollView>();
    list.SetPosition({0, 20.4f, 0});
    Run(2);
    Draw("lists_scrolled");
    EXPECT_EQ(pixels(), outside);
    const int whole = Painter::Collect().quads;
    list.node.Hide();
    // Hiding the list leaves the difference that it alone adds. A window 11.6 high shows about
    // seven rows 1.85 apart, allowed 60 quads each; drawing the unseen rows as well would go
    // beyond that.
    EXPECT_LT(whole - Painter::Collect().quads, 7 * 60) << "what lies outside costs nothing";
}

}  // namespace orbitfall
