// What boards ask for within a frame, of a player who has everything: below 0.1 ms each.
#include <benchmark/benchmark.h>

#include "engine/store/store.h"
#include "engine/time/random.h"
#include "game/data/game_datas.h"
#include "game/data/player_device_saved_datas.h"
#include "game/data/player_get_datas.h"
#include "game/data/stage_datas.h"
#include "game/data/stage_get_datas.h"
#include "game/meta/devices/device.h"

namespace orbitfall {

static void OwnEverything() {
    Store::Open("");
    Random::Seed(1);
    Device_Saved_Data::ForgetProcess();
    Stage_Datas::SetStarCheat(-1, -1, 5);
    while (Device_Saved_Data::GetAllDevices().size() < 500) Device_Saved_Data::AddDevice(gear::Device::OfRank(Random::Int(0, 5)), true);
    for (int ship = 0; ship < 24; ++ship) Player_Device_Saved_Datas::SetPlayerDevices(10001 + ship, {ship * 4, ship * 4 + 1, ship * 4 + 2, ship * 4 + 3});
}

template <auto ask>
static void Ask(benchmark::State& state) {
    OwnEverything();
    for (auto _ : state) benchmark::DoNotOptimize(ask());
}

BENCHMARK(Ask<[] { return int(GameDatas::Gems); }>)->Name("one saved value");
BENCHMARK(Ask<[] { return Stage_Datas::GetStarStageMaster(249, 2); }>)->Name("one saved value with a number in its key");
BENCHMARK(Ask<[] { return Player_Get_Datas::GetMainCannonDamage(0); }>)->Name("a ship's damage");
BENCHMARK(Ask<&GameDatas::GetStarCount>)->Name("all stars")->Unit(benchmark::kMicrosecond);
BENCHMARK(Ask<[] { return Device_Saved_Data::GetListDevices(FilterType::NotUse); }>)->Name("a list of 500 devices")->Unit(benchmark::kMicrosecond);
BENCHMARK(Ask<[] { return Stage_Get_Datas::GetCountEnemies(120); }>)->Name("whom a stage's missions count")->Unit(benchmark::kMicrosecond);

}  // namespace orbitfall
