/*
 * Steers droids around the field until their time is up, then sends them off the top and back to
 * the pool. The physics step only watches the clock and picks the exit, while the subclasses'
 * Frame does the moving and must check isTimeOut first. Until then a droid hovers by an enemy it
 * keeps as long as that one is worth a visit, or else by a random spot.
 */
#include "game/weapons/droids/droid_movement.h"

#include <algorithm>
#include <cmath>

#include "engine/contact/contacts.h"
#include "engine/scene/scenes.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/collectable.h"
#include "game/battle/field/gp_datas.h"
#include "game/bullets/aim.h"
#include "game/data/ships/droid_data_balance.h"
#include "game/framework/base/events.h"
#include "game/framework/base/layers.h"

namespace orbitfall {

constexpr Vec2 field{10.8f, 19.2f};
static bool IsOnField(Vec2 at) { return std::fabs(at.x) < 5.4f && std::fabs(at.y) < 9.6f; }

void Droid_Movement::Started() {
    if (const GP_Datas* battle = GP_Datas::Instance()) player = battle->player;
}

// Clearing timeToMove makes the first Wander choose a spot at once instead of using one left from
// an earlier showing.
void Droid_Movement::Shown() {
    isTimeOut = false;
    timeToOut = Time::Now() + Droid_Data_Balance::GetDroidTimeOut(GetID());
    timeToMove = 0;
    enemy = {};
}

void Droid_Movement::Step() {
    if (isTimeOut || Time::Now() <= timeToOut) return;
    // Set once per showing, as otherwise the exit would be drawn anew at each step. Its height of
    // 15 lies well above the field's upper edge at 9.6.
    isTimeOut = true;
    freePosition = {Random::Float(-exitWidth, exitWidth), 15};
}

void Droid_Movement::GoTo(Vec2 place, float pace) { node.SetPosition(Toward(Vec2(node.Position()), place, pace * Time::Delta())); }

void Droid_Movement::Wander() {
    if (Time::Now() <= timeToMove) return;
    timeToMove = Time::Now() + 2;
    freePosition = {Random::Float(-4.5f, 4.5f), Random::Float(-8, 8)};
}

// Stricter than the field in height: an enemy at y = 8 is on the field but is not visited.
static bool IsWorthAVisit(const Node& enemy) {
    return enemy.IsActive() && std::fabs(enemy.Position().x) < 5.4f && std::fabs(enemy.Position().y) < 7.5f && CanBeAimedAt(enemy);
}

// Droids that are leaving don't count, so their enemy is free for others.
bool Droid_Movement::IsTaken(const Node& one) const {
    return std::ranges::any_of(Scenes::Root().AllBelow<Droid_Movement>(false), [&](const Droid_Movement* other) {
        return other != this && other->GetID() == GetID() && !other->isTimeOut && other->enemy == &one;
    });
}

// Two of a kind share an enemy only when there is no other.
void Droid_Movement::FindEnemy() {
    enemy = {};
    for (Shape& shape : Contacts::InBox({0, 0}, field, 0, MaskOf(EnemyLayer))) {
        if (!IsWorthAVisit(shape.node)) continue;
        const bool isShared = IsTaken(shape.node);
        // The first worthy enemy is kept as a fallback, and only an unshared one replaces it. A
        // shared one gets a sideways shift towards the middle: at x = 2 the droid hovers at 0.4,
        // clear of the other droid.
        if (!enemy || !isShared) enemy = shape.node, aside = !isShared ? 0 : enemy->Position().x > 0 ? -1.6f : 1.6f;
        if (!isShared) return;
    }
}

Vec2 Droid_Movement::HoverPoint(Vec2 besideEnemy, float radius, float turnsBelow) {
    if (!enemy || !IsWorthAVisit(*enemy)) FindEnemy();
    if (enemy) return Vec2(enemy->Position()) + besideEnemy + Vec2{aside, 0};
    // Without an enemy the point lies exactly radius away from the free spot, shifted towards the
    // middle. For radius 2 and turnsBelow 0, a spot at (3, 4) gives about (2, 2.27).
    const Vec2 offset{freePosition.x > 0 ? -radius / 2 : radius / 2, radius * std::sqrt(3.f) / 2};
    return freePosition + Vec2{offset.x, freePosition.y > turnsBelow ? -offset.y : offset.y};
}

// --- with a tether

void Droid_Movement1::Frame() {
    const IAlive* ship = player ? player->Get<IAlive>() : nullptr;
    tether->pointB = !isTimeOut && ship && ship->IsAlive() ? player : Ref<Node>();
    if (isTimeOut) {
        // The list is emptied before the calls, so each item is handed over once. Items that are
        // gone by now are skipped.
        for (const Live<Node>& item : std::exchange(called, {}))
            if (item) item->Get<ICollectable>()->CollectTo(player);
        GoTo(freePosition, 4);
        if (std::fabs(node.Position().x) > 6 || std::fabs(node.Position().y) > 11) PoolingManager::PoolObject(&node);
        return;
    }
    // Runs before the target check, so that the check sees what has just been taken in.
    CollectItems();
    if (!target || !target->IsActive() || !IsOnField(target->Position())) {
        target = {};
        Wander();
        for (Shape& shape : Contacts::InBox({0, 0}, field, 0, MaskOf(ItemLayer)))
            if (shape.node.Get<ICollectable>()) {
                target = shape.node;
                break;
            }
    }
    GoTo(target ? Vec2(target->Position()) : HoverPoint({0, -2}, 2, 0), speed);
}

void Droid_Movement1::CollectItems() {
    for (Shape& shape : Contacts::InBox({0, 0}, field, 0, MaskOf(ItemLayer))) {
        const Ref<Node> item = shape.node;
        ICollectable* pulled = item->Get<ICollectable>();
        if (!pulled || !IsOnField(item->Position())) continue;
        const float distance = Distance(item->Position(), node.Position());
        // An item is first called and only taken on a later pass, once it counts as called and is
        // within 0.5.
        if (distance < 5 && !pulled->IsForceCollect()) {
            pulled->CollectTo(node);
            called.push_back(item);
        } else if (distance < 0.5f) {
            Post<EventID::CollectItems>(item);
            // Tested again because a listener to the event may already have removed the item.
            if (item) PoolingManager::PoolObject(item.Get());
        }
    }
}

// --- with turrets

void Droid_Movement2::Frame() {
    constexpr float lerpAngleSpeed = 15;
    if (isTimeOut) {
        GoTo(freePosition, speed);
        // Unlike the tethered droid, this one goes all the way to its exit point before it is
        // pooled.
        if (Distance(node.Position(), freePosition) < 1e-3f) PoolingManager::PoolObject(&node);
        return;
    }
    // Runs even while there is an enemy, so a fresh spot is ready when that enemy is lost.
    Wander();
    GoTo(HoverPoint({0, 1.5f}, 3, 8), speed);
    for (const Ref<Node>& turret : parentRotates) {
        const float now = turret->Angle(), aim = enemy ? AngleOf(Vec2(enemy->Position() - turret->Position())) - 90 : 0;
        // Turns by a share of what is left: at 0.02 s a frame the share is 0.3, so 90 degrees off
        // means 27 now. The clamp keeps a long frame from turning past the aim.
        turret->SetAngle(now + TurnBetween(now, aim) * std::clamp(lerpAngleSpeed * Time::Delta(), 0.f, 1.f));
    }
}

}  // namespace orbitfall
