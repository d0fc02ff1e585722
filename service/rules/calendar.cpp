#include "service/rules/calendar.h"

#include <charconv>
#include <chrono>
#include <cstdio>

namespace orbitfall {

using CalendarDate = std::chrono::year_month_day;

static CalendarDate DateOf(int64_t now) {
    return std::chrono::floor<std::chrono::days>(std::chrono::sys_seconds(std::chrono::seconds(now)));
}

static std::string Written(const char* form, int first, int second, int third = 0) {
    char text[40];
    std::snprintf(text, sizeof text, form, first, second, third);
    return text;
}

int64_t WeekStart(int64_t now) {
    constexpr int64_t firstTuesday = 5 * Days;
    const int64_t within = (now - firstTuesday) % Weeks;
    return now - (within < 0 ? within + Weeks : within);
}

int64_t MonthEnd(int64_t now) {
    const CalendarDate date = DateOf(now);
    const std::chrono::sys_seconds next = std::chrono::sys_days((date.year() / date.month() + std::chrono::months(1)) / 1);
    return next.time_since_epoch().count() - 1;
}

std::string DayName(int64_t now) {
    const CalendarDate date = DateOf(now);
    return Written("%04d-%02d-%02d", int(date.year()), int(unsigned(date.month())), int(unsigned(date.day())));
}

std::string DayNameMonthFirst(int64_t now) {
    const CalendarDate date = DateOf(now);
    return Written("%02d-%02d-%04d", int(unsigned(date.month())), int(unsigned(date.day())), int(date.year()));
}

std::string LeagueSeason(int64_t now) {
    const CalendarDate date = DateOf(now);
    return Written("season-%02d-%04d", int(unsigned(date.month())), int(date.year()));
}

constexpr int64_t TicksASecond = 10'000'000, SecondsTo1970 = 62'135'596'800;

std::string Stamp(int64_t now) { return std::to_string((now + SecondsTo1970) * TicksASecond); }

int64_t FromStamp(const std::string& stamp) {
    int64_t value = 0;
    std::from_chars(stamp.data(), stamp.data() + stamp.size(), value);
    return (value & 0x3fff'ffff'ffff'ffff) / TicksASecond - SecondsTo1970;
}

}  // namespace orbitfall
