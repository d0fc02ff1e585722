/*
 * Computes crossings, flattened ranges, random places on ellipses and the path of a bouncing ray,
 * and moves or scales a node over several frames. The functions keep no state in common; the two
 * waits carry their own elapsed time and end early if their node goes.
 */
#include "game/framework/my_physics_2d.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/time/random.h"
#include "engine/time/time.h"

namespace orbitfall {

Vec2 MyPhysics2D::GetIntersectionPointCoordinates(Vec2 A1, Vec2 A2, Vec2 B1, Vec2 B2, bool& found) {
    const float across = -Cross(A2 - A1, B2 - B1);
    found = across != 0;
    // For (0,0)-(4,0) and (1,-1)-(1,1) this is -4 / -8, half way along B: (1, 0). Check `found`,
    // because {0, 0} can also be a real crossing.
    return found ? B1 + (B2 - B1) * (Cross(A2 - A1, B1 - A1) / across) : Vec2{};
}

bool MyPhysics2D::IsInRange(Vec2 center, Vec2 target, float checkRange) {
    const Vec2 away = target - center;
    // Stretching y turns the ellipse into a circle: a target 2 above the centre counts as about
    // 6.7 away.
    return Length({away.x, away.y / ratioElip}) <= checkRange;
}

float MyPhysics2D::GetYElip(float x, Vec2 center, float radius) {
    // Radius 5 and x 3 from the centre give 4 * 0.3 = 1.2. Beyond the radius the limit gives 0
    // instead of the root of a negative number.
    return std::sqrt(std::max(0.f, radius * radius - (x - center.x) * (x - center.x))) * ratioElip;
}

// The height of the ellipse above a place on its axis, or the other way round.
static float EllipseReach(float radius, float eccentricity, float along) {
    // Radius 5, eccentricity 0.8 and 3 along the axis give the root of 0.36 * 16, which is 2.4.
    return std::sqrt(std::max(0.f, (1 - eccentricity * eccentricity) * (radius * radius - along * along)));
}

static float MirroredAtTimes(float value) { return Random::Int(0, 5) < 2 ? -value : value; }

Vec2 MyPhysics2D::GetEllipseRandomizeVector(Vec2 center, float radius, bool inside, float eccentricity, float minRadius) {
    const float x = Random::Float(-radius, radius);
    float y = EllipseReach(radius, eccentricity, x);
    // Near the ends the ellipse is lower than minRadius; min and max keep the bounds in order
    // there.
    if (inside) y = Random::Float(std::min(minRadius, y), std::max(minRadius, y));
    return center + Vec2{x, MirroredAtTimes(y)};
}

Vec2 MyPhysics2D::GetEllipseRandomizeVector(Vec2 center, float radius, float eccentricity, float minY) {
    if (std::fabs(minY) >= radius) return center + Vec2{0, radius};
    const float y = Random::Float(minY, radius);
    // Here the radius runs upwards and the reach is the width, so this ellipse stands upright,
    // unlike the one above.
    return center + Vec2{MirroredAtTimes(EllipseReach(radius, eccentricity, y)), y};
}

std::vector<Vec3> MyPhysics2D::GetReflexPoints(Vec3 positionStart, float angleStart, int maxReflexCount, float yMax) {
    std::vector<Vec3> places{{Vec2(positionStart), angleStart}};
    // The upper edge of the view is taken to be at 9.6, so a half height of 12 puts the lower edge
    // at -14.4.
    const float yMin = 9.6f - 2 * (Camera::Main() ? Camera::Main()->halfHeight : 9.6f);
    Vec2 from = positionStart, way = GetMultipleVector2(angleStart, 1);
    for (int i = 0; i < maxReflexCount; ++i) {
        const float wall = way.x > 0 ? 5.4f : -5.4f, edge = way.y < 0 ? yMin : yMax;
        const float y = from.y + way.y * ((wall - from.x) / way.x);
        // A vertical way divides by 0 above; the test of way.x discards that result.
        const bool isWall = way.x != 0 && y >= yMin && y <= yMax;
        if (!isWall && way.y == 0) break;
        // From (0,0) at 45 degrees with yMax 9.6 the ray meets the wall at (5.4, 5.4). The next
        // wall would be met at y 16.2, so it turns at the upper edge instead, at (1.2, 9.6).
        from = isWall ? Vec2{wall, y} : Vec2{from.x + way.x * ((edge - from.y) / way.y), edge};
        (isWall ? way.x : way.y) *= -1;
        places.emplace_back(from, positionStart.z);
    }
    return places;
}

Wait MyPhysics2D::IEMoveTo(Node& objMove, Vec3 target, float duration, Ease easeType) {
    return Wait([moved = Live<Node>(objMove), target, duration, easeType, elapsed = 0.f]() mutable {
        if (!moved) return true;
        const auto isThere = [&] {
            const Vec3 way = target - moved->Position();
            // Compares squares, so it is there within 0.1; the node is not put exactly on the
            // target.
            return way.x * way.x + way.y * way.y + way.z * way.z < 0.01f;
        };
        if (isThere()) return true;
        elapsed += Time::Delta();
        // Mixes from where the node is now, not from its start. Linear, with frames of a tenth of
        // the duration, the way left is 0.9, 0.72, 0.504.
        moved->SetPosition(Mix(moved->Position(), target, duration > 0 ? Eased(easeType, elapsed / duration) : 1));
        return isThere();
    });
}

Wait MyPhysics2D::IEScaleTo(Node& objScale, float startScale, float endScale, float duration, Ease easeType) {
    // Applied at once, before the wait first runs.
    objScale.SetLocalScale(startScale);
    return Wait([scaled = Live<Node>(objScale), scale = startScale, endScale, duration, easeType, elapsed = 0.f]() mutable {
        if (!scaled || scale == endScale) return true;
        elapsed += Time::Delta();
        scale = Mix(scale, endScale, duration > 0 ? Eased(easeType, elapsed / duration) : 1);
        // Works from its own `scale`, so changes made to the node's scale by others are
        // overwritten each frame.
        scaled->SetLocalScale(scale);
        return scale == endScale;
    });
}

}  // namespace orbitfall
