/*
 * Prunes the room lists of old arena seasons and picks out accounts by their progress, both by
 * walking whole folders through one paging helper. A callback gets each name and may remove that
 * record. The accounts come from the campaign ranking, the numbers to compare from each one's
 * save.
 */
#include "service/rules/upkeep.h"

#include <functional>

#include "service/rules/arena.h"

namespace orbitfall {

// In pages, as there may be many; none is passed over when the work removes it.
static void ForEach(Tree& tree, const std::string& folder, const std::function<void(const std::string&)>& work) {
    std::string last;
    // Each page starts after the last name handled, not at a count, so removals shift nothing. The
    // first empty page ends it.
    for (auto page = tree.List(folder); !page.empty(); page = tree.List(folder, 200, last))
        for (const auto& [name, record] : page) work(last = name);
}

int CleanArena(Tree& tree, int rank) {
    static constexpr int kept[] = {10, 5, 2, 2, 2, 2, 2, 2, 2, 2};  // seasons of each rank
    const std::string root(ArenaRoots[0]);
    const int seasons = NumberIn(tree.Read(Path({root, "rank-configs", "rank-" + std::to_string(rank)})), "seasonCount");
    int rooms = 0;
    // With a seasonCount of 12 at rank 0, seasons 0 and 1 go. A missing count reads as 0, and
    // nothing goes.
    for (int season = 0; season < seasons - kept[rank]; ++season) {
        const std::string folder = Path({root, "summary-datas", "season-" + std::to_string(season), "rank-00" + std::to_string(rank), "rooms/roomList"});
        ForEach(tree, folder, [&](const std::string& room) { tree.Remove(folder + "/" + room), ++rooms; });
    }
    return rooms;
}

std::vector<std::string> FindPilots(Tree& tree, const PilotBounds& bounds) {
    const auto isIn = [](int value, int least, int most) { return most < 0 || (value >= least && value <= most); };
    std::vector<std::string> found;
    ForEach(tree, "rank-datas/rank-campaign-public/user-datas", [&](const std::string& account) {
        const Json save = tree.Read(Path({"Data-Users", account}));
        if (!save.is_object() || !save.contains("profile") || !save["profile"].is_object()) return;
        const Json player = save["profile"].value("PlayerDatas", Json()), numbers = save["profile"].value("KeyInt", Json());
        // A missing number counts as 0 here, so it passes a least of 0.
        if (isIn(NumberIn(player, "StageTarget"), bounds.leastStage, bounds.mostStage) &&
            isIn(NumberIn(numbers, "TECHLAB_LV"), bounds.leastTech, bounds.mostTech)) found.push_back(account);
    });
    return found;
}

}  // namespace orbitfall
