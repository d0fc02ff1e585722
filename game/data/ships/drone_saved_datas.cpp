#include "game/data/ships/drone_saved_datas.h"

#include <algorithm>

#include "engine/store/store.h"
#include "game/data/game_datas.h"
#include "game/data/ships/drone_get_datas.h"
#include "game/data/ships/ship_trial.h"
#include "game/framework/base/build_settings.h"
#include "game/online/line/game_analyser.h"

namespace orbitfall {

bool Drone_Saved_Datas::IsDroneUnlocked(int id) {
    const Key key("DroneUnlocked", id);
    if (id == Drone_Get_Datas::FirstId && Store::Get(key, 0) == 0) Store::Set(key, 1);
    return GameDatas::IsEverythingUnlocked() || id <= Drone_Get_Datas::FirstId || Store::Get(key, 0) == 1;
}

void Drone_Saved_Datas::SetDroneUnlocked(int id, PurchaseType type) {
    GameAnalyser::LogEventUnlockDrone(int(type), id);
    Store::Set(Key("DroneUnlocked", id), 1);
    CheckTrial::EndBought(id);
}

int Drone_Saved_Datas::GetDroneRank(int id) { return UnitProgress::GetRank("DroneRank", id); }
void Drone_Saved_Datas::SetDroneRank(int id, int rank) {
    Store::Set(Key("DroneRank", id), rank);
    GameAnalyser::LogEventUpgradeRankDrone(id, rank);
}
int Drone_Saved_Datas::GetDroneLevel(int id) { return UnitProgress::GetLevel("DroneLevel", id); }
void Drone_Saved_Datas::SetDroneLevel(int id, int level) { Store::Set(Key("DroneLevel", id), level); }
int Drone_Saved_Datas::GetDroneCards(int id) { return std::max(0, Store::Get(Key("DroneCards", id), BuildSettings::Start(0, 2000))); }
void Drone_Saved_Datas::SetDroneCards(int id, int cards) { Store::Set(Key("DroneCards", id), cards); }
int Drone_Saved_Datas::GetDroneExp() { return std::max(0, Store::Get("DroneExp", BuildSettings::Start(0, 2'300'000))); }
void Drone_Saved_Datas::SetDroneExp(int exp) { Store::Set("DroneExp", exp); }

int Drone_Saved_Datas::GetDroneUsed(int slot) {
    const int id = Store::Get(Key("DroneUsed", slot), 0);
    if (id == 0 || (id >= Drone_Get_Datas::FirstId && id < Drone_Get_Datas::FirstId + Drone_Get_Datas::CountDrones)) return id;
    SetDroneUsed(slot, 0);
    return 0;
}
void Drone_Saved_Datas::SetDroneUsed(int slot, int id) { Store::Set(Key("DroneUsed", slot), id); }

void Drone_Saved_Datas::CheckDoubleIDDrone() {
    const int doubled = GetDroneUsed(1);
    if (doubled == 0 || GetDroneUsed(0) != doubled) return;
    for (int id = Drone_Get_Datas::FirstId; id < Drone_Get_Datas::FirstId + Drone_Get_Datas::CountDrones; ++id)
        if (id != doubled && IsDroneUnlocked(id)) return SetDroneUsed(0, id);
    SetDroneUsed(1, 0);  // there is no other
}

}  // namespace orbitfall
