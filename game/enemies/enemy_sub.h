#pragma once

#include "game/enemies/enemy_controller.h"
#include "game/enemies/i_bring_item.h"

namespace orbitfall {

// How the rest of the battle reaches an enemy. The functions that place it show it, too.
class Enemy_Sub : public Sub_Character, public IBurn, public IStun, public IBringItem, public ICanAttack {
public:
    float GetStartHealth() const override { return Controller().dataScript->StartHpPoint; }
    float GetCurrentHealth() const override { return Controller().dataScript->CurrentHealthPoint; }
    void GainHealth(float amount) override { Controller().GainHealth(amount); }
    void GainHealth(float, float, float) override {}
    bool IsAlive() const override { return Controller().IsAlive(); }
    void SetDieCallback(const Call<Ref<Node>>& dieCallback) override { Controller().SetDieCallback(dieCallback); }
    void TakeDamage(const Damager& damager, bool ignoreInvincible) override { Controller().TakeDamage(damager, ignoreInvincible); }
    void Destroyed() override { Controller().Destroyed(); }
    void Burn(const Damager& damager, float burnDamage, float duration) override { Controller().Burn(damager, burnDamage, duration); }
    void Stun(float duration) override { Controller().Stun(duration); }
    bool IsBringItems() const override { return Controller().dataScript->IsBringItems; }
    void SetIsBringItems(bool on) override { Controller().dataScript->IsBringItems = on; }
    bool IsCanAttack() const override { return Controller().dataScript->IsCanAttack; }
    void SetIsCanAttack(bool on) override { Controller().dataScript->IsCanAttack = on; }

    void SetPathFollower(const FlightPath& path) { Movement().SetPathFollower(path); }
    void SetWaypoints(std::span<const Vec2> waypoints) { Movement().SetWaypoints(waypoints); }
    void GatherAt(std::span<const Vec2> way, std::span<const float> speeds, size_t place) { Movement().GatherAt(way, speeds, place); }
    void SetPosition(Vec3 position) { Movement().SetPosition(position); }
    void SetAngle(float angle) { Movement().SetAngle(angle); }
    void SetPositionAndAngle(Vec3 position, float angle) { Movement().SetPositionAndAngle(position, angle); }
    void SetMoveLinearly(Vec3 position, float angle) { Movement().SetMoveLinearly(position, angle, 3, 0); }

private:
    Enemy_Controller& Controller() const;
    Enemy_Movement& Movement() const { return *Controller().movementScript; }
    mutable Ref<Enemy_Controller> controller;
};

}  // namespace orbitfall
