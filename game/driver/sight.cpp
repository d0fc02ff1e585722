/*
 * Finds the buttons a player could press now. FindPressables walks the visible tree, gets each
 * button's pixel through CameraOf and its readable text through PlainText, and sorts the result by
 * depth.
 */
#include "game/driver/sight.h"

#include <algorithm>

#include "engine/device/device.h"
#include "engine/draw/label.h"
#include "engine/scene/scenes.h"
#include "game/framework/gestures_manager.h"

namespace orbitfall {

const Camera* CameraOf(const Node& node) {
    // The layer is a bit number: layer 3 is drawn if bit 3 of layers is set. The first such camera
    // wins; null if there is none.
    for (const Camera* camera : Camera::All())
        if (camera->layers >> node.layer & 1) return camera;
    return nullptr;
}

static std::string PlainText(const std::string& text) {
    std::string plain;
    bool isTag = false;
    for (char c : text) {
        if (c == '<') isTag = true;
        if (!isTag) plain += c == '\n' ? ' ' : c;
        // Tested after the character was handled, so the closing bracket is dropped with its tag.
        if (c == '>') isTag = false;
    }
    return plain;
}

std::vector<Pressable> FindPressables() {
    std::vector<Pressable> found;
    EachVisible<ButtonEvents>(Scenes::Root(), [&](ButtonEvents& button) {
        const Shape* shape = button.node.Get<Shape>();
        const Camera* camera = CameraOf(button.node);
        if (!shape || !shape->IsOn() || !camera) return;
        std::string text;
        EachVisible<Label>(button.node, [&](Label& label) { text += (text.empty() ? "" : " ") + PlainText(label.Text()); });
        const Vec2 middle = shape->Bounds().Centre(), pixel = camera->ToScreen(middle);
        const bool isOnScreen = pixel.x >= 0 && pixel.y >= 0 && pixel.x < Device::screen.x && pixel.y < Device::screen.y;
        found.push_back({&button, button.node.name, text, pixel, isOnScreen && GesturesManager::Frontmost(middle) == &button.node});
    });
    // Stable, so buttons at equal depth keep their order in the tree.
    std::ranges::stable_sort(found, {}, [](const Pressable& p) { return p.button->node.Position().z; });
    return found;
}

}  // namespace orbitfall
