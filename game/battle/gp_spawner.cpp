#include "game/battle/gp_spawner.h"

#include <cstdio>

#include "engine/scene/templates.h"
#include "engine/time/random.h"
#include "game/battle/field/gp_datas.h"
#include "game/battle/field/gp_states.h"
#include "game/battle/items/items.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/data/game_mode.h"
#include "game/data/gp_setup.h"
#include "game/data/stages/stage_datas.h"
#include "game/enemies/gear/emp.h"
#include "game/framework/pooling_manager.h"
#include "game/waves/map_controller.h"
#include "game/waves/mission_objects.h"

namespace orbitfall {

void GP_Spawner::Created() { Listen<EventID::PVPRandomMap>(*this, &GP_Spawner::OnRandomMap); }

static std::string MapPath(std::string_view folder, int number) {
    char digits[12];
    std::snprintf(digits, sizeof digits, "%04d", number);
    return "Datas/Maps/" + std::string(folder) + "/Map-" + digits;
}

void GP_Spawner::LoadPlayer() {
    const int stage = GP_Setup::stageIndex();
    switch (GameMode::playMode) {
        case PlayMode::Normal: return PlaceMap(MapPath(Stage_Datas::IsBranch ? "Terrains_Branch" : "Terrains", stage));
        case PlayMode::FightBoss: return PlaceMap(MapPath("Map_FightBosses", GameMode::indexBoss));
        case PlayMode::TryPlayer: return PlaceMap(MapPath("Map_TryPlayer", Random::Int(0, 10)));
        case PlayMode::PVP: return;  // its lobby chooses one
        default: return PlaceMap(MapPath("Map_Challange", Random::Int(0, 10)));
    }
}

void GP_Spawner::OnRandomMap() { PlaceMap(MapPath("Map_Challange", Random::Int(0, 14))); }

void GP_Spawner::PlaceMap(const std::string& path) {
    if (parentMaps->ChildCount()) return;
    Node* map = Templates::MakeHidden(path, *parentMaps);
    if (!map) return;
    mapController = map->GetBelow<MapController>();
    mapController->multipleSpeed = 0;
    map->Show();
}

void GP_Spawner::SpawnEnemies() {
    if (!mapController) return;
    mapController->multipleSpeed = 1;
    mapController->isMoveEnemyLayer = true;
    SpawnHazards();
}

void GP_Spawner::SpawnHazards() {
    const int stage = GP_Setup::stageIndex(), mode = GP_Setup::stageMode(), level = Stage_Datas::LevelCurrent;
    if (GP_Setup::hasEMP()) EMP::Send();
    if (GameMode::playMode == PlayMode::Challange) {
        if (GameMode::indexChallange == GameMode::Escort) SendEscort(4.5f);
        if (GameMode::IsActiveChallangeMissions(GameMode::LaserStrikes)) StartLasers(12);
    } else if (GameMode::playMode == PlayMode::Survival) {
        mapController->onSpawnLasers = {*this, &GP_Spawner::StartLasers, 12.f};
        mapController->onSpawnEMP = {*this, &EMP::Send};
    } else if (GameMode::playMode == PlayMode::Normal && Stage_Datas::IsBranch) {
        constexpr float speeds[] = {1, 1.1f, 1.25f};
        if (stage % 2 == 0) mapController->multipleSpeed = speeds[std::clamp(mode, 0, 2)];
        else if (stage % 6 == 3) SendEscort(5);
    } else if (GameMode::playMode == PlayMode::Normal) {
        if (level == 2 || (level == 1 && mode == 1)) {
            StartLasers(9);
            Listen<EventID::WaveBossStartEvent>(*this, &GP_Spawner::StopLasers);
        }
    }
}

void GP_Spawner::SendEscort(float depth) {
    Node* ship = PoolingManager::GetObject(MissionObject::EscortShip, {0, -15, depth});
    if (!ship) return;
    ship->Show();
    GP_Datas::Instance()->ship = ship;
}

void GP_Spawner::StartLasers(float pause) {
    laserSpawner.Stop();
    laserSpawner = Start(ChallangeAutoSpawnLasers(pause));
}

Routine GP_Spawner::ChallangeAutoSpawnLasers(float pause) {
    co_await Seconds(6);
    while (GP_States::gameState != GameState::Endgame) {
        float x = float(Random::Int(-4, 5));
        if (const Ref<Node> ship = GP_Datas::Instance()->ship) {
            const float at = ship->Position().x;
            x = at < 0 ? Random::Float(at + 3.5f, 5) : Random::Float(-5, at - 3.5f);
        }
        if (Node* laser = PoolingManager::GetObject(Hazard::Laser, {x, 10, GameLayer::layerBullet})) laser->Show();
        co_await Seconds(pause);
    }
}

}  // namespace orbitfall
