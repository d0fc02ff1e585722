// Gives the player of a headless game what somebody who pays nothing owns at that stage.
#pragma once

#include "game/data/devices/device.h"
#include "game/data/devices/player_device_saved_datas.h"
#include "game/data/ships/ship_ids.h"
#include "game/driver/driver.h"
#include "service/rules/progress.h"

namespace orbitfall {

inline void OwnDevices(int ship, const Progress& now) {
    std::array<int, 4> worn{};
    for (int& slot : worn) {
        slot = Device_Saved_Data::GetNewInstanceId();
        Device_Saved_Data::AddDevice({2011 + now.deviceRank, now.deviceLevel, now.deviceRank, -1}, true);
    }
    Player_Device_Saved_Datas::SetPlayerDevices(ship, worn);
}

inline void Equip(Driver& driver, int stage, bool hasPetrel = true) {
    const Progress& now = ProgressAt(stage);
    const auto set = [&](const std::string& key, int value) { driver.Do("set " + key + " " + std::to_string(value)); };
    set("TUTORIAL", 6), set("TUT_TOUCH_SKILL", 1), set("TutSettings", 1), set("StageTarget", stage), set("ZoneUnlocked", stage / 10);
    set("TECHLAB_LV", now.lab), set("PlayerStatPoints0", now.health), set("PlayerStatPoints1", now.mainCannon),
        set("PlayerStatPoints2", now.wingCannon);
    constexpr int stageOfPetrel = 110;  // by then the cards of the strongest ship are together
    const int first = hasPetrel && stage >= stageOfPetrel ? ShipId::Petrel : ShipId::Kestrel;
    set("PlayerUsed0", first);
    for (const int ship : {first, 10002}) {
        const std::string id = std::to_string(ship);
        set("PlayerUnlocked" + id, 1), set("PLAYER_LEVEL" + id, now.shipLevel), set("PLAYER_RANK" + id, now.shipRank);
        if (now.deviceRank >= 0) OwnDevices(ship, now);
    }
    set("DroneUnlocked20001", 1), set("DroneLevel20001", now.droneLevel), set("DroneRank20001", now.droneRank), set("DroneUsed0", 20001);
}

}  // namespace orbitfall
