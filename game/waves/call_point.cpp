#include "game/waves/call_point.h"

#include <algorithm>
#include <cmath>

#include "game/battle/field/gp_states.h"
#include "game/enemies/gear/gear.h"
#include "game/framework/audio_manager.h"
#include "game/framework/pooling_manager.h"
#include "game/waves/map_controller.h"

namespace orbitfall {

void Call_Data::BuildIds() {
    number = std::max(number, int(listPrefabEnemies.size()));
    listIdEnemies = listPrefabEnemies;
    if (!listPrefabEnemies.empty()) listIdEnemies.resize(size_t(number), listPrefabEnemies.back());
}

void Call_Point::Shown() {
    if (!dataScript) return;
    spawned = false;
    dataScript->BuildIds();
}

void Call_Point::Step() {
    if (spawned || !dataScript || GP_States::gameState == GameState::Endgame) return;
    if (!MapController::instance || !MapController::instance->isMoveEnemyLayer) return;
    const float y = node.Position().y;
    if (!warning && y <= dataScript->ySpawn + 3) Warn();
    if (y > dataScript->ySpawn) return;
    spawned = true;
    onSpawn();
}

void Call_Point::Warn() {
    constexpr float side = 4.5f;
    warning = true;
    if (!warningPoints.empty()) AudioManager::PlayOneShot(AllClipName::Sfx_Alarm1, 0.6f);
    for (const Ref<Node>& point : warningPoints) {
        Node* marker = PoolingManager::GetObject(WarningSign::Wave, point->LocalPosition() + point->Parent()->LocalPosition());
        if (!marker) continue;
        const Vec2 at = marker->Position();
        const bool isAtSide = std::fabs(at.x) >= side;
        marker->SetLocalScale(Vec2{isAtSide && at.x > 0 ? -1 : 1, 1});  // it faces inwards
        if (!isAtSide) marker->SetAngle(at.y > 0 ? -90 : 90);
        marker->Show();
    }
}

}  // namespace orbitfall
