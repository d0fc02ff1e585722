/*
 * Checks what reaches the screen by building a small scene, drawing it and reading colours back at
 * places in the world. Most scenes use a plain white picture with a tint, so the expected colour
 * can be worked out by hand. A change to a node or sprite shows only after the next Draw, which is
 * why many tests draw again before each group of checks. The particle tests draw nothing: they run
 * game time and count.
 */
#include "engine/contact/shape.h"
#include "engine/draw/label.h"
#include "engine/draw/line.h"
#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "tests/engine/picture.h"

namespace orbitfall {

using DrawTest = PictureWorld;

constexpr Colour Red{1, 0, 0}, Green{0, 1, 0}, Blue{0, 0, 1};

// Adds a flat rectangle on a node of its own, size in world units, so places can be checked
// against its edges.
static Sprite& Patch(Node& under, At at, Vec2 size, Colour colour) {
    Sprite& sprite = under.AddChild({}, at).Add<Sprite>("white", size);
    sprite.look.tint = colour;
    return sprite;
}

TEST_F(DrawTest, NearerThingsCoverOthersThenOrderThenTheTree) {
    Patch(root, {0, 0, 1}, {4, 4}, Red);
    // Depth decides before order: even with order 100 this one stays behind the others, which have
    // depth 1.
    Patch(root, {0, 0, 5}, {8, 8}, Green).order = 100;
    Sprite& blue = Patch(root, {1, 0, 1}, {2, 2}, Blue);
    Draw("order");
    ExpectColour(At({-1, 0}), Red);
    ExpectColour(At({1, 0}), Blue);
    ExpectColour(At({3, 3}), Green);
    // Red and blue share a depth and an order, so blue lay on top as the later child. A lower
    // order now puts it underneath.
    blue.order = -1;
    Draw("order");
    ExpectColour(At({1, 0}), Red);
}

TEST_F(DrawTest, LooksAndLight) {
    Patch(root, {0, 0, 9}, {20, 20}, Colour(0.2f, 0.2f, 0.2f));
    Sprite& s = Patch(root, {0, 0}, {4, 4}, Colour(1, 0, 0, 0.5f));
    Draw("looks");
    // Half of red over 0.2 grey: 0.5 * 1 + 0.5 * 0.2 = 0.6, and 0.1 for the others.
    ExpectColour(At({0, 0}), {0.6f, 0.1f, 0.1f});
    s.look.isLight = true;
    Draw("looks");
    // Light adds and does not cover: 0.2 + 0.5 * 1 = 0.7, while green and blue keep their 0.2.
    ExpectColour(At({0, 0}), {0.7f, 0.2f, 0.2f});
    s.look = {.tint = Green, .flash = 1};
    Draw("looks");
    ExpectColour(At({0, 0}), White);
    // The sweep opens clockwise from the top: a quarter shows the upper right, three quarters
    // leave out just the upper left.
    s.look = {.tint = Green, .sweep = 0.25f};
    Draw("looks");
    ExpectColour(At({1, 1}), Green);
    ExpectColour(At({1, -1}), {0.2f, 0.2f, 0.2f});
    s.look = {.tint = Green, .sweep = 0.75f};
    Draw("looks");
    ExpectColour(At({-1, -1}), Green);
    ExpectColour(At({-1, 1}), {0.2f, 0.2f, 0.2f});
    s.look = {.tint = Green, .dissolve = 0.5f};  // crumbles from above
    Draw("looks");
    ExpectColour(At({0, 1.9f}), {0.2f, 0.2f, 0.2f});
    ExpectColour(At({0, -1.9f}), Green);
    s.look = {.tint = Colour(0, 0.4f, 0), .shine = 0.5f};
    Draw("looks");
    // The shine is a bright band, here halfway across; the left edge keeps the plain tint.
    EXPECT_GT(At({0, 0}).g, 0.9f);
    ExpectColour(At({-1.9f, 0}), {0, 0.4f, 0});
    s.look = {.tint = Green};
    // The node's opacity works on top of the tint's alpha: half green over 0.2 grey gives 0.1,
    // 0.6, 0.1.
    s.node.opacity = 0.5f;
    Draw("looks");
    ExpectColour(At({0, 0}), {0.1f, 0.6f, 0.1f});
}

TEST_F(DrawTest, ClipAreasAndCameras) {
    Node& list = root.AddChild();
    list.Add<ClipArea>(Vec2{4, 4});
    Node& inner = list.AddChild({}, {2, 0});
    inner.Add<ClipArea>(Vec2{2, 10});
    Patch(inner, {0, 0}, {9, 9}, Red);
    Draw("clip");
    // The outer area ends at 2 on all sides, the inner one covers x from 1 to 3. Nested areas both
    // apply, which leaves x from 1 to 2 and y from -2 to 2.
    ExpectColour(At({1.5f, 1.5f}), Red);
    ExpectColour(At({0.5f, 0}), Ink);
    ExpectColour(At({2.5f, 0}), Ink);
    ExpectColour(At({1.5f, 2.5f}), Ink);
    Patch(list, {-1, 0, -1}, {1, 1}, Green);
    // It reaches to 2.5 and is seen at 2.3, since an area clips the nodes below its own and not
    // its neighbours on the same node.
    list.Add<Sprite>("white", Vec2{5, 5});  // beside the clip area, not below it
    Draw("clip");
    ExpectColour(At({-1, 0}), Green);
    ExpectColour(At({2.3f, 2.3f}), White);
    list.Get<Sprite>()->Enable(false);
    // Turned round, the outer area hides what lies within 2. Red remains where the inner area goes
    // further, from 2 to 3.
    list.Get<ClipArea>()->isOutside = true;
    Draw("clip");
    ExpectColour(At({-1, 0}), Ink);
    ExpectColour(At({2.5f, 0}), Red);
    list.Get<ClipArea>()->isOutside = false;
    inner.layer = 5;
    // Both the node and its patch are moved to the layer that the camera leaves out.
    inner.Child(0).layer = 5;
    camera->layers = ~(1u << 5);
    Draw("clip");
    ExpectColour(At({1.5f, 1.5f}), Ink);
}

// A panel's corner looks the same however large the panel is, and its middle has no seams.
TEST_F(DrawTest, BordersKeepTheirSize) {
    Sprite& panel = root.AddChild({}, {0, 0}).Add<Sprite>("ui_panel");
    const Vec2 corner = panel.Bounds().min + Vec2{0.2f, 0.15f};
    Draw("panel");
    const Colour before = At(corner);
    panel.size = {8, 6};
    Draw("panel");
    // The lower left corner moved with the new size, so the place is worked out again from the
    // bounds, at the same distance from it.
    ExpectColour(At(panel.Bounds().min + Vec2{0.2f, 0.15f}), before);
    EXPECT_NEAR(panel.Bounds().Size().x, 8, 1e-4f);
}

// Half transparent pieces that overlapped or left a gap would show.
TEST_F(DrawTest, PiecesJoinWithoutASeam) {
    Sprite& s = root.AddChild({}, {0.017f, 0.023f}).Add<Sprite>("white", Vec2{4, 4});
    s.fit = Sprite::Tile;
    s.shift = {0.05f, 0.03f};
    s.look.tint = Colour(1, 1, 1, 0.5f);
    for (float angle : {0.f, 7.f, 45.f}) {
        s.node.SetLocalAngle(angle);
        Draw("pieces");
        // One layer gives an even mix. An overlap would mix in white twice and be brighter, a gap
        // would show plain ink.
        const Colour wanted = Mix(Ink, White, 0.5f);
        // The slope of 0.9 makes the samples cross both upright and level joins, at places that
        // differ from the diagonal.
        for (float along = -1.9f; along < 1.9f; along += 0.02f) ExpectColour(At(s.node.ToWorld({along, along * 0.9f})), wanted);
    }
}

TEST_F(DrawTest, CroppedAndFlippedPictures) {
    Sprite& s = root.AddChild().Add<Sprite>("ship_kestrel_1");
    const Vec2 kept = s.Bounds().min + s.Bounds().Size() * Vec2{0.35f, 0.3f}, cut = s.Bounds().min + s.Bounds().Size() * Vec2{0.5f, 0.6f};
    Draw("crop");
    const Colour before = At(kept);
    // The flip can only be seen if the picture differs between the two mirrored places, so that is
    // made sure first.
    ASSERT_GT(std::fabs(At({kept.x, -kept.y}).b - before.b), 0.2f);
    s.isFlipped = true;
    Draw("crop");
    EXPECT_NEAR(At({kept.x, -kept.y}).b, before.b, 0.05f);
    s.isFlipped = false;
    s.fit = Sprite::Crop;
    // Cropping cuts and does not squeeze: the lower 40 percent stay where they were. The place at
    // 30 percent of the height keeps its colour, the one at 60 percent is gone.
    s.size = s.Size() * Vec2{1, 0.4f};
    Draw("crop");
    ExpectColour(At(kept), before);
    ExpectColour(At(cut), Ink);
}

TEST_F(DrawTest, LinesCloseTheirBends) {
    Line& line = root.AddChild().Add<Line>("white", 1.f);
    line.look.tint = Colour(1, 0, 0, 0.5f);
    // As light at half strength each covering adds 0.5 to red, so a bend drawn twice would show as
    // too bright.
    line.look.isLight = true;
    // The point given twice makes a piece without length or direction, which must not spoil the
    // bend next to it.
    line.points = {{-3, 0}, {0, 0}, {0, 3}, {0, 3}, {3, 3}};
    for (float repeat : {0.f, 0.7f}) {
        line.repeat = repeat;
        Draw("line");
        const Colour wanted{Ink.r + 0.5f, Ink.g, Ink.b};
        // The line is 1 wide, so it reaches 0.5 to each side. {0.45, -0.45} and {-0.45, 3.45} are
        // the outer tips of the two bends, {-0.4, 0.4} is close to the inner side of the first.
        for (Vec2 place : {Vec2{-2, 0.4f}, {0.45f, -0.45f}, {0.1f, 0}, {-0.4f, 0.4f}, {0, 1.5f}, {-0.45f, 3.45f}, {2, 2.6f}})
            ExpectColour(At(place), wanted);
        for (Vec2 place : {Vec2{-2, 0.6f}, {0.6f, 0}, {-0.6f, 0.6f}, {0.6f, 2.4f}}) ExpectColour(At(place), Ink);
    }
}

TEST_F(DrawTest, TrailsFollowAndFade) {
    Node& node = root.AddChild({}, {-3, 0});
    Trail& trail = node.Add<Trail>("white", 0.4f, 0.2f);
    // The node ends at x = 3 after moving 6 units in a second. In 0.2 seconds it covers 1.2, so
    // the trail fades out towards 1.8 and 1.5 is bare.
    for (int i = 0; i < 60; ++i) node.Translate({0.1f, 0}), Run();
    Draw("trail");
    EXPECT_GT(At({2.8f, 0}).r, 0.8f);
    EXPECT_LT(At({2.1f, 0}).r, 0.6f);
    ExpectColour(At({1.5f, 0}), Ink);
    trail.Clear();
    Draw("trail");
    ExpectColour(At({2.8f, 0}), Ink);
}

TEST_F(DrawTest, FewerPixelsShowTheSame) {
    Patch(root, {1, 2}, {2, 2}, Red);
    Device::renderScale = 0.5f;
    Draw("scale");
    // The scale belongs to the whole device, so it is put back before a later test can draw with
    // it.
    Device::renderScale = 1;
    ExpectColour(At({1, 2}), Red);
    // The patch spans x from 0 to 2. With half the pixels its edge must still lie between 1.9 and
    // 2.1.
    ExpectColour(At({1.9f, 2.9f}), Red);
    ExpectColour(At({2.1f, 2}), Ink);
}

// More pages than there is room for: some are added, others make way and come back. Letters stay throughout.
TEST_F(DrawTest, AChipWithLittleMemoryShowsTheSame) {
    root.AddChild({}, {0, 0}).Add<Sprite>("ui_panel", Vec2{6, 6});
    Draw("full");
    const Colour seen = At({0, 0});
    // Notes the need with the usual memory and, in the same step, replaces the limit with 256
    // while keeping the old one.
    const int needed = Painter::InUse().megabytes, had = std::exchange(Device::graphicsMegabytes, 256);
    // The painter is closed and opened again so that it starts out under the new limit; the same
    // is done at the end for the old one.
    Painter::Close();
    ASSERT_TRUE(Painter::Open());
    Draw("half");
    ExpectColour(At({0, 0}), seen);
    EXPECT_LT(Painter::InUse().megabytes, needed / 2);
    Device::graphicsMegabytes = had;
    Painter::Close();
    ASSERT_TRUE(Painter::Open());
}

TEST_F(DrawTest, PagesComeAndGo) {
    Sprite& ship = root.AddChild({}, {0, 3}).Add<Sprite>("ship_kestrel_1");
    root.AddChild({}, {0, -3}).Add<Label>("I", 4.f).rim = 0;
    Draw("pages");
    const Colour hull = At({0, 3.2f});
    EXPECT_NE(hull, Colour());
    // The sprites keep pointers to these elements, so the vector gets its full size at once and
    // must not grow.
    std::vector<PackedPicture> empty(5);
    for (size_t i = 0; i < empty.size(); ++i) {
        empty[i].page = 100 + int(i);
        root.AddChild({}, {0, 0, -1}).Add<Sprite>().picture = &empty[i];
    }
    Draw("pages");
    ExpectColour(At({0, 3.2f}), hull);
    ship.Enable(false);
    // The ship's page goes unused for 100 draws, then five new pages are asked for, so it may have
    // to make way. The first draw after enabling the ship must show it again.
    for (int i = 0; i < 100; ++i) Painter::Draw();
    for (PackedPicture& picture : empty) picture.page += 100;
    Draw("pages");
    ship.Enable();
    Draw("pages");
    ExpectColour(At({0, 3.2f}), hull);
    ExpectColour(At({0, -3}), White);
}

struct ParticlesTest : World {
    Particles& Throw(const Spray& spray) { return root.AddChild({}, {0, 0}).Add<Particles>(spray); }
};

TEST_F(ParticlesTest, StopLetsThoseInTheAirFinish) {
    Particles& p = Throw({.rate = 60, .life = 0.5f});
    RunFor(2);
    // 60 a second that each live half a second make 30 in the air. A quarter second after Stop
    // half of them are left, and after 0.55 seconds none.
    EXPECT_NEAR(p.Count(), 30, 2);
    p.Stop();
    RunFor(0.25f);
    EXPECT_TRUE(p.IsPlaying());
    EXPECT_NEAR(p.Count(), 15, 2);
    RunFor(0.3f);
    EXPECT_FALSE(p.IsPlaying());
    p.spray.duration = 0.1f;
    p.Play();
    RunFor(0.2f);
    // 0.1 seconds at 60 a second make 6, and at 0.2 seconds none of them has reached the end of
    // its life.
    EXPECT_NEAR(p.Count(), 6, 1);
    p.Clear();
    EXPECT_FALSE(p.IsPlaying());
}

TEST_F(ParticlesTest, RealTimeGoesOnWhileTheGameStands) {
    Particles& game = Throw({.burst = 5, .life = 0.5f});
    Particles& real = Throw({.burst = 5, .life = 0.5f});
    real.isRealTime = true;
    Time::SetScale(0);
    // Longer than the life of 0.5 seconds, yet the particles in game time do not age at scale 0.
    RunFor(0.6f);
    Time::SetScale(1);
    EXPECT_EQ(game.Count(), 5);
    EXPECT_EQ(real.Count(), 0);
}

TEST_F(ParticlesTest, EachStrikesOnceWhereItMeetsAShape) {
    struct Counter : Component {
        int hits = 0;
        Vec2 last{};
        Ref<Node> struck;
        void Hit(Shape& shape, Vec2 place) { ++hits, last = place, struck = shape.node; }
    };
    // The walls' near faces are at x = 2.5 and -2.5; only the one on layer 3 is in the spray's hit
    // mask.
    for (int layer : {3, 4}) {
        Node& wall = root.AddChild({}, {layer == 3 ? 3 : -3, 0});
        wall.layer = layer;
        wall.Add<Shape>().SetBox({1, 8});
    }
    Particles& p = Throw({.picture = "a stand-in", .burst = 10, .life = 2, .speed = 3, .size = 0.1f, .angle = 0, .spread = 10, .endSize = 1,
                          .hits = 1u << 3});
    Counter& counter = root.AddChild().Add<Counter>();
    p.onHit.Add(counter, &Counter::Hit);
    // At speed 3 they have come to 1.5 by now. They reach 2.5 after about 0.83 seconds, well
    // within the second that follows.
    RunFor(0.5f);
    EXPECT_EQ(counter.hits, 0);
    RunFor(1);
    // Ten particles make ten hits: a particle that has struck does not report again while it is
    // within the wall.
    EXPECT_EQ(counter.hits, 10);
    EXPECT_NEAR(counter.last.x, 2.5f, 0.1f);
    ASSERT_TRUE(counter.struck);
    EXPECT_EQ(counter.struck->layer, 3);
}

TEST_F(ParticlesTest, AHitMayEndTheSpray) {
    struct Ender : Component {
        int hits = 0;
        Ref<Node> sprayer;
        // Destroys the spray from within its own report. The other particles start inside the
        // circle too, but must not report after that.
        void Hit() { ++hits, sprayer->Destroy(); }
    };
    root.AddChild().Add<Shape>().SetCircle(2);
    Particles& p = Throw({.burst = 10, .hits = 1});
    Ender& ender = root.AddChild().Add<Ender>();
    ender.sprayer = p.node;
    p.onHit.Add(ender, &Ender::Hit);
    Run(3);
    EXPECT_EQ(ender.hits, 1);
}

TEST_F(DrawTest, GroundsRepeatWithoutASeam) {
    Sprite& ground = root.AddChild({}, {0, 0}).Add<Sprite>("world_mesa_far", Vec2{10.8f, 19.2f});
    ground.fit = Sprite::Tile;
    // Shifting the picture by 9 puts its join 9 above the lower edge, and the colours just above
    // and below it are compared.
    const float seam = ground.Bounds().min.y + 9;
    ground.shift.y = 9;
    Draw("ground");
    for (float x = -5; x < 5; x += 0.5f) {
        const Colour above = At({x, seam + 0.03f}), below = At({x, seam - 0.03f});
        EXPECT_NEAR(above.g, below.g, 0.08f) << x;
    }
}

TEST_F(DrawTest, MissingPicturesAreSeen) {
    EXPECT_EQ(Pictures::Find("no_such_picture"), nullptr);
    // Find answers null for an unknown name, while Get gives a picture that can be drawn and still
    // carries the name asked for.
    const PackedPicture& standIn = Pictures::Get("no_such_picture");
    EXPECT_TRUE(standIn.isStandIn);
    EXPECT_EQ(standIn.name, "no_such_picture");
    root.AddChild({}, {0, 0}).Add<Sprite>("no_such_picture");
    Draw("standin");
    ExpectColour(At({0, 0}), White);
}

}  // namespace orbitfall
