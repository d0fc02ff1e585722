#pragma once

#include "engine/scene/scenes.h"

namespace orbitfall {

class ScenesManager {
public:
    enum Scene { Menu, Home, Game, Endgame, HomeData };

    static inline Scene Current = Menu;  // the one last asked for here

    static void LoadScene(Scene scene) { Scenes::Load(Current = scene); }
    static void ReloadScene() { Scenes::Load(Scenes::Current()); }
};

}  // namespace orbitfall
