#pragma once

#include "engine/scene/scenes.h"

namespace orbitfall {

// Whoever asks for a service while everything ends gets none.
struct ApplicationLife {
    static inline bool isQuitting = false;
};

// A component that exists once. `Instance` finds the one in the scene, or makes one that outlives all scenes.
template <class T>
class Singleton : public Component {
public:
    static T* Instance() {
        if (ApplicationLife::isQuitting) return nullptr;
        if (!instance) instance = Scenes::Root().GetBelow<T>();
        if (!instance) instance = Scenes::Kept().GetBelow<T>();
        if (!instance) {
            Node& node = Scenes::Kept().AddChild("(Singleton)");
            node.Add<T>();
            instance = node.Get<T>();
        }
        return instance.Get();
    }
    void Quitting() override { ApplicationLife::isQuitting = true; }

private:
    static inline Ref<T> instance;
};

}  // namespace orbitfall
