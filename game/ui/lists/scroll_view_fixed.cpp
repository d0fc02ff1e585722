#include "game/ui/lists/scroll_view_fixed.h"

#include <algorithm>
#include <cmath>

namespace orbitfall {

void ScrollViewFixed::Active(bool on) {
    active = on;
    if (!on) LetGo();
}

int ScrollViewFixed::GetChildActive() const {
    int count = 0;
    for (int i = 0; i < moveParent->ChildCount(); ++i) count += moveParent->Child(i).IsShown();
    return count;
}

int ScrollViewFixed::GetCurrentPositionToScreenIndex() const {
    return std::min(std::abs(int(std::nearbyint(Place().x / twoObjectsDistance))), GetChildActive() - 1);
}

Box ScrollViewFixed::Limits() const {
    const float y = Place().y, end = twoObjectsDistance * float(1 - GetChildActive());
    return {{std::min(end, 0.f), y}, {0, y}};
}

bool ScrollViewFixed::IsPressed(Vec2 pointer) const {
    const Vec2 way = pointer - Vec2(node.Position());
    return std::fabs(way.x) < workField.x && std::fabs(way.y) < workField.y;
}

void ScrollViewFixed::Released(Vec2) {
    const float way = pushPos.x - Finger().x;
    const int pages = int(std::fabs(way) / twoObjectsDistance) + 1;
    int page = currentScreen;
    if (way > minDistanceToScroll) page = std::min(page + pages, GetChildActive() - 1);
    else if (way < -minDistanceToScroll) page = std::max(page - pages, 0);
    Start(GlideTo(-twoObjectsDistance * float(std::min(page, indexMaxScreens))));
}

void ScrollViewFixed::SetToScreen(int indexScreen, bool lerp) {
    StopRoutines();
    LetGo();
    indexScreen = std::min(std::max(indexScreen, 0), GetChildActive() - 1);
    const float x = -twoObjectsDistance * float(indexScreen);
    if (lerp) {
        Start(GlideTo(x));
        return;
    }
    Move({x, Place().y});
    currentScreen = indexScreen;
    onChangedScreen(indexScreen);
}

void ScrollViewFixed::LerpToScreen(int indexScreen) {
    if (indexScreen != currentScreen) SetToScreen(indexScreen, true);
}

Routine ScrollViewFixed::GlideTo(float x) {
    bool isReported = Place().x != x;  // a finger may have brought it there
    while (Place().x != x || !isReported) {
        const float left = x - Place().x;
        Move({std::fabs(left) < 1e-3f ? x : Place().x + left * 0.1f, Place().y});
        if (const int page = GetCurrentPositionToScreenIndex(); page != currentScreen || !isReported) {
            isReported = true;
            currentScreen = page;
            onChangedScreen(page);
        }
        co_await NextFrame();
    }
}

}  // namespace orbitfall
