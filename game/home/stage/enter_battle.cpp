/*
 * Takes a press on play to the battle's scene. `Play` stops for missing energy or for advice,
 * `Begin` lets `ask` come between if it is set, and `ThrowGetStrongest` pays and leaves. The
 * button's text and grey follow the same energy test, and are drawn again when the energy changes.
 */
#include "game/home/stage/enter_battle.h"

#include <utility>

#include "game/data/price.h"
#include "game/data/stages/map_rules.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/language_manager.h"
#include "game/home/stage/board_stage.h"
#include "game/ui/screen/fade_screen.h"
#include "game/ui/ways.h"

namespace orbitfall {

bool EnterBattle::IsFree() const { return GameDatas::IsProVersion() || (isOfferCounted && MapRules::IsActived(MapRules::FreeEntry)); }

void EnterBattle::ShowPrice(bool mayPlay) {
    isPlayable = mayPlay;
    const std::string fight = Say("txt_fight");
    textPlay->SetText(IsFree() ? fight : Format("{0} <sprite=2> {1}", fight, cost));
    const bool isReady = isPlayable && HasEnergy();
    btnPlay->look.grey = isReady ? 0 : 1;
    shine->Play(isReady ? "Shine" : "Still");
}

void EnterBattle::Refresh() {
    // `ShowPrice` without an argument would make the button playable, so a blocked one is left as
    // it is.
    if (isPlayable) ShowPrice();
}

void EnterBattle::OnResources(TypeResource kind) {
    if (kind == TypeResource::Energy) Refresh();
}

void EnterBattle::Play() {
    if (!HasEnergy()) return NoEnergy();
    if (!noPopup && Board_Stage::IsNotStrongest()) return GetStrongest();
    Begin();
}

void EnterBattle::ThrowGetStrongest() {
    // Energy is tested again, as `ask` may have taken its time. `isQuiting` keeps a second call
    // from paying twice.
    if (isQuiting || !HasEnergy()) return;
    isQuiting = true;
    if (!IsFree()) Pay({.Energy = cost});
    // After the payment and before the scene changes, so listeners can still prepare the battle.
    onEnter();
    FadeScreen::ToScene(ScenesManager::Game);
}

void EnterBattle::OnPressedButtonPlayThrowGetStrongest() {
    // Kept outside this board, so that `IsNotStrongest` can heed it later, once the advice was
    // given twice.
    Stage_Datas::IsIgroneStrongest = 1;
    popupGetStrongest->node.Hide();
    Begin();
}

void EnterBattle::NoEnergy() { popupNoEnergy->NoEnergy(); }

// The first time there is no way round it but to close it.
void EnterBattle::GetStrongest() {
    CountOpen += 1;
    const bool isKnown = FirstGetPower;
    FirstGetPower = 1;
    btnThrowPower->Show(isKnown);
    // With both buttons the upgrade one mirrors the other, x -2.2 giving 2.2; alone it stands in
    // the middle.
    btnUpPower->SetLocalPosition(Vec2{isKnown ? -btnThrowPower->LocalPosition().x : 0, btnUpPower->LocalPosition().y});
    popupGetStrongest->SetPopup(Say("txt_getstrongest"), Say("txt_getstrongest_desc"),
                                {*this, &EnterBattle::Upgrade}, {*this, &EnterBattle::StopAdvice});
}

void EnterBattle::Upgrade() { LabWay::Open(); }

}  // namespace orbitfall
