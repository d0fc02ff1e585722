#include "service/rules/calendar.h"

#include <chrono>
#include <cstdio>

namespace orbitfall {

static std::chrono::year_month_day DateOf(int64_t now) {
    return std::chrono::floor<std::chrono::days>(std::chrono::sys_seconds(std::chrono::seconds(now)));
}

static std::string Written(const char* form, int first, int second, int third = 0) {
    char text[40];
    std::snprintf(text, sizeof text, form, first, second, third);
    return text;
}

std::string DayName(int64_t now) {
    const auto date = DateOf(now);
    return Written("%04d-%02d-%02d", int(date.year()), int(unsigned(date.month())), int(unsigned(date.day())));
}

std::string LeagueSeason(int64_t now) {
    const auto date = DateOf(now);
    return Written("season-%02d-%04d", int(unsigned(date.month())), int(date.year()));
}

}  // namespace orbitfall
