#include "engine/motion/easing.h"
#include "engine/motion/flight_path.h"
#include "engine/motion/glide.h"
#include "tests/engine/world.h"

namespace orbitfall {

using PathTest = World;

TEST_F(PathTest, TheEndIsReportedOnce) {
    using End = FlightPath::End;
    const Vec2 corners[] = {{0, 0}, {3, 0}, {3, 4}}, dot[] = {{1, 1}};
    const FlightPath path = FlightPath::Straight(corners), still = FlightPath::Straight(dot);
    const struct {
        const FlightPath& path;
        End end;
        int reports;
    } cases[] = {{path, End::Stop, 1}, {path, End::Loop, 0}, {path, End::PingPong, 0}, {still, End::Stop, 1}};
    for (const auto& c : cases) {
        int reports = 0;
        Vec2 place{};
        for (float travelled = 0; travelled < 20;) {
            const float before = travelled;
            travelled += 0.5f;  // meets the length exactly
            if (!c.path.EndsBetween(before, travelled, c.end)) continue;
            ++reports;
            place = c.path.At(travelled, c.end);
        }
        EXPECT_EQ(reports, c.reports);
        EXPECT_EQ(place, reports ? c.path.At(c.path.Length()) : Vec2{});
    }
}

TEST_F(PathTest, ItsPlacesLieOnTheWayInTheirOrder) {
    const Vec2 closed[] = {{0, 0}, {0, 2}, {4, 2}, {4, 0}, {4, -2}, {0, -2}};  // two segments, the second runs back
    const struct {
        FlightPath path;
        std::vector<Vec2> places;
    } cases[] = {{FlightPath::Bezier(closed), {{0, 0}, {4, 0}, {0, 0}}},
                 {FlightPath::Bezier(std::span(closed).first(4)), {{0, 0}, {4, 0}}},
                 {FlightPath::Through({{0, 0}, {2, 2}, {4, 0}}), {{0, 0}, {2, 2}, {4, 0}}},
                 {FlightPath::Through(std::span(closed).first(3), true), {{0, 0}, {0, 2}, {4, 2}, {0, 0}}}};
    for (const auto& c : cases) {
        float travelled = 0;
        for (const Vec2 place : c.places) {
            while (travelled < c.path.Length() && Distance(c.path.At(travelled), place) > 0.01f) travelled += 0.005f;
            EXPECT_LT(Distance(c.path.At(travelled), place), 0.011f) << place.x << " " << place.y;
        }
        EXPECT_GT(travelled, c.path.Length() - 0.02f);
        EXPECT_LT(Distance(c.path.At(c.path.Length()), c.places.back()), 1e-5f);
    }
    // The middle of a cubic segment, and a length that is known: both arms of the curve are alike.
    EXPECT_LT(Distance(cases[1].path.At(cases[1].path.Length() / 2), {2, 1.5f}), 1e-3f);
}

// The two that are not simply their slow starts put together.
TEST_F(PathTest, CurvesThatSwingBeyondTheirEnds) {
    EXPECT_NEAR(Eased(Ease::InOutBack, 0.25f), -0.0996818f, 1e-5f);
    EXPECT_NEAR(Eased(Ease::InOutBack, 0.75f), 1.0996818f, 1e-5f);
    EXPECT_NEAR(Eased(Ease::InOutElastic, 0.25f), 0.0119695f, 1e-5f);
    EXPECT_NEAR(Eased(Ease::OutElastic, 0.25f), 0.9116117f, 1e-5f);
}

namespace {
struct Glider : Component {
    Ref<Node> moved;
    int arrived = 0;
    Routine Fly() {
        co_await MoveTo(*moved, {1, 2}, 50);
        ++arrived;
        co_await SwingTo(*moved, 10, 60);
        ++arrived;
        co_await MoveTo(*moved, {100, 2}, 1);
        ++arrived;
    }
};
}  // namespace

TEST_F(PathTest, GlidesArriveUnderAFarScrolledParent) {
    Node& map = root.AddChild({}, {0, -1234.567f});
    map.SetLocalAngle(33);
    Glider& glider = root.AddChild().Add<Glider>();
    glider.moved = map.AddChild({}, {0.1f, 1234});
    glider.moved->SetAngle(350);
    glider.Start(glider.Fly());
    RunFor(30);
    EXPECT_GE(glider.arrived, 1);
    EXPECT_EQ(glider.arrived, 2) << "the shorter way from 350 to 10 degrees";
    EXPECT_NEAR(TurnBetween(glider.moved->Angle(), 10), 0, 1e-3f);
    glider.moved->Retire();
    glider.moved->Show();
    Run();
    EXPECT_EQ(glider.arrived, 3) << "back from the pool it is somebody else's";
}

TEST_F(PathTest, SwingsTakeTheShorterWay) {
    Glider& glider = root.AddChild().Add<Glider>();
    glider.moved = root.AddChild({}, {1, 2});
    glider.moved->SetAngle(350);
    glider.Start(glider.Fly());
    Run(1 + 10);
    EXPECT_NEAR(glider.moved->Angle(), 360, 0.01f);
    Run(10);
    EXPECT_EQ(glider.arrived, 2);
}

}  // namespace orbitfall
