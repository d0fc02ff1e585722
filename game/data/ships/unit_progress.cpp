#include "game/data/ships/unit_progress.h"

#include <algorithm>
#include <limits>

#include "engine/store/store.h"
#include "engine/time/random.h"
#include "game/framework/base/my_library.h"

namespace orbitfall {

std::vector<Cards> Cards::Deal(std::vector<int> ids, int number, int count) {
    std::vector<Cards> dealt;
    while (int(dealt.size()) < count && !ids.empty()) {
        const auto drawn = ids.begin() + Random::Int(0, int(ids.size()));
        dealt.emplace_back(*drawn, 0);
        ids.erase(drawn);
    }
    if (!dealt.empty())
        while (number-- > 0) ++Random::Pick(dealt).number;
    return dealt;
}

bool UnitProgress::IsLent(int id) { return Store::Get(Key("TRIAL_ID_", id), 0) == 1; }

int UnitProgress::GetRank(const char* key, int id) {
    int rank = Store::Get(Key(key, id), LowestRank);
    if (rank < LowestRank) Store::Set(Key(key, id), rank = LowestRank);
    if (IsLent(id)) rank = Store::Get(Key("TRIAL_RANK_", id), 0);
    return std::clamp(rank, 0, MAX_RANK_INDEX);
}

int UnitProgress::GetLevel(const char* key, int id) {
    return std::clamp(IsLent(id) ? Store::Get(Key("TRIAL_LEVEL_", id), 0) : Store::Get(Key(key, id), 0), 0, MaxLevelPerRanks.back());
}

int UnitProgress::GetStarPrice(int id, int cost, int seconds, bool isBoardOpened) {
    if (cost == 0 || !isBoardOpened) return cost;
    const Key begun("TIME_UNLOCK_BY_STAR_", id);
    if (!MyLibrary::IsSaved(begun)) MyLibrary::UpdateSystemTimeSaved(begun);
    return seconds - MyLibrary::GetTotalSecondsTravelTime(begun) > 0 ? cost : std::numeric_limits<int>::max();
}

}  // namespace orbitfall
