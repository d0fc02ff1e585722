#include "game/framework/popup_order.h"

#include <algorithm>
#include <vector>

#include "game/framework/base/board_id.h"

namespace orbitfall {

static std::vector<Ref<PopupOrder>> openPopups;

static float DepthOf(const Ref<PopupOrder>& popup) { return popup->node.Position().z; }

void PopupOrder::Shown() {
    constexpr float overBoard = -5, overEachOther = -2.5f;
    const IBoard *itself = node.Get<IBoard>(), *board = node.Parent()->GetAbove<IBoard>();
    if (itself && itself->id != BoardID::None) return;  // the board manager has placed it
    const float ground = node.Parent()->Position().z;
    float depth = ground + (ownDepth ? ownDepth : overBoard);
    for (const Ref<PopupOrder>& other : openPopups)
        if (other->node.Parent()->GetAbove<IBoard>() == board) depth = std::min(depth, DepthOf(other) + overEachOther);
    node.SetDepth(depth - ground);
    openPopups.push_back(*this);
}

void PopupOrder::Hidden() {
    std::erase_if(openPopups, [this](const Ref<PopupOrder>& popup) { return !popup || popup == this; });
}

IPopup* PopupOrder::InFrontOf(const Node* board) {
    const auto front = std::ranges::min_element(openPopups, {}, DepthOf);
    const bool isInFront = front != openPopups.end() && (!board || DepthOf(*front) < board->Position().z);
    return isInFront ? (*front)->node.Get<IPopup>() : nullptr;
}

void PopupOrder::DismissInFrontOf(float depth) {
    const std::vector<Ref<PopupOrder>> popups = openPopups;
    for (auto popup = popups.rbegin(); popup != popups.rend(); ++popup)
        if (*popup && (*popup)->node.IsActive() && DepthOf(*popup) < depth) (*popup)->node.Get<IPopup>()->Dismiss();
}

}  // namespace orbitfall
