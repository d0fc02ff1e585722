#include "game/waves/path_manager.h"

#include <map>

#include "game/waves/path.h"

namespace orbitfall {

struct KnownPath {
    PathManager::Places points;
    bool isClosed;
};
static std::map<int, KnownPath> knownPaths;

// Of several paths with one number the last one counts.
void PathManager::Created() {
    knownPaths.clear();
    for (PathCreator* creator : node.AllBelow<PathCreator>(false))
        knownPaths[creator->idPath] = {creator->path.CalculatePoints(spacing, resolution), creator->path.isClosed};
}

std::optional<PathManager::Places> PathManager::GetPathPoints(int idPath, float offset) {
    const auto found = knownPaths.find(idPath);
    if (found == knownPaths.end()) return {};
    return offset ? GetPathOffset(found->second.points, found->second.isClosed, offset) : found->second.points;
}

Vec2 PathManager::GetOffsetPosition(Vec2 pointA, Vec2 pointB, float width) {
    const Vec2 way = Normalized(pointB - pointA);
    return pointA + Vec2{-way.y, way.x} * width;
}

PathManager::Places PathManager::GetPathOffset(const Places& points, bool isClosed, float pathWidth) {
    Places moved;
    for (size_t i = 0, n = points.size(); i < n; ++i) {
        Vec2 way{};
        if (i + 1 < n || isClosed) way += points[(i + 1) % n] - points[i];
        if (i > 0 || isClosed) way += points[i] - points[(i + n - 1) % n];
        moved.push_back(GetOffsetPosition(points[i], points[i] + way, pathWidth));
    }
    return moved;
}

}  // namespace orbitfall
