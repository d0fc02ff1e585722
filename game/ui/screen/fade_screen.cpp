#include "game/ui/screen/fade_screen.h"

#include "engine/input/touches.h"
#include "engine/motion/easing.h"
#include "engine/time/time.h"
#include "game/data/game_mode.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/board_manager.h"
#include "game/ui/screen/loading_tip_text.h"

namespace orbitfall {

constexpr float opacityPerFrame = 3 * Time::FrameLength;

void FadeScreen::Created() {
    if (instance) return node.Destroy();
    instance = *this;
    node.MoveUnder(Scenes::Kept());
    SetAlpha(1);  // the game comes out of the dark
}

void FadeScreen::Removed() {
    if (instance == this) BoardManager::interactable = true;
}

void FadeScreen::FadeOut(Call<> callback, bool isDarkNight) {
    if (isDarkNight) SetAlpha(0);
    Fade(1, callback, isDarkNight);
}

void FadeScreen::FadeIn(Call<> callback, bool isDarkNight) {
    if (isDarkNight) SetAlpha(1);
    Fade(0, callback, isDarkNight);
}

void FadeScreen::Fade(float to, Call<> callback, bool isDarkNight) {
    col2d->node.Show();
    BoardManager::interactable = false;  // no key goes through the cover either
    fading.Stop();
    atEnd = callback;
    fading = Start(FadeTo(to, isDarkNight));
}

Routine FadeScreen::FadeTo(float to, bool isDarkNight) {
    if (isDarkNight) {
        loading->Hide();
        co_await Glide(to);
    } else if (to < 0.5f) {
        co_await Glide(1);
        co_await RealSeconds(0.01f);
        loading->Hide();
        co_await RealSeconds(0.01f);
        co_await Glide(0);
    } else {
        co_await Glide(1);
        co_await ShowNews();
    }
    std::exchange(atEnd, {})();
    if (to >= 0.5f) co_return;
    col2d->node.Hide();
    BoardManager::interactable = true;
}

// What the player knows already holds nobody up.
Routine FadeScreen::ShowNews() {
    InstanLoad();
    if (!loading->Get<LoadingTipText>()->isNew) {
        loading->Hide();
        co_return;
    }
    for (float left = readingTime; left > 0 && !Pointer::WentDown(); left -= Time::FrameLength) {
        SetAlpha(Toward(alpha, 0, opacityPerFrame));
        co_await NextFrame();
    }
}

Routine FadeScreen::Glide(float to) {
    while (alpha != to) {
        SetAlpha(Toward(alpha, to, opacityPerFrame));
        co_await NextFrame();
    }
}

void FadeScreen::SetAlpha(float newAlpha) {
    alpha = newAlpha;
    fadeRenderer->look.tint.a = alpha;
    fadeRenderer->node.Show(alpha > 0);
}

void FadeScreen::ToScene(ScenesManager::Scene scene, bool isDarkNight) {
    LoadingTipText::isBossTheme = scene == ScenesManager::Game && GameMode::playMode == PlayMode::Normal && Stage_Datas::IsBossStage();
    if (instance) instance->FadeOut({*instance, &FadeScreen::Load, int(scene)}, isDarkNight);
    else ScenesManager::LoadScene(scene);
}

void FadeScreen::Arrive(bool isDarkNight) {
    if (instance) instance->FadeIn({}, isDarkNight);
}

}  // namespace orbitfall
