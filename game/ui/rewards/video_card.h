#pragma once

#include "game/online/line/ads_caller.h"
#include "game/ui/popup.h"
#include "game/ui/widgets/progress_bar.h"

namespace orbitfall {

// Stands in for a rewarded video: it runs for some seconds, and whoever closes it earlier goes without.
class VideoCard : public PopupPanel {
public:
    static constexpr int seconds = 5;
    static void Play(AdPos place, const Call<bool>& onFinish);

    Own<Label> text;
    Own<ProgressBar> bar;
    void OnPressedButtonExit() override;
    void Hidden() override { Finish(false); }  // whatever took it away
    void Frame() override;

private:
    void Finish(bool isSeen);
    AdPos place = {};
    Call<bool> onFinish;
    double startedAt = 0;
    bool isRunning = false;
};

}  // namespace orbitfall
