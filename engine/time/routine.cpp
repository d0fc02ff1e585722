#include "engine/time/routine.h"

#include <vector>

#include "engine/scene/component.h"
#include "engine/time/routine_run.h"
#include "engine/time/time.h"

namespace orbitfall {

namespace {
std::vector<RoutineRun*> waitingRuns[3];  // by moment
std::vector<RoutineRun*> endedRuns;
}  // namespace

// --- waits

Wait NextFrame() {
    return Wait([] { return true; });
}
Wait EndOfFrame() {
    return Wait([] { return true; }, Moment::FrameEnd);
}
Wait NextStep() {
    return Wait([] { return true; }, Moment::Step);
}
Wait Seconds(float gameSeconds) {
    return Wait([due = Time::Now() + gameSeconds - Time::Tolerance] { return Time::Now() >= due; });
}
Wait RealSeconds(float seconds) {
    return Wait([due = Time::Real() + seconds - Time::Tolerance] { return Time::Real() >= due; });
}

void RoutineFrame::Await(const Wait& wait) {
    run->wait = wait;
    run->isWaiting = true;
}

void RoutineFrame::Await(RoutineFrame& called) {
    called.caller = this;
    called.run = run;
    run->inner = &called;
}

// --- runs

RoutineRun::RoutineRun(Component& host, Routine started)
    : host(host), routine(std::move(started)), inner(&routine.Frame()), wait(NextFrame()) {
    inner->run = this;
    nextOfHost = host.runs;
    host.runs = this;
}

RoutineRun* RoutineRun::Start(Component& host, Routine routine) {
    if (!host.node.IsActive()) return nullptr;
    RoutineRun* run = new RoutineRun(host, std::move(routine));
    run->GoOn();
    return run;
}

void RoutineRun::GoOn() {
    isRunning = true;
    isWaiting = false;
    while (inner && !isWaiting && !isStopped) {
        RoutineFrame& now = *inner;
        if (now.self) now.handle.resume();
        if (!now.self || now.handle.done()) {  // whoever awaits it goes on
            inner = now.caller;
            isWaiting = false;
        }
    }
    isRunning = false;
    if (inner && !isStopped) {
        waitingRuns[size_t(wait.moment)].push_back(this);
        return;
    }
    Stop();
    endedRuns.push_back(this);
}

void RoutineRun::Stop() {
    if (!isStopped) Leave();
    isStopped = true;
    Vanish();
}

void RoutineRun::Leave() {
    Component* owner = host.Get();
    if (!owner) return;
    for (RoutineRun** link = &owner->runs; *link; link = &(*link)->nextOfHost) {
        if (*link != this) continue;
        *link = nextOfHost;
        return;
    }
}

void RoutineRun::StopAll(Component& host) {
    while (host.runs) host.runs->Stop();
}

void RoutineRun::Resume(Moment moment) {
    static std::vector<RoutineRun*> asked;  // only one moment is ever being resumed
    auto& waiting = waitingRuns[size_t(moment)];
    asked.swap(waiting);
    for (RoutineRun* run : asked) {
        if (run->isStopped) endedRuns.push_back(run);
        else if (!run->inner->self || run->wait.IsOver()) run->GoOn();
        else waiting.push_back(run);
    }
    asked.clear();
}

void RoutineRun::FreeEnded() {
    while (!endedRuns.empty()) {
        std::vector<RoutineRun*> now;
        now.swap(endedRuns);
        for (RoutineRun* run : now) delete run;
    }
}

void RoutineRun::Clear() {
    for (auto& waiting : waitingRuns) {
        for (RoutineRun* run : waiting) run->Stop();
        endedRuns.insert(endedRuns.end(), waiting.begin(), waiting.end());
        waiting.clear();
    }
    FreeEnded();
}

// --- what components and their owners see

Running::Running(RoutineRun& run) : run(run) {}
bool Running::IsOn() const { return bool(run); }
void Running::Stop() {
    if (run) run->Stop();
}

Running Component::Start(Routine routine) {
    const RoutineRun* run = RoutineRun::Start(*this, std::move(routine));
    return run ? Running(const_cast<RoutineRun&>(*run)) : Running();
}
void Component::StopRoutines() { RoutineRun::StopAll(*this); }

}  // namespace orbitfall
