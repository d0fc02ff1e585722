#pragma once

#include <string>

#include "engine/vectors.h"

namespace orbitfall {

class Window {
public:
    // 0 x 0: phone-shaped, as large as the desktop allows. Headless: pictures are drawn all the same, but nobody sees them.
    // An empty answer means that it is open; else it says in one line why not.
    static std::string Open(Vec2 size, bool isHeadless);
    static void Close();
    static bool IsOpen();
    static void Present();
    // Feeds touches, keys and the focus; false when the player wants to leave.
    static bool ReadEvents();
    static void Leave();  // the player wants to, and has said so in the game
    static void SetFocus(bool isOn);  // tells only real changes

private:
    static bool hasFocus;
};

}  // namespace orbitfall
