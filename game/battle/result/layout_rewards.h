#pragma once

#include "engine/scene/component.h"

namespace orbitfall {

// Rows of boxes, as large as fits.
class Layout_Rewards : public Component {
public:
    float boxSize = 1.42f, spacing = 0.25f, gap = 0.37f;  // beside and below each other
    float length = 9.8f;      // of a row
    float height = 4.8f;      // of all rows
    float smallest = 0.5f, largest = 1.4f;  // times their own size
    int maxColumnCount = 6;   // unless more make the boxes larger

    void OnUpdateList(int count);

private:
    float ScaleOf(int columns, int rows) const;
};

// The box of one reward. It stays closed until its clip opens it.
Node& BuildGift(Layout_Rewards& list, int index);

}  // namespace orbitfall
