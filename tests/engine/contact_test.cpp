/*
 * Checks how shapes meet: the reports that listeners get from physics steps, and the questions
 * that can be asked at any moment. Reports arise only in steps, so those tests place shapes, run
 * steps and compare what was heard; questions see a change at once, without a step. Several tests
 * let handlers hide, move or destroy nodes while reports are still being given out. The last one
 * compares thousands of random shapes with Box2D's answers.
 */
#include "engine/contact/contacts.h"

#include <box2d/b2_circle_shape.h>
#include <box2d/b2_distance.h>
#include <box2d/b2_polygon_shape.h>

#include <algorithm>

#include "engine/time/random.h"
#include "tests/engine/world.h"

namespace orbitfall {

class ContactTest : public World {
protected:
    // Layer numbers, not masks: a mask needs the bit, so 1 << Theirs is 16.
    enum { Ours = 3, Theirs = 4 };
    Shape& Add(int layer, At at) {
        Node& node = root.AddChild({}, at);
        node.layer = layer;
        return node.Add<Shape>();
    }
};

namespace {
// Writes each report as a sign and the other node's name, so one string shows both which reports
// came and in which order.
struct Listener : Component {
    std::string heard;
    void Touched(Shape& other) override { heard += "+" + other.node.name; }
    void Touching(Shape& other) override { heard += "=" + other.node.name; }
    void Left(Shape& other) override { heard += "-" + other.node.name; }
    // Empties the record as it is read, so each check sees just what came since the one before.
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

    // The first step reports the touch, the second that it lasts. The friend is silent because
    // layer 3 is not in the gun's mask.
    RunSteps(2);
    EXPECT_EQ(listener.Heard(), "+a=a");
    b.node.SetPosition(Vec2{1, 0});
    a.node.SetPosition(Vec2{9, 0});
    RunSteps();
    // Within one step the leaving of a is reported before the touch of b.
    EXPECT_EQ(listener.Heard(), "-a+b");
    b.node.Hide();
    RunSteps();
    EXPECT_EQ(listener.Heard(), "-b") << "also when the other was hidden";
    b.node.Show();
    // The pair had already parted when b was hidden, so being shown again starts a fresh touch
    // however often b was switched in between.
    b.node.Hide();
    b.node.Show();
    RunSteps();
    EXPECT_EQ(listener.Heard(), "+b") << "anew for each activation";
    // The gun's radius shrinks to 0.01, while b now begins at x = 0.1. They are apart, but no step
    // has noticed it yet.
    gun.node.SetLocalScale(0.01f);
    b.node.SetPosition(Vec2{1.1f, 0});
    Time::SetScale(0);
    // The question sees the new place of b although no step has run: 0.05 does not reach 0.1.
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
    // Reports about the box go to this node's components instead of those on the box's own node.
    box.hearer = captain.node;
    Add(Theirs, {0, 0}).SetCircle(1).node.name = "a";
    RunSteps();
    EXPECT_EQ(captain.Heard(), "+a");
}

// The first handler to run destroys every sibling, among them shapes whose reports may still be
// due in the same step. Steps must go on without touching what is gone.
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
    // A handler spares its own node and adds one late one. The retired node still counts as a
    // child, which makes two.
    EXPECT_EQ(root.ChildCount(), 2);
}

TEST_F(ContactTest, QuestionsSeeChangesOfTheSameFrame) {
    Shape& near = Add(Theirs, {2, 0, -5}).SetBox({2, 2});
    Shape& far = Add(Theirs, {2, 0, 5}).SetCircle(1);
    // Both shapes hold the place; the one with the smaller depth comes first, so raising the depth
    // from -5 to 9 swaps them.
    EXPECT_EQ(Contacts::At({2, 0}).First(), &near);
    near.node.SetDepth(9);
    EXPECT_EQ(Contacts::At({2, 0}).First(), &far);
    near.node.SetPosition(Vec2{6, 0});
    std::string places;
    // Hits come in order of distance: the circle begins at x = 1, the box, now around 6 and 2
    // wide, at x = 5.
    for (const LineHit& hit : Contacts::OnLine({0, 0}, {20, 0}))
        places += (hit.shape == &far ? "far " : "near ") + std::to_string(int(hit.place.x));
    EXPECT_EQ(places, "far 1near 5");
    EXPECT_EQ(Contacts::OnLine({6, 0}, {20, 0}).First().distance, 0) << "it starts inside";
    // Both shapes end at y = 1, so nothing is hit; First() of an empty answer then gives a hit
    // without a shape.
    EXPECT_FALSE(Contacts::OnLine({0, 3}, {20, 3}).First().shape);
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

// What a handler hides and shows again is another shape: nobody hears what was measured before.
TEST_F(ContactTest, ReportsOfAnEarlierLifeAreDropped) {
    struct Mover : Listener {
        Ref<Node> moved;
        void Touched(Shape& other) override {
            Listener::Touched(other);
            if (!moved) return;
            // Hiding and showing starts a new life for the shape. Reports measured for the old one
            // no longer count, even though the node is the same.
            moved->Hide();
            moved->Show();
            moved->SetPosition(Vec2{99, 0});
            // Cleared so that later touches move nothing until the test names another node.
            moved = nullptr;
        }
    };
    Shape& gun = Add(Ours, {0, 0}).SetCircle(1);
    gun.mask = 1 << Theirs;
    Mover& mover = gun.node.Add<Mover>();
    Listener& second = gun.node.Add<Listener>();
    Shape& a = Add(Theirs, {0, 0}).SetCircle(1);
    a.node.name = "a";
    Shape& b = Add(Theirs, {0, 0}).SetCircle(1);
    b.node.name = "b";
    mover.moved = b.node;
    RunSteps();
    // Both shapes touched the gun in this step, but a is reported first and its handler moves b
    // away, so +b reaches neither listener.
    EXPECT_EQ(mover.Heard(), "+a");
    EXPECT_EQ(second.Heard(), "+a");

    b.node.SetPosition(Vec2{0, 0});
    mover.moved = gun.node;
    // Now the gun itself is moved in the middle of a report: mover hears +b and acts, after which
    // second must not hear the same touch.
    RunSteps();
    EXPECT_EQ(mover.Heard(), "=a+b");
    EXPECT_EQ(second.Heard(), "=a") << "the first listener has moved the gun away";
    RunSteps();
    EXPECT_EQ(mover.Heard() + second.Heard(), "") << "the new gun has touched nothing that it could leave";
}

TEST_F(ContactTest, WhatIsBeingHiddenIsNotFound) {
    struct Asker : Component {
        // Starts at -1, so the 0 expected below also proves that Hidden was called.
        int found = -1;
        void Hidden() override { found = Contacts::InCircle({0, 0}, 1).Count(); }
    };
    Node& node = root.AddChild();
    Asker& asker = node.Add<Asker>();
    node.Add<Shape>().SetCircle(1);
    node.Hide();
    EXPECT_EQ(asker.found, 0);
}

TEST_F(ContactTest, FlattenedShapesHoldNothing) {
    Shape& box = Add(Theirs, {0, 0}).SetBox({2, 2});
    for (Vec2 scale : {Vec2{0, 0}, Vec2{0, 1}, Vec2{1, 0}}) {
        box.node.SetLocalScale(scale);
        // Squashed to a line, the box reaches from -1 to 1 along one axis. {0, 5} and {5, 0} lie
        // on such a line but beyond its end, where a careless way back into the box's own space
        // could still say yes.
        for (Vec2 place : {Vec2{0, 5}, Vec2{5, 0}, Vec2{0.5f, 0.5f}}) EXPECT_FALSE(box.Holds(place)) << scale.x << scale.y;
    }
}

namespace {
// A random shape and its twin for another judge, corner by corner in the world.
struct Judged {
    Shape& shape;
    b2CircleShape circle;
    b2PolygonShape polygon;
    bool isCircle = false;

    explicit Judged(Shape& made) : shape(made) {
        Node& node = shape.node;
        // Between 0.5 and 2 in size, and mirrored about half the time, separately for each axis.
        auto stretch = [] { return Random::Float(0.5f, 2) * (Random::Int(0, 2) ? 1.f : -1.f); };
        const Vec2 scale{stretch(), stretch()}, offset{Random::Float(-1, 1), Random::Float(-1, 1)};
        node.SetPosition(Vec2{Random::Float(-2, 2), Random::Float(-2, 2)});
        node.SetAngle(Random::Float(0, 360));
        node.SetLocalScale(scale);
        const float size = Random::Float(0.3f, 2);
        isCircle = Random::Int(0, 2);
        // Box2D gives polygons a thin skin by default. Without it the measured distance is that of
        // the bare corners, and a polygon has no radius to subtract later.
        circle.m_radius = polygon.m_radius = 0;
        if (isCircle) {
            shape.SetCircle(size, offset);
            const Vec2 centre = node.ToWorld(offset);
            circle.m_p = {centre.x, centre.y};
            // A circle stays a circle under uneven scale and takes the larger side: size 1 with
            // scale {0.5, -2} has radius 2.
            circle.m_radius = size * std::max(std::fabs(scale.x), std::fabs(scale.y));
            return;
        }
        // Half the side is size * 0.707, which puts the corners at distance size from the middle,
        // at 45, 135, 225 and 315 degrees, as the twin has them below.
        shape.SetBox(Vec2(size * std::sqrt(2.f)), offset);
        b2Vec2 twin[4];
        for (int i = 0; i < 4; ++i) {
            const Vec2 corner = node.ToWorld(offset + Turned({size, 0}, 45 + 90 * float(i)));
            twin[i] = {corner.x, corner.y};
        }
        // Set builds the hull itself, so it does not matter that mirroring turns the corners the
        // other way round.
        polygon.Set(twin, 4);
        polygon.m_radius = 0;
    }
    const b2Shape& Twin() const { return isCircle ? static_cast<const b2Shape&>(circle) : polygon; }
};
}  // namespace

TEST_F(ContactTest, AgreesWithAnotherJudge) {
    Random::Seed(1);
    b2Transform here;
    // The twins are already in world coordinates, so Box2D gets no transform of its own.
    here.SetIdentity();
    int meetings = 0, hits = 0;
    for (int round = 0; round < 5000; ++round) {
        const Judged a(Add(Theirs, {0, 0})), b(Add(Theirs, {0, 0}));
        b2DistanceInput input{};
        input.transformA = input.transformB = here;
        // The proxy points into the twin instead of copying it, so a and b have to outlive the
        // call.
        input.proxyA.Set(&a.Twin(), 0);
        input.proxyB.Set(&b.Twin(), 0);
        b2SimplexCache cache{};
        b2DistanceOutput output;
        b2Distance(&output, &cache, &input);
        // Radii are left out of the distance by default and come off here: centres 3 apart with
        // radii 1 and 1.5 leave a gap of 0.5.
        const float gap = output.distance - a.circle.m_radius - b.circle.m_radius;
        // Closer than a thousandth, rounding may decide either way, so such rounds are skipped.
        // Distance 0 is certain overlap and is kept; two overlapping boxes would otherwise be
        // dropped, as their gap is 0.
        if (std::fabs(gap) > 1e-3f || output.distance == 0) {
            // Earlier pairs have been destroyed by now, so b is the one shape that a can meet.
            EXPECT_EQ(!Contacts::Meeting(a.shape).IsEmpty(), gap <= 0) << "round " << round << ", gap " << gap;
            meetings += gap <= 0;
        }

        const Vec2 from{Random::Float(-6, 6), Random::Float(-6, 6)}, to{Random::Float(-6, 6), Random::Float(-6, 6)};
        b2RayCastOutput hit{};
        const bool isHit = a.Twin().RayCast(&hit, {{from.x, from.y}, {to.x, to.y}, 1}, here, 0);
        const float share = a.shape.MeetsLine(from, to);
        // Asked first because Box2D reports no hit for a ray that starts inside, where the engine
        // answers 0. A miss is a share above 1, past the end of the line.
        if (a.shape.Holds(from)) EXPECT_EQ(share, 0);
        else if (isHit) EXPECT_NEAR(share, hit.fraction, 1e-3f) << "round " << round;
        else EXPECT_GT(share, 1) << "round " << round;
        hits += isHit;
        a.shape.node.Destroy();
        b.shape.node.Destroy();
    }
    // Guards against a test that agrees only because its random shapes hardly ever meet.
    EXPECT_GT(meetings, 1000);
    EXPECT_GT(hits, 500);
}

}  // namespace orbitfall
