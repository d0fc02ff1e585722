#pragma once

#include <span>
#include <vector>

#include "engine/motion/flight_path.h"
#include "engine/scene/signal.h"
#include "game/data/game_mode.h"

namespace orbitfall {

// Flies an enemy along a path, from point to point, or straight on. Angles of motion count from the right, counter-clockwise; the
// body looks down at 0.
class Enemy_Movement : public Component {
public:
    enum class TypeMove { PathFollower, PointToPoint, Linearly };
    enum class TypeMoveEnded { Destroy, Event };

    // --- how it is made
    FlightPath::End endOfPathInstruction = FlightPath::End::Stop;
    TypeMoveEnded typeMoveEnded = TypeMoveEnded::Destroy;
    Signal<> moveEndedEvent;
    bool facingMove = true;        // turns along the path
    bool isTurret = false;         // gone when it sinks below the field, however it moves
    bool fixedAngle = false;
    Ref<Node> parentRotate;        // the body
    std::vector<float> listSpeeds = {5};  // for each leg of a route; the last one serves paths
    Box border{{-10, -18}, {10, 15}};
    float pace = 1;                // of its speed, for this life
    static constexpr float zFixed = GameLayer::layerEnemy;

    // --- places it and shows it
    void SetPathFollower(const FlightPath& path);
    void SetWaypoints(std::span<const Vec2> waypoints);  // at least two
    // The same with a speed for each leg. Until it reaches its place it neither shoots nor can be hurt.
    void GatherAt(std::span<const Vec2> way, std::span<const float> speeds, size_t place);
    bool IsArriving() const { return moving && typeMove == TypeMove::PointToPoint && pointIndex < placeIndex; }
    void SetMoveLinearly(Vec3 position, float angle, float stopDistance, float speed);  // speed 0: the first of the list
    void SetPosition(Vec3 position);
    void SetPositionAndAngle(Vec3 position, float angle);

    void SetAngle(float angle);
    void StartMove() { moving = true; }
    void StopMove() { moving = false; }
    void RocketResumeMove();       // on, the way the body looks
    void FlyOff(float angle, float speed);  // straight on, until it is out of the field
    void LeaveWay();               // as if it had been released without one
    void SetEventMoveEnded(const Call<>& onDestroyWhenMoveEnded) { onDestroy = onDestroyWhenMoveEnded; }
    void OnPathEnded();            // stops and says so
    void MoveToPoint(Vec2 end, float speed, const Call<>& callback = {});  // beside the ways above
    bool IsMoving() const { return moving; }
    bool HasWay() const { return typeMove != TypeMove::PathFollower || !path.IsEmpty(); }
    bool IsFixedToWay() const { return moving && HasWay() && typeMove != TypeMove::Linearly; }  // its place is set in each frame

    Call<> onRocketStopped;        // the straight way in is over

    void Shown() override;
    void Frame() override;
    void Step() override;

private:
    void Stand(Vec3 position);
    void End();
    void FollowPath();
    void FollowPoints();
    void FlyStraight();
    void TurnBody(float angle);
    Routine MovingToPoint(Vec2 end, float speed, Call<> callback);

    Call<> onDestroy;
    TypeMove typeMove = TypeMove::PathFollower;
    FlightPath path;
    std::vector<Vec2> waypoints;
    std::vector<float> legSpeeds;
    size_t pointIndex = 0;         // where the leg began
    size_t placeIndex = 0;
    Vec3 crtPos{};
    float speed = 0, dstTravelled = 0, dstRocket = 3;
    Vec2 velocityVector{};
    bool moving = false, movein = false;
    float lastHeight = 0;
    Running moveRoutine;
};

}  // namespace orbitfall
