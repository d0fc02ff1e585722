// What contacts and questions cost in a battle: 60 enemies among 1,000 and 20,000 bullets.
#include <benchmark/benchmark.h>

#include "engine/contact/contacts.h"
#include "engine/scene/scenes.h"
#include "engine/time/frames.h"
#include "engine/time/random.h"
#include "engine/time/time.h"

namespace orbitfall {

namespace {
enum MeasuredLayer { MeasuredEnemies = 4, MeasuredBullets = 5 };

// Braces evaluate from left to right, so x is drawn before y and the same seed gives the same
// field each time.
void AddMeasured(int count, MeasuredLayer layer, float radius, unsigned mask, float aside = 0) {
    while (count--) {
        Node& node = Scenes::Root().AddChild({}, {Random::Float(-5.4f, 5.4f) + aside, Random::Float(-9.6f, 9.6f)});
        node.layer = layer;
        node.Add<Shape>().SetCircle(radius).mask = mask;
    }
}

// One physics step a frame. Enemies beside the field meet nothing: what is left is the comparing of bounds.
void StepAmongBullets(benchmark::State& state) {
    Frames::Restart();
    Random::Seed(1);
    // Without hits the enemies stand at x from 14.6 to 25.4, well clear of the bullets, which end
    // at 5.4.
    AddMeasured(60, MeasuredEnemies, 0.4f, 0, state.range(1) ? 0 : 20);
    AddMeasured(int(state.range(0)), MeasuredBullets, 0.05f, 1 << MeasuredEnemies);
    // Game time then advances by one whole step in each frame, so an iteration measures one step.
    Time::SetScale(Time::StepLength / Time::FrameLength);
    for (auto _ : state) Frames::Run();
    Frames::Restart();
}

void AskCircle(benchmark::State& state) {
    Frames::Restart();
    Random::Seed(1);
    // The argument 60 asks among enemies, 1000 and 20000 among bullets; the question's mask is
    // made from the same layer.
    const MeasuredLayer layer = state.range(0) > 60 ? MeasuredBullets : MeasuredEnemies;
    AddMeasured(int(state.range(0)), layer, 0.1f, 0);
    int64_t found = 0;
    for (auto _ : state)
        for (const Shape& shape : Contacts::InCircle({Random::Float(-5, 5), Random::Float(-9, 9)}, 1, 1u << layer)) found += shape.IsOn();
    // Divided by the iterations, this is the mean number of shapes found by one question.
    state.counters["found"] = benchmark::Counter(double(found), benchmark::Counter::kAvgIterations);
    Frames::Restart();
}
}  // namespace

// The product makes four runs: range(0) is the number of bullets, range(1) says whether enemies
// stand among them.
BENCHMARK(StepAmongBullets)->ArgNames({"bullets", "hits"})->ArgsProduct({{1000, 20000}, {0, 1}})->Unit(benchmark::kMillisecond);
BENCHMARK(AskCircle)->ArgName("shapes")->Arg(60)->Arg(1000)->Arg(20000);

}  // namespace orbitfall
