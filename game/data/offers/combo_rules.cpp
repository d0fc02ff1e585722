#include "game/data/offers/combo_rules.h"

#include <algorithm>

#include "engine/store/store.h"
#include "engine/time/random.h"
#include "game/data/offers/buffet_rules.h"
#include "game/data/ships/unit_rules.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/my_library.h"

namespace orbitfall {

// --- cycles

static constexpr std::array<double, ComboRules::TabCount> allTimeCheckOff = {3 * 86400, 5 * 86400, 10 * 86400},  // on sale
                                                          allTimeCheckStart = {0, 86400, 2 * 86400};             // at rest

static Key KeyOfState(int tab) { return Key("IsComboStarted-", tab); }
static Key KeyOfStart(int tab) { return Key("TabComboTimeCheckOff", tab); }
static Key KeyOfRest(int tab) { return Key("TabComboTimeCheckStart", tab); }
static Key KeyOfLevel(int tab) { return Key("TabComboIndex-", tab); }
static Key KeyOfSlot(bool areDrones, int tab, int slot) { return Key(areDrones ? "DroneIndexCombo-" : "ShipIndexCombo-", tab, "-", slot); }

bool ComboRules::IsOpenTabCombo(Tab tab) {
    const double sale = allTimeCheckOff[size_t(tab)], rest = allTimeCheckStart[size_t(tab)];
    if (Store::Get(KeyOfState(tab), 0) == 1) {
        const double passed = MyLibrary::SecondsSince(KeyOfStart(tab));
        if (passed < sale) return true;
        if (passed <= sale + rest && rest > 0) {
            Store::Set(KeyOfState(tab), 0);
            MyLibrary::UpdateSystemTimeSaved(KeyOfRest(tab));
            return false;
        }
    } else if (MyLibrary::IsSaved(KeyOfRest(tab)) && MyLibrary::SecondsSince(KeyOfRest(tab)) < rest) {
        return false;
    }
    ResetPack(tab);
    return true;
}

void ComboRules::ResetPack(Tab tab) {
    if (tab == ShipBuffet) BuffetRules::ResetShipPacks();
    if (tab == ItemBuffet) {
        CountPurchaseComboItems = 0;
        BuffetRules::OfItems().Clear();
    }
    for (const bool areDrones : {false, true})
        for (int slot = 0; slot < 3; ++slot) Store::Set(KeyOfSlot(areDrones, tab, slot), -1);
    Store::Set(KeyOfLevel(tab), -1);
    Store::Set(KeyOfState(tab), 1);
    MyLibrary::UpdateSystemTimeSaved(KeyOfStart(tab));
}

double ComboRules::SecondsLeft(Tab tab) {
    if (Store::Get(KeyOfState(tab), 0) != 1) return 0;
    return std::max(0.0, allTimeCheckOff[size_t(tab)] - MyLibrary::SecondsSince(KeyOfStart(tab)));
}

// --- draws

static bool IsInLevel(int level, int id) {
    static constexpr std::array<float, 3> shipLevels = {3.5f, 4.5f, 5}, droneLevels = {3, 4, 5};
    if (UnitRules::IsLegendary(id)) return level > 0;
    const std::array<float, 3>& most = ShipTrial::IsDrone(id) ? droneLevels : shipLevels;
    const float stars = ShipTrial::GetRealStars(UnitRules::GetStars(id));
    return stars <= most[size_t(level)] && (level == 0 || stars > most[size_t(level) - 1]);
}

// Whatever the player has at a higher rank is not sold again.
static bool IsCandidate(int id) {
    constexpr int rankS = 3;
    if (!UnitRules::IsActived(id) || id == UnitRules::ShipOfPointsPass) return false;
    return !ShipTrial::IsOwned(id) || (!UnitRules::IsLegendary(id) && UnitRules::GetRank(id) <= rankS);
}

std::vector<int> ComboRules::GetListDatas(Tab tab, int level, bool areDrones) {
    constexpr float mostOfDepot = 4.5f;
    if (tab == ItemBuffet && !areDrones) return {};
    std::vector<int> ids = UnitRules::GetOrder(areDrones);
    std::erase_if(ids, [&](int id) {
        const bool fits = tab == ItemBuffet ? ShipTrial::GetRealStars(UnitRules::GetStars(id)) <= mostOfDepot : IsInLevel(level, id);
        return !fits || !IsCandidate(id);
    });
    return ids;
}

// The campaign opens the higher levels.
void ComboRules::Draw(Tab tab) {
    constexpr std::array mapUnlocks = {36, 61};
    const int stage = Stage_Datas::StageTarget();
    const int levels = 1 + int(std::ranges::count_if(mapUnlocks, [&](int first) { return stage >= first; }));
    const int level = tab == ItemBuffet ? 0 : Random::Int(0, levels);
    Store::Set(KeyOfLevel(tab), level);
    for (const bool areDrones : {false, true}) {
        std::vector<int> ids = GetListDatas(tab, level, areDrones);
        while (ids.size() > 3) ids.erase(ids.begin() + Random::Int(0, int(ids.size())));
        for (size_t slot = 0; slot < ids.size(); ++slot) Store::Set(KeyOfSlot(areDrones, tab, int(slot)), ids[slot]);
    }
}

ComboRules::Offer ComboRules::GetOffer(Tab tab) {
    if (!IsOpenTabCombo(tab) || (tab == ItemBuffet && CountPurchaseComboItems > 0)) return {};
    if (Store::Get(KeyOfLevel(tab), -1) < 0) Draw(tab);
    Offer offer{.level = std::clamp(Store::Get(KeyOfLevel(tab), 0), 0, 2)};
    for (const bool areDrones : {false, true}) {
        std::vector<int>& ids = areDrones ? offer.drones : offer.ships;
        ids = GetListDatas(tab, offer.level, areDrones);
        std::erase_if(ids, [&](int id) {
            const auto isDrawn = [&](int slot) { return Store::Get(KeyOfSlot(areDrones, tab, slot), -1) == id; };
            return !isDrawn(0) && !isDrawn(1) && !isDrawn(2);
        });
    }
    return offer;
}

void ComboRules::CountPurchase() {
    CountPurchaseComboItems += 1;
    BuffetRules::OfItems().Clear();
}

// --- ships

int ComboRules::GetSaleRank(int ship, int level) {
    constexpr int rankS = 3, rankSS = 4, rankX = 5;
    if (!UnitRules::IsLegendary(ship)) return rankX;
    return level == 1 ? rankS : rankSS;
}

Purchase ComboRules::ShipToBuy(int ship, int level) {
    const size_t i = size_t(level);
    return {.product = products[i], .pack = {.Gcoins = coinValues[i], .Gems = gemValues[i]}, .choices = {{ship, GetSaleRank(ship, level)}}};
}

std::vector<ShipTrial> ComboRules::GetTrialPacks() {
    const std::array<int, 3> ids = TrialManager::GetAllIDShipSalePacks(), ranks = TrialManager::GetAllRankShipSalePacks();
    std::vector<ShipTrial> packs;
    for (size_t slot = 0; slot < ids.size(); ++slot)
        if (ids[slot] > 0) packs.push_back({ids[slot], ranks[slot], UnitRules::GetMaxLevel(ranks[slot])});
    return packs;
}

}  // namespace orbitfall
