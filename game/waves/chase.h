#pragma once

#include "game/data/waves/chase_rows.h"
#include "game/waves/spawner.h"

namespace orbitfall {

// Releases one row of a field to steer through, all of it at once.
class Chase_Spawner : public Spawner {
public:
    void SetRow(const Chase& newChase, const ChaseRow& newRow);
    void OnSpawn() override;

private:
    void Send(Enemy_Sub& enemy, const ChasePiece& piece) const;
    void Warn(const ChasePiece& piece);
    Vec2 Velocity() const;
    bool IsCrossing() const { return row.height != 0 && row.velocity.x != 0; }

    Chase chase{};
    ChaseRow row{};
    std::vector<ChasePiece> pieces;
};

}  // namespace orbitfall
