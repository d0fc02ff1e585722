/*
 * Casts a beam from its node at each physics step, reports what it touches through impactCallback
 * and draws it. The cast settles the reach before Late draws. A straight beam keeps that reach in
 * beamLength, which also bounds its next cast, while a reflected one lays out its whole path anew
 * and hands it to the line at once.
 */
#include "game/weapons/beam.h"

#include <algorithm>
#include <cmath>

#include "engine/contact/contacts.h"
#include "engine/time/time.h"
#include "game/battle/field/damage.h"
#include "game/framework/base/layers.h"
#include "game/ui/screen/camera_scaler.h"
#include "game/ui/screen/object_scaler.h"

namespace orbitfall {

static bool CanBeamHurt(const LineHit& hit) {
    Obj_Collider* target = Obj_Collider::Of(hit.shape->node);
    return target && target->GetIDamageable();
}

void Beam::Shown() { beamLength = MaxBeamLength; }

void Beam::Step() {
    if (beamType == BeamType::Reflex) CastReflex();
    else CastSingle();
}

void Beam::CastSingle() {
    const Vec2 from = node.Position(), way = node.Up();
    LineHit struck;
    // The probe goes only 0.01 past the last reach. After a stop at 7 it covers 7.01, so when that
    // target leaves, the length returns to the maximum and things farther off are found a step
    // later.
    if (isAttacking && impactCallback)
        for (const LineHit& hit : Contacts::OnLine(from, from + way * (beamLength + 0.01f), layerMask)) {
            if (hit.shape->node.tag == ShieldTag || !CanBeamHurt(hit)) continue;
            struck = hit;
            // The first hit that passes is taken as the nearest, so this relies on OnLine giving
            // hits in order of distance.
            break;
        }
    beamLength = struck.shape && !Through ? struck.distance : MaxBeamLength;
    if (rayImpact) {
        rayImpact->Show(beamLength < MaxBeamLength);
        rayImpact->SetPosition(from + way * beamLength);
    }
    if (struck.shape) impactCallback(struck.shape->node);
}

void Beam::CastReflex() {
    const std::vector<Vec2> path = ReflexPath();
    lineRenderer->points = path;
    if (rayImpact) rayImpact->SetPosition(path.back());
    if (!isAttacking) return;
    // Legs are cast one by one, so a target that two legs cross is reported twice in one step.
    for (size_t leg = 1; leg < path.size(); ++leg)
        for (const LineHit& hit : Contacts::OnLine(path[leg - 1], path[leg], layerMask))
            if (CanBeamHurt(hit)) impactCallback(hit.shape->node);
}

// From wall to wall, until its legs are used up or it leaves, 2 units past the upper or lower edge.
std::vector<Vec2> Beam::ReflexPath() const {
    const float top = 9.6f, bottom = top - 2 * std::min(CameraScaler::Size(), ObjectScaler::clampCamSize);
    std::vector<Vec2> path{node.Position()};
    Vec2 way = node.Up();
    for (int leg = 0; leg < maxReflexCount; ++leg) {
        const Vec2 from = path.back();
        // A way nearly parallel to a side gets 1e9, which avoids a division by zero and lets the
        // other side win.
        const auto reach = [](float distance, float speed) { return std::fabs(speed) < 1e-5f ? 1e9f : std::max(distance / speed, 0.f); };
        const float toWall = reach((way.x > 0 ? 5.4f : -5.4f) - from.x, way.x), toEdge = reach((way.y > 0 ? top : bottom) - from.y, way.y);
        const bool leaves = toEdge < toWall;
        // From (0, 0) along (0.6, 0.8) the wall is 9 away and the top 12, so the leg ends at (5.4,
        // 7.2). Next the top is 3 away and the wall 18, so the last leg runs 5, to (2.4, 11.2).
        path.push_back(from + way * (leaves ? toEdge + 2 : toWall));
        if (leaves) break;
        way.x = -way.x;
    }
    return path;
}

void Beam::Late() {
    if (beamType == BeamType::Single) {
        const Vec2 from = node.Position();
        lineRenderer->points = {from, from + node.Up() * beamLength};
    }
    lineRenderer->shift = float(std::fmod(Time::Now() * 14, 100));
    lineRenderer->widthFactor = beamSize * (1 + 0.08f * std::sin(float(Time::Now()) * 50));
}

}  // namespace orbitfall
