// Fingers, the pointer and the few keys. What arrives is queued and applied once a frame; the driver and tests feed the same queue.
// Places are pixels from the upper left corner of the screen.
#pragma once

#include <vector>

#include "engine/vectors.h"

namespace orbitfall {

struct Touch {
    enum Phase { Began, Moved, Stationary, Ended, Canceled };
    int finger;  // the same as long as it stays down
    Vec2 place;
    Phase phase;

    bool IsOver() const { return phase == Ended || phase == Canceled; }
};

class Touches {
public:
    static constexpr int Mouse = -1;  // moves the pointer, but is no finger on the screen

    static const std::vector<Touch>& All();  // a lifted finger stays for one frame, as Ended
    static const std::vector<Touch>& AllOrMouse();  // the pressed mouse, if no finger is on the screen

    static void Down(int finger, Vec2 place);
    static void Move(int finger, Vec2 place);
    static void Up(int finger, Vec2 place);
    static void CancelAll();   // a call came in, the window lost its focus
    static void BeginFrame();  // no finger begins and ends in the same frame: a quick tap is spread over two
    static void Clear();
};

// The mouse, or the first finger.
class Pointer {
public:
    static Vec2 Place();
    static bool WentDown();
    static bool IsDown();
    static bool WentUp();
    static bool WasCanceled();  // it went up because somebody else took the screen
};

class Keys {
public:
    enum Key { Back, Q, W, E, One, Count };
    static bool WentDown(Key key);
    static bool WentUp(Key key);
    static void Press(Key key);
    static void Release(Key key);
};

}  // namespace orbitfall
