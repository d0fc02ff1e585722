#include "game/data/ships/ship_trial.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/store/store.h"
#include "engine/time/random.h"
#include "game/data/ships/drone_get_datas.h"
#include "game/data/ships/drone_saved_datas.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/ships/unit_progress.h"
#include "game/data/ships/unit_rules.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/my_library.h"

namespace orbitfall {

bool ShipTrial::IsOwned(int id) { return IsDrone(id) ? Drone_Saved_Datas::IsDroneUnlocked(id) : Player_Saved_Datas::IsPlayerUnlocked(id); }

// --- lending

int ShipTrial::Lend(const ShipTrial& trial, double seconds) {
    if (trial.ID == -1) return -1;
    const bool isDrone = IsDrone(trial.ID);
    SetTimeTrial(trial, seconds);
    for (int slot : {0, 1}) (isDrone ? SetSaveSlotDrone : SetSaveSlotShip)(slot, InSlot(slot, isDrone));
    if (InSlot(0, isDrone) != trial.ID && InSlot(1, isDrone) != trial.ID)
        (isDrone ? Drone_Saved_Datas::SetDroneUsed : Player_Saved_Datas::SetPlayerUsed)(0, trial.ID);
    CheckTrial::isChecking = true;
    CheckTrial::resetEvent();
    return trial.ID;
}

std::vector<int> ShipTrial::LendDrones(double seconds) {
    std::vector<int> lent;
    for (int slot : {0, 1}) {
        const ShipTrial trial = GetDroneToTry();
        if (trial.ID == -1) continue;
        lent.push_back(trial.ID);
        SetTimeTrial(trial, seconds);
        SetSaveSlotDrone(slot, Drone_Saved_Datas::GetDroneUsed(slot));
        if (Drone_Saved_Datas::GetDroneUsed(0) != trial.ID && Drone_Saved_Datas::GetDroneUsed(1) != trial.ID)
            Drone_Saved_Datas::SetDroneUsed(slot, trial.ID);
    }
    CheckTrial::isChecking = true;
    CheckTrial::resetEvent();
    return lent;
}

ShipTrial ShipTrial::GetShipToTry() {
    if (Stage_Datas::StageTarget() <= 18) return {};
    int lent = -1;
    for (int id : Player_Get_Datas::GetListAllIdPlayerActived())
        if (UnitProgress::IsLent(id)) lent = id;
    if (lent != -1 && IsTrialExpried(lent)) {
        ResetTrial(lent);
        for (int slot : {0, 1}) RestoreSlot(slot, false);
        lent = -1;
    }
    constexpr int rank = 3;
    return {lent != -1 ? lent : DrawShip(), rank, Player_Saved_Datas::MaxLevelPerRanks[rank]};
}

// One that is not much better than the best of the player's own.
int ShipTrial::DrawShip() {
    int strong = 0;
    float best = 0;
    for (const Player_Info& ship : Player_Get_Datas::GetListPlayers()) {
        if (!ship.Actived || !IsOwned(ship.id)) continue;
        strong += Player_Saved_Datas::GetPlayerRank(ship.id) > 3;
        best = std::max(best, GetRealStars(ship.Star));
    }
    if (strong > 4) return -1;
    std::vector<int> candidates;
    for (const Player_Info& ship : Player_Get_Datas::GetListPlayers()) {
        const float stars = GetRealStars(ship.Star);
        if (ship.Actived && !IsOwned(ship.id) && stars >= best - 2 && stars <= std::min(best + 0.5f, 5.0f)) candidates.push_back(ship.id);
    }
    return candidates.empty() ? -1 : Random::Pick(candidates);
}

ShipTrial ShipTrial::GetDroneToTry() {
    int bestRank = 2;
    std::vector<int> candidates;
    for (int i = 0; i < Drone_Get_Datas::CountDrones; ++i) {
        const int id = Drone_Get_Datas::FirstId + i;
        if (IsOwned(id)) {
            bestRank = std::max(bestRank, Drone_Saved_Datas::GetDroneRank(id));
            continue;
        }
        if (i == 1 || UnitProgress::IsLent(id)) {
            if (!IsTrialExpried(id)) continue;
            ResetTrial(id);
            for (int slot : {0, 1}) RestoreSlot(slot, true);
        }
        candidates.push_back(id);
    }
    const int rank = std::min(bestRank + 1, Drone_Get_Datas::MAX_RANK_INDEX);
    return {candidates.empty() ? -1 : Random::Pick(candidates), rank, Drone_Get_Datas::MaxLevelPerRanks[size_t(rank)]};
}

// --- a loan

double ShipTrial::GetTimeLeft(int id) { return MyLibrary::SecondsLeft(Key("TRIAL_TIME_", id)); }

bool ShipTrial::IsTrialExpried(int id) {
    return UnitProgress::IsLent(id) && !Store::Get(Key("TRIAL_TIME_", id), std::string()).empty() && GetTimeLeft(id) <= 0;
}

void ShipTrial::SetTimeTrial(const ShipTrial& trial, double duration) {
    MyLibrary::AddSeconds(Key("TRIAL_TIME_", trial.ID), duration);
    Store::Set(Key("TRIAL_ID_", trial.ID), 1);
    Store::Set(Key("TRIAL_RANK_", trial.ID), trial.Rank);
    Store::Set(Key("TRIAL_LEVEL_", trial.ID), trial.Level);
}

void ShipTrial::ResetTrial(int id) {
    const int rank = Store::Get(Key("TRIAL_RANK_", id), 0);
    for (const char* key : {"TRIAL_ID_", "TRIAL_RANK_", "TRIAL_LEVEL_"}) Store::Set(Key(key, id), 0);
    Store::Set(Key("TRIAL_TIME_", id), "");
    TrialManager::ResetShipTrial(id, rank);
}

// --- the player's own

int ShipTrial::GetSaveSlotShip(int slot) { return Store::Get(Key("SAVE_SLOT_SHIP", slot), -1); }
int ShipTrial::GetSaveSlotDrone(int slot) { return Store::Get(Key("SAVE_SLOT_DRONE", slot), -1); }
void ShipTrial::SetSaveSlotShip(int slot, int id) {
    if (Player_Saved_Datas::IsPlayerUnlocked(id)) Store::Set(Key("SAVE_SLOT_SHIP", slot), id);
}
void ShipTrial::SetSaveSlotDrone(int slot, int id) {
    if (Drone_Saved_Datas::IsDroneUnlocked(id)) Store::Set(Key("SAVE_SLOT_DRONE", slot), id);
}

int ShipTrial::InSlot(int slot, bool isDrone) {
    return isDrone ? Drone_Saved_Datas::GetDroneUsed(slot) : Player_Saved_Datas::GetPlayerUsed(slot);
}

// What was never saved is repaired by whoever reads the slot.
void ShipTrial::RestoreSlot(int slot, bool isDrone) {
    if (isDrone) Drone_Saved_Datas::SetDroneUsed(slot, GetSaveSlotDrone(slot));
    else Player_Saved_Datas::SetPlayerUsed(slot, GetSaveSlotShip(slot));
}

float ShipTrial::GetRealStars(float stars) { return stars < 0 || stars >= 6 ? 0 : std::floor(stars * 2) / 2; }

// --- offers of ships that were lent

void TrialManager::ResetShipTrial(int id, int rank) {
    if (ShipTrial::IsDrone(id) || ShipTrial::IsOwned(id)) return;
    const std::array<int, 3> offered = GetAllIDShipSalePacks();
    const auto free = std::find(offered.begin(), offered.end(), 0);
    if (free == offered.end() || std::find(offered.begin(), offered.end(), id) != offered.end()) return;
    const int slot = int(free - offered.begin());
    Store::Set(Key("TRIAL_ID_SHIP_SALE_PACKS_", slot), id);
    Store::Set(Key("TRIAL_RANK_SHIP_SALE_PACKS_", slot), rank);
}

std::array<int, 3> TrialManager::GetAllIDShipSalePacks() {
    std::array<int, 3> ids{};
    for (int slot = 0; slot < 3; ++slot) {
        const int id = Store::Get(Key("TRIAL_ID_SHIP_SALE_PACKS_", slot), 0);
        if (UnitRules::IsUnit(id) && !ShipTrial::IsOwned(id)) ids[size_t(slot)] = id;
    }
    return ids;
}

std::array<int, 3> TrialManager::GetAllRankShipSalePacks() {
    std::array<int, 3> ranks{};
    for (int slot = 0; slot < 3; ++slot)
        ranks[size_t(slot)] = std::clamp(Store::Get(Key("TRIAL_RANK_SHIP_SALE_PACKS_", slot), 0), UnitProgress::LowestRank, UnitProgress::MAX_RANK_INDEX);
    return ranks;
}

void TrialManager::Reset() {
    for (int slot = 0; slot < 3; ++slot) {
        Store::Set(Key("TRIAL_ID_SHIP_SALE_PACKS_", slot), 0);
        Store::Set(Key("TRIAL_RANK_SHIP_SALE_PACKS_", slot), 2);
    }
}

// --- whoever ends loans in time

void TrialManager::Started() {
    for (int id : Player_Get_Datas::GetListAllIdPlayerActived())
        if (UnitProgress::IsLent(id) && !ShipTrial::IsTrialExpried(id)) allTrials.push_back(id);  // the first board tells of what is over
}

void TrialManager::Frame() {
    std::erase_if(allTrials, [](int id) {
        if (!ShipTrial::IsTrialExpried(id)) return false;
        ResetTrial(id);
        return true;
    });
}

void TrialManager::ResetTrial(int id) {
    ShipTrial::ResetTrial(id);
    if (Player_Saved_Datas::GetPlayerUsed(0) != id && Player_Saved_Datas::GetPlayerUsed(1) != id) return;
    for (int slot : {0, 1}) ShipTrial::RestoreSlot(slot, false);
    CheckTrial::resetEvent();
}

void CheckTrial::Shown() {
    isChecking = true;
    Frame();
}

void CheckTrial::Frame() {
    if (!std::exchange(isChecking, false)) return;
    for (int slot : {0, 1})
        for (int id : {Player_Saved_Datas::GetPlayerUsed(slot), Drone_Saved_Datas::GetDroneUsed(slot)}) {
            CheckResetTrial(slot, id, false);
            isChecking |= UnitProgress::IsLent(id);
        }
}

void CheckTrial::CheckResetTrial(int slot, int id, bool force) {
    if (!UnitProgress::IsLent(id)) return;
    const bool isBought = ShipTrial::IsOwned(id), isDrone = ShipTrial::IsDrone(id);
    if (!isBought && !force && !ShipTrial::IsTrialExpried(id)) return;
    ShipTrial::ResetTrial(id);
    ShipTrial::RestoreSlot(slot, isDrone);
    const int other = 1 - slot;
    const int flying = ShipTrial::InSlot(other, isDrone);
    if ((!isBought && !UnitProgress::IsLent(flying)) || flying == ShipTrial::InSlot(slot, isDrone)) ShipTrial::RestoreSlot(other, isDrone);
    resetEvent();
}

void CheckTrial::EndBought(int id) {
    if (!UnitProgress::IsLent(id)) return;
    for (int slot : {0, 1})
        if (ShipTrial::InSlot(slot, ShipTrial::IsDrone(id)) == id) return CheckResetTrial(slot, id, true);
    ShipTrial::ResetTrial(id);
}

}  // namespace orbitfall
