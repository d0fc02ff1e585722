// A world that can be drawn, without a display.
#pragma once

#include "engine/device/device.h"
#include "engine/device/window.h"
#include "engine/draw/camera.h"
#include "engine/draw/painter.h"
#include "engine/draw/picture.h"
#include "tests/engine/world.h"

namespace orbitfall {

class PictureWorld : public World {
protected:
    static void SetUpTestSuite() {
        if (Window::IsOpen()) return;
        Pictures::Open(ORBITFALL_ASSETS "/Pictures");
        ASSERT_EQ(Window::Open({540, 960}, true), "");
        ASSERT_TRUE(Painter::Open());
    }
    PictureWorld() {
        Device::SetScreen({540, 960});  // that of the window
        camera = root.AddChild("camera", {0, 0, -100}).Add<Camera>();
    }

    // Saved beside the tests when somebody wants to look: ORBITFALL_LOOK=folder
    void Draw(const char* name) {
        Painter::Draw();
        if (const char* folder = std::getenv("ORBITFALL_LOOK")) Painter::Save(std::string(folder) + "/" + name + ".png");
    }
    Colour At(Vec2 place) { return Painter::PixelAt(camera->ToScreen(place)); }
    static void ExpectColour(Colour seen, Colour wanted) {
        EXPECT_NEAR(seen.r, wanted.r, 0.011f);
        EXPECT_NEAR(seen.g, wanted.g, 0.011f);
        EXPECT_NEAR(seen.b, wanted.b, 0.011f);
    }
    Ref<Camera> camera;
};

}  // namespace orbitfall
