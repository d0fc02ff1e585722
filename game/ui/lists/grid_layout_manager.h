// No board uses it.
#pragma once

#include "engine/contact/shape.h"
#include "engine/scene/signal.h"

namespace orbitfall {

// Places the shown children in rows from the top, each row in the middle of the screen, and makes a list as long as they need.
class GridLayoutManager : public Component {
public:
    struct Padding {
        float x = 0, y = 0, z = 0;  // above, below, left and right together
    };

    int fixedColumnCount = 1;
    int rowCount = 0;
    Vec2 cellSize{1, 1}, spacing{};
    Padding padding;
    bool flexible = true;   // as many columns as the screen has room for
    Ref<Shape> boxContent;  // of the list, and the window through which it is seen; without both, nothing is sized
    Ref<Shape> fixedBound;
    Signal<> onDone;

    int UpdateGridLayout();  // how many rows there are
    void UpdateSpacing(Vec2 newSpacing) { spacing = newSpacing; }

    void Started() override { UpdateGridLayout(); }

private:
    void SizeContent();
};

}  // namespace orbitfall
