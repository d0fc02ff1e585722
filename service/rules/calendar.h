// Days, weeks and months as the service counts them: in UTC, from seconds since 1970.
#pragma once

#include <cstdint>
#include <string>

namespace orbitfall {

constexpr int64_t Minutes = 60, Hours = 60 * Minutes, Days = 24 * Hours, Weeks = 7 * Days;

int64_t WeekStart(int64_t now);         // rankings run from Tuesday to Tuesday
int64_t MonthEnd(int64_t now);          // its last second
std::string DayName(int64_t now);       // "2024-01-09"
std::string DayNameMonthFirst(int64_t now);
std::string LeagueSeason(int64_t now);  // a month: "season-01-2024"

// Dates in records are the game's stamps: 100 ns since the year 1, with a mark of the clock in the top bits, as decimal text.
std::string Stamp(int64_t now);
int64_t FromStamp(const std::string& stamp);  // the earliest date, where it is none

}  // namespace orbitfall
