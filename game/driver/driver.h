// The real game without a display, driven by commands: for tests, for trying things, and for anyone who wants to see a screen.
#pragma once

#include <string>

#include "game/driver/pilot.h"
#include "game/framework/start/application.h"

namespace orbitfall {

class Driver {
public:
    explicit Driver(const StartOptions& options);
    ~Driver();

    struct Reply {
        bool isDone;
        std::string json;  // one line
    };
    Reply Do(const std::string& command);
    static std::string Help();

    bool RunFrames(int frames);
    bool Press(const std::string& what, std::string& why);
    std::string State();
    std::string Texts();
    double WorstMilliseconds() const { return worstFrame * 1000; }  // of a frame, without drawing

private:
    Pilot pilot;
    double frameSeconds = 0, worstFrame = 0;
    long framesTimed = 0;
};

}  // namespace orbitfall
