// The launch scene: counts the start, begins a new day, sends a new player into the first battles and everyone else home.
#pragma once

#include <string>

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"
#include "game/data/start_counts.h"
#include "game/ui/popup_notices.h"
#include "game/ui/settings/popup_update.h"
#include "game/ui/widgets/progress_bar.h"

namespace orbitfall {

void AddMenuScene();

class Menu_Manager : public Component, public StartCounts {
public:
    Own<Node> parentProgress;  // the loading panel
    Own<ProgressBar> progress;
    Own<Label> textProgress, textStatus, textVersion;
    Own<Node> coverBottom;
    Own<Popup_Notices> notice;

    void Created() override;
    void Started() override;

    static void ForgetProcess();      // as after a restart

private:
    static void StampInstall();
    void Begin();
    bool TellOfTrouble();             // with the saved game; true while the player reads it
    Routine WaitLoading();
    Routine TakingConfig();
    Routine CheckingForUpdates();
    void CheckPopup();
    void ShowUpdate(bool isForced);
    void LoadHome() { Start(LoadHomeObjects()); }
    Routine LoadHomeObjects();
    void OnPressedButtonStart();
    void ShowProgress(float share);

    LazyPopup<Popup_Update> popupUpdate{"Boards/Popup_Common/Popup_Update"};
    bool isWaiting = false, isLoading = false;
};

}  // namespace orbitfall
