#include "engine/time/frames.h"

#include "engine/contact/contacts.h"
#include "engine/draw/particles.h"
#include "engine/input/touches.h"
#include "engine/scene/pass.h"
#include "engine/scene/scenes.h"
#include "engine/scene/templates.h"
#include "engine/sound/sound.h"
#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "engine/time/delayed.h"
#include "engine/time/routine_run.h"
#include "engine/time/time.h"

namespace orbitfall {

double Time::now = 0, Time::stepped = 0;
float Time::delta = 0, Time::scale = 1;
long Time::frame = 0;
bool Frames::isRunning = false;

void Frames::Run() {
    isRunning = true;
    ++Time::frame;
    Time::now += double(Time::FrameLength) * Time::scale;

    Touches::BeginFrame();

    while (Time::stepped + Time::StepLength <= Time::now) RunStep();

    Time::delta = Time::FrameLength * Time::scale;
    Pass::RunStarted();
    Pass::Run(Pass::Frame);
    RoutineRun::Resume(Moment::Frame);
    DelayedCalls::Run();
    Pass::Run(Pass::Motion);
    Pass::Run(Pass::Late);
    Pass::Run(Pass::Drift);
    Sound::Advance();
    RunEnd();
    isRunning = false;
}

void Frames::RunStep() {
    Time::stepped += Time::StepLength;
    Time::delta = Time::StepLength;
    Pass::Run(Pass::Step);
    Contacts::Report();
    RoutineRun::Resume(Moment::Step);
}

void Frames::RunEnd() {
    RoutineRun::Resume(Moment::FrameEnd);
    RoutineRun::FreeEnded();
    Scenes::FreeGone();
    Scenes::ChangeIfAsked();
    Store::Commit();
}

void Frames::Restart() {
    Scenes::Clear();
    RoutineRun::Clear();
    DelayedCalls::Clear();
    Contacts::Clear();
    Touches::Clear();
    Templates::ForgetLooks();
    Particles::RestartChance();
    Clock::BeforeRestart();
    Time::now = Time::stepped = 0;
    Time::delta = 0;
    Time::scale = 1;
    Time::frame = 0;
}

}  // namespace orbitfall
