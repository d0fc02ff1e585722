/*
 * Equips a board's play button for `EnterBattle`: the caption for the price, the shine, and the
 * two popups that can hold the player back. The advice popup is built with its upgrade button
 * only; the one to play anyway is added afterwards, because it calls the entry and not the popup.
 */
#include "game/data/ships/ship_trial.h"
#include "game/home/stage/enter_battle.h"

namespace orbitfall {

static void BuildAdvice(Node& node) {
    Popup_Notices& notice = node.Add<Popup_Notices>();
    Node& panel = BuildPopup(node, {9.6, 7.6}, "");
    notice.textHeader = *panel.Find("header")->Get<Label>();
    Picture(panel, "icon_ability_11", {0, 2.05, -0.1}, {1.5, 1.5});
    notice.textInfo = Paragraph(panel, "", {0, 0.15, -0.1}, {8, 2});
    TextButton(panel, "btn_upgrade", "txt_upgrade", "gold", {0, -2.4, -0.1}, {4.1, 1.4}, &Popup_Notices::OnPressedButtonConfirm);
}

EnterBattle& AddEnterBattle(Node& board, ButtonEvents& play) {
    EnterBattle& entry = board.Add<EnterBattle>();
    board.Add<CheckTrial>();
    play.isPriced = true;
    entry.btnPlay = *play.node.Get<Sprite>();
    entry.textPlay = Caption(play, "", 0.76f);
    entry.textPlay->isLeaning = true;
    Clips& shine = play.node.Add<Clips>();
    entry.shine = shine;
    shine.isRealTime = true;
    shine.Add("Still", 0).Change(*entry.btnPlay, &Look::shine, {{0, 0.f}});
    // The light rests for 1.8 seconds, rises until 2.5 and starts over at 2.6. "Still" puts it
    // back to 0 when the button turns grey.
    shine.Add("Shine", 2.6f).Change(*entry.btnPlay, &Look::shine, {{0, 0.f}, {1.8f, 0.f}, {2.5f, 1.f, Ease::InOutSine}}).Loop();
    entry.popupNoEnergy = AddNotice(board);
    entry.popupGetStrongest = AddPopup<Popup_Notices>(board, BuildAdvice);
    // `BuildAdvice` puts the text straight into the panel, so its parent is the panel.
    Node& panel = *entry.popupGetStrongest->textInfo->node.Parent();
    entry.btnUpPower = *panel.Find("btn_upgrade");
    const auto playAnyway = &EnterBattle::OnPressedButtonPlayThrowGetStrongest;
    // `GetStrongest` mirrors this x for the other button. At -2.2 and 2.2, each 4.1 wide, they
    // leave a gap of 0.3.
    entry.btnThrowPower = TextButton(panel, "btn_anyway", "txt_playanyway", "red", {-2.2, -2.4, -0.1}, {4.1, 1.4}, playAnyway);
    return entry;
}

}  // namespace orbitfall
