// An empty world for a test: place things, step frames, look.
#pragma once

#include <gtest/gtest.h>

#include "engine/device/device.h"
#include "engine/scene/component.h"
#include "engine/scene/scenes.h"
#include "engine/time/frames.h"
#include "engine/time/time.h"

namespace orbitfall {

class World : public testing::Test {
protected:
    World() : root((Frames::Restart(), Scenes::Root())) { Device::SetScreen({1080, 1920}); }
    ~World() override { Frames::Restart(); }

    void Run(int frames = 1) {
        while (frames--) Frames::Run();
    }
    void RunSteps(int steps = 1) {
        struct Counter : Component {
            int left = 0;
            void Step() override { --left; }
        };
        Counter& counter = Scenes::Kept().AddChild().Add<Counter>();
        for (counter.left = steps; counter.left > 0;) Frames::Run();
        counter.node.Destroy();
    }
    void RunFor(float seconds) { Run(int(seconds * 60 + 0.5f)); }

    Node& root;
};

}  // namespace orbitfall
