#pragma once

namespace orbitfall {

// One frame of everything, in the order that `Run` spells out.
class Frames {
public:
    static void Run();
    static bool AreRunning() { return isRunning; }
    // Back to an empty world at time 0, for tests and for a new start within one process.
    static void Restart();

private:
    static void RunStep();
    static void RunEnd();
    static bool isRunning;
};

}  // namespace orbitfall
