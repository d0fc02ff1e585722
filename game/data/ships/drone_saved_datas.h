// What the player owns of each drone, the experience that they share, and the two drones that fly.
#pragma once

#include "game/data/ships/ship_ids.h"
#include "game/data/ships/unit_progress.h"

namespace orbitfall {

class Drone_Saved_Datas {
public:
    static bool IsDroneUnlocked(int id);  // a lent drone is not
    static void SetDroneUnlocked(int id, PurchaseType type);
    static int GetDroneRank(int id);
    static void SetDroneRank(int id, int rank);
    static int GetDroneLevel(int id);
    static void SetDroneLevel(int id, int level);
    static int GetDroneCards(int id);
    static void SetDroneCards(int id, int cards);
    static int GetDroneExp();
    static void SetDroneExp(int exp);

    // --- the two battle slots; 0: no drone
    static int GetDroneUsed(int slot);
    static void SetDroneUsed(int slot, int id);
    static void FillFirstSlot() { if (GetDroneUsed(0) == 0) SetDroneUsed(0, DroneId::Spike); }  // for a new player's second battle
    static void CheckDoubleIDDrone();
};

}  // namespace orbitfall
