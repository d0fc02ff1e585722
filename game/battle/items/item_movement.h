#pragma once

#include "game/battle/field/collectable.h"
#include "game/battle/field/damage.h"

namespace orbitfall {

// An item bursts out of what was destroyed, drifts down, and flies to the ship that comes near.
class Item_Movement : public Component {
public:
    static constexpr Vec2 reachOfVictory{6.8f, 10.8f};  // from the field's middle; what lies there flies to the ship once it has won
    bool isCoin = false;
    bool idle = false;  // neither bursts nor drifts; unless it is a coin, it never moves

    void BurstOut(Vec2 start, Vec2 end);
    void CollectTo(Ref<Node> target);  // claims it, however far away
    bool IsForceCollect() const { return forceTarget; }

    void Created() override;
    void Shown() override;
    void Frame() override;

private:
    void FollowBattleShip();
    bool IsDrawn(float distance) const;
    void SpeedUp(float distance);
    void OnVictory() { isVictory = true; }
    void OnPlayerDie() { isPlayerActive = false; }
    void OnReborn() { isPlayerActive = true; }

    static constexpr float speedDefault = 5, speedMoveDown = 2;
    Ref<Node> player;
    bool isBurst = false, isVictory = false, isPlayerActive = false, forceTarget = false;
    float speed = speedDefault;
    double timeCanEndBurst = 0;
    Vec2 target{};
};

class Sub_Item : public Sub_Object, public ICollectable {
public:
    Own<Item_Movement> movementScript;
    void BurstOut(Vec2 center, Vec2 target) { movementScript->BurstOut(center, target); }
    void CollectTo(Ref<Node> target) override { movementScript->CollectTo(target); }
    bool IsForceCollect() const override { return movementScript->IsForceCollect(); }
};

}  // namespace orbitfall
