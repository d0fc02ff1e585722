#include "engine/motion/easing.h"
#include "engine/motion/flight_path.h"
#include "engine/motion/glide.h"
#include "tests/engine/world.h"

namespace orbitfall {

using MotionTest = World;

TEST_F(MotionTest, EveryCurveRunsFromZeroToOne) {
    for (int i = 0; i <= int(Ease::InOutSine); ++i) {
        const Ease ease = Ease(i);
        EXPECT_NEAR(Eased(ease, 0.0001f), 0, 0.02f) << i;
        EXPECT_NEAR(Eased(ease, 0.9999f), 1, 0.02f) << i;
        for (float t = 0.01f; t < 1; t += 0.01f) EXPECT_LT(std::fabs(Eased(ease, t) - Eased(ease, t - 0.01f)), 0.3f) << i << " jumps at " << t;
    }
    EXPECT_FLOAT_EQ(Eased(Ease::OutQuart, 0.5f), 0.9375f);
    EXPECT_FLOAT_EQ(Eased(Ease::InOutCubic, 0.25f), 0.0625f);
    EXPECT_FLOAT_EQ(Eased(Ease::OutBounce, 0.5f), 0.765625f);
    EXPECT_LT(Eased(Ease::InBack, 0.3f), 0);
}

TEST_F(MotionTest, PathsAreAskedByDistance) {
    const Vec2 corners[] = {{0, 0}, {3, 0}, {3, 4}};
    const FlightPath path = FlightPath::Straight(corners);
    using End = FlightPath::End;
    const struct {
        float distance;
        End end;
        Vec2 place;
    } cases[] = {{-1, End::Stop, {0, 0}}, {2, End::Stop, {2, 0}},     {5, End::Stop, {3, 2}},     {99, End::Stop, {3, 4}},
                 {9, End::Loop, {2, 0}},  {-1, End::Loop, {3, 3}},    {9, End::PingPong, {3, 2}}, {15, End::PingPong, {1, 0}},
                 {7, End::Stop, {3, 4}},  {14, End::PingPong, {0, 0}}};
    for (const auto& c : cases) EXPECT_LT(Distance(path.At(c.distance, c.end), c.place), 1e-4f) << c.distance;

    const FlightPath smooth = FlightPath::Through({{0, 0}, {2, 2}, {4, 0}});
    for (float d = 0; d < smooth.Length() - 0.1f; d += 0.1f) EXPECT_NEAR(Distance(smooth.At(d), smooth.At(d + 0.1f)), 0.1f, 0.005f);
}

TEST_F(MotionTest, GlidesArriveAndEndWithTheirNode) {
    struct Pilot : Component {
        std::string log;
        float counter = 0;
        Ref<Node> other;
        Routine Fly() {
            co_await MoveTo(node, {0, 1}, 2);
            log += "a";
            co_await GlideTo(node, {3, 3, 3}, 0.5f);
            log += "b";
            co_await CountTo(counter, 10, 0.1f, Ease::Linear, Tempo::Real);
            log += "c";
            co_await MoveTo(*other, {1000, 0}, 1);
            log += "d";
        }
    };
    Pilot& pilot = root.AddChild().Add<Pilot>();
    pilot.other = root.AddChild();
    pilot.Start(pilot.Fly());
    RunFor(0.5f);
    EXPECT_EQ(pilot.log, "a");
    RunFor(0.5f);
    EXPECT_EQ(pilot.log, "ab");
    EXPECT_TRUE(IsSamePoint(pilot.node.Position(), {3, 3, 3}));
    Time::SetScale(0);
    RunFor(0.1f);
    EXPECT_EQ(pilot.log, "abc");
    EXPECT_EQ(pilot.counter, 10);
    pilot.other->Destroy();
    Run();
    EXPECT_EQ(pilot.log, "abcd");
}

}  // namespace orbitfall
