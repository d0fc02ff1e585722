#include "game/data/ships/player_saved_datas.h"

#include <algorithm>

#include "engine/time/random.h"
#include "game/data/game_datas.h"
#include "game/data/game_mode.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/ship_ids.h"
#include "game/data/ships/ship_trial.h"
#include "game/data/stages/stage_datas.h"
#include "game/data/tech/tech_datas.h"
#include "game/framework/base/build_settings.h"
#include "game/online/line/game_analyser.h"

namespace orbitfall {

bool Player_Saved_Datas::IsPlayerUnlocked(int id) {
    if (GameDatas::IsEverythingUnlocked() || id <= ShipId::Bastion || Store::Get(Key("PlayerUnlocked", id), 0) == 1) return true;
    if (id != ShipId::Picket || !VersionControlSystem::PREMIUM()) return false;
    SetPlayerUnlocked(id, PurchaseType::Pro);  // comes with the premium edition
    return true;
}

void Player_Saved_Datas::SetPlayerUnlocked(int id, PurchaseType type) {
    GameAnalyser::LogEventUnlockShip(int(type), id);
    LastShipUnlocked = id;
    Store::Set(Key("PlayerUnlocked", id), 1);
    CheckTrial::EndBought(id);
}

int Player_Saved_Datas::GetPlayerRank(int id) { return UnitProgress::GetRank("PLAYER_RANK", id); }

void Player_Saved_Datas::SetPlayerRank(int id, int rank) {
    if (id == IndexPlayerOffer && IndexPlayerRankOffer < rank) OfferPlayer(-1, -1);
    Store::Set(Key("PLAYER_RANK", id), rank);
    GameAnalyser::LogEventUpgradeRankShip(id, rank);
}

int Player_Saved_Datas::GetPlayerLevel(int id) { return UnitProgress::GetLevel("PLAYER_LEVEL", id); }
void Player_Saved_Datas::SetPlayerLevel(int id, int level) { Store::Set(Key("PLAYER_LEVEL", id), level); }
int Player_Saved_Datas::GetPlayerCards(int id) { return std::max(0, Store::Get(Key("PLAYER_CARDS", id), BuildSettings::Start(0, 2000))); }
void Player_Saved_Datas::SetPlayerCards(int id, int cards) { Store::Set(Key("PLAYER_CARDS", id), cards); }
int Player_Saved_Datas::GetPlayerDefaultSkin(int id) { return Store::Get(Key("PLAYER_DEFAULT_SKIN", id), -1); }
void Player_Saved_Datas::SetPlayerDefaultSkin(int id, int skin) { Store::Set(Key("PLAYER_DEFAULT_SKIN", id), skin); }

int Player_Saved_Datas::GetPlayerSkin(int id) {
    const int ofRank = std::max(GetPlayerRank(id), UnitProgress::LowestRank) - StartRanks[size_t(id - FirstId)] + 1;
    if (!IsPlayerUnlocked(id)) return ofRank;
    if (GetPlayerDefaultSkin(id) < 0) SetPlayerDefaultSkin(id, ofRank);
    return GetPlayerDefaultSkin(id);
}

int Player_Saved_Datas::GetPlayerUsed(int slot) {
    const int first = slot == 0 ? ShipId::Kestrel : ShipId::Bastion, id = Store::Get(Key("PlayerUsed", slot), first);
    if (id >= FirstId && id < FirstId + Count) return id;
    SetPlayerUsed(slot, first);  // the end of a loan leaves -1 where no ship was remembered
    return first;
}
void Player_Saved_Datas::SetPlayerUsed(int slot, int id) { Store::Set(Key("PlayerUsed", slot), id); }

void Player_Saved_Datas::CheckDoubleIDShip() {
    const int second = GetPlayerUsed(1);
    if (GetPlayerUsed(0) != second) return;
    for (int id : Player_Get_Datas::GetListAllIdPlayerActived())
        if (id != second && IsPlayerUnlocked(id)) return SetPlayerUsed(0, id);
}

// More than anybody can reach, and the rules can still count with it.
static int ReadTechUpgrades(std::string_view key) { return std::clamp(Store::Get(key, 0), 0, 1'000'000); }

int Player_Saved_Datas::GetTechStatPoints(int i) { return ReadTechUpgrades(Key("PlayerStatPoints", i)); }
void Player_Saved_Datas::SetTechStatPoints(int i, int points) { Store::Set(Key("PlayerStatPoints", i), points); }
int Player_Saved_Datas::GetTechStatLevel(int i) { return ReadTechUpgrades(Key("PlayerStatLevel", i)); }
void Player_Saved_Datas::SetTechStatLevel(int i, int level) { Store::Set(Key("PlayerStatLevel", i), level); }
int Player_Saved_Datas::GetTechLabLevel() { return ReadTechUpgrades("TECHLAB_LV"); }
void Player_Saved_Datas::SetTechLabLevel(int level) {
    Store::Set("TECHLAB_LV", level);
    GameAnalyser::LogEventUpgradeTechLab(level);
}

int Player_Saved_Datas::GetCostCraftPlayer(int id) {
    static constexpr struct { std::array<int, 4> gems; std::array<int, 5> ships; } groups[] = {  // from rank 2, 3, 4 and 5
        {{850, 1800, 2800, 4800}, {ShipId::Kestrel}},
        {{1500, 2500, 3500, 5500}, {ShipId::Bastion, ShipId::Picket}},
        {{2500, 3500, 4500, 6500}, {ShipId::Gaff, ShipId::Wisp, ShipId::Ember}},
        {{3500, 4500, 5500, 8500}, {ShipId::Tine, ShipId::Gemini}},
        {{4500, 5500, 6500, 9500}, {ShipId::Reaper, ShipId::Mastiff}},
        {{5500, 6500, 8500, 12500}, {ShipId::Petrel, ShipId::Brood, ShipId::Mallet, ShipId::Grouper, ShipId::Rime}},
        {{6500, 8500, 9500, 15000}, {ShipId::Manta, ShipId::Diadem, ShipId::Arbalest, ShipId::Lantern, ShipId::Kraken}},
        {{6500, 8500, 9500, 12500}, {ShipId::Triad, ShipId::Dirk, ShipId::Dial, ShipId::Halo}},  // and whatever is no ship
    };
    const int rank = GetPlayerRank(id);
    if (!IsPlayerUnlocked(id)) return 0;
    if (rank >= MAX_RANK_INDEX) return 9999;
    if (rank < UnitProgress::LowestRank) return 0;
    const auto* group = groups;
    while (group != std::end(groups) - 1 && std::find(group->ships.begin(), group->ships.end(), id) == group->ships.end()) ++group;
    return group->gems[size_t(rank - UnitProgress::LowestRank)];
}

int Player_Saved_Datas::GetUpgadeCostCoins(int id, int level) { return Tech_Datas::GetPlayerUpgradePrice(id, level); }
int Player_Saved_Datas::GetUpgradeCostGems(int id, int level) { return Tech_Datas::GetUpgradePlayerPriceGem(id, level); }

void Player_Saved_Datas::OfferPlayer(int id, int rank) {
    IndexPlayerOffer = id;
    IndexPlayerRankOffer = rank;
}

void Player_Saved_Datas::CheckOffer() {
    OfferPlayer(-1, -1);
    if (Stage_Datas::StageTarget() < 9) return;
    std::vector<int> candidates, offered;
    for (int id : Player_Get_Datas::GetListAllIdPlayerActived())
        if (IsPlayerUnlocked(id) && GetPlayerRank(id) < MAX_RANK_INDEX - 1) candidates.push_back(id);
    if (candidates.empty()) return;
    const auto isCandidate = [&](int id) { return std::find(candidates.begin(), candidates.end(), id) != candidates.end(); };
    const auto draw = [] { return Random::Int(0, 101); };

    // Ships that need a rank to grow on come first, though not always.
    for (int id : candidates)
        if (GetPlayerLevel(id) == MaxLevelPerRanks[size_t(GetPlayerRank(id))]) offered.push_back(id);
    if (!(offered.size() == 1 && draw() < 60) && (offered.size() < 2 || draw() > 79)) {
        offered.clear();
        if (isCandidate(LastShipUnlocked)) {
            offered.push_back(LastShipUnlocked);
            LastShipUnlocked = -1;
        } else {
            for (int slot : {0, 1})
                if (isCandidate(GetPlayerUsed(slot))) offered.push_back(GetPlayerUsed(slot));
        }
    }
    const int id = Random::Pick(offered.empty() ? candidates : offered);
    OfferPlayer(id, GetPlayerRank(id));
}

}  // namespace orbitfall
