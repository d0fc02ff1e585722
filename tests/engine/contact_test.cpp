#include "engine/contact/contacts.h"

#include <box2d/b2_circle_shape.h>
#include <box2d/b2_distance.h>
#include <box2d/b2_polygon_shape.h>

#include "engine/time/random.h"
#include "tests/engine/world.h"

namespace orbitfall {

class ContactTest : public World {
protected:
    enum { Ours = 3, Theirs = 4 };
    Shape& Add(int layer, At at) {
        Node& node = root.AddChild({}, at);
        node.layer = layer;
        return node.Add<Shape>();
    }
};

namespace {
struct Listener : Component {
    std::string heard;
    void Touched(Shape& other) override { heard += "+" + other.node.name; }
    void Touching(Shape& other) override { heard += "=" + other.node.name; }
    void Left(Shape& other) override { heard += "-" + other.node.name; }
    std::string Heard() { return std::exchange(heard, {}); }
};
}  // namespace

TEST_F(ContactTest, TouchedTouchingLeft) {
    Shape& gun = Add(Ours, {0, 0}).SetCircle(1);
    gun.mask = 1 << Theirs;
    Listener& listener = gun.node.Add<Listener>();
    Shape& a = Add(Theirs, {0, 0}).SetBox({1, 1});
    a.node.name = "a";
    Shape& b = Add(Theirs, {5, 0}).SetCircle(1);
    b.node.name = "b";
    Add(Ours, {0, 0}).SetCircle(1).node.name = "friend";

    RunSteps(2);
    EXPECT_EQ(listener.Heard(), "+a=a");
    b.node.SetPosition(Vec2{1, 0});
    a.node.SetPosition(Vec2{9, 0});
    RunSteps();
    EXPECT_EQ(listener.Heard(), "-a+b");
    b.node.Hide();
    RunSteps();
    EXPECT_EQ(listener.Heard(), "-b") << "also when the other was hidden";
    b.node.Show();
    b.node.Hide();
    b.node.Show();
    RunSteps();
    EXPECT_EQ(listener.Heard(), "+b") << "anew for each activation";
    gun.node.SetLocalScale(0.01f);
    b.node.SetPosition(Vec2{1.1f, 0});
    Time::SetScale(0);
    EXPECT_TRUE(Contacts::InCircle({0, 0}, 0.05f, 1 << Theirs).IsEmpty());
    Run(5);
    EXPECT_EQ(listener.Heard(), "") << "no steps while game time stands still";
    Time::SetScale(1);
    RunSteps();
    EXPECT_EQ(listener.Heard(), "-b");
}

// The ship's hit boxes sit on a child, what they mean is decided on the root.
TEST_F(ContactTest, AnotherNodeMayHear) {
    Shape& box = Add(Ours, {0, 0}).SetCircle(1);
    box.mask = 1 << Theirs;
    Listener& captain = root.AddChild().Add<Listener>();
    box.hearer = captain.node;
    Add(Theirs, {0, 0}).SetCircle(1).node.name = "a";
    RunSteps();
    EXPECT_EQ(captain.Heard(), "+a");
}

TEST_F(ContactTest, HandlersMayEndAnything) {
    struct Bomb : Component {
        void Touched(Shape& other) override {
            if (other.node.name != "a") return;
            for (const Ref<Node>& child : node.Parent()->Children())
                if (child != &node) child->Destroy();
            node.Parent()->AddChild("late").Add<Shape>().SetCircle(1);
            node.Retire();
        }
    };
    for (int i = 0; i < 5; ++i) {
        Shape& shape = Add(Ours, {0, 0}).SetCircle(1);
        shape.mask = 1 << Theirs;
        shape.node.Add<Bomb>();
        Add(Theirs, {0, 0}).SetCircle(1).node.name = "a";
    }
    RunFor(0.1f);
    EXPECT_EQ(root.ChildCount(), 2);
}

TEST_F(ContactTest, QuestionsSeeChangesOfTheSameFrame) {
    Shape& near = Add(Theirs, {2, 0, -5}).SetBox({2, 2});
    Shape& far = Add(Theirs, {2, 0, 5}).SetCircle(1);
    EXPECT_EQ(Contacts::At({2, 0}).First(), &near);
    near.node.SetDepth(9);
    EXPECT_EQ(Contacts::At({2, 0}).First(), &far);
    near.node.SetPosition(Vec2{6, 0});
    auto hits = Contacts::OnLine({0, 0}, {20, 0});
    ASSERT_EQ(hits.size(), 2u);
    EXPECT_EQ(hits[0].shape, &far);
    EXPECT_FLOAT_EQ(hits[1].distance, 5);
    EXPECT_EQ(Contacts::OnLine({6, 0}, {20, 0})[0].distance, 0) << "it starts inside";
    far.Enable(false);
    EXPECT_TRUE(Contacts::InBox({2, 0}, {1, 1}).IsEmpty());
    int seen = 0;
    far.Enable(true);
    for (Shape& shape : Contacts::InCircle({0, 0}, 50)) {
        (&shape == &far ? near : far).node.Destroy();
        ++seen;
    }
    EXPECT_EQ(seen, 1) << "what the loop destroys is not visited";
}

TEST_F(ContactTest, HollowOutlines) {
    Shape& hook = Add(Theirs, {0, 0}).SetPolygon({{0, 0}, {3, 0}, {3, 1}, {1, 1}, {1, 3}, {0, 3}});
    EXPECT_TRUE(hook.Holds({0.5f, 2.5f}) && hook.Holds({2.5f, 0.5f}));
    EXPECT_FALSE(hook.Holds({2, 2}));
    EXPECT_TRUE(Contacts::InCircle({2, 2}, 0.9f).IsEmpty());
    EXPECT_FALSE(Contacts::InCircle({2, 2}, 1.1f).IsEmpty());
    hook.node.SetLocalScale({-1, 1});
    EXPECT_TRUE(hook.Holds({-2.5f, 0.5f}));
}

// A second opinion on random shapes: turned, scaled, moved.
TEST_F(ContactTest, AgreesWithAnotherJudge) {
    Random::Seed(1);
    auto makeRandom = [&](b2PolygonShape& polygon, b2CircleShape& circle, b2Transform& at) -> Shape& {
        Shape& shape = Add(Theirs, {0, 0});
        const int corners = Random::Int(2, 9);
        const float size = Random::Float(0.3f, 2), scale = Random::Float(0.5f, 2);
        shape.node.SetPosition(Vec2{Random::Float(-2, 2), Random::Float(-2, 2)});
        shape.node.SetAngle(Random::Float(0, 360));
        shape.node.SetLocalScale(scale);
        if (corners == 2) {
            shape.SetCircle(size);
            circle.m_radius = size * scale;
        } else {
            std::vector<Vec2> outline;
            std::vector<b2Vec2> copy;
            for (int i = 0; i < corners; ++i) {
                outline.push_back(Turned({size, 0}, float(i) * 360 / float(corners)));
                copy.push_back({outline.back().x * scale, outline.back().y * scale});
            }
            shape.SetPolygon(outline);
            polygon.Set(copy.data(), corners);
            polygon.m_radius = 0;
        }
        const Vec3 p = shape.node.Position();
        at.Set({p.x, p.y}, Radians(shape.node.Angle()));
        return shape;
    };
    int meetings = 0;
    for (int round = 0; round < 5000; ++round) {
        b2PolygonShape polygons[2];
        b2CircleShape circles[2];
        circles[0].m_radius = circles[1].m_radius = 0;
        b2DistanceInput input{};
        Shape* shapes[2];
        b2Transform at[2];
        for (int i = 0; i < 2; ++i) {
            shapes[i] = &makeRandom(polygons[i], circles[i], at[i]);
            b2DistanceProxy& proxy = i ? input.proxyB : input.proxyA;
            if (circles[i].m_radius > 0) proxy.Set(&circles[i], 0);
            else proxy.Set(&polygons[i], 0);
        }
        input.transformA = at[0], input.transformB = at[1];
        b2SimplexCache cache{};
        b2DistanceOutput output;
        b2Distance(&output, &cache, &input);
        const float gap = output.distance - circles[0].m_radius - circles[1].m_radius;
        if (std::fabs(gap) > 1e-3f || output.distance == 0) {
            EXPECT_EQ(!Contacts::Meeting(*shapes[0]).IsEmpty(), gap <= 0) << "round " << round << ", gap " << gap;
            meetings += gap <= 0;
        }
        for (Shape* shape : shapes) shape->node.Destroy();
    }
    EXPECT_GT(meetings, 1000);
}

}  // namespace orbitfall
