#pragma once

#include <vector>

#include "engine/motion/easing.h"
#include "engine/scene/node.h"
#include "engine/time/routine.h"

namespace orbitfall {

// Angles, crossings and scattered places on the field, which ends at x -5.4 and 5.4.
class MyPhysics2D {
public:
    static constexpr float ratioElip = 0.3f;  // of the ellipse of `IsInRange`, its height by its width

    static Vec2 GetMultipleVector2(float degrees, float dist) {
        return {std::cos(Radians(degrees)) * dist, std::sin(Radians(degrees)) * dist};
    }
    static Vec3 GetMultipleVector3(float degrees, float dist) { return {GetMultipleVector2(degrees, dist), 0}; }
    // Of the endless lines through A1 and A2, and through B1 and B2; {0, 0} if they run side by side.
    static Vec2 GetIntersectionPointCoordinates(Vec2 A1, Vec2 A2, Vec2 B1, Vec2 B2, bool& found);
    static bool IsInRange(Vec2 center, Vec2 target, float checkRange);
    static float GetYElip(float x, Vec2 center, float radius);  // half the height of that ellipse there

    // Somewhere on an ellipse or inside it, more often in its upper half; its height is the radius times sqrt(1 - eccentricity²).
    static Vec2 GetEllipseRandomizeVector(Vec2 center, float radius, bool inside, float eccentricity, float minRadius);
    // On an ellipse, at least `minY` above its centre.
    static Vec2 GetEllipseRandomizeVector(Vec2 center, float radius, float eccentricity, float minY);

    // The way of a ray that is thrown back by the sides, the lower edge and `yMax`. The first place has the angle as its depth.
    static std::vector<Vec3> GetReflexPoints(Vec3 positionStart, float angleStart, int maxReflexCount, float yMax);

    // Each frame covers the eased share of the way that is left: faster than the duration says.
    static Wait IEMoveTo(Node& objMove, Vec3 target, float duration, Ease easeType = Ease::Linear);
    static Wait IEScaleTo(Node& objScale, float startScale, float endScale, float duration, Ease easeType = Ease::Linear);
};

}  // namespace orbitfall
