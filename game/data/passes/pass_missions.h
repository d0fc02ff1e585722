#pragma once

#include <array>
#include <string>
#include <vector>

namespace orbitfall {

// What the points pass asks for: five missions a day, six for five days, and one purchase a season. Each names a ship, a drone or a
// talent of the player's.
class PassMissions {
public:
    static constexpr int NumberDailyMissions = 5, NumberWeekMissions = 6, WeekSlot = 1000, PurchaseSlot = 10'000;
    enum Type { Purchase = 0, Ship = 1, Drone = 2, Talent = 3, LongShip = -1, WeekShip = -2, WeekDrone = -3, WeekTalent = -4 };
    struct Mission {
        int Type = 0, ID = -1, Point = 0;
        bool IsUnlock = false;  // to every player, not only with the VIP track
        bool IsDone = false;    // its points were collected
    };
    static Mission GetMissionInfo(int slot);
    static std::vector<int> AllSlots();
    static bool IsOpen(int slot);
    static int Goal(int slot);
    static int Reward(int slot);       // points
    static bool IsReady(int slot);
    static bool IsHasMissionDone();    // one is ready
    static std::string Name(int slot);
    static std::string Info(int slot);
    static double SecondsToNewWeek();

    // --- what the player does
    static void SetKillCount(int idShip, int killCount);
    static void SetDroneSkillLaunchCount(int idDrone, int count);
    static void SetTalentLaunchCount(int idTalent, int count);  // a tech stat
    static void SetIAPCount();

    static bool Claim(int slot);
    static int GetCostChange(int slot);  // gems for another target
    enum class Change { TooFewGems, SameTarget, Done };
    static Change ResetMission(int slot);

    static void DrawAll();
    static void CheckDailyReset();
    static void CheckWeek();

private:
    static void SetMissionInfo(int slot, const Mission& mission);
    static void DrawDay();
    static void DrawWeek();
    static void Count(int type, int id, int more);
};

}  // namespace orbitfall
