// The online service's clock, which nobody moves by setting his device's date:
//   const OnlineTime now = co_await TimeOnline::GetValueUTC();
#pragma once

#include "game/framework/base/date_time.h"
#include "game/online/line/online.h"

namespace orbitfall {

struct OnlineTime {
    DateTime time;
    bool isFromServer = false;  // else it is the device's: the service did not answer
};

class AskedTime : public Asked {
public:
    AskedTime(Asked question, bool isUtc) : Asked(std::move(question)), isUtc(isUtc) {}
    OnlineTime await_resume();

private:
    bool isUtc;
};

class TimeOnline {
public:
    static constexpr double timeOut = 5;
    static AskedTime GetValue(bool isUtc) { return {Online::Read("GameConfig").Within(timeOut), isUtc}; }
    static AskedTime GetValueUTC() { return GetValue(true); }
};

}  // namespace orbitfall
