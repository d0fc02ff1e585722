// The scheduler of routines: one run is what a single `Start` set going, with all that it awaits.
#pragma once

#include "engine/time/routine.h"

namespace orbitfall {

class RoutineRun final : public Thing {
public:
    static RoutineRun* Start(Component& host, Routine routine);
    static void Resume(Moment moment);  // those whose wait is over
    static void FreeEnded();
    static void Clear();
    static void StopAll(Component& host);
    void Stop();  // the running stretch finishes first

private:
    friend struct RoutineFrame;
    RoutineRun(Component& host, Routine routine);
    void GoOn();  // up to the next wait
    void Leave(); // the list of its host

    Ref<Component> host;
    Routine routine;
    RoutineFrame* inner;  // the one that runs or waits
    Wait wait;
    bool isRunning = false, isWaiting = false, isStopped = false;
    RoutineRun* nextOfHost = nullptr;
};

}  // namespace orbitfall
