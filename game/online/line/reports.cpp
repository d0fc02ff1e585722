#include "game/online/line/reports.h"

#include <algorithm>

#include "service/rules/reports.h"

namespace orbitfall {

int Reports::GetLeft() { return std::max(ReportsADay - CountDailyReport, 0); }
Asked Reports::Send(const std::string& account) { return Online::Do("report", {{"account", account}}); }
Asked Reports::Ban(const std::string& account) { return Online::Do("ban", {{"account", account}}); }

}  // namespace orbitfall
