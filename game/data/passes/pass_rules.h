// The two passes: levels that bring rewards, in seasons. The kill pass grows with every enemy destroyed, the points pass with missions.
//   if (const std::optional<Granted> left = killPass.CheckSeason()) ShowRewards(node, *left);  // the season has just ended
#pragma once

#include <optional>
#include <string>

#include "game/data/grant.h"
#include "game/framework/base/saved_amount.h"

namespace orbitfall {

class PassRules {
public:
    struct Keys {
        const char *free, *video, *vip;        // rewards that were taken, with the level behind them
        const char *vipUnlocked, *vipForever;  // the VIP track: for this season, for good
        const char *isOpen, *isResting, *start, *restStart;
        const char *seenLevel, *firstUnlock;
    };

    const int levels;                          // that bring rewards
    const double timeToReset;                  // seconds of a season
    static constexpr double timeToStart = 126'800;

    // --- how far it has come
    virtual int Progress() const = 0;          // in this season
    virtual int Needed(int level) const = 0;   // counted from 0, and to one beyond the last if that completes the pass
    virtual bool IsUnlocked() const = 0;       // the campaign has come that far
    int LevelAt(int progress) const;           // -1: none yet
    int Level() const { return LevelAt(Progress()); }
    struct Step {
        int done, needed;
    };
    Step ToNextLevel() const;                  // {0, 0}: there is none
    void SetSeenLevel(int level) const;

    // --- rewards
    enum class State { Locked, Ready, Bonus, Taken };  // Bonus: the free one once more, for a video
    virtual Shop_Pack Reward(int level, bool isVip) const = 0;
    State StateOf(int level, bool isVip) const;
    bool IsVipUnlocked() const;
    void UnlockVip() const;
    bool HasReward() const;
    Granted Collect(int videoLevel = -1) const;  // all that is due, and the bonus of that level

    // --- seasons
    bool IsSeasonOpen() const;
    double SecondsLeft() const;                // of the season, or until the next one
    std::optional<Granted> CheckSeason() const;  // begins and ends them; what the player had not collected is paid then
    void ResetSeason() const;

protected:
    constexpr PassRules(const Keys& keys, int levels, int steps, double timeToReset)
        : levels(levels), timeToReset(timeToReset), keys(keys), steps(steps) {}
    ~PassRules() = default;
    virtual void Clear() const = 0;            // the progress
    virtual Shop_Pack TakeLast() const { return {}; }  // what the last level brings beside its rewards, once for good

private:
    void ResumeSeason() const;
    void SwapVip() const;
    Shop_Pack TakeDue(int videoLevel) const;
    bool IsTaken(const char* track, int level) const;
    const Keys keys;
    const int steps;                           // levels to be reached
};

class KillPass final : public PassRules {
public:
    constexpr KillPass()
        : PassRules({"BATTLEPASS_COLLECT_FREE", "BATTLEPASS_COLLECT_VIDEO_FREE", "BATTLEPASS_COLLECT_VIP", "BATTLEPASS_VIP_UNLOCKED_1SEASON",
                     "BATTLEPASS_VIP_UNLOCKED", "IsSeasonOpen", "IsSeasonClose", "TIME_RESET_BATTLEPASS", "TIME_START_BATTLEPASS",
                     "BATTLEPASS_UNLOCKED", "FirstUnlockBattlePass"}, 30, 30, 14 * 86400) {}
    static constexpr SavedAmount TotalKillsCountOld{"TOTAL_KILLS_OLD"};  // that the map has shown
    static constexpr SavedAmount DailyShowPromoIAP{"IsDailyPromoIAP"};   // how often the VIP track was offered unasked today
    static constexpr int mostPromos = 6, premiumDays = 3;

    void AddKills(int kills) const;
    int Progress() const override;
    int Needed(int level) const override;
    bool IsUnlocked() const override;
    Shop_Pack Reward(int level, bool isVip) const override { return Shop_Pack::allBattlePassPacks(level)[isVip]; }

    // Days of membership for the last level, once for good.
    static bool HadMembership();
    bool HasMembership() const;  // it waits
    std::optional<Granted> TakeMembership() const;

private:
    void Clear() const override;
    Shop_Pack TakeLast() const override;
};

class PointsPass final : public PassRules {
public:
    constexpr PointsPass()
        : PassRules({"BATTLEPASS_PRO_COLLECT_FREE", "BATTLEPASS_PRO_COLLECT_VIDEO_FREE", "BATTLEPASS_PRO_COLLECT_VIP",
                     "BATTLEPASS_PRO_VIP_UNLOCKED", nullptr, "BATTLEPASS_OPEN_TIME", "BATTLEPASS_PRE_TIME", "BATLLEPASS_PRO_TIME_END_SEASON",
                     "BATLLEPASS_PRO_TIME_START_SEASON", "BATTLEPASS_PRO_LV", "FirstUnlockBattlePassPro"}, 67, 68, 30 * 86400) {}
    static constexpr int idShipReward = 10022;

    void AddPoints(int points) const;
    int Progress() const override;
    int Needed(int level) const override;
    bool IsUnlocked() const override;
    Shop_Pack Reward(int level, bool isVip) const override;

    // The prize for completing it, once for good: the ship, or something else for whoever has it.
    enum class Prize { Waiting, Ship, Compensation };
    Prize PrizeState() const;
    static constexpr Shop_Pack compensation{.Gcoins = 100'000, .Gems = 1000};
    Prize TakePrize() const;  // Waiting: the pass is not complete, or it was given

private:
    void Clear() const override;
};

inline constexpr KillPass killPass;
inline constexpr PointsPass pointsPass;

}  // namespace orbitfall
