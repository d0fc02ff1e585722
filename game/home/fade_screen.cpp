#include "game/home/fade_screen.h"

#include "engine/motion/easing.h"
#include "engine/time/time.h"
#include "game/home/home_figures.h"
#include "game/home/title.h"
#include "game/ui/make.h"

namespace orbitfall {

void FadeScreen::Created() {
    if (instance) return node.Destroy();
    instance = *this;
    node.MoveUnder(Scenes::Kept());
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
    fading.Stop();
    atEnd = callback;
    fading = Start(FadeTo(to, isDarkNight));
}

Routine FadeScreen::FadeTo(float to, bool isDarkNight) {
    if (isDarkNight) {
        loading->Hide();
        co_await Glide(to);
    } else {
        co_await Glide(1);
        if (to < 0.5f) {
            co_await RealSeconds(0.01f);
            loading->Hide();
            co_await RealSeconds(0.01f);
        } else {
            loading->Show();
        }
        co_await Glide(0);
    }
    std::exchange(atEnd, {})();
    if (to < 0.5f) col2d->node.Hide();
}

Routine FadeScreen::Glide(float to) {
    constexpr float opacityPerSecond = 3;
    while (alpha != to) {
        SetAlpha(Toward(alpha, to, opacityPerSecond * Time::FrameLength));
        co_await NextFrame();
    }
}

void FadeScreen::SetAlpha(float newAlpha) {
    alpha = newAlpha;
    fadeRenderer->look.tint.a = alpha;
    fadeRenderer->node.Show(alpha > 0);
}

void FadeScreen::ToScene(ScenesManager::Scene scene, bool isDarkNight) {
    if (instance) instance->FadeOut({*instance, &FadeScreen::Load, int(scene)}, isDarkNight);
    else ScenesManager::LoadScene(scene);
}

void FadeScreen::Arrive(bool isDarkNight) {
    if (instance) instance->FadeIn({}, isDarkNight);
}

void BuildFadeScreen(Node& node) {
    FadeScreen& fade = node.Add<FadeScreen>();
    node.layer = InterfaceLayer;
    node.SetDepth(-95);
    Sprite& cover = Picture(node, "white", {0, 0}, {40, 40});
    cover.look.tint = Ink.Faded(0);
    cover.node.Hide();
    fade.fadeRenderer = cover;
    Node& blocker = Holder(node, {0, 0, 0.5});
    fade.col2d = blocker.Add<Shape>().SetBox({40, 40});
    blocker.Hide();

    Node& loading = Holder(node, {0, 0, 2});
    fade.loading = loading;
    BuildVista(loading, 0.8f);
    BuildTitle(loading, {0, 4, 0});
    AddHomeShip(loading, 10001, {0, -0.6, 0.2}, 1.6f, 1);
    Text(loading, "txt_sceneloading", {0, -3.4}, 0.5f);
    loading.Hide();
}

}  // namespace orbitfall
