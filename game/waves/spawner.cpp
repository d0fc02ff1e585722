#include "game/waves/spawner.h"

#include <algorithm>

#include "game/battle/field/gp_datas.h"
#include "game/data/game_mode.h"
#include "game/enemies/enemy_sub.h"
#include "game/framework/pooling_manager.h"
#include "game/waves/call_point.h"
#include "game/waves/path.h"

namespace orbitfall {

void Spawner::Created() {
    dataScript = node.Get<Call_Data>();
    if (dataScript) dataScript->BuildIds();
    if (Call_Point* point = node.Get<Call_Point>()) point->onSpawn.AddOnce(*this, &Spawner::OnSpawn);
}

Enemy_Sub* Spawner::Take(int i) {
    const std::vector<int>& ids = dataScript->listIdEnemies;
    if (ids.empty()) return nullptr;
    Node* enemy = PoolingManager::GetObject(ids[size_t(std::min(i, int(ids.size()) - 1))]);
    Enemy_Sub* sub = enemy ? enemy->Get<Enemy_Sub>() : nullptr;
    if (!sub) return nullptr;
    if (GP_Datas* datas = GP_Datas::Instance()) ++datas->spawnCount;
    Post<EventID::OnSpawnEnemy>(*enemy);
    sub->SetIsBringItems(dataScript->BringsItem(i));
    return sub;
}

const Node& Spawner::LayoutPoint(int i) const {
    const Node& points = *dataScript->parentPoints;
    return points.ChildCount() ? points.Child(std::min(i, points.ChildCount() - 1)) : points;
}

std::vector<Vec2> Spawner::RouteOf(const Node& holder) {
    std::vector<Vec2> route;
    for (int i = 0; i < holder.ChildCount(); ++i) route.push_back(holder.Child(i).Position());
    return route;
}

void AirFree_Spawner::OnSpawn() {
    for (int i = 0; i < dataScript->number && dataScript->spawnType == SpawnTypes::None; ++i) {
        Enemy_Sub* enemy = Take(i);
        if (!enemy) continue;
        enemy->SetAngle(LayoutPoint(i).Angle());
        enemy->SetPosition(LayoutPoint(i).Position());
    }
    End();
}

void Thing_Spawner::OnSpawn() {
    for (int i = 0; i < dataScript->number; ++i)
        if (Node* thing = PoolingManager::GetObject(dataScript->listIdEnemies[size_t(i)], LayoutPoint(i).Position())) thing->Show();
    End();
}

void PinMap_Spawner::Started() { node.SetPosition(Vec3(Vec2(node.Position()), GameLayer::layerEnemyLand)); }
void PinMap_Spawner::OnSpawn() { Pin(*node.Parent(), 0); }
void PinTerrain_Spawner::OnSpawn() { Pin(*parentTerrains, 90); }

void PinMap_Spawner::Pin(Node& parent, float addedAngle) {
    for (int i = 0; i < dataScript->number && dataScript->spawnType == SpawnTypes::None; ++i) {
        Enemy_Sub* enemy = Take(i);
        if (!enemy) continue;
        enemy->node.MoveUnder(parent);
        enemy->SetAngle(LayoutPoint(i).Angle() + addedAngle);
        enemy->SetPosition(Vec3(Vec2(LayoutPoint(i).Position()), GameLayer::layerEnemyLand - 1));
    }
    End();
}

void SerialSpawner::OnSpawn() { Start(SpawnEnemies()); }

Routine SerialSpawner::SpawnEnemies() {
    for (int i = 0; i < dataScript->number; ++i) {
        Release(i);
        if (Pauses()) co_await Seconds(dataScript->rate);
    }
    End();
}

void Path_Spawner::OnSpawn() {
    if (dataScript->pathScript) path = dataScript->pathScript->Frozen();
    SerialSpawner::OnSpawn();
}

void Path_Spawner::Release(int i) {
    if (dataScript->spawnType != SpawnTypes::Path || path.IsEmpty()) return;
    if (Enemy_Sub* enemy = Take(i)) enemy->SetPathFollower(path);
}

void PointToPoint_Spawner::OnSpawn() {
    route = RouteOf(*dataScript->parentPoints);
    SerialSpawner::OnSpawn();
}

void PointToPoint_Spawner::Release(int i) {
    if (dataScript->spawnType != SpawnTypes::Points || route.size() < 2) return;
    if (Enemy_Sub* enemy = Take(i)) enemy->SetWaypoints(route);
}

void Waypoints_Spawner::Release(int i) {
    const Node& routes = *dataScript->parentPoints;
    if (dataScript->spawnType != SpawnTypes::Points || i >= routes.ChildCount() || routes.Child(i).ChildCount() < 2) return;
    if (Enemy_Sub* enemy = Take(i)) enemy->SetWaypoints(RouteOf(routes.Child(i)));
}

void Rocket_Spawner::Release(int i) {
    Enemy_Sub* enemy = Take(i);
    if (!enemy) return;
    const Node& point = LayoutPoint(i);
    const Vec3 place = point.LocalPosition();  // as one in the field
    const GP_Datas* datas = GP_Datas::Instance();
    switch (typeRocket) {
        case TypeRocket::MoveInThenCheckPlayer:
            return enemy->SetMoveLinearly(place, point.LocalAngle());
        case TypeRocket::AttackAfterEffect:
            return enemy->SetPositionAndAngle({point.Position().x, 11, place.z}, -90);
        case TypeRocket::AttackAfterCheck:
            return enemy->SetPositionAndAngle({datas && datas->player ? datas->player->Position().x : 0, 11, 0}, -90);
        case TypeRocket::AttackAfterEffectHasAngle:
            return enemy->SetPositionAndAngle(place, point.LocalAngle());
    }
}

}  // namespace orbitfall
