// Every change of scene passes through one cover that outlives the scenes.
//   FadeScreen::ToScene(ScenesManager::Home);
#pragma once

#include "engine/contact/shape.h"
#include "engine/draw/sprite.h"
#include "engine/scene/signal.h"
#include "game/framework/base/scenes_manager.h"

namespace orbitfall {

class FadeScreen : public Component {
public:
    static constexpr float readingTime = 2;  // of a short sentence; a press ends it
    static inline Ref<FadeScreen> instance;  // none in a scene that was started directly: change at once

    Own<Sprite> fadeRenderer;
    Own<Shape> col2d;    // keeps touches off while a fade runs
    Own<Node> loading;   // what is seen between two scenes if it is new to the player

    // Both run the callback at their end. `isDarkNight`: plain darkness, without the loading picture.
    void FadeOut(Call<> callback = {}, bool isDarkNight = false);
    void FadeIn(Call<> callback = {}, bool isDarkNight = false);
    void InstanLoad() { loading->Show(); }

    static void ToScene(ScenesManager::Scene scene, bool isDarkNight = false);
    static void Arrive(bool isDarkNight = false);  // in the new scene

    void Created() override;
    void Removed() override;

private:
    void Fade(float to, Call<> callback, bool isDarkNight);
    void Load(int scene) { ScenesManager::LoadScene(ScenesManager::Scene(scene)); }
    Routine FadeTo(float to, bool isDarkNight);
    Routine ShowNews();
    Routine Glide(float to);
    void SetAlpha(float alpha);

    float alpha = 0;
    Call<> atEnd;
    Running fading;
};

void BuildFadeScreen(Node& node);

}  // namespace orbitfall
