// Game time and real time. Both advance by frames of 1/60 s, never by the machine's clock.
#pragma once

namespace orbitfall {

class Time {
public:
    static constexpr float FrameLength = 1 / 60.f;
    static constexpr double Tolerance = 1e-4;   // so that 0.1 s are 6 frames, whatever the rounding
    static constexpr float StepLength = 0.02f;  // of game time, between two physics steps

    static double Now() { return now; }         // game seconds since the application started
    static float Delta() { return delta; }      // game seconds of this frame, or of the step inside one
    static double Real() { return double(frame) / 60; }
    static long Frame() { return frame; }
    static float Scale() { return scale; }      // 0 stops game time and steps; everything else goes on
    static void SetScale(float newScale) { scale = newScale; }

private:
    friend class Frames;
    static double now, stepped;
    static float delta, scale;
    static long frame;
};

}  // namespace orbitfall
