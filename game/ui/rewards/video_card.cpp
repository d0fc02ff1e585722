#include "game/ui/rewards/video_card.h"

#include <cmath>

#include "engine/scene/scenes.h"
#include "engine/time/time.h"
#include "game/framework/base/language_manager.h"
#include "game/online/line/game_analyser.h"

namespace orbitfall {

static void BuildVideoCard(Node& node) {
    VideoCard& card = node.Add<VideoCard>();
    Node& panel = BuildPopup(node, {9, 7}, "txt_testvideo");
    Picture(panel, "icon_video", {0, 1.3, -0.1}, {2, 2});
    card.text = Paragraph(panel, "", {0, -0.6, -0.1}, {7.8, 1.4});
    card.bar = AddBar(panel, {0, -2.1, -0.1}, {7, 0.6}, "ui_fill_blue");
    panel.Find("btn_exit")->name = "btn_close_video";
    Node* beside = node.Find("beside");
    if (beside) beside->Get<ButtonEvents>()->eventClick.Clear();  // closed by mistake it would cost the reward
}

void VideoCard::Play(AdPos place, const Call<bool>& onFinish) {
    constexpr float overAll = -60;
    Node& root = Scenes::Root();
    VideoCard* card = root.GetBelow<VideoCard>();
    if (!card) card = root.MakeHidden(BuildVideoCard, {0, 0, overAll}).Get<VideoCard>();
    card->Finish(false);
    card->place = place;
    card->onFinish = onFinish;
    card->startedAt = Time::Real();
    card->isRunning = true;
    card->bar->SetAmount(0, true);
    card->node.Show();
}

void VideoCard::Frame() {
    if (!isRunning) return;
    const double left = seconds - (Time::Real() - startedAt);
    bar->SetAmount(float(1 - left / seconds), true);
    const int shown = int(std::ceil(std::max(left, 0.)));
    text->SetText(Say("txt_testvideo_desc", shown));
    if (left > 0) return;
    Finish(true);
    PlayHide();
}

void VideoCard::OnPressedButtonExit() {
    Finish(false);
    PlayHide();
}

// It answers once.
void VideoCard::Finish(bool isSeen) {
    if (!std::exchange(isRunning, false)) return;
    std::exchange(onFinish, {})(isSeen);
    if (isSeen) GameAnalyser::LogEventShowRewardedVideo(AdsCaller::NameOf(place), "house");
}

}  // namespace orbitfall
