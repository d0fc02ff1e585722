#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/data/battle_picks.h"
#include "game/data/offers/triple_coins.h"
#include "game/data/grant.h"
#include "game/data/result/battle_result.h"
#include "game/data/stages/stage_get_datas.h"
#include "game/framework/base/board.h"
#include "game/online/accounts/account_flow.h"
#include "game/ui/popup.h"

namespace orbitfall {

class AlignCenter;
class Box_Rewards;
class Layout_Rewards;
class Popup_LuckyStar;
class Popup_Notices;
class Popup_Rate;
class Stage_Mission;

// Shows what the battle brought. All of it is saved already.
class Board_Endgame : public Board, public StageGoals, public BattlePicks, public BattleResult {
public:
    static inline const int &coinRewarded = coinCount, &survivalPoints = survivalScores, &countCoinEvent = countCointEvent1;

    Own<Node> parentVictory, parentDefeat;
    Own<Sprite> ribbon, emblem;
    Own<Label> textHeader, textStage, textScore, textRewards, textTag;
    std::array<Ref<Clips>, 3> stars;
    Own<Node> parentStars, parentPanel, parentScore, parentUpgrades, parentTips;
    Own<AlignCenter> upgradeWays;
    Own<Clips> countedScore;
    std::vector<Ref<Stage_Mission>> missions;
    float missionScale = 1;
    Own<Layout_Rewards> parentGifts;
    Own<Node> btnBack, btnReplay, btnContinue, btnAgain, parentMainButton;
    LazyPopup<Popup> popupPremiumRewards{"Boards/Popup_Common/Popup_PremiumDailyCollect(ENGLISH)"};
    Own<Popup_Notices> popupNotice;
    Own<AccountFlow> account;
    LazyPopup<Popup_Rate> popupRate{"Boards/Popup_Common/Popup_Rate"};
    Own<Node> parentOffers, btnX2Coins, btnX20Coins, btnPremium;  // to multiply the coins
    Own<Label> textX3Coins, textXCoins;
    Own<Popup_LuckyStar> popupLuckyStar;

    void OpenBoard() override;
    void Escape() override;
    void Created() override;

    void OnPressedButtonBackToMap();
    void OnPressedButtonRestart();
    void OnPressedButtonContinue();
    void OnPressedButtonUpgrade(int board);
    void OnPressedButtonX2Coins();
    void OnPressedButtonX20Coins();
    void OnPressedButtonBuyPremium();
    void OnPressedSkip();
    void OnStarLanded();
    void OpenGift(int index);

private:
    void SetHeader();
    void SetPanel();
    void SetMissions();
    void SetChallangeMissions();
    void SetButtons();
    Routine Reveal();
    Routine ShowGifts();
    Routine CountScore();
    Answer<Reply> SendKept(KeptQuestions kept);
    Routine TellRun();
    Routine TellScore();
    Routine TellMatch();
    Routine SendPoints();
    Routine Pause(float seconds);  // in real time; none once the player wants to see everything
    bool TellPremium(const Call<>& after);  // false: there is nothing to tell
    void ShowMission(size_t index);
    void AskForRating();
    void SetOffers();
    void OnVideoEnded(bool isDue);
    void OnMember(bool isMember);
    void BuyFirstStar();
    void OnPurchased(int times, int vipLevel);
    void AddGiftCoins(int times);
    void LeaveBy(void (Board_Endgame::*way)(), bool mayAsk = true);
    void BackToMap();
    void Restart();
    void Continue();
    void LoadSceneHome(BoardID board);

    int x3Amount = 3;                   // of the video
    bool isQuiting = false, isSkipped = false, isPremiumTold = false;
};

// Whoever has caught the lucky star may multiply the coins of the battle.
class Popup_LuckyStar : public Popup {
public:
    struct Pack {
        int times, product;
    };
    static constexpr std::array<Pack, 3> packs{{{20, 13}, {60, 29}, {90, 49}}};

    std::array<Ref<Label>, 3> allTextInfo, allTextVip;
    Call<int, int> purchaseCallback;    // told the factor once it is paid, and the VIP level reached with it or -1
    void SetCoins(int coins, const Call<int, int>& callback);
    std::string TextOf(int packIndex) const;  // coins
    static std::string VipTextOf(int packIndex);
    void OnPressedButtonPurchasePack(int packIndex);

private:
    void OnPurchased(const Granted& granted);
    int battleCoins = 0;
    Pack pack{};                        // the last one asked for
};

// Counts down the day on which coins are tripled.
class TimerAutoX3Coins : public Component, public TripleCoins {
public:
    Own<Label> textTimer;
    void Shown() override;
};

// Opens the results when their scene has arrived. A pack that the victory calls for, or an advert, comes first.
class Endgame_Loader : public Component {
public:
    void Started() override { Start(Open()); }

private:
    Routine Open();
    bool OfferPack();
    void OpenResults();
    void RemoveAds();
};

void AddResults();  // the Endgame scene and its board

}  // namespace orbitfall
