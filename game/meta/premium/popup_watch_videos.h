// The daily gifts that videos bring.
#pragma once

#include <array>

#include "engine/draw/line.h"
#include "game/data/offers/spin_rules.h"
#include "game/ui/popup_notices.h"

namespace orbitfall {

// Six gifts round a hub. A light jumps from one to the other and stays on the one that was drawn before it began.
class Popup_WatchVideos : public Popup, public SpinRules {
public:
    struct Gift {
        Own<Node> button, lock, taken;
        Own<Sprite> icon;
        Own<Label> name, value, price;           // the latter where it is locked
        Own<Sprite> namePlate;
    };
    std::array<Gift, NumberSlots> gifts;
    Own<Node> lamp;                              // on one of them
    std::vector<Own<Sprite>> lights;             // between them, clockwise from above
    Own<Sprite> hubIcon;
    Own<Label> hubText, textTime;
    Own<Line> ring;                              // as long as the time that is left
    Own<Sprite> infoPlate;
    Own<Label> textInfo;
    Own<Node> parentTip;                         // for those who are no members
    Own<Node> btnCoins, btnVideo, btnMember, btnGo;
    Own<Label> textVideo;
    Own<Node> coverButton;                       // while it draws
    Own<Popup_Notices> popupInfo, popupNoGems;
    static Vec2 PlaceOf(int slot);               // round the middle of the machine, clockwise from above

    void Created() override;
    void Shown() override;
    void Frame() override;

    void OnPressedButtonSpinWithVideo();
    void OnPressedButtonSpinWithCoins();
    void OnPressedButtonSlot(int slot);
    void OnPressedButtonGo();
    void OnPressedButtonOpenPremium();

private:
    void Refresh();
    void ShowGift(int slot);
    void ShowHub();
    void ShowFoot();
    void RunLights();
    void SpinNow();
    void UnlockSlot();
    void OnMember(bool isMember);
    void OnBoardOpened(BoardEvent opened);
    Routine Watch();
    Routine ShowSpin(std::vector<int> way);
    std::string PictureOf(int slot) const;
    std::string ValueOf(int slot) const;

    bool isSpinning = false, hasShip = false, hasDrone = false;
    int slotAsked = 0;                           // for its details
};

// The older list: three bundles, one after the other.
class Popup_WatchVideosOld : public Popup, public VideoListRules {
public:
    struct Row {
        Own<Node> button;
        Own<Label> text;
    };
    static constexpr Vec2 size{10, 10.6f};
    std::array<Row, 3> rows;
    Own<Sprite> ground;
    Own<Node> parentTip;

    void Created() override;
    void Shown() override { Refresh(); }
    void OnBuy(int pack);
    void OnPressedButtonOpenPremium();

private:
    void Refresh();
    void OnVideo();
};

void AddVideoGifts();

}  // namespace orbitfall
