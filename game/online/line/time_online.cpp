#include "game/online/line/time_online.h"

#include "engine/time/clock.h"

namespace orbitfall {

OnlineTime AskedTime::await_resume() {
    const Reply reply = TakeReply();
    const int64_t utc = reply.now ? Clock::UnixStart + reply.now * Clock::Second : Clock::Utc();
    if (isUtc) return {{utc, DateTime::Utc}, reply.now != 0};
    return {{Clock::ToLocal(utc), DateTime::Local}, reply.now != 0};
}

}  // namespace orbitfall
