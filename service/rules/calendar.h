// Days, weeks and months as the service counts them: in UTC, from seconds since 1970.
#pragma once

#include <cstdint>
#include <string>

namespace orbitfall {

constexpr int64_t Minutes = 60, Hours = 60 * Minutes, Days = 24 * Hours, Weeks = 7 * Days;

std::string DayName(int64_t now);       // "2024-01-09"
std::string LeagueSeason(int64_t now);  // a month: "season-01-2024"

}  // namespace orbitfall
