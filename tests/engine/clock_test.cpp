/*
 * Checks the engine's clock and its random numbers. A clock that was set goes on with the frames a
 * test runs, otherwise it follows the machine's, so tests that need an exact instant set it first.
 * Clock, frames and time zone are shared by the whole process, which is why the fixture puts them
 * back after each test.
 */
#include "engine/time/clock.h"

#include <gtest/gtest.h>

#include <array>
#include <ctime>

#include "engine/time/frames.h"
#include "engine/time/random.h"

namespace orbitfall {

struct ClockTest : testing::Test {
    static constexpr int64_t newYear = Clock::UnixStart + 1'767'225'600 * Clock::Second;  // 2026, in UTC
    ClockTest() { Frames::Restart(); }
    ~ClockTest() override {
        // Ends the effect of Set and Move, which would otherwise reach into the next test.
        Clock::FollowMachine();
        SetZone("UTC");
        Frames::Restart();
    }
    static void SetZone(const char* zone) {
        setenv("TZ", zone, 1);
        tzset();
    }
};

TEST_F(ClockTest, ASetClockFollowsTheFrames) {
    Clock::Set(newYear);
    for (int i = 0; i < 90; ++i) Frames::Run();
    // 60 frames make a second, so 90 make 1.5; the half second taken off next leaves exactly one.
    EXPECT_EQ(Clock::Utc(), newYear + 15 * Clock::Second / 10);
    Clock::Move(-0.5);
    EXPECT_EQ(Clock::Utc(), newYear + Clock::Second);
    Frames::Restart();
    EXPECT_EQ(Clock::Utc(), newYear + Clock::Second) << "an empty world is no journey into the past";
    for (int i = 0; i < 60; ++i) Frames::Run();
    EXPECT_EQ(Clock::Utc(), newYear + 2 * Clock::Second);
}

TEST_F(ClockTest, TheMachinesClockCanBeMoved) {
    const int64_t before = Clock::Utc();
    Clock::Move(86400);
    const int64_t moved = Clock::Utc() - before;
    EXPECT_GE(moved, 86400 * Clock::Second);
    // The clock runs on between the two readings, so the bounds leave 3600 seconds of room above
    // the day.
    EXPECT_LT(moved, 90000 * Clock::Second);
    EXPECT_LE(std::abs((before - Clock::UnixStart) / Clock::Second - int64_t(std::time(nullptr))), 3600);
}

TEST_F(ClockTest, TheOffsetIsThatOfTheInstant) {
    constexpr int64_t hour = 3600 * Clock::Second, day = 24 * hour;
    // Counted from new year, day 181 is 1 July and day 87 is 29 March, when Berlin changes its
    // clocks at 01:00 UTC.
    const struct { const char* zone; int64_t utc, offset; } cases[] = {
        {"Europe/Berlin", newYear, hour},
        {"Europe/Berlin", newYear + 181 * day, 2 * hour},
        {"Europe/Berlin", newYear + 87 * day + hour - 1, hour},  // the last instant of winter time
        {"Europe/Berlin", newYear + 87 * day + hour, 2 * hour},
        {"Asia/Kathmandu", newYear, 5 * hour + 3 * hour / 4},
        {"America/New_York", newYear, -5 * hour},
    };
    for (const auto& c : cases) {
        SetZone(c.zone);
        EXPECT_EQ(Clock::OffsetAt(c.utc), c.offset) << c.zone;
        Clock::Set(c.utc);
        EXPECT_EQ(Clock::Local(), c.utc + c.offset) << c.zone;
    }
}

// Recorded runs depend on these numbers.
TEST(RandomTest, TheSameSeedGivesTheSameNumbersOnEveryMachine) {
    Random::Seed(7);
    std::array<int, 6> whole;
    for (int& number : whole) number = Random::Int(-10, 1000);
    EXPECT_EQ(whole, (std::array{289, 977, 404, 886, 137, 543}));
    EXPECT_FLOAT_EQ(Random::Float(-1, 1), -0.43409654f);
}

TEST(RandomTest, WholeNumbersLeaveOutTheUpperEnd) {
    Random::Seed(1);
    std::array<int, 3> seen{};
    // Draws of -1, 0 and 1 land in slots 0 to 2; a drawn 2 would make at() throw.
    for (int i = 0; i < 3000; ++i) ++seen.at(size_t(Random::Int(-1, 2) + 1));
    for (int count : seen) EXPECT_NEAR(count, 1000, 150);
    EXPECT_EQ(Random::Int(4, 4), 4);
    for (int i = 0; i < 1000; ++i) {
        // This range is 2^32 - 1 wide, more than an int can hold.
        const int any = Random::Int(INT32_MIN, INT32_MAX);
        ASSERT_LT(any, INT32_MAX);
    }
}

}  // namespace orbitfall
