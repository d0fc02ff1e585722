// Ships and drones that are lent for a time: they sit in the player's slots at a rank and level of their own, and the player's
// own ones come back when the time is over. A lent ship that was not bought is offered at a discount until the next day.
#pragma once

#include <array>
#include <vector>

#include "engine/scene/signal.h"

namespace orbitfall {

struct ShipTrial {
    int ID = -1;  // of a ship or drone; -1: nothing can be lent
    int Rank = 0;
    int Level = 0;

    // --- lends, and puts what is lent into the player's slots
    static int LendShip(double seconds) { return Lend(GetShipToTry(), seconds); }    // the ship, or -1
    static int LendDrone(double seconds) { return Lend(GetDroneToTry(), seconds); }  // the same
    static std::vector<int> LendDrones(double seconds);  // one for each slot, if there are any

    static ShipTrial GetShipToTry();
    static ShipTrial GetDroneToTry();
    static void SetTimeTrial(const ShipTrial& shipTrial, double duration);  // added to what is left of a running loan
    static double GetTimeLeft(int id);      // seconds
    static bool IsTrialExpried(int id);     // it stays lent until somebody ends the loan
    static void ResetTrial(int idTrial);    // ends it; the slots are the caller's

    // --- the player's own, to come back
    static int GetSaveSlotShip(int slotIndex);
    static void SetSaveSlotShip(int slotIndex, int idShip);  // a lent one never takes its place
    static int GetSaveSlotDrone(int slotIndex);
    static void SetSaveSlotDrone(int slotIndex, int idDrone);
    static void RestoreSlot(int slotIndex, bool isDrone);
    static int InSlot(int slotIndex, bool isDrone);

    static float GetRealStars(float stars);  // rounded down to a half
    static bool IsDrone(int id) { return id > 19999; }
    static bool IsOwned(int id);

private:
    static int Lend(const ShipTrial& trial, double seconds);
    static int DrawShip();
};

// Ends the loans of ships that run when its scene begins, and keeps the offers.
class TrialManager : public Component {
public:
    std::vector<int> allTrials;

    void Started() override;
    void Frame() override;

    static void ResetTrial(int id);
    static void ResetShipTrial(int id, int rank);
    static std::array<int, 3> GetAllIDShipSalePacks();  // 0: none
    static std::array<int, 3> GetAllRankShipSalePacks();
    static void Reset();  // every day
};

// Ends the loans in the player's slots while its board is shown. It stands behind the board's own component, which first says what to do.
class CheckTrial : public Component {
public:
    static inline Call<> resetEvent;        // other ships or drones fly now
    static inline bool isChecking = false;  // something in the slots is lent

    void Shown() override;
    void Frame() override;
    static void CheckResetTrial(int slot, int id, bool force);
    static void EndBought(int id);          // whatever is lent: it is the player's own now
};

}  // namespace orbitfall
