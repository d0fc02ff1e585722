#include "game/waves/wave.h"

#include "game/data/game_mode.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/events.h"
#include "game/framework/pooling_manager.h"
#include "game/waves/spawner.h"

namespace orbitfall {

void Wave::WatchPoints(bool lastWave) {
    const bool onlyMarksEnd = GameMode::playMode == PlayMode::Normal && Stage_Datas::IsBranch && Stage_Datas::StageBranchCurrent % 2 == 0;
    const std::vector<Spawner*> spawners = node.AllBelow<Spawner>(false);
    countPoints = onlyMarksEnd && !spawners.empty();
    for (Spawner* spawner : spawners) {
        const Call_Data* data = spawner->node.Get<Call_Data>();
        const SpawnTypes type = data ? data->spawnType : SpawnTypes::None;
        if (onlyMarksEnd) {
            if (type == SpawnTypes::EndMapPoint) spawner->SetSpawnEndedEventCallback({*this, &Wave::CountPoint});
        } else if (type == SpawnTypes::StartWavePoint) {
            spawner->SetSpawnEndedEventCallback({*this, [this, lastWave](Ref<Spawner>) { OnStartPoint(lastWave); }});
        } else if (type != SpawnTypes::EndMapPoint) {
            ++countPoints;
            spawner->SetSpawnEndedEventCallback({*this, &Wave::CountPoint});
        }
    }
}

Routine Wave::CheckSpawnEnded(bool lastWave) {
    WatchPoints(lastWave);
    co_await Until([this] { return countPoints < 1; });
    Post<EventID::WaveEndedEvent>(indexWave);
    if (lastWave) {
        Post<EventID::SpawnEndedEvent>();
        co_return;
    }
    while (endPoint && endPoint->Position().y >= -30) co_await Seconds(10);
    if (endPoint) Leave();
}

void Wave::OnStartPoint(bool lastWave) {
    if (GameMode::playMode == PlayMode::Normal && Stage_Datas::LevelCurrent >= 1 && Stage_Datas::ModeCurrent == 1 && indexWave > 7000)
        Post<EventID::WaveBossStartEvent>();
    if (GameMode::playMode == PlayMode::Arena || GameMode::playMode == PlayMode::PVP) Post<EventID::WaveStartEvent>();
    if (lastWave) Post<EventID::SpawnStartEvent>();
}

// Enemies that are still fixed to it go back to the pool, or the battle would wait for them.
void Wave::Leave() {
    for (ObjectPool* pinned : node.AllBelow<ObjectPool>())
        if (pinned->state == ObjectPool::Out) {
            Post<EventID::OnPoolEnemy>(pinned->node);
            PoolingManager::PoolObject(&pinned->node);
        }
    node.Destroy();
}

}  // namespace orbitfall
