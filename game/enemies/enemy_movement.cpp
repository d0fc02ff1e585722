#include "game/enemies/enemy_movement.h"

#include <algorithm>
#include <utility>

#include "engine/time/time.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

void Enemy_Movement::SetPathFollower(const FlightPath& newPath) {
    typeMove = TypeMove::PathFollower;
    path = newPath;
    dstTravelled = 0;
    speed = listSpeeds.back();
    node.SetPosition(Vec3(path.At(0), zFixed));
    node.Show();
}

void Enemy_Movement::SetWaypoints(std::span<const Vec2> newWaypoints) {
    if (newWaypoints.size() < 2) return;
    GatherAt(newWaypoints, newWaypoints.size() > 2 ? std::span<const float>(listSpeeds) : std::span(&listSpeeds.back(), 1), 0);
}

void Enemy_Movement::GatherAt(std::span<const Vec2> way, std::span<const float> speeds, size_t place) {
    typeMove = TypeMove::PointToPoint;
    waypoints.assign(way.begin(), way.end());
    legSpeeds.assign(speeds.begin(), speeds.end());
    pointIndex = 0;
    placeIndex = place;
    speed = legSpeeds.front();
    node.SetPosition(crtPos = Vec3(waypoints[0], zFixed));
    node.Show();
}

void Enemy_Movement::SetMoveLinearly(Vec3 position, float angle, float stopDistance, float newSpeed) {
    typeMove = TypeMove::Linearly;
    dstTravelled = 0;
    dstRocket = stopDistance;
    speed = newSpeed == 0 ? listSpeeds.front() : newSpeed;
    velocityVector = Turned({1, 0}, angle);
    movein = false;
    moving = true;
    TurnBody(angle + 90);
    node.SetPosition(Vec3(Vec2(position), zFixed));
    node.Show();
}

void Enemy_Movement::SetPosition(Vec3 position) { Stand(position); }

void Enemy_Movement::SetPositionAndAngle(Vec3 position, float angle) {
    moving = movein = false;
    if (!fixedAngle) TurnBody(angle + 90);
    Stand(position);
}

// The way of an earlier life is forgotten.
void Enemy_Movement::Stand(Vec3 position) {
    typeMove = TypeMove::PathFollower;
    path = {};
    node.SetPosition(position);
    node.Show();
}

void Enemy_Movement::SetAngle(float angle) {
    if (!fixedAngle) TurnBody(angle);
}

void Enemy_Movement::TurnBody(float angle) {
    if (parentRotate) parentRotate->SetAngle(angle);
}

void Enemy_Movement::RocketResumeMove() { FlyOff((parentRotate ? *parentRotate : node).Angle() - 90, listSpeeds.back()); }

void Enemy_Movement::FlyOff(float angle, float newSpeed) {
    typeMove = TypeMove::Linearly;
    velocityVector = Turned({1, 0}, angle);
    speed = newSpeed;
    movein = moving = true;
}

void Enemy_Movement::LeaveWay() {
    typeMove = TypeMove::PathFollower;
    path = {};
}

void Enemy_Movement::OnPathEnded() {
    moving = false;
    moveEndedEvent();
}

void Enemy_Movement::End() {
    OnPathEnded();
    if (typeMoveEnded == TypeMoveEnded::Destroy) onDestroy();
}

void Enemy_Movement::Shown() {
    lastHeight = border.min.y;
    pace = 1;
}

void Enemy_Movement::Frame() {
    if (!moving) return;
    switch (typeMove) {
        case TypeMove::PathFollower: return FollowPath();
        case TypeMove::PointToPoint: return FollowPoints();
        case TypeMove::Linearly: return FlyStraight();
    }
}

void Enemy_Movement::FollowPath() {
    if (path.IsEmpty()) return;
    const float before = dstTravelled;
    dstTravelled += pace * speed * Time::Delta();
    const Vec2 place = path.At(dstTravelled, endOfPathInstruction), way = place - Vec2(node.Position());
    if (facingMove && Dot(way, way) >= 1e-10f) TurnBody(AngleOf(way) + 90);
    node.SetPosition(Vec3(place, zFixed));
    if (path.EndsBetween(before, dstTravelled, endOfPathInstruction)) End();
}

void Enemy_Movement::FollowPoints() {
    if (pointIndex + 1 >= waypoints.size()) return;
    const Vec3 next(waypoints[pointIndex + 1], zFixed);
    crtPos = Toward(crtPos, next, pace * speed * Time::Delta());
    node.SetPosition(crtPos);
    if (crtPos != next) return;
    if (++pointIndex + 1 >= waypoints.size()) return End();
    speed = legSpeeds[std::min(pointIndex, legSpeeds.size() - 1)];
}

void Enemy_Movement::FlyStraight() {
    float step = pace * speed * Time::Delta();
    if (!movein) step = std::min(step, dstRocket - dstTravelled);
    node.SetPosition(Vec3(Vec2(node.Position()) + velocityVector * step, zFixed));
    if (movein) return;
    dstTravelled += step;
    if (dstTravelled < dstRocket) return;
    movein = true;
    onRocketStopped();
    moving = false;
}

void Enemy_Movement::Step() {
    if (!moving) return;
    const Vec2 at = node.Position();
    const bool sinks = at.y < std::exchange(lastHeight, at.y);  // and does not come back from below the screen
    const float lowest = sinks ? std::max(border.min.y, BattleView().min.y - 2) : border.min.y;
    if ((isTurret && at.y < lowest) || (movein && typeMove == TypeMove::Linearly && !border.Holds(at))) End();
}

void Enemy_Movement::MoveToPoint(Vec2 end, float newSpeed, const Call<>& callback) {
    moveRoutine.Stop();
    moveRoutine = Start(MovingToPoint(end, newSpeed, callback));
}

Routine Enemy_Movement::MovingToPoint(Vec2 end, float newSpeed, Call<> callback) {
    constexpr float depth = 5;
    while (Distance(node.Position(), end) > 0.01f) {
        node.SetPosition(Toward(Vec3(Vec2(node.Position()), depth), Vec3(end, depth), newSpeed * Time::Delta()));
        co_await NextFrame();
    }
    callback();
}

}  // namespace orbitfall
