// The one way from a board into a battle: what it costs, what the player is told before, and the road to the battle's scene.
// The component stands beside the board:
//   board.entry = AddEnterBattle(node, playButton);
//   void Board_Mine::OnPressedButtonPlay() { entry->Play(); }
#pragma once

#include "game/data/game_datas.h"
#include "game/framework/base/events.h"
#include "game/ui/popup_notices.h"

namespace orbitfall {

class EnterBattle : public Component {
public:
    static constexpr SavedAmount CountOpen{"CountOpen"};          // times that the advice to get stronger was given
    static constexpr SavedAmount FirstGetPower{"FirstGetPower"};  // it was given once

    int cost = 0;                // in energy
    bool isOfferCounted = true;  // the special offer of the map can make this battle free
    Call<> ask;                  // shows what is to be seen before, and goes on with ThrowGetStrongest; none: it begins at once
    Signal<> onEnter;            // it is paid: the last chance to prepare the battle

    bool IsFree() const;
    bool HasEnergy() const { return IsFree() || GameDatas::Energy >= cost; }
    void ShowPrice(bool mayPlay = true);  // on the button, which is grey while it leads to no battle
    void Refresh();

    void Play();                 // or says why not
    void ThrowGetStrongest();    // without advice
    void OnPressedButtonPlayThrowGetStrongest();  // and without being advised again
    void NoEnergy();
    void GetStrongest();

    Own<Label> textPlay;
    Own<Sprite> btnPlay;
    Own<Clips> shine;            // of the button, while it may be pressed
    Own<Popup_Notices> popupNoEnergy, popupGetStrongest;
    Own<Node> btnUpPower, btnThrowPower;  // of the advice

    void Created() override { Listen<EventID::GRUpdate>(*this, &EnterBattle::OnResources); }

private:
    void OnResources(TypeResource kind);
    void Begin() { ask ? ask() : ThrowGetStrongest(); }
    void Upgrade();
    void StopAdvice() { noPopup = true; }

    bool isPlayable = false;
    bool noPopup = false;        // the advice was heard on this board
    bool isQuiting = false;      // the battle is on its way
};

EnterBattle& AddEnterBattle(Node& board, ButtonEvents& play);

}  // namespace orbitfall
