// No battle uses it: ways come from figures.
#pragma once

#include <optional>
#include <vector>

#include "engine/scene/component.h"

namespace orbitfall {

// The paths below its node as rows of places, by their numbers. They stay until the next one of its kind is made.
class PathManager : public Component {
public:
    using Places = std::vector<Vec2>;
    float spacing = 0.1f, resolution = 1;

    static std::optional<Places> GetPathPoints(int idPath, float offset = 0);  // so far to the left of the path
    static Places GetPathOffset(const Places& points, bool isClosed, float pathWidth);
    static Vec2 GetOffsetPosition(Vec2 pointA, Vec2 pointB, float width);

    void Created() override;
};

}  // namespace orbitfall
