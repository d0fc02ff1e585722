// The screen on which the player lands: the ships and drones that fly, and the ways to everything else.
#pragma once

#include "game/data/rating_rules.h"
#include "game/framework/base/board.h"
#include "game/framework/base/saved_amount.h"
#include "game/home/base/home_popups.h"
#include "game/home/map/map_sides.h"
#include "game/ui/marker.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

class Board_Home : public Board, public HomeWay, public RatingRules {
public:
    // --- what other boards ask and tell
    static constexpr int stageUnlockArena = 5, stageUnlockPVP = 10;  // stages to win
    static bool IsArenaUnlocked();
    static bool IsPvPUnlocked();
    static inline bool isVisited = false;       // in this process
    static inline bool isClaimSpecGift = false;
    static inline bool isGemsOffered = false;
    static inline int ShowPremium = 0;          // how often the membership was offered by itself
    static void ForgetProcess() {
        isBackFromMap = backFromUpdate = isVisited = isClaimSpecGift = isGemsOffered = false;
        ShowPremium = 0;
    }
    static constexpr SavedAmount CountVisitHome{"COUNT_VISIT_HOME", 0, -1, true};  // processes that came this far

    static bool IsNewUser();
    static void SetIsNewUser(bool on);

    // --- made of
    struct Slot {
        Own<Node> ship, drone;      // hold what flies
        Own<RankBadge> rank;
        Own<Label> name, level;
        Own<Node> btnDrone, emptyDrone;
    };
    std::array<Slot, 2> slots;
    Own<Node> btnTechLab, btnDrones, btnPlayerOffer, btnFirstPurchase, btnLogIn, btnVip, btnDeals;
    std::array<Own<Sprite>, 2> giftLights;  // round the button of deals
    Own<Clips> giftAnim;
    Own<Sprite> avatar, playerOfferIcon;
    Own<Label> textStage, textVip, textGoodDeal, textOffer, textTimeOffer, textTimeFirstPurchase;
    Own<Node> coverBtnArena, coverBtnPvP, fxArena, fxPvP;
    Own<Node> fxNormal, fxSpecial;
    Own<Popup_Notices> popupCommingSoon;

    void OpenBoard() override;
    void Escape() override;
    void Created() override;
    void Shown() override;
    void Hidden() override;

    void OnPressedButtonPlay();
    void OnPressedButtonArena();
    void OnPressedButtonPvP();
    void OnPressedButtonPlayerSlot(int slotIndex);
    void OnPressedButtonDroneSlot(int slotIndex);
    void OnPressedButtonPlayerOffer();
    void OnPressedButtonUpgradeTechLab() { Leave(BoardID::BoardUpgrades); }
    void OnPressedButtonDevices() { Leave(BoardID::BoardDevices); }
    void OnPressedButtonSettings() { Leave(BoardID::BoardSettings); }
    void OnPressedButtonProfile() { Leave(BoardID::BoardUserProfile); }
    void OnPressedButtonShopGifts();
    void OnPressedButtonFirstPurchase();
    void OnPressedButtonVip();
    void OnPressedButtonLogIn();
    void OnPressedButtonClaimSpecialGift();

private:
    void Leave(BoardID board);
    void ShowSlots();
    void ShowShip(int slot);
    void ShowDrone(int slot);
    void ShowPlayer();
    void ShowPlayerOffer();
    void ShowDeals();
    void PlaceTutorialMarker();
    void RefreshUpgradeDot();
    Routine Refresh();
    Routine ShowArrival();

    void CheckAutoPopup();
    bool TellUnsaved();
    bool TellUnlocked(BoardID board, bool isUnlocked, std::string_view text, const char* flag);
    bool OfferFirstGift();
    void ClaimFirstGift();
    bool OfferPaidWelcome();
    bool OfferSpecialGift();
    bool OfferLogin();
    void OnBoardClosed(BoardID board);
    void OfferGifts();
    Routine OfferHolidayThenMembers();
    bool OfferGems();
    bool TellMembershipOver();
    bool OfferVideos();
    bool OfferMembership();
    bool ShowOffer(std::string_view popup);

    bool isQuiting = false;  // on the way to another board
    Running offering;
    Marker efxFocusButton{Marker::ButtonGlow};
    LazyPopup<Popup_QuitGame> popupQuitgame{"Boards/Popup_Common/Popup_QuitGame"};
    LazyPopup<Popup_Unlock> popupUnlock{"Boards/Popup_Common/Popup_UnlockArena"};
    LazyPopup<Popup_FirstGiftFree> popupFirstGift{"Boards/Popup_Common/Popup_FirstGiftFree"};
    LazyPopup<Popup> popupPremiumGift{"Boards/Popup_Common/Popup_PremiumGift"};
    LazyPopup<Popup_SpecialGift> specialGiftPack{"Boards/Popup_Common/Popup_SpecialGift"};
};

void AddHomeBoard();

}  // namespace orbitfall
