#include "engine/time/clock.h"

#include <chrono>
#include <cstdlib>
#include <ctime>

#include "engine/time/time.h"

namespace orbitfall {

bool Clock::isSet = false;
int64_t Clock::start = 0;
double Clock::startFrameTime = 0;
int64_t Clock::moved = 0;

int64_t Clock::Utc() {
    if (isSet) return start + moved + int64_t((Time::Real() - startFrameTime) * Second);
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    return UnixStart + moved + std::chrono::duration_cast<std::chrono::nanoseconds>(now).count() / 100;
}

int64_t Clock::OffsetAt(int64_t utc) {
    if (isSet && !std::getenv("TZ")) return 0;
    const std::time_t seconds = std::time_t((utc - UnixStart) / Second);
    std::tm local{};
    if (!localtime_r(&seconds, &local)) return 0;
    return int64_t(local.tm_gmtoff) * Second;
}

void Clock::Set(int64_t utc) {
    isSet = true;
    start = utc;
    startFrameTime = Time::Real();
    moved = 0;
}

void Clock::Move(double seconds) { moved += int64_t(seconds * Second); }

void Clock::BeforeRestart() {
    if (isSet) start = Utc() - moved;
    startFrameTime = 0;
}

void Clock::FollowMachine() {
    isSet = false;
    moved = 0;
}

}  // namespace orbitfall
