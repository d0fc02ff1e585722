// The boards of ships and of drones: one stands in the bay, what makes it stronger lies under the thumb.
#pragma once

#include "game/data/grant.h"
#include "game/data/offers/gift_pack_rules.h"
#include "game/data/ships/unit_rules.h"
#include "game/framework/base/board.h"
#include "game/meta/hangar/parts/device_parts.h"
#include "game/meta/hangar/parts/hangar_parts.h"
#include "game/meta/hangar/units/firing_range.h"
#include "game/ui/lists/list_filler.h"
#include "game/ui/marker.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/price_tag.h"
#include "game/ui/widgets/progress_bar.h"

namespace orbitfall {

void ShowSlot(UnitCell& cell, int slot, bool areDrones);  // who is there, or an empty place

// What the next rank brings, and what it takes. Today's offer brings it for money, without cards.
class Popup_DroneCraft : public PopupPanel {
public:
    std::array<Own<UnitCell>, 2> slots;      // now, and then
    std::array<Own<RankBadge>, 2> ranks;
    Own<Node> parentCraftNow, evolveEffect, parentGains, parentCards;
    Own<Label> textHeader, textUpgradeHeader, textMaxLvl, textAbility, textToCraft, textTimeOffer, textNoCards, textVipPoint;
    Own<Sprite> iconCards;
    Own<ProgressBar> progress;
    Own<PriceTag> btnCraft, btnCraftNow;
    Own<Popup_Notices> popupNoGems;
    Call<const Granted&> onCraft;
    int id = 0;

    void Created() override;
    static bool HasOffer(int id, int rank);
    void SetPopup(int unit);
    void OnPressedButtonCraft();
    void OnPressedButtonCraftNow();
    void OnPressedButtonGetMoreCards();

private:
    void ShowRanks(int rank, int next, bool isOwned);
    void ShowCards(bool isOwned);
    void ShowOffer(bool isOffered, int next);
    bool LacksCards() const;
    void OnMissing(int kind);
    void Renew();                        // the day's offer has changed
};

// Who flies where.
class Popup_Slots : public PopupPanel {
public:
    std::array<Own<UnitCell>, 2> cells;
    std::array<Own<Label>, 2> names;
    Call<int> onChosen;
    void SetPopup(bool areDrones);
    void OnPressedButtonSlotSelect(int slot);
};

class Board_Units : public Board, public UnitRules {
public:
    explicit Board_Units(bool areDrones) : areDrones(areDrones) {}

    void Created() override;
    void Shown() override;
    void Hidden() override;
    void OnPressedButtonBack() override;

    void ShowCell(Node& cell, int index);
    void OnPressedButtonCell(int index);
    void OnPressedButtonFoot(int button);
    void OnPressedButtonOpenCraftPopup();
    void OnPressedButtonSwitch();        // takes it along, leaves it behind, or lets it be tried
    void OnPressedButtonTip();
    void OnPressedButtonAbility(int step);
    void OnPressedButtonUseSkin();
    void OnSlotSelected(int slot);
    void OnPaid(const Granted& granted);
    void GoToMap();                      // for stars
    void Refresh();

    struct FootPrice {
        Own<PriceTag> tag;
        Way way = Way::Gems;
    };
    std::array<FootPrice, 3> foot;       // beside each other, or one alone
    Own<Label> textNothing;              // why there is no price; its parent is the ground
    Own<UnitTitle> title;
    Own<Node> model, btnSwitch, btnRank, abilities;
    Own<Sprite> iconSwitch, iconRise;
    Own<Label> textRank, textSwitch, textLevel, textPower, textCards, textDesc, textTimeStars, textAbiName, textAbiInfo;
    Own<FiringRange> range;
    Own<ProgressBar> levelBar, cardBar;
    Ref<ProgressBar> expBar;             // of drones
    std::array<Own<RankBadge>, 2> badges;
    std::array<Own<UnitCell>, 5> ranksShown;
    Own<Node> btnUseSkin;
    Own<ListFiller> list;
    Own<Popup_DroneCraft> popupCraft;
    Own<Popup_Slots> popupSlots;
    Own<Popup_Notices> popupNotice;

protected:
    virtual int ChooseFirst() = 0;       // who stands there when the board opens; 0: whoever did
    virtual void ShowMore() {}           // what only this kind has
    virtual void Try() = 0;
    int Unit() const { return chosen; }
    void Select(int id);
    const std::vector<int>& Order() const { return order; }

    const bool areDrones;

private:
    void ShowUnit(int rank, int skin = 0);
    void ShowFoot();
    void ShowPanel();
    void ShowRank(bool isOwned);
    void ShowNew(const Call<>& onClose = {});
    void EndLoans();
    void Follow(Way way);
    void OpenBeginnerPack();
    LazyPopup<Popup> beginnerPack{GiftPackRules::popups[GiftPackRules::Beginner]};
    std::vector<int> order;
    int chosen = 0, abilityShown = 0;
};

class Board_Players : public Board_Units, public ShipsWay {
public:
    Board_Players() : Board_Units(false) {}
    void OpenBoard() override;
    void OnPressedButtonDeviceSlot(int slot);
    void OnPressedButtonDeviceInfo();

    std::array<Own<DeviceCell>, 4> listCellDevices;
    Own<Popup_InfoDevices> popupInfoDevices;

private:
    int ChooseFirst() override;
    void ShowMore() override;
    void Try() override;
    bool isGiftNew = false;              // the premium edition's ship was never taken along
    Marker efxFocusButton{Marker::ButtonGlow};
};

class Board_Drones : public Board_Units, public DronesWay {
public:
    Board_Drones() : Board_Units(true) {}
    void OpenBoard() override;

    std::array<Own<UnitCell>, 2> flying;
    Own<Node> ship;

private:
    int ChooseFirst() override;
    void ShowMore() override;
    void Try() override;
    void ShowLesson();
    Marker efxFocusButton{Marker::ButtonGlow};
};

void AddUnitBoards();

}  // namespace orbitfall
