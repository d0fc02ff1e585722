/*
 * Offers a returning player the way back to a saved game. Shown keeps the button hidden until the
 * game configuration has arrived and allows restoring. A press starts one restore through the
 * account flow, with the cloud moving meanwhile; success leads to the home scene, and a failure is
 * told in a toast or a notice.
 */
#include "game/battle/begin/skip_tutorial.h"

#include "engine/store/store.h"
#include "game/data/game_mode.h"
#include "game/data/gp_setup.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/language_manager.h"
#include "game/online/accounts/account_reason.h"
#include "game/online/line/game_config.h"
#include "game/ui/screen/fade_screen.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/toast.h"

namespace orbitfall {

static bool IsFirstCampaign() { return GameMode::playMode == PlayMode::Normal && !Stage_Datas::IsBranch && GP_Setup::stageIndex() <= 4; }

void SkipTutorial::Shown() {
    btnObject->Hide();
    // Beyond the first stage target nothing is asked, so the button stays hidden.
    if (Stage_Datas::StageTarget() <= 1) Start(GetGameConfigs());
}

Routine SkipTutorial::GetGameConfigs() {
    // Asks until a configuration is taken, with half a second of real time between failed tries.
    // If one is already there, the loop is skipped.
    while (GameConfig::isEmpty) {
        const Reply config = co_await GameConfig::Ask();
        if (!GameConfig::Take(config)) co_await RealSeconds(0.5f);
    }
    btnObject->Show(GameConfig::restoreAvailable);
}

void SkipTutorial::ShowWork(bool isOn) {
    btnObject->Get<Sprite>()->picture = &Pictures::Get(isOn ? "ui_button_slate" : "ui_button_blue");
    loadingObject->Play(isOn ? "Work" : "Rest");
}

void SkipTutorial::OnPressedButtonIPlayedBefore() {
    // A second press during a restore is ignored, so two never run at once.
    if (running.IsOn()) return;
    // The stage index is part of the key, so the press is noted for each early stage separately.
    if (IsFirstCampaign()) Store::Set(Key("First_ClickBtnPlayBefore", GP_Setup::stageIndex()), 1);
    running = Start(IESignInOrRestoreYourDatas());
}

// The press is the player's choice: here he has nothing to lose.
Routine SkipTutorial::IESignInOrRestoreYourDatas() {
    ShowWork(true);
    const AccountResult result = co_await flow->Restore();
    // Put back before the result is looked at, so that every outcome leaves the button at rest.
    ShowWork(false);
    if (result == AccountResult::Done) {
        Toast(Say("txt_restore_success"), Colour(0x86f2b4u));
        // Set before the scene changes, so that the home scene can open on this board.
        HomeWay::defaultBoard = BoardID::BoardHome;
        FadeScreen::ToScene(ScenesManager::Home);
        co_return;
    }
    if (result == AccountResult::NotSignedIn && IsFirstCampaign()) Store::Set(Key("First_PlayBeforeResuftSignInFailed", GP_Setup::stageIndex()), 1);
    const AccountReason reason = AccountReason::Of(result, "txt_load_failed");
    const std::string text = Say(reason.text);
    if (reason.title.empty()) Toast(text);
    else popupNotice->SetPopup(Say(reason.title), text);
}

// The caller must still set popupNotice, since failures that have a title are shown through it.
SkipTutorial& BuildSkipTutorial(Node& under, At at) {
    Node& node = Holder(under, at);
    SkipTutorial& skip = node.Add<SkipTutorial>();
    skip.flow = node.Add<AccountFlow>();
    constexpr Vec2 size{4.3f, 0.94f};
    ButtonEvents& button = Button(node, "btn_played_before", "ui_button_blue", {0, 0}, size, &SkipTutorial::OnPressedButtonIPlayedBefore);
    Sprite& cloud = Picture(button.node, "white", {0.5f - size.x / 2, 0.03, -0.1});
    Fit(cloud, "icon_restore", 0.72f);
    Heading(button.node, "txt_playedbefore", {0.36, 0.04, -0.1}, {size.x - 1.2f, 0.5}, 0.34f).isLeaning = false;
    skip.btnObject = button.node;
    Clips& clips = cloud.node.Add<Clips>();
    clips.isRealTime = true;
    skip.loadingObject = clips;
    clips.Add("Work", 0.6f).MoveBy(cloud.node, {{0, {0, 0}}, {0.3f, {0, 0.14f}, Ease::InOutSine}, {0.6f, {0, 0}, Ease::InOutSine}}).Loop();
    // Has no length and only puts the cloud back to its starting place, as the loop may be stopped
    // halfway up.
    clips.Add("Rest", 0).MoveBy(cloud.node, {{0, {0, 0}}});
    return skip;
}

}  // namespace orbitfall
