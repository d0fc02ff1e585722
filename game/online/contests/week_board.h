#pragma once

#include <vector>

#include "game/online/contests/contest_board.h"
#include "game/online/contests/rank_list.h"
#include "game/online/leagues/popup_pvp_rewards.h"
#include "game/online/line/kept_questions.h"
#include "service/rules/rooms.h"

namespace orbitfall {

// A board about a ranking that puts its players into rooms for a week. A week that is over pays first.
class WeekBoard : public ContestBoard {
public:
    Own<RankList> ranks;
    Own<Label> textTimer, textRoom;
    Own<Popup_SeasonRewards> popupSummaryRewards;
    Own<Popup_PlaceRewards> popupRewards;

    void OnPressedButtonRewards();

protected:
    // --- of the ranking
    virtual const Ranking& Rules() const = 0;
    virtual std::string Name() const = 0;       // in paths
    virtual const KeptQuestions& Kept() const = 0;
    virtual int KindOfReward() const = 0;
    virtual ClassRewards RewardsOfRoom() const = 0;

    struct Room {
        std::string season, seed, name;
        bool IsIn() const { return !season.empty() && !name.empty(); }
    };
    virtual void OnWeekOver() {}                // it is paid, and no new one has begun for the player
    Answer<bool> Load();                        // all that `room` and `players` tell; false: the service does not answer
    void ShowRoom();
    void ShowRewards(PlaceTable& table) const { table.Show(Rules(), RewardsOfRoom(), KindOfReward()); }
    bool ShowWeekEnd();                         // false: the week's results are being added up

    Room room;
    std::vector<Rankings::RankStruct> players;
    int64_t now = 0;                            // by the service's clock

private:
    bool IsInNewWeek(const Reply& record) const;
    bool IsWeekOver(const Reply& record) const;
    Answer<bool> CollectWeek(bool isInNewWeek);
};

}  // namespace orbitfall
