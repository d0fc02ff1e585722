// Packs that are offered for a time: special ones, each begun by something that the player has done, some of five for a week, and two
// for a day. Beside them, the day's videos.
#pragma once

#include <string>
#include <vector>

#include "game/data/offers/purchases.h"
#include "game/framework/base/saved_amount.h"

namespace orbitfall {

class GiftPackRules {
public:
    enum Offer { DefeatBoss, UnlockZone, Beginner, WeekSale, NumberOffers };  // the first three are the special packs
    static constexpr int NumberSpecials = WeekSale, NumberWeekly = 5, NumberSlots = 3, NumberDaily = 3;

    struct Pack {
        int idPack = 0, idProduct = 0;
        std::string name;      // key of its text
        Shop_Pack content;     // what it holds this time: some rewards are drawn when it is offered
        Purchase Order() const;
    };
    static Pack GetSpecial(int offer), GetWeekly(int pack), GetDaily(int pack);
    static std::vector<Pack> Specials(), Weeklies(), Dailies();                // on sale now
    static void Bought(int idPack, int day);                                   // asked for then: it is no longer on sale

    // --- special packs
    static constexpr std::array<double, NumberSpecials> allTimeSpecs = {21600, 336699, 1036800};
    static void ActiveSpecPack(int offer);
    static int GetSpecPackIndex(int offer);                                    // -1: off
    static bool IsTimeSpecExpired(int offer);
    static bool IsSpecOnSale(int offer);
    static double SpecSecondsLeft(int offer);
    static void ResetSpecPack(int offer);
    static constexpr SavedAmount IsBeginnerReset{"IsBeginnerReset"};           // the beginner's pack is over for good
    static Purchase BeginnerOrder(bool isLonger);                              // with its ship, and days of membership
    static constexpr int shipOfBeginner = 10008;

    // --- the week: seven days of sale, two of pause
    static int GetWeeklyPackIndex(int slot);                                   // -1: empty
    static double WeekSecondsLeft();                                           // of the sale
    static bool StepWeek();                                                    // true: what is on sale has changed

    // --- the day
    static bool StepDay();
    static int GetDailyPackIndex(int pack);                                    // -1: bought; pack 0 are the videos
    static void ResetDailyPack(int pack);
    static void CheckResetVideos();                                            // draws how today's videos are offered
    static bool IsChangePackVideo();                                           // as spins, not as the older list
    static bool IsPackVideoReady();

    static bool Update();                                                      // all that time changes; true: something has
    static void ChangeRewards(int& idR, int& number, bool val1, bool val2, int idPack);

    // --- popups that come by themselves: each special pack once, and that of the week not twice within ten minutes
    static constexpr std::array<std::string_view, NumberOffers> popups = {
        "Boards/Popup_Common/Pack_Spec (0)", "Boards/Popup_Common/Pack_Spec (1)", "Boards/Popup_Common/Pack_Spec (2)",
        "Boards/Popup_Common/Pack_Weeks"};
    static bool IsDontShowToDay(int offer);
    static void SetDontShowToDay(int offer, bool hide);
    static void ShowAllAgain();                                                // on the next day
    static std::string_view PopUpAfterBattle();                                // that the last victory calls for; empty: none
    static std::string_view PopUpSpecial();
    static std::string_view PopUpAtHome();                                     // for whoever comes back from a battle
    static inline bool isFocusSpec = true;                                     // no offer has come by itself in the shop yet
    static bool HasUnseenSpecial() { return isFocusSpec && !Specials().empty(); }
    static void ForgetProcess() { poppedUpAt = {}, isFocusSpec = true; }

    static constexpr int indexUnlockDefeatBossPack = 29;                       // the first stage whose boss brings an offer
    static constexpr int stageOfBeginner = 5, zoneOfOffers = 4;                // from that zone on, each new one brings an offer
    static constexpr SavedAmount FirstShowBeginnerEndgame{"FirstShowBeginnerEndgame"};

private:
    static void CheckWeeklyReset();
    static void ClearWeekPacks();
    static double VideoPause();
    static std::string_view PopUp(int offer);
    static inline std::array<double, NumberOffers> poppedUpAt{};               // in seconds of this process; 0: not yet
};

}  // namespace orbitfall
