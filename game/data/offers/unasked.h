#pragma once

#include "engine/time/clock.h"

namespace orbitfall {

// Offers that open by themselves keep their distance.
class Unasked {
public:
    static constexpr int64_t pause = 600 * Clock::Second;
    static bool MayOpen() {
        const int64_t now = Clock::Utc();
        return lastAt == 0 || now - lastAt >= pause || now < lastAt;
    }
    static void Remember() { lastAt = Clock::Utc(); }  // one has opened
    static bool IsDue() {                              // and from now on the next one has to wait
        const bool isDue = MayOpen();
        if (isDue) Remember();
        return isDue;
    }
    static void ForgetProcess() { lastAt = 0; }

private:
    static inline int64_t lastAt = 0;
};

}  // namespace orbitfall
