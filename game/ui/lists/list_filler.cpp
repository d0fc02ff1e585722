#include "game/ui/lists/list_filler.h"

#include <algorithm>

#include "engine/motion/easing.h"
#include "engine/time/time.h"
#include "game/ui/make.h"

namespace orbitfall {

void ListCell::OnPressed() { node.GetAbove<ListFiller>()->onPressed(index); }

void ListFiller::SetCount(int newCount) {
    count = newCount;
    const bool isVertical = list->type == TypeScroll::vertical;
    starts = {0};
    for (int row = 0; row * columns < count; ++row)
        starts.push_back(starts.back() + (lengthOf ? lengthOf(row) : isVertical ? cellSize.y : cellSize.x));
    const Vec2 start = node.LocalPosition();
    list->SetContent(starts.back() + (isVertical ? -start.y : start.x));
    for (const Ref<ListCell>& cell : cells) cell->index = -1;
    if (node.IsActive()) Late();
}

// Rows go downwards or to the right.
Vec2 ListFiller::PlaceOf(int index) const {
    const int row = index / columns;
    const float along = (starts[size_t(row)] + starts[size_t(row) + 1]) / 2, across = float(index % columns) - float(columns - 1) / 2;
    return list->type == TypeScroll::vertical ? Vec2{across * cellSize.x, -along} : Vec2{along, -across * cellSize.y};
}

int ListFiller::RowAt(float way) const {
    return std::clamp(int(std::ranges::upper_bound(starts, way) - starts.begin()) - 1, 0, int(starts.size()) - 1);
}

Node* ListFiller::CellOf(int index) const {
    for (const Ref<ListCell>& cell : cells)
        if (cell->index == index) return &cell->node.Child(0);
    return nullptr;
}

void ListFiller::Late() {
    const Box seen = list->boxBound->Bounds();
    const Vec2 from = node.ToLocal({seen.min.x, seen.max.y}), to = node.ToLocal({seen.max.x, seen.min.y});
    const bool isVertical = list->type == TypeScroll::vertical;
    const int first = RowAt(isVertical ? -from.y : from.x) * columns;
    const int end = std::min((RowAt(isVertical ? -to.y : to.x) + 1) * columns, count);
    for (int index = first; index < end; ++index) {
        if (CellOf(index)) continue;
        ListCell& cell = FreeCell(first, end);
        cell.index = index;
        cell.node.SetLocalPosition(PlaceOf(index));
        cell.node.Show();
        fill(cell.node.Child(0), index);
    }
    for (const Ref<ListCell>& cell : cells)
        if (cell->index < first || cell->index >= end) cell->index = -1, cell->node.Hide();
    if (openedAt >= 0) Rise(first);
}

void ListFiller::Shown() { openedAt = Time::Real(); }

void ListFiller::Rise(int first) {
    constexpr float apart = 0.04f, seconds = 0.2f;
    constexpr int mostRows = 8;
    const float now = float(Time::Real() - openedAt);
    for (const Ref<ListCell>& cell : cells) {
        if (cell->index < 0) continue;
        const int row = std::min((cell->index - first) / columns, mostRows);
        const float share = Eased(Ease::OutQuad, (now - apart * float(row)) / seconds);
        cell->node.opacity = share;
        cell->node.SetLocalPosition(PlaceOf(cell->index) - Vec2{0, 0.6f * (1 - share)});
    }
    if (now > apart * mostRows + seconds) openedAt = -1;
}

ListCell& ListFiller::FreeCell(int first, int end) {
    for (const Ref<ListCell>& cell : cells)
        if (cell->index < first || cell->index >= end) return *cell;
    ListCell& cell = Holder(node).Add<ListCell>();
    const std::vector<ButtonEvents*> buttons = cell.node.Make(build).AllBelow<ButtonEvents>();
    if (buttons.size() == 1) buttons[0]->eventClick.Add(cell, &ListCell::OnPressed);
    cells.push_back(cell);
    return cell;
}

void ListFiller::MoveTo(int index, bool glides) {
    if (index >= count) return list->SetPosition({});
    const Vec2 place = list->viewPort->ToLocal(node.ToWorld(PlaceOf(index))), middle = list->boxBound->Bounds().Centre();
    const Vec3 wanted(list->node.ToLocal(middle) - place, 0);
    if (glides) list->MoveToPosition(wanted, 5, 0);
    else list->SetPosition(wanted);
}

ListFiller& FillList(ScrollView& list, const Builder& build, Vec2 cellSize, int columns, At at) {
    ListFiller& filler = Holder(*list.parentView, at).Add<ListFiller>();
    filler.list = list;
    filler.build = build;
    filler.cellSize = cellSize;
    filler.columns = columns;
    return filler;
}

}  // namespace orbitfall
