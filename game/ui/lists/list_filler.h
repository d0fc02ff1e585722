#pragma once

#include <functional>
#include <vector>

#include "game/ui/lists/scroll_view.h"

namespace orbitfall {

// Above each cell of a filled list, so that what is on it can ask which one it is: node.GetAbove<ListCell>()->index
class ListCell : public Component {
public:
    int index = -1;
    void OnPressed();
};

// Rows and grids of any length. Only the cells in sight exist, and are filled anew as they come into it:
//   board.devices = FillList(*list, BuildDeviceCell, {2.05f, 2.04f}, 5);
//   board.devices->fill = {board, &Board_Devices::ShowDevice};        // void ShowDevice(Node& cell, int index)
//   board.devices->onPressed = {board, &Board_Devices::OnClickDevice};
//   board.devices->SetCount(500);
class ListFiller : public Component {
public:
    Own<ScrollView> list;
    Vec2 cellSize{1, 1};                // with its gap
    int columns = 1;                    // beside each other; of a list that scrolls sideways: above each other
    Call<Node&, int> fill;
    Call<int> onPressed;                // of cells with a single button
    std::function<float(int)> lengthOf; // of rows that differ; none: as `cellSize` says

    void SetCount(int newCount);        // also when the content has changed
    int Count() const { return count; }
    void Refresh() { SetCount(count); }
    Node* CellOf(int index) const;      // none: it is out of sight
    void MoveTo(int index, bool glides = false);  // into the middle

    void Shown() override;
    void Late() override;

private:
    friend ListFiller& FillList(ScrollView& list, const Builder& build, Vec2 cellSize, int columns, At at);
    int RowAt(float way) const;
    Vec2 PlaceOf(int index) const;
    void Rise(int first);
    ListCell& FreeCell(int first, int end);

    Builder build;
    int count = 0;
    double openedAt = 0;                // its rows come in from below then, one after the other
    std::vector<float> starts{0};       // of each row, and the end of the last one
    std::vector<Ref<ListCell>> cells;
};

// `at` is the middle of the first cell's edge that the list begins with. What is above it in the list belongs to the board.
ListFiller& FillList(ScrollView& list, const Builder& build, Vec2 cellSize, int columns = 1, At at = {});

}  // namespace orbitfall
