#include "service/rules/arena.h"
#include "service/rules/players.h"
#include "service/rules/rooms.h"
#include "service/rules/rules.h"

namespace orbitfall {

// Whoever runs the service may have changed or removed what was sown: only a newer version sows again.
constexpr int SeedVersion = 1;

static void SeedGiftCode(Tree& tree, const char* code, const char* action, int most) {
    tree.Add(std::string("GiftCode/") + code, {{"idCode", code}, {"action", action}, {"max", most}});
}

void Seed(Tree& tree, int64_t now) {
    if (tree.Take("~seed") == SeedVersion) return;
    tree.Write("~seed", SeedVersion);
    tree.Add("GameConfig", {{"BackupAvailable", 1}, {"RestoreAvailable", 1}, {"LastestVersionCode", 52},
                            {"AllVersionsAreRequiredToUpdate", ""}, {"AllVersionsAreRemindedToUpdate", "-1"}});
    for (const Ranking* ranking : {&CampaignRanking, &EndlessRanking, &ObstacleRanking})
        for (const char* end : {"-public", "-test"}) tree.Add("rank-datas/" + std::string(ranking->name) + end + "/is-open", 1);
    for (const std::string_view root : ArenaRoots) {
        tree.Add(Path({root, "is-open"}), 1);
        for (int rank = 0; rank < int(ArenaRanks.size()); ++rank)
            tree.Add(Path({root, "rank-configs", "rank-" + std::to_string(rank)}), NewArenaSeason(rank, 0, now));
    }
    tree.Add("data-leagues/data-configs", {{"isOpen", true}});
    constexpr int everybody = 1'000'000;
    SeedGiftCode(tree, "ORBITFALL", "Gems:100;Gcoins:5000", everybody);
    SeedGiftCode(tree, "FIRSTFLIGHT", "Item0:3;Item1:3;Energy:30", everybody);
    SeedGiftCode(tree, "HANGARDAY", "PlayerCards:20;DroneCards:20", everybody);
}

}  // namespace orbitfall
