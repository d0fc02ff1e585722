#include "game/waves/chase.h"

#include <algorithm>

#include "game/data/enemies/enemy_ids.h"
#include "game/enemies/barriers/barriers.h"
#include "game/enemies/enemy_sub.h"
#include "game/framework/base/events.h"
#include "game/framework/pooling_manager.h"
#include "game/waves/call_point.h"

namespace orbitfall {

constexpr float chaseTop = 10.8f, chaseBottom = -17, chaseSide = 6;

void Chase_Spawner::SetRow(const Chase& newChase, const ChaseRow& newRow) {
    constexpr float quick = 5;  // whatever is quicker shows where it will come
    chase = newChase;
    row = newRow;
    pieces = chase.PiecesOf(row);
    for (const ChasePiece& piece : pieces) {
        if (piece.IsItem()) continue;
        if (-row.velocity.y > quick || (IsCrossing() && piece.id != Enemy::Boulder)) Warn(piece);
    }
}

void Chase_Spawner::Warn(const ChasePiece& piece) {
    constexpr float edge = 4.8f, upperEdge = 8.4f, corner = 4.4f;  // beyond it a sign points sideways
    const Vec2 place = IsCrossing() ? Vec2{piece.isFromRight ? edge : -edge, row.height}
        : Vec2{std::clamp(piece.x, -corner, corner), upperEdge};
    node.Get<Call_Point>()->warningPoints.push_back(node.AddChild("signs").AddChild({}, place));
}

void Chase_Spawner::OnSpawn() {
    for (const ChasePiece& piece : pieces) {
        Node* made = PoolingManager::GetObject(piece.id, {piece.x, chaseTop, GameLayer::layerItem});
        if (!made) continue;
        if (piece.IsItem()) {
            made->Show();
            continue;
        }
        Post<EventID::OnSpawnEnemy>(*made);  // awaited, but not among those that the wave counts
        Send(*made->Get<Enemy_Sub>(), piece);
    }
    End();
}

Vec2 Chase_Spawner::Velocity() const { return Vec2{chase.isMirrored ? -row.velocity.x : row.velocity.x, row.velocity.y} * chase.haste; }

void Chase_Spawner::Send(Enemy_Sub& enemy, const ChasePiece& piece) const {
    if (Barrier* barrier = enemy.node.Get<Barrier>()) barrier->Fit(piece.columns, piece.isFromRight);
    const Vec2 velocity = Velocity();
    if (piece.id == Enemy::Boulder || velocity == Vec2{}) return enemy.SetPosition({piece.x, row.height, GameLayer::layerEnemy});
    const float outside = chaseSide + 0.5f * float(piece.columns), side = piece.isFromRight ? outside : -outside;
    const Vec2 start = IsCrossing() ? Vec2{side, row.height} : Vec2{piece.x, chaseTop};
    const Vec2 end = IsCrossing() ? Vec2{-side, row.height} : start + velocity * ((chaseBottom - chaseTop) / velocity.y);
    enemy.node.Get<Enemy_Movement>()->listSpeeds = {Length(velocity)};
    const std::vector<Vec2> way = {start, end};
    enemy.SetWaypoints(way);
}

}  // namespace orbitfall
