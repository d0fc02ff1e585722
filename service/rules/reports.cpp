#include "service/rules/calendar.h"
#include "service/rules/reports.h"
#include "service/rules/steps.h"

namespace orbitfall {

Json ReportAccount(const Visit& by, Tree& tree, const Json& with) {
    const std::string who = TextIn(with, "account"), sent = "~reports/" + by.account, about = "report-accounts/" + who;
    if (!by.IsSignedIn() || !IsName(who) || who == by.account) return nullptr;
    const Json before = tree.Take(sent);
    const std::string today = DayName(by.now);
    const int count = TextIn(before, "day") == today ? NumberIn(before, "count") : 0;
    if (count >= ReportsADay) return nullptr;
    tree.Write(sent, {{"day", today}, {"count", count + 1}});
    tree.Write(about, {{"Count", NumberIn(tree.Take(about), "Count") + 1}});
    return count + 1;
}

Json BanAccount(const Visit& by, Tree& tree, const Json& with) {
    const std::string who = TextIn(with, "account");
    if (!by.IsSignedIn() || !by.isAdministrator || !IsName(who)) return nullptr;
    tree.Write("ban-accounts/" + who, {{"LockBackupAndRestore", 1}, {"LockArenaMode", 1}, {"LockRankMode", 1}});
    tree.Remove("data-leagues/data-ranks/" + LeagueSeason(by.now) + "/" + who);
    return true;
}

}  // namespace orbitfall
