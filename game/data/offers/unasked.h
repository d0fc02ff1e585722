#pragma once

#include "engine/time/clock.h"

namespace orbitfall {

// Offers that open by themselves keep their distance.
class Unasked {
public:
    static constexpr int64_t pause = 600 * Clock::Second;
    static bool IsDue() {  // and from now on the next one has to wait
        const int64_t now = Clock::Utc();
        const bool isDue = lastAt == 0 || now - lastAt >= pause || now < lastAt;
        if (isDue) lastAt = now;
        return isDue;
    }
    static void ForgetProcess() { lastAt = 0; }

private:
    static inline int64_t lastAt = 0;
};

}  // namespace orbitfall
