// Ships on loan: one comes, its time is over, and then it can be kept.
#pragma once

#include "game/data/grant.h"
#include "game/ui/offers/offer_card.h"
#include "game/ui/popup_notices.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

class Popup_TryShip : public Popup_Notices {
public:
    Own<Node> parentTrialShips;
    Own<Label> textName, textLevel, textTrialTime;
    Own<RankBadge> rank;
    void SetShipToTry(int id, double seconds);
};
// What was just lent, over the board of that node.
void ShowLoan(Node& from, int id, double seconds, const Call<>& onClose = {});
// All that was granted, and then the ship among it.
void ShowRewardsAndLoan(Node& from, const Granted& granted, double seconds, const Call<>& onClose);

// To be told before the loan is ended: the ship is shown as it was.
class Popup_TrialExpried : public Popup_Notices {
public:
    Own<Node> parentTrialShips;
    Own<Label> textName;
    void SetShipToTry(int id);
};

class Popup_ShipSalePack : public Popup {
public:
    Own<OfferCard> card;
    Own<Label> textName, textLevel, textTimer;
    Own<Node> parentPlayers, btnBuy;
    Own<Label> textPrice;
    Own<RankBadge> rankMark;
    Ref<Node> btnGift;                          // where it goes when the player closes it; none: nowhere

    // `newOnBuy` hears whether the ship was bought, once the popup is over.
    void SetPopup(int newId, int newRank, const Call<bool>& newOnBuy = {});
    void OnPressedButtonBuy();
    void OnPressedButtonExit() override;
    void OffBoard() override;

private:
    void OnPaid(const Granted& granted);
    void End();
    Routine FlyToGift();
    Running flying;
    int idShip = 0, rank = 0;
    bool isBought = false;
    Call<bool> onBuy;
};
Popup_ShipSalePack& LoanOffer(Node& from);  // of that node's board

// Offers a ship whose loan has ended, once while the application runs for each rank and each of three places.
class CheckShowPackTrial : public Component {
public:
    int position = 0;
    Ref<Node> btnGift;
    bool Offer();                               // false: there is none
    static void ForgetProcess() { oldIndex = {-1, -1, -1}; }

private:
    static inline std::array<int, 3> oldIndex{-1, -1, -1};
};

void AddLoanPopups();

}  // namespace orbitfall
