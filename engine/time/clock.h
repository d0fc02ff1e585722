#pragma once

#include <cstdint>

namespace orbitfall {

// The calendar's time, in units of 100 ns since the first day of the year 1.
class Clock {
public:
    static constexpr int64_t Second = 10'000'000;
    static constexpr int64_t UnixStart = 621'355'968'000'000'000;

    static int64_t Utc();
    static int64_t Local() { return ToLocal(Utc()); }
    static int64_t ToLocal(int64_t utc) { return utc + OffsetAt(utc); }
    static int64_t OffsetAt(int64_t utc);  // local time less UTC, at that instant

    // From now on the clock starts there and follows the frames: the same run always sees the same time. It stands in UTC,
    // unless the environment names a zone.
    static void Set(int64_t utc);
    static void Move(double seconds);
    static void FollowMachine();

private:
    friend class Frames;
    static void BeforeRestart();  // frames will be counted anew

    static bool isSet;
    static int64_t start;
    static double startFrameTime;
    static int64_t moved;
};

}  // namespace orbitfall
