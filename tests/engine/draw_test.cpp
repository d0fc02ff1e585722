#include "engine/draw/sprite.h"
#include "tests/engine/picture.h"

namespace orbitfall {

using DrawTest = PictureWorld;

constexpr Colour Red{1, 0, 0}, Green{0, 1, 0}, Blue{0, 0, 1};

static Sprite& Patch(Node& under, At at, Vec2 size, Colour colour) {
    Sprite& sprite = under.AddChild({}, at).Add<Sprite>("white", size);
    sprite.look.tint = colour;
    return sprite;
}

TEST_F(DrawTest, NearerThingsCoverOthersThenOrderThenTheTree) {
    Patch(root, {0, 0, 1}, {4, 4}, Red);
    Patch(root, {0, 0, 5}, {8, 8}, Green).order = 100;
    Sprite& blue = Patch(root, {1, 0, 1}, {2, 2}, Blue);
    Draw("order");
    ExpectColour(At({-1, 0}), Red);
    ExpectColour(At({1, 0}), Blue);
    ExpectColour(At({3, 3}), Green);
    blue.order = -1;
    Draw("order");
    ExpectColour(At({1, 0}), Red);
}

TEST_F(DrawTest, LooksAndLight) {
    Patch(root, {0, 0, 9}, {20, 20}, Colour(0.2f, 0.2f, 0.2f));
    Sprite& s = Patch(root, {0, 0}, {4, 4}, Colour(1, 0, 0, 0.5f));
    Draw("looks");
    ExpectColour(At({0, 0}), {0.6f, 0.1f, 0.1f});
    s.look.isLight = true;
    Draw("looks");
    ExpectColour(At({0, 0}), {0.7f, 0.2f, 0.2f});
    s.look = {.tint = Green, .flash = 1};
    Draw("looks");
    ExpectColour(At({0, 0}), White);
    s.look = {.tint = Green, .sweep = 0.25f};
    Draw("looks");
    ExpectColour(At({1, 1}), Green);
    ExpectColour(At({1, -1}), {0.2f, 0.2f, 0.2f});
    s.look = {.tint = Green};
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
    ExpectColour(At({1.5f, 1.5f}), Red);
    ExpectColour(At({0.5f, 0}), Ink);
    ExpectColour(At({2.5f, 0}), Ink);
    ExpectColour(At({1.5f, 2.5f}), Ink);
    inner.layer = 5;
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
    ExpectColour(At(panel.Bounds().min + Vec2{0.2f, 0.15f}), before);
    EXPECT_NEAR(panel.Bounds().Size().x, 8, 1e-4f);
}

TEST_F(DrawTest, GroundsRepeatWithoutASeam) {
    Sprite& ground = root.AddChild({}, {0, 0}).Add<Sprite>("world_mesa_far", Vec2{10.8f, 19.2f});
    ground.fit = Sprite::Tile;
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
    const PackedPicture& standIn = Pictures::Get("no_such_picture");
    EXPECT_TRUE(standIn.isStandIn);
    EXPECT_EQ(standIn.name, "no_such_picture");
    root.AddChild({}, {0, 0}).Add<Sprite>("no_such_picture");
    Draw("standin");
    ExpectColour(At({0, 0}), White);
}

}  // namespace orbitfall
